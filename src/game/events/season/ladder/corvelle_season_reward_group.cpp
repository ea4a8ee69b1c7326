/*
 * Lays out one step of the ladder and plays the opening and closing of the curtain below it.
 * Refresh puts the row into its resting state for a shown grade, whatever an animation or an
 * earlier step left behind. A climb runs OpenLock on the old row, then Refresh on the rows, then
 * CloseLock on the new one.
 */
#include "game/events/season/ladder/corvelle_season_reward_group.h"

#include "engine/tween/tweens.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/season/ladder/wiggle.h"
#include "game/events/season/season_look.h"
#include "game/framework/game_entry.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(CorvelleSeasonRewardGroup);

static constexpr Color aheadColor{0.655f, 0.561f, 0.745f}, aheadEdge{0.541f, 0.478f, 0.596f};

void CorvelleSeasonRewardGroup::Refresh(const SeasonStep& step, int32_t shownGrade)
{
    const SeasonLook& look = SeasonLook::Current();
    FreeCell->Refresh(step, shownGrade);
    VipCell->Refresh(step, shownGrade);
    // Step 0 never counts as ahead, so its badge has the season's colour and gives no toast.
    isAhead = step->grade > 0 && step->grade > shownGrade;
    badge->SetTint(isAhead ? aheadColor : look.line);
    gradeText->SetText(step->grade > 0 ? std::to_string(step->grade) : "");
    gradeText->SetOutlineColor(isAhead ? aheadEdge : look.edge);
    crown->SetActive(step->grade == 0);

    bool isCurrent = step->grade == shownGrade;
    ShowCurtains(isCurrent && step->grade < CorvelleSeasonManager::Instance().MaxGrade());
    constexpr float toBadge = 49;
    // With grade 5 shown, step 6 has no line, step 5 has one of 49 down to its badge, and step 4
    // fills its whole 104.
    progressLine->SetHeight(isAhead ? 0 : isCurrent ? toBadge : height);
}

void CorvelleSeasonRewardGroup::ShowCurtains(bool show)
{
    // Running tweens go first, or they would overwrite the values set below. OpenLock leaves the
    // curtains at width 0 and the lock hidden, so a row used again needs them restored.
    KillTweens(*this);
    for (auto& each : {leftCurtain, rightCurtain, lock}) each->SetLocalScale(1);
    lock->SetLocalAngles(Vec3(0));
    lock->SetActive(true);
    // The row itself grows from 104 to 137, which pushes the later steps down to make room for the
    // curtain.
    Rect()->SetHeight(height + (show ? curtainHeight : 0));
    curtains->SetActive(show);
    currentParticle->SetActive(show);
}

// Returns the sequence so that the caller can wait for its end before refreshing the rows, which
// would kill it.
Tween CorvelleSeasonRewardGroup::OpenLock()
{
    constexpr float oneWay = 0.1f, draw = 1;
    Sequence opening(this);
    opening.Append(Wiggle(*lock, oneWay));
    opening.Call(Bind(this, [this] { lock->SetActive(false); }));
    opening.Append(ScaleXTo(*leftCurtain, 0, draw)).Join(ScaleXTo(*rightCurtain, 0, draw));
    opening.Call(Bind(this, [this] { currentParticle->SetActive(false); }));
    return opening;
}

void CorvelleSeasonRewardGroup::CloseLock()
{
    constexpr float draw = 0.8f, fall = 0.3f, raised = 1.3f;
    // Starts from drawn-back curtains and ends in the state that ShowCurtains(true) sets. It does
    // not switch the curtains object on, so Refresh must have done that before.
    for (auto& curtain : {leftCurtain, rightCurtain}) curtain->SetLocalScale({0, 1, 1});
    lock->SetActive(false);
    currentParticle->SetActive(false);
    Sequence closing(this);
    closing.Append(ScaleXTo(*leftCurtain, 1, draw)).Join(ScaleXTo(*rightCurtain, 1, draw));
    closing.Call(Bind(this, [this] {
        lock->SetActive(true);
        lock->SetLocalScale(raised);
    }));
    closing.Append(ScaleTo(*lock, 1, fall));
    closing.Call(Bind(this, [this] { currentParticle->SetActive(true); }));
}

void CorvelleSeasonRewardGroup::ClickBadge()
{
    if (isAhead) UIManager::Toast(GameEntry::Localization()->Get("30199"));
}

} // namespace NerioGame
