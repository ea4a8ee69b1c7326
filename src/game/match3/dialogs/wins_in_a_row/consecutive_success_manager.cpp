/*
 * Keeps the number of consecutive wins in the preferences, between 0 and 5, and turns it into a
 * sprite and a list of boosters. The sprites are loaded once, in the constructor, while the count
 * is read from the preferences at each request. Whether the feature shows depends on level and
 * region, and the counting doesn't ask for that.
 */
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"

#include <algorithm>

#include "device/phone.h"
#include "engine/core/format.h"
#include "engine/io/preferences.h"
#include "game/data/asset_utility.h"
#include "game/player/puzzle_match_manager.h"

namespace NerioGame {

using MatchGame::Common::BoosterType;

static constexpr std::string_view countKey = "kConsecutiveSuccessCountKey";
static constexpr int firstLevelToldOf = 66;

static bool IsSeenHere()
{
    constexpr std::string_view regions[] = {"US", "KR", "JP", "CN"};
    return std::ranges::count(regions, device::Phone::Current().Region()) > 0;
}

ConsecutiveSuccessManager::ConsecutiveSuccessManager()
{
    // The sprite for no wins has a name of its own; the others are numbered from 1, so the index
    // equals the count.
    countSprites[0] = AssetUtility::LoadSpriteSync("ConsecutiveSuccess/ui_IS_daoju_kong");
    for (size_t i = 1; i < countSprites.size(); ++i)
        countSprites[i] = AssetUtility::LoadSpriteSync(Format("ConsecutiveSuccess/ui_IS_daoju{0}", i));
}

bool ConsecutiveSuccessManager::IsEnabledForLevel(int level) const
{
    // Level 80 fails here, yet passes IsEnabledForCurrentLevel(), whose limit is 66.
    return level >= firstLevel && IsSeenHere();
}

bool ConsecutiveSuccessManager::IsEnabledForCurrentLevel() const
{
    return MatchGame::Common::PuzzleMatchManager::CurrentLevel() >= firstLevelToldOf && IsSeenHere();
}

int ConsecutiveSuccessManager::GetSuccessCount() const
{
    return Preferences::GetInt(countKey);
}

void ConsecutiveSuccessManager::AddSuccessCount(int delta)
{
    // Adding 1 to five leaves five, and a large negative delta ends at zero.
    Preferences::SetInt(countKey, std::clamp(GetSuccessCount() + delta, 0, greatestCount));
}

void ConsecutiveSuccessManager::ResetSuccessCount()
{
    Preferences::SetInt(countKey, 0);
}

Ptr<Sprite> ConsecutiveSuccessManager::GetCountSprite(int successCount) const
{
    // A count above five gets the sprite of one win, not of five, so a caller that wants the full
    // one must cap it first.
    if (successCount > greatestCount) successCount = 1;
    return countSprites[static_cast<size_t>(std::max(successCount, 0))];
}

std::vector<BoosterType> ConsecutiveSuccessManager::GetRewardBoosters() const
{
    using enum BoosterType;
    // A stored value above five gets the list for five; zero falls through to the default and
    // brings nothing.
    switch (std::clamp(GetSuccessCount(), 0, greatestCount)) {
    case 1: return {BoardHorizontalBomb};
    case 2: return {BoardHorizontalBomb, BoardFlyBomb};
    case 3: return {BoardRoundBomb, BoardFlyBomb, BoardHorizontalBomb};
    case 4: return {BoardRoundBomb, BoardFlyBomb, BoardHorizontalBomb, BoardHorizontalBomb};
    case 5: return {BoardRoundBomb, BoardRoundBomb, BoardFlyBomb, BoardHorizontalBomb, BoardHorizontalBomb};
    default: return {};
    }
}

} // namespace NerioGame
