#pragma once

#include <array>
#include <vector>

#include "engine/assets/assets.h"
#include "engine/render/texture.h"
#include "game/framework/singleton.h"
#include "game/player/booster_type.h"

namespace NerioGame {

// How many levels the player has won in a row, up to five, and the boosters that the next level gets for it. It counts
// everywhere; only players of some regions see it.
class ConsecutiveSuccessManager : public Singleton<ConsecutiveSuccessManager>
{
public:
    static constexpr int greatestCount = 5;
    static constexpr int firstLevel = 97;

    ConsecutiveSuccessManager();
    bool IsEnabledForLevel(int level) const;
    bool IsEnabledForCurrentLevel() const; // from level 66 on, where the dialog before a level tells of it
    int GetSuccessCount() const;
    void AddSuccessCount(int delta);
    void ResetSuccessCount();
    Ptr<Sprite> GetCountSprite(int successCount) const;
    std::vector<MatchGame::Common::BoosterType> GetRewardBoosters() const; // for the next level

private:
    std::array<Ptr<Sprite>, greatestCount + 1> countSprites;
};

} // namespace NerioGame
