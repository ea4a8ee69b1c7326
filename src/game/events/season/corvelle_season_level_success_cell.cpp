/*
 * Plays the gain of crowns after a won level, starting from the snapshot of the season that Show
 * stores and not from what the manager holds by then. So Show has to come before AddCrowns.
 * AddCrowns starts the routine ShowCrowns, which clones the crowns, gives each its own tween
 * sequence, waits for the last to land, fills the bar and destroys the clones. Comparing the
 * snapshot's grade with the manager's then decides who calls back: the ladder, or the routine
 * itself after a short pause.
 */
#include "game/events/season/corvelle_season_level_success_cell.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/core/timer.h"
#include "engine/core/whole_part.h"
#include "engine/tween/end_of.h"
#include "engine/tween/tweens.h"
#include "game/data/sound_extension.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/season/season_open_data.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CorvelleSeasonLevelSuccessCell);

// One crown sets off after the other. All times are seconds.
constexpr float firstStart = 0.3f, nextStart = 0.1f, squash = 0.1f, jump = 0.2f;
// 0.4 s: squash down, stretch up again, then the jump.
constexpr float flight = squash * 2 + jump;

void CorvelleSeasonLevelSuccessCell::Show(const SeasonProgress& progress)
{
    shown = progress;
    multiplyText->SetText("");
    multiplyText->SetTint({1, 250 / 255.0f, 235 / 255.0f});
    cdText->SetText(Season().CurrentCDFormat());
    // The number is the grade the bar leads to, not the one reached; at the top it stays at the
    // last grade.
    txtGrade->SetText(std::to_string(std::min(shown.grade + 1, Season().MaxGrade())));
    // A step that takes no crowns gives an empty bar instead of a division by zero.
    slider->SetValue(shown.ofStep < 1 ? 0 : static_cast<float>(shown.crowns) / static_cast<float>(shown.ofStep));
    ShowProgress(shown.crowns);
}

void CorvelleSeasonLevelSuccessCell::ShowProgress(int32_t crowns) const
{
    progressText->SetText(Format("{0}/{1}", crowns, shown.ofStep));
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

void CorvelleSeasonLevelSuccessCell::AddCrowns(int32_t count, Action<> done)
{
    // Without crowns or with an inactive owner no routine starts, and done runs before AddCrowns
    // returns.
    if (count < 1 || !Owner().IsActive()) return done();
    StartRoutine(ShowCrowns(count, std::move(done)));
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
        // The first crown sits exactly on startPos, the others at random points on a circle of 30
        // around it.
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
    // Crown 2, for example, fades in from 0.3 s to 0.45 s, sets off at 0.5 s and lands at 0.9 s.
    way.Insert(appear * order, FadeTo(*image, 1, appear));
    way.Insert(appear * order, ScaleYTo(crown, flat, appear / 2).Ease(Ease::InOutCirc));
    way.Insert(appear * order + appear / 2, ScaleYTo(crown, 1, appear / 2).Ease(Ease::InOutCirc));
    float start = firstStart + nextStart * order;
    way.Insert(start, ScaleYTo(crown, flat, squash));
    way.Insert(start + squash, ScaleYTo(crown, 1, squash));
    way.Insert(start + 2 * squash, AnchorJumpTo(crown, endPos->Rect()->Position(), height, 1, jump));
    // Only hidden here, because ShowCrowns still holds the clones and destroys them together once
    // the bar is filled.
    way.Call(start + flight, Bind(&crown, [&crown] { crown.SetActive(false); }));
    way.Insert(start + flight, ScaleTo(*icon, 1.2f, squash));
    way.Insert(start + flight + squash, ScaleTo(*icon, 1, squash));
}

Tween CorvelleSeasonLevelSuccessCell::FillTo(int32_t crowns)
{
    constexpr float seconds = 0.5f;
    float value = static_cast<float>(crowns) / static_cast<float>(shown.ofStep);
    auto show = [this] {
        // The text follows the moving slider. The small addition keeps a product such as 2.9999
        // from being cut to 2 when 3 is meant.
        ShowProgress(WholePart<int32_t>(slider->Value() * static_cast<float>(shown.ofStep) + 0.001f));
    };
    return ValueTo(*slider, value, seconds).OnUpdate(Bind(this, show));
}

Routine CorvelleSeasonLevelSuccessCell::ShowCrowns(int32_t count, Action<> done)
{
    constexpr float lights = 2, pause = 0.5f;
    auto crowns = MakeCrowns(count);
    for (int32_t i = 0; i < count; ++i) Send(*crowns[static_cast<size_t>(i)], i);
    // Until the last crown lands: three crowns take 0.3 + 0.2 + 0.4 = 0.9 s.
    co_await Seconds(firstStart + nextStart * static_cast<float>(count - 1) + flight);
    constexpr int somethingArrives = 2004;
    SoundExtension::PlaySound(somethingArrives);
    moveParticle->SetActive(true);
    StartTimer(this, lights, Bind(this, [this] { moveParticle->SetActive(false); }));

    // Crowns beyond this step only fill it: 8 of 10 plus 5 stops at 10.
    Tween filling = FillTo(std::min(shown.crowns + count, shown.ofStep));
    co_await EndOf(filling);
    for (auto& crown : crowns) crown->Destroy();
    if (Season().CurrentGrade() > shown.grade) {
        OpenLadder(done);
    } else {
        co_await Seconds(pause);
        done();
    }
}

void CorvelleSeasonLevelSuccessCell::OpenLadder(const Action<>& done)
{
    SeasonOpenData data{true, shown.crowns, shown.ofStep, shown.grade, SeasonOpenData::FromLevel, done};
    // The ladder has taken over done; only if it doesn't open must done be called here.
    if (!UIExtension::OpenUIForm(UIFormType::CorvelleSeasonUI, data)) done();
    // This replaces the snapshot, so it must come after data has been filled with the state before
    // the gain.
    Show(SeasonProgress::Now());
}

} // namespace NerioGame
