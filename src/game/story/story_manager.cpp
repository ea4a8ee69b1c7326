/*
 * Only registers the type; the class is complete in its header.
 */
#include "game/story/story_manager.h"

namespace NerioGame {

REGISTER_TYPE(StoryManager);

}
