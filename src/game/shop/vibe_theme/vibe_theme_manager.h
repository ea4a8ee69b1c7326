#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/fields.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// What its dialog opens with
struct VibeThemePackOpenData
{
    int themeId = 0; // the row in the shop
    int sourceType = 0;
    int position = 0; // the look
    Action<> closed;
};

struct VibeThemData
{
    FIELDS(VibeThemData, void, phaseId, state)

    int32_t phaseId = 0; // the week
    bool state = false;  // bought
};

// A pack a week, from the player's seventh day on. Its things change every week, its four looks take turns.
class VibeThemeManager : public Singleton<VibeThemeManager>
{
public:
    static constexpr int OpenLevel = 30;

    void Init();
    int GetActiveDay() const; // the day since the player began; the first one is 1
    int VibeThemePhase() const { return activationDays / 7; }

    bool IsEnable() const;
    int ShowIconId(); // the row in the shop; -1: no pack is offered
    int GetId() const;
    int GetPos() const; // the look, 0 to 3
    std::string leftTime();
    void SuccPurchase(); // this week's pack was bought
    void GmInfo(int day);

private:
    void BeginWeek(int day);
    void CatchUp();
    void SaveInfo() const;

    std::vector<VibeThemData> vibeThemDatas;
    int activationDays = 0;
    int64_t themeEndTime = 0; // Unix seconds
};

} // namespace NerioGame
