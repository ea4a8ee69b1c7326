/*
 * Picks a random picture for the current chapter and enlarges it until it covers the canvas.
 * WantPictures and Started get their names from the same chapter lookup, so what is loaded early
 * is what the draw chooses from.
 */
#include "game/story/background_change.h"

#include <algorithm>
#include <iterator>

#include "engine/assets/assets.h"
#include "engine/core/random.h"
#include "engine/ui/canvas.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_directory_model.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(BackgroundChange);

static int32_t CurrentChapter()
{
    int replayed = StoryDirectoryModel::Instance().ReplayChapterId;
    // -1 means that nothing is replayed, so the player's own chapter counts.
    return replayed == -1 ? ProxyManager::userProxy()->Model().ChapterID : replayed;
}

void BackgroundChange::Started()
{
    auto sprites = GetSpritesForChapter(CurrentChapter());
    if (sprites.empty()) return;
    auto chosen = Assets::Load<Sprite>(Random::Pick(sprites));
    if (!chosen) return;
    Get<Image>()->SetSprite(chosen);
    Vec2 screen = GetAbove<Canvas>()->Rect()->Size();
    // The larger ratio wins, so no edge stays bare: a 1000x1500 picture on a 1080x1920 screen
    // gives 1.08 and 1.28, and becomes 1280x1920.
    float fit = std::max(screen.x / chosen->size.x, screen.y / chosen->size.y);
    background->Rect()->SetSize(chosen->size * fit);
}

// Loads them before the scene opens, so that no frame has to wait for them.
void BackgroundChange::WantPictures() const
{
    if (!ProxyManager::userProxy()) return;
    for (auto& name : GetSpritesForChapter(CurrentChapter())) Assets::Load<Sprite>(name);
}

std::vector<std::string> BackgroundChange::GetSpritesForChapter(int32_t chapter) const
{
    std::vector<std::string> sprites;
    // Ranges may overlap; a chapter then draws from all their lists together.
    for (auto& range : BackgroundRangesNew) {
        if (range.minChapter <= chapter && chapter <= range.maxChapter)
            std::ranges::copy(range.bgList, std::back_inserter(sprites));
    }
    return sprites;
}

} // namespace NerioGame
