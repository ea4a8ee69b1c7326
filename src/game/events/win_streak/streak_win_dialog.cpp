/*
 * Shows the ladder as the player last saw it, then moves the dog, the marks and the number to the
 * present count. The streak manager holds all the counts; this dialog reads them and reports back
 * what was shown and taken. Opening leads either to the guide or to the ride. Reached boxes are
 * claimed after the ride or, failing that, on closing, and both go through `TakeBoxes`, which
 * finds nothing the second time.
 */
#include "game/events/win_streak/streak_win_dialog.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/tween/tweens.h"
#include "game/data/rows/dr_streak_win_reward.h"
#include "game/data/sound_extension.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/item_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/rewards/claim.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(StreakWinDialog);

static constexpr float rideTime = 1.5f; // s
static constexpr int markSound = 3005, arrivalSound = 2004;

static StreakWinManager& Streak()
{
    return StreakWinManager::Instance();
}

static bool IsGuided()
{
    return NewPlayerGuideUI::IsShowingOver(UIFormType::StreakWinDialog);
}

void StreakWinDialog::OnOpen(const Any& userData)
{
    NeedAnimation = false;
    BaseDialog::OnOpen(userData);
    whenClosed = userData.Or(StreakWinDialogOpenData()).closed;
    // The rungs and boxes are built once and kept for later openings, which only label them anew.
    if (rungs.ShownCount() == 0) Build();
    LabelRungs();
    for (auto& box : boxes) box->UpdateState();
    ClickMask();
    isGuiding = isLeadingBack = false;
    listening.To(Constant::Event::NewUserGuideStatusChanged, Bind(this, &StreakWinDialog::OnGuideChanged));

    // The dog starts from the count last shown, not from the present one: the difference is what
    // the ride covers.
    PutDogAt(Streak().GetLastShowStreakWinCount());
    bool isNew = ProxyManager::userProxy()->CheckNewUserGuideStatus(UserModel::WinStreakStartGuideBox,
                                                                    UserModel::Dimen3, UserModel::Dimen4);
    // An opening with the guide has no ride, so its boxes are handed out in `OnClose`.
    StartRoutine(isNew && !NewPlayerGuideUI::IsShowing() ? BeginGuide() : DOScroll());
}

void StreakWinDialog::OnCloseClick()
{
    if (!isLeadingBack && !IsGuided()) UIExtension::CloseUIForm(*this);
}

// If the player closes the ladder before the ride has ended, the boxes are given now. What follows the ladder comes
// after them.
void StreakWinDialog::OnClose(bool isShutdown, const Any& userData)
{
    // Taken out before the base class closes the dialog, so that the callback is left to
    // `TakeBoxes`, which runs it after the claim. On a shutdown it is dropped.
    auto next = std::exchange(whenClosed, {});
    listening.End();
    BaseDialog::OnClose(isShutdown, userData);
    if (!isShutdown) TakeBoxes(next);
}

// --- The tape

void StreakWinDialog::Build()
{
    rungs.Init(itemCell, itemsParent, true);
    rungs.ShowCount(Streak().GetStreakWinMaxCount());
    bottomBox->SetAsLastSibling();
    manRect->Owner().SetAsLastSibling();
    for (auto* row : Streak().Boxes()) {
        // The rows must be in rising order of wins: the last one belongs to the big box at the
        // tape's end, not to a rung, and ends the building.
        if (row == Streak().Boxes().back()) return BuildBigBox(*row);
        // Rungs count from 0, wins from 1: a box for 5 wins hangs on rung 4.
        auto rung = rungs.GetItem(row->WinCount - 1);
        auto box = rung->AddRewardBox(*boxItem, boxes.size() % 2 == 1).Get<WinStreakRewardBox>();
        box->Show(*row, Bind(this, [this](const WinStreakRewardBox& tapped) {
            ShowRewardTips(tapped.Rewards, tapped.Box());
        }));
        boxes.push_back(box);
    }
}

void StreakWinDialog::BuildBigBox(const DRStreakWinReward& row)
{
    // Rewards beyond the number of cells aren't drawn here, but the tips of the big box still list
    // them.
    bigBoxRewards = ItemManager::Instance().RewardsIn(row.Rewards);
    for (size_t i = 0; i < std::min(bigBoxRewards.size(), bigBoxCells.size()); ++i)
        bigBoxCells[i]->RefreshUI(bigBoxRewards[i]);
}

// Shows the rungs as the player last saw them. The ride then colours the others.
void StreakWinDialog::LabelRungs()
{
    int streak = Streak().GetCurWinCount(), shown = Streak().GetLastShowStreakWinCount();
    // A lost streak clears all marks at once, without waiting for the ride. A first win is marked
    // at once, too: with a streak of 1 and 0 shown, rung 1 is already coloured.
    if (streak == 0) shown = 0;
    if (streak == 1 && shown == 0) shown = 1;
    for (int i = 0; i < rungs.ShownCount(); ++i) rungs.GetItem(i)->SetWinLevel(i + 1, shown);
    txtBigBox->SetText(GameEntry::Localization()->Get("92404", rungs.ShownCount()));
    if (Streak().GetHasGotRewardLevel() >= Streak().GetStreakWinMaxCount()) imgBottomBox->SetSprite(bottomBoxOpen);
}

// The dog stands at the rung of its last win. For 0 wins it stands one rung's height above the
// first: with that rung at -50 and 100 high, at 50. Without rungs the place is 0.
float StreakWinDialog::PlaceOf(int count) const
{
    auto rung = rungs.GetItem(std::max(count - 1, 0));
    if (!rung) return 0;
    return rung->Owner().LocalPosition().y + (count < 1 ? rung->Rect()->Height() : 0);
}

// 1 is the tape's upper end, 0 its lower. On a tape of 3000 in a view of 1000, 2000 are hidden; a
// dog 1180 below the top gives 1 - (1180 - 180) / 2000 = 0.5. A tape that fits into the view stays
// at 1.
float StreakWinDialog::ScrollPositionOf(int count) const
{
    constexpr float restsAt = 180; // below the upper edge
    float depth = itemsParent->Rect()->Local().Top() - PlaceOf(count);
    float hidden = itemsParent->Rect()->Height() - scrollView->Rect()->Height();
    return hidden > 0 ? 1 - std::clamp((depth - restsAt) / hidden, 0.0f, 1.0f) : 1;
}

void StreakWinDialog::PutDogAt(int count)
{
    scrollView->SetPositionY(ScrollPositionOf(count)); // lays out new rungs
    // The second call computes the position again, from places that are right once the rungs are
    // laid out.
    scrollView->SetPositionY(ScrollPositionOf(count));
    Vec3 place = manRect->Owner().LocalPosition();
    // A ride left over from an earlier opening would otherwise go on moving the dog away from
    // here.
    KillTweens(manRect->Owner());
    manRect->Owner().SetLocalPosition({place.x, PlaceOf(count), place.z});
    txtCurWinCount->SetText(std::to_string(count));
}

// --- The ride

Routine StreakWinDialog::DOScroll()
{
    constexpr float untilSeen = 0.25f, untilTaken = 2;
    while (IsComing()) co_await NextFrame();
    co_await Seconds(untilSeen);
    // Negative after a loss: the dog then rides back up.
    int way = Streak().GetCurWinCount() - Streak().GetLastShowStreakWinCount();
    if (way != 0) {
        RideTo(Streak().GetCurWinCount());
        // From here on the manager no longer knows the old count, so `way` must be computed before
        // and handed to `UpdateItem`.
        Streak().UpdateLastShowStreakWinCount();
        StartRoutine(UpdateItem(way));
        co_await Seconds(untilTaken);
    }
    TakeBoxes(Bind(this, &StreakWinDialog::ShowTaken));
}

void StreakWinDialog::RideTo(int count)
{
    constexpr float lastWay = 1.2f;
    ScrollTo(*scrollView, {0, ScrollPositionOf(count)}, rideTime);
    Sequence ride(&manRect->Owner());
    ride.Append(LocalMoveYTo(manRect->Owner(), PlaceOf(count), rideTime));
    // The last count has no box on its rung, so the dog goes on to the big box below the tape.
    if (count == Streak().GetStreakWinMaxCount())
        ride.Append(LocalMoveYTo(manRect->Owner(), bottomBox->LocalPosition().y, lastWay));
    ride.Call(Bind(this, [] { SoundExtension::PlaySound(arrivalSound); }));
}

// One mark after the other, forwards or back
Routine StreakWinDialog::UpdateItem(int steps)
{
    constexpr float all = 1.2f; // s
    int streak = Streak().GetCurWinCount();
    for (int i = 1; i <= std::abs(steps); ++i) {
        // `streak - steps` is the old count. From 3 to 5 this gives 4, 5; from 5 back to 2 it
        // gives 4, 3, 2.
        int count = steps > 0 ? streak - steps + i : streak - steps - i;
        // Forwards the rung just won is coloured, backwards the one just lost: going from 5 to 4
        // changes rung 5, at index 4.
        if (auto rung = rungs.GetItem(steps > 0 ? count - 1 : count)) rung->UpateUI(streak);
        txtCurWinCount->SetText(std::to_string(count));
        if (steps > 0) {
            SoundExtension::PlaySound(markSound);
            // The marks share the time, so three of them take 0.4 s each. Backwards each takes one
            // frame and makes no sound.
            co_await Seconds(all / static_cast<float>(steps));
        } else {
            co_await NextFrame();
        }
    }
}

void StreakWinDialog::TakeBoxes(const Action<>& next)
{
    auto rewards = Streak().CanGetRewardsList();
    if (rewards.empty()) return next();
    // Must come after the list was fetched, which would be empty otherwise, and before the claim,
    // so that closing the dialog meanwhile can't give the boxes again.
    Streak().UpdateHasGetRewardLevel();
    Claim("win_streak", std::move(rewards)).Then(next).Take();
}

void StreakWinDialog::ShowTaken()
{
    for (auto& box : boxes) box->UpdateState();
    LabelRungs();
}

// --- The guide to the last box

Routine StreakWinDialog::BeginGuide()
{
    scrollView->SetPositionY(0);
    co_await Seconds(0.5);
    NewPlayerGuideUI::ShowWinStreakBoxTipGuide();
    // Stays false if the guide didn't come up over this dialog; other changes of guides are then
    // ignored.
    isGuiding = IsGuided();
}

void StreakWinDialog::OnGuideChanged(int)
{
    if (std::exchange(isGuiding, false)) StartRoutine(LeadBack());
}

Routine StreakWinDialog::LeadBack()
{
    // Keeps the close button from working until the tape is back at its top. The wait is a little
    // longer than the 3 s of scrolling, so the next guide finds the tape at rest.
    isLeadingBack = true;
    ScrollTo(*scrollView, {0, 1}, 3);
    co_await Seconds(3.3);
    isLeadingBack = false;
    NewPlayerGuideUI::ShowWinStreakMoveToBoxGuide();
}

// --- What is in the boxes

void StreakWinDialog::ShowRewardTips(const std::vector<RewardItem>& rewards, const Object& target)
{
    if (rewards.empty()) return;
    Vec2 place = tips->PlaceOf(target);
    int count = static_cast<int>(rewards.size());
    // Five rewards make rows of 3 and 2, seven make rows of 4 and 3.
    tips->SetGridGroupRowCount(count < 5 ? count : (count + 1) / 2); // in one row or two
    bool isOnTheLeft = place.x < 0;
    bool isAbove = place.y > 0;
    tips->RefreshContext(rewards, "", isOnTheLeft, isAbove, place, {});
    tips->ShowHide(true);
    mask->SetActive(true);
}

void StreakWinDialog::ClickBigBox()
{
    ShowRewardTips(bigBoxRewards, imgBottomBox->Owner());
}

void StreakWinDialog::ClickMask()
{
    tips->ShowHide(false);
    mask->SetActive(false);
}

} // namespace NerioGame
