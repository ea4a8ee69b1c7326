/*
 * Registers the plain pendant and the two kinds derived from it.
 */
#include "game/story/model/story_pendant.h"

namespace NerioGame {

REGISTER_TYPE(StoryPendant);
REGISTER_TYPE(StoryPhoneCall);
REGISTER_TYPE(StoryLiveStreaming);

} // namespace NerioGame
