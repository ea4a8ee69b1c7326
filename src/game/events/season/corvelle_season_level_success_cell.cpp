#include "game/events/season/corvelle_season_level_success_cell.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/core/timer.h"
#include "engine/core/whole_part.h"
#include "engine/tween/tweens.h"
#include "game/data/sound_extension.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/season/season_open_data.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CorvelleSeasonLevelSuccessCell);

// One crown sets off after the other. All times are seconds.
constexpr float firstStart = 0.3f, nextStart = 0.1f, squash = 0.1f, jump = 0.2f;
constexpr float flight = squash * 2 + jump;

void CorvelleSeasonLevelSuccessCell::RefreshUI(bool afterAnim)
{
    multiplyText->SetText("");
    multiplyText->SetTint({1, 250 / 255.0f, 235 / 255.0f});
    bool isShown = afterAnim || Season().CouldGetCrownOnLevelSuccess();
    Owner().SetActive(isShown);
    if (!isShown) return;
    cdText->SetText(Season().CurrentCDFormat());
    crownsInProgress = Season().CurrentCrownInProgress();
    crownsOfStep = Season().TotalCrownInProgress();
    gradeBefore = Season().CurrentGrade();
    txtGrade->SetText(std::to_string(std::min(gradeBefore + 1, Season().MaxGrade())));
    slider->SetValue(crownsOfStep < 1 ? 0 : static_cast<float>(crownsInProgress) / static_cast<float>(crownsOfStep));
    ShowProgress(crownsInProgress);
}

void CorvelleSeasonLevelSuccessCell::ShowProgress(int32_t crowns) const
{
    progressText->SetText(Format("{0}/{1}", crowns, crownsOfStep));
}

void CorvelleSeasonLevelSuccessCell::Close()
{
    KillTweens(*multiplyText);
    multiplyText->SetText("");
}

void CorvelleSeasonLevelSuccessCell::Update()
{
    constexpr double often = 0.5;
    cdAccumulator += Clock::Delta();
    if (cdAccumulator < often) return;
    cdAccumulator = 0;
    cdText->SetText(Season().CurrentCDFormat());
}

// The crowns are the player's at once, whatever becomes of their flight.
void CorvelleSeasonLevelSuccessCell::AddCrownOnTargetLevel(int32_t level, Action<> CompleteCallBack)
{
    int32_t count = IsBonusLevel ? 0 : Season().GetCrownByLevel(level, false);
    if (count > 0) Season().AddCrownIfDataOutOfDate(count);
    if (count < 1 || !Owner().IsActive()) return CompleteCallBack();
    StartRoutine(ShowCrowns(count, std::move(CompleteCallBack)));
}

// --- The flight

std::vector<Ref<Object>> CorvelleSeasonLevelSuccessCell::MakeCrowns(int32_t count) const
{
    constexpr float apart = 30;
    std::vector<Ref<Object>> crowns;
    Vec2 place = startPos->Rect()->Position();
    for (int32_t i = 0; i < count; ++i) {
        Object& crown = crownTemplate->Owner().Clone(Owner());
        crown.Rect()->SetPosition(place);
        crown.SetSiblingIndex(crownTemplate->Owner().SiblingIndex() + 1); // the first one stays in front
        crown.SetActive(true);
        crowns.emplace_back(crown);
        float angle = Random::Between(0.0f, 2 * std::numbers::pi_v<float>);
        place = startPos->Rect()->Position() + apart * Vec2(std::cos(angle), std::sin(angle));
    }
    return crowns;
}

void CorvelleSeasonLevelSuccessCell::Send(Object& crown, int32_t index)
{
    constexpr float appear = 0.15f, flat = 0.8f, height = 30;
    auto order = static_cast<float>(index);
    auto image = crown.Get<Image>();
    image->SetTint(image->Tint().WithAlpha(0));
    Sequence way(this);
    way.Insert(appear * order, FadeTo(*image, 1, appear));
    way.Insert(appear * order, ScaleYTo(crown, flat, appear / 2).Ease(Ease::InOutCirc));
    way.Insert(appear * order + appear / 2, ScaleYTo(crown, 1, appear / 2).Ease(Ease::InOutCirc));
    float start = firstStart + nextStart * order;
    way.Insert(start, ScaleYTo(crown, flat, squash));
    way.Insert(start + squash, ScaleYTo(crown, 1, squash));
    way.Insert(start + 2 * squash, AnchorJumpTo(crown, endPos->Rect()->Position(), height, 1, jump));
    way.Call(start + flight, Bind(&crown, [&crown] { crown.SetActive(false); }));
    way.Insert(start + flight, ScaleTo(*icon, 1.2f, squash));
    way.Insert(start + flight + squash, ScaleTo(*icon, 1, squash));
}

Tween CorvelleSeasonLevelSuccessCell::FillTo(int32_t crowns)
{
    constexpr float seconds = 0.5f;
    float value = static_cast<float>(crowns) / static_cast<float>(crownsOfStep);
    auto show = [this] {
        ShowProgress(WholePart<int32_t>(slider->Value() * static_cast<float>(crownsOfStep) + 0.001f));
    };
    return ValueTo(*slider, value, seconds).OnUpdate(Bind(this, show));
}

Routine CorvelleSeasonLevelSuccessCell::ShowCrowns(int32_t count, Action<> done)
{
    constexpr float lights = 2, pause = 0.5f;
    auto crowns = MakeCrowns(count);
    for (int32_t i = 0; i < count; ++i) Send(*crowns[static_cast<size_t>(i)], i);
    co_await Seconds(firstStart + nextStart * static_cast<float>(count - 1) + flight);
    constexpr int somethingArrives = 2004;
    SoundExtension::PlaySound(somethingArrives);
    moveParticle->SetActive(true);
    StartTimer(this, lights, Bind(this, [this] { moveParticle->SetActive(false); }));

    Tween filling = FillTo(std::min(crownsInProgress + count, crownsOfStep));
    co_await Until([filling] { return !filling.IsRunning(); });
    for (auto& crown : crowns) crown->Destroy();
    if (Season().CurrentGrade() > gradeBefore) {
        OpenLadder(done);
    } else {
        co_await Seconds(pause);
        done();
    }
}

void CorvelleSeasonLevelSuccessCell::OpenLadder(const Action<>& done)
{
    SeasonOpenData data{true, crownsInProgress, crownsOfStep, gradeBefore, SeasonOpenData::FromLevel, done};
    if (!UIExtension::OpenUIForm(UIFormType::CorvelleSeasonUI, data)) done();
    RefreshUI(true);
}

} // namespace NerioGame
