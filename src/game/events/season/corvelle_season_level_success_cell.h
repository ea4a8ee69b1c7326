#pragma once

#include <cstdint>
#include <vector>

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "game/events/season/season_gain.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// After a won level: its crowns fly onto the season's bar. When that is full, the ladder opens.
class CorvelleSeasonLevelSuccessCell : public Component
{
    FIELDS(CorvelleSeasonLevelSuccessCell, Component, slider, crownTemplate, icon, progressText, txtGrade, cdText,
           startPos, endPos, moveParticle, multiplyText)
public:
    void Show(const SeasonProgress& progress);
    void AddCrowns(int32_t count, Action<> done); // to what it shows; calls back in any case
    void Close();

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

    double cdAccumulator = 0; // s
    SeasonProgress shown;
};

} // namespace NerioGame
