/*
 * Asks for the pictures a scene begins with: its backgrounds and those of its first talk.
 */
#include "game/story/model/story_scene.h"

#include "engine/assets/assets.h"

namespace NerioGame {

void StoryScene::WantPictures() const
{
    if (background) Assets::Load<Sprite>(background->name);
    if (undertakeBgPrefab) undertakeBgPrefab->WantPictures();
    if (First()) First()->WantPictures();
}

} // namespace NerioGame
