/*
 * Logs an error with its name when it starts, and does nothing else.
 */
#include "game/ui/widgets/effects/image_color_reseter.h"

#include "engine/core/log.h"

namespace NerioGame {

REGISTER_TYPE(ImageColorReseter);

void ImageColorReseter::Started()
{
    Log::Error("存在 没有被初始化的Image: {0}", Name());
}

} // namespace NerioGame
