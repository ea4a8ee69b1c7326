#pragma once

#include <cstdint>
#include <vector>

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// After a won level: its crowns fly onto the season's bar. When that is full, the ladder opens.
class CorvelleSeasonLevelSuccessCell : public Component
{
    FIELDS(CorvelleSeasonLevelSuccessCell, Component, slider, crownTemplate, icon, progressText, txtGrade, cdText,
           startPos, endPos, moveParticle, multiplyText)
public:
    void RefreshUI(bool afterAnim);
    void AddCrownOnTargetLevel(int32_t level, Action<> CompleteCallBack); // calls back in any case
    void Close();

    bool IsBonusLevel = false;

private:
    void Update() override;
    Routine ShowCrowns(int32_t count, Action<> done);
    std::vector<Ref<Object>> MakeCrowns(int32_t count) const;
    void Send(Object& crown, int32_t index);
    Tween FillTo(int32_t crowns);
    void ShowProgress(int32_t crowns) const;
    void OpenLadder(const Action<>& done);

    Ref<Slider> slider;
    Ref<Image> crownTemplate;
    Ref<Object> icon, startPos, endPos, moveParticle;
    Ref<Text> progressText, txtGrade, cdText, multiplyText;

    double cdAccumulator = 0;                                        // s
    int32_t crownsInProgress = 0, crownsOfStep = 0, gradeBefore = 0; // as last shown
};

} // namespace NerioGame
