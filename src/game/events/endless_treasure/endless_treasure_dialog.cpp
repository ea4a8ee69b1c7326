/*
 * Draws the drawers, the bar and the gifts from the manager's record, and animates the step from
 * one drawer to the next. `SetView` rebuilds it all at once, while `DoRoundNextAnima` gets there
 * in steps. A tap on the open drawer goes to the manager's `Purchase`, which later calls back into
 * the animation; by then the record has normally moved on, so the animation shows a change that is
 * already saved.
 */
#include "game/events/endless_treasure/endless_treasure_dialog.h"

#include <algorithm>
#include <iterator>

#include "engine/core/input.h"
#include "engine/tween/tweens.h"
#include "game/data/build_settings.h"
#include "game/framework/constant.h"
#include "game/framework/countdown_text.h"
#include "game/framework/game_entry.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(EndlessTreasureDialog);

// --- Open and closed

void EndlessTreasureDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    // The template stays hidden; `CreateTreasureItem` switches on the copies.
    treasureItem->Owner().SetActive(false);
}

void EndlessTreasureDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    HideTips();
    SetView();
    ShowCountdown();
}

void EndlessTreasureDialog::OnCloseClick()
{
    if (isAnimating) return;
    EventManager::Instance().NotifyEvent(Constant::Event::EndlessTreasureUpdate);
    UIExtension::CloseUIForm(*this);
}

void EndlessTreasureDialog::Update()
{
    if (second.HasPassed()) ShowCountdown();
    if (!BuildSettings::isForDevelopers || !Input::WentDown('m')) return;
    // Raises the count in memory alone: nothing is saved, and `loopPosition` stays, so the bar and
    // the gifts change but not the drawers.
    ++Manager().Data().packCount;
    SetView();
}

void EndlessTreasureDialog::ShowCountdown()
{
    if (shownCycle != Manager().Data().startTicks) SetView(); // a new cycle has begun while the player was away
    int left = Manager().GetLeftTime();
    clock->SetActive(left > 0);
    countdown->SetText(TimeLeft(left));
}

// --- What it shows

void EndlessTreasureDialog::SetView()
{
    // Must come before the drawers are destroyed, since later steps of the sequence still use
    // them. The layout, the flag and the cover, which its last steps would have restored, are
    // reset here instead.
    AnimaSequence.Kill();
    EnableLayout(true);
    isAnimating = false;
    imageTouch->SetActive(false);
    const EndlessTreasureRecord& record = Manager().Data();
    // `ShowCountdown` compares this with the record to notice a new cycle.
    shownCycle = record.startTicks;
    textCount->SetText(std::to_string(record.packCount));
    for (size_t i = 0; i < textGoals.size(); ++i)
        textGoals[i]->SetText(std::to_string(Manager().Config().OnceTreasureNeedConfig.at(i)));
    RefreshGiftPack();
    imageProcessBar->SetFillAmount(GetProcessFillAmount(record));
    ClearTreasureItems();
    for (int slot = 0; slot < static_cast<int>(spriteBorders.size()); ++slot)
        treasureItems.push_back(CreateTreasureItem(slot));
}

void EndlessTreasureDialog::RefreshGiftPack()
{
    for (int i = 0; i < static_cast<int>(giftPackIcons.size()); ++i) {
        GiftPackIcon& icon = *giftPackIcons[static_cast<size_t>(i)];
        icon.Init(i, Manager().IsUnlocked(i), Manager().Data().IsClaimed(i));
        icon.OnClick = Bind(this, &EndlessTreasureDialog::OnclickGiftPack);
    }
}

// With goals 6, 12 and 21 each part is a third. At 9 drawers the next goal is 12, one goal is
// reached, and the bar stands at 1/3 * (1 + 3/6) = 0.5, before the limits.
float EndlessTreasureDialog::GetProcessFillAmount(const EndlessTreasureRecord& record) const
{
    auto& goals = Manager().Config().OnceTreasureNeedConfig;
    auto count = static_cast<float>(record.packCount), part = 1 / static_cast<float>(goals.size());
    // Below the first goal there is no earlier one to measure from, so the part is counted from 0:
    // 3 drawers give 1/3 * 3/6, a sixth.
    if (record.packCount <= goals.front()) return part * count / static_cast<float>(goals.front());
    if (record.packCount >= goals.back()) return 1;
    // The two returns above ensure that `next` is neither the first goal nor the end, so
    // `std::prev` and `*next` are valid.
    auto next = std::ranges::upper_bound(goals, record.packCount);
    auto reached = static_cast<size_t>(next - goals.begin());
    auto from = static_cast<float>(*std::prev(next)), to = static_cast<float>(*next);
    float filled = part * (static_cast<float>(reached) + (count - from) / (to - from));
    // `processlimit` has the same index as the goals, and its x must not exceed its y, as
    // `std::clamp` requires.
    return std::clamp(filled, processlimit.at(reached).x, processlimit.at(reached).y);
}

// `slot` counts from the drawer that is due, `position` from the start of the loop: at loop
// position 7, slot 2 shows position 0.
Ref<TreasureItem> EndlessTreasureDialog::CreateTreasureItem(int slot)
{
    auto [data, position] = Manager().GetTreasureData(slot);
    Object& copy = treasureItem->Owner().Clone(containerTreasureitem->Owner());
    auto item = copy.Get<TreasureItem>();
    item->Init(data, position);
    item->SetBorder(spriteBorders.at(static_cast<size_t>(slot)));
    item->SetLock(slot != 0);
    item->OnClikPurchase = Bind(this, &EndlessTreasureDialog::OnClickkPurchase);
    copy.SetActive(true);
    return item;
}

void EndlessTreasureDialog::ClearTreasureItems()
{
    for (auto& item : treasureItems) {
        if (item) item->Owner().Destroy();
    }
    treasureItems.clear();
}

// --- Taps

void EndlessTreasureDialog::OnClickkPurchase(TreasureItem& item)
{
    if (item.IsLock) {
        item.DoClickLockAnima();
        ShowTips(item);
    } else {
        Manager().Purchase(item, Bind(this, &EndlessTreasureDialog::DoRoundNextAnima));
    }
}

void EndlessTreasureDialog::OnclickGiftPack(GiftPackIcon& icon)
{
    // An unlocked gift may have been claimed before; `TrickGiftPack` then does nothing.
    if (icon.UnLock)
        Manager().TrickGiftPack(icon, Bind(this, &EndlessTreasureDialog::RefreshGiftPack));
    else
        ShowTips(icon);
}

void EndlessTreasureDialog::ShowTips(const TreasureItem& item)
{
    boxRewardTips->SetGridGroupRowCount(1);
    boxRewardTips->OnlyRefreshContext(GameEntry::Localization()->Get("30603"), false, false,
                                      boxRewardTips->PlaceOf(item.Lock()), {});
    ShowBubble();
}

void EndlessTreasureDialog::ShowTips(const GiftPackIcon& icon)
{
    auto& rewards = Manager().Config().OnceTreasureConfig.at(static_cast<size_t>(icon.Index)).RewardDatas;
    boxRewardTips->SetGridGroupRowCount(static_cast<int>(rewards.size()));
    boxRewardTips->RefreshContext(rewards, "", false, true, boxRewardTips->PlaceOf(icon.Owner()), {});
    ShowBubble();
}

void EndlessTreasureDialog::ShowBubble()
{
    boxRewardTips->ShowHide(true);
    buttomHideTips->SetActive(true);
}

void EndlessTreasureDialog::HideTips()
{
    boxRewardTips->Owner().SetActive(false);
    buttomHideTips->SetActive(false);
}

// --- The next drawer

// The first drawer is empty: it leaves, the others move up, the second opens its lock, and a new one comes below.
void EndlessTreasureDialog::DoRoundNextAnima()
{
    // `MoveUp` starts the moves but doesn't wait for them, so the sequence waits this long before
    // the layout takes over again.
    constexpr float movesUp = TreasureItem::AnimaSpeed * 1.1f;
    // This happens when `Sold` left the drawers as they were, or when `SetView` has rebuilt the
    // row meanwhile.
    if (treasureItems.front()->Index == Manager().GetTreasureData(0).position) return; // it shows that already
    Ref<TreasureItem> opened = treasureItems.front(), next = treasureItems.at(1);
    // The record is one ahead of the screen, so the last slot gives the new drawer: after the step
    // from position 4 to 5, slot 2 is position 7. Until `MoveUp` the list holds one more than
    // there are borders.
    Ref<TreasureItem> last = CreateTreasureItem(static_cast<int>(spriteBorders.size()) - 1);
    last->Owner().SetActive(false);
    treasureItems.push_back(last);

    isAnimating = true;
    imageTouch->SetActive(true);
    AnimaSequence.Kill();
    Sequence round(this);
    // The calls in the arguments run now, while the sequence is built, so the bar's target is
    // fixed here. `MoveUp` destroys `opened` and therefore has to follow its disappearance.
    round.Append(opened->DoDisapearAnima(transformRing, DoFillProcessAnima()))
        .Call(Bind(this, &EndlessTreasureDialog::MoveUp))
        .Wait(movesUp)
        .Call(Bind(this,
                   [this] {
                       // `MoveUp` has removed the front, so the new drawer is still the last.
                       treasureItems.back()->Owner().SetActive(true);
                       EnableLayout(true);
                   }))
        .Append(last->DoAppearAnima())
        .Call(Bind(this, [this] { EnableLayout(false); }))
        .Append(next->DoUnLockAnima())
        .Call(Bind(this, [this] { EnableLayout(true); }))
        .OnComplete(Bind(this, [this] {
            isAnimating = false;
            imageTouch->SetActive(false);
        }));
    // Kept so that `SetView` can stop it halfway.
    AnimaSequence = round;
}

void EndlessTreasureDialog::MoveUp()
{
    treasureItems.front()->Owner().Destroy();
    treasureItems.erase(treasureItems.begin());
    // A layout that is on would set the positions itself and work against the moves.
    EnableLayout(false);
    // The last drawer is left out: it got its border when it was made and is still hidden.
    for (size_t i = 0; i + 1 < treasureItems.size(); ++i) {
        treasureItems[i]->SetBorder(spriteBorders.at(i));
        treasureItems[i]->DoMoveUpY(containerTreasureitem->Spacing());
    }
}

Tween EndlessTreasureDialog::DoFillProcessAnima()
{
    constexpr float fills = TreasureItem::AnimaSpeed * 0.5f;
    Sequence counts(this);
    // The number and the gifts change after the bar has arrived, so a gift doesn't open ahead of
    // it.
    counts.Append(FillTo(*imageProcessBar, GetProcessFillAmount(Manager().Data()), fills)).Call(Bind(this, [this] {
        textCount->SetText(std::to_string(Manager().Data().packCount));
        RefreshGiftPack();
    }));
    return counts;
}

} // namespace NerioGame
