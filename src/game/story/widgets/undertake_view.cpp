/*
 * Puts the character picture of the present `StoryUndertake` on its `RawImage` at activation;
 * without one, the image stays as it is.
 */
#include "game/story/widgets/undertake_view.h"

#include "engine/ui/image.h"
#include "game/story/stage/story_undertake.h"

namespace NerioGame {

REGISTER_TYPE(UndertakeView);

void UndertakeView::Activated()
{
    if (auto undertake = StoryUndertake::Instance()) Get<RawImage>()->SetTexture(undertake->CharacterPicture());
}

} // namespace NerioGame
