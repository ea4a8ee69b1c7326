/*
 * Pays out what finished tasks have earned. Opening sums the rewards and notes them as a debt
 * before anything moves; a tap then starts one flight for each reward shown, and each landing pays
 * its item off that debt. After the last landing the dialog closes, or first lets the next task's
 * reward jump into the level's bar. Closing settles the debt and then calls `CloseBlock`, but on
 * shutdown it does neither, so the debt outlives the dialog.
 */
#include "game/match3/hud/events/activity_reward_dialog.h"

#include <utility>

#include "engine/core/log.h"
#include "engine/tween/tweens.h"
#include "engine/ui/screen_points.h"
#include "game/data/sound_extension.h"
#include "game/events/gather_item/collect_task_tables.h"
#include "game/events/gather_item/gather_item_activity_mgr_delegate.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/board/board.h"
#include "game/match3/hud/game_ui.h"
#include "game/player/booster_items.h"
#include "game/player/item_manager.h"
#include "game/player/owed_proxy.h"
#include "game/shop/rewards/claim.h"
#include "game/ui/trails/effect_move_manager.h"

namespace NerioGame {

REGISTER_TYPE(ActivityRewardDialog);

using Item = Constant::Item;

constexpr float jumpPower = 100, jumpTime = 0.4f;
constexpr int appearsSound = 2004, opensSound = 3014;

// --- What is given

constexpr std::string_view source = "collect_element_event";

// Serves the log line below and nothing else. An id without a case gives an empty text there; the
// payment doesn't depend on it.
static std::string_view NameOf(int32_t itemId)
{
    switch (itemId) {
    case Item::Diamond: return "钻石";
    case Item::Coin: return "金币";
    case Item::BottomBarHorizontalBomb: return "局内-底部栏横向炸弹";
    case Item::BottomBarRoundBomb: return "局内-底部栏周围炸弹";
    case Item::BottomBarVerticalBomb: return "局内-底部栏纵向炸弹";
    case Item::BottomBarColorBomb: return "局内-底部栏颜色炸弹";
    case Item::MagicWand: return " 魔法棒";
    case Item::BoardRoundBomb: return "局外-局外道具的周围炸弹";
    case Item::Live_Limit: return "无限生命（限时）";
    case Item::BoardHorizontalBomb_Limit: return "局外-局外道具的横向炸弹 （限时）";
    case Item::BoardVerticalBomb_Limit: return "局外-局外道具的纵向炸弹（限时)";
    case Item::BoardRoundBomb_Limit: return "局外-局外道具的周围炸弹（限时)";
    case Item::BoardColorBomb_Limit: return "局外-局外道具的颜色炸弹（限时）";
    }
    return "";
}

// Tied to the claim in `OnOpen` by the same `source`. As a static of the file it needs no open
// dialog, so a debt left by a shutdown can be paid at the next start.
static const GivesOwed rewards(source, [](const Debt&, const RewardItem& good) {
    bool isCurrency = good.rewardID == Item::Coin || good.rewardID == Item::Diamond;
    Any kind = good.rewardID == Item::Coin ? Any(std::string("free_get")) : Any();
    ItemManager::Instance().GetReward(good, isCurrency ? source : "activity", true, kind);
    Log::Info("CollectRewardGain id:{0}===count:{1}", NameOf(good.rewardID), good.rewardNum);
});

// --- Coming

void ActivityRewardDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    MultiRewardCells->Init();
}

void ActivityRewardDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.As<ActivityRewardDialogData>();
    rewardItemList = CollectTaskTables::SumTaskRewards(data.Tasks);
    Reset();
    // Needs at least one task: every size below 2 counts as single, and `front()` is read for it.
    bool isSingle = data.Tasks.size() < 2;
    if (isSingle) RewardCell->SetData(*data.Tasks.front());
    // Only one is shown, so only one is given.
    if (isSingle && !RewardCell->IsTreasure && rewardItemList.size() > 1) rewardItemList.resize(1);
    // Comes after the list has been cut, so that what is owed is what will be shown, and before
    // the animations, so that closing in the midst of them still finds a debt to pay.
    debt = Claim(source, rewardItemList).Owed(data.Owed).Owe();
    isSingle ? PlaySingleRewardAnim() : PlayMultiRewardAnim();
}

// Undoes what an earlier opening has left. The words are active but of size zero, ready for
// `SpringUp`, and the screen takes no tap until the sequence has ended.
void ActivityRewardDialog::Reset()
{
    hasTapToContinue = false;
    Pannel->SetInteractable(false);
    Mask->Owner().SetActive(true);
    Mask->SetAlpha(0);
    HideParticles();
    for (auto part : {&RewardCell->Owner(), &NextRewardCell->Owner(), &MultiRewardCells->Owner(), valueBar.Get()})
        part->SetActive(false);
    for (auto words : {TitleImage, TextLab}) {
        words->SetActive(true);
        words->SetLocalScale(0.0f);
    }
}

void ActivityRewardDialog::HideParticles()
{
    ParticleObj->SetActive(false);
    ExplodeParticle->SetActive(false);
}

ActivityRewardDialog::Place ActivityRewardDialog::InBar() const
{
    if (!data.progress || !data.progress->Owner().IsActive()) return {{}, 0};
    auto& cell = data.progress->rewardCell->Owner();
    auto level = cell.GetAbove<Canvas>(), own = GetAbove<Canvas>();
    Vec2 screen = WorldToScreen(cell.Position(), level->GetCamera());
    float scale = cell.LocalScale().x * level->ScaleFactor() / own->ScaleFactor();
    return {Vec3(ScreenToRectangle(screen, *Rect(), own->GetCamera()), 0), scale};
}

// Overshoots to 1.2 and settles at 1. Of 0.5 seconds, 0.3 go to the first part and 0.2 to the
// second. Both are appended, so a second call waits for the first words to finish.
static void SpringUp(Sequence& all, Object& words, float seconds)
{
    all.Append(ScaleTo(words, 1.2f, 0.6f * seconds)).Append(ScaleTo(words, 1, 0.4f * seconds));
}

static constexpr float darkness = 250 / 255.0f, darken = 1.2f, wordsTime = 0.5f;

void ActivityRewardDialog::PlaySingleRewardAnim()
{
    constexpr float reveal = 1.3f, beat = 0.1f;
    Object& cell = RewardCell->Owner();
    Place bar = InBar();
    cell.SetActive(true);
    cell.SetLocalPosition(bar.position);
    cell.SetLocalScale(bar.scale);
    Sequence all(this);
    // The cell is done after 0.4 + 3 * 0.1 = 0.7 seconds. The mask joins the last beat at 0.6 and
    // takes 1.2, so the words can't begin before 1.8, by which time `Reveal` has run at 1.3.
    all.Append(LocalJumpTo(cell, {}, jumpPower, 1, jumpTime)).Join(ScaleTo(cell, 1, jumpTime));
    all.Append(ScaleTo(cell, 0.8f, beat)).Append(ScaleTo(cell, 1.2f, beat)).Append(ScaleTo(cell, 1, beat));
    all.Join(FadeTo(*Mask, darkness, darken)).Call(reveal, Bind(this, &ActivityRewardDialog::Reveal));
    // A chest still has to open and show its content before the words come.
    if (RewardCell->IsTreasure) all.Wait(GatherItemRewardCell::endTime);
    SpringUp(all, *TitleImage, wordsTime);
    SpringUp(all, *TextLab, wordsTime);
    // Only now may a tap come; an earlier one would send off rewards that are still on their way
    // in.
    all.Call(Bind(this, [this] { Pannel->SetInteractable(true); }));
}

// A plain reward gets its burst at once. A chest waits half a second, and its burst comes with the
// content, in `ShowMultiRewardContent`.
void ActivityRewardDialog::Reveal()
{
    constexpr float untilOpen = 0.5f;
    ParticleObj->SetActive(true);
    if (!RewardCell->IsTreasure) {
        SoundExtension::PlaySound(appearsSound);
        return ExplodeParticle->SetActive(true);
    }
    auto open = [this] {
        SoundExtension::PlaySound(opensSound);
        RewardCell->OpenChest(Bind(this, &ActivityRewardDialog::ShowMultiRewardContent));
    };
    DelayedCall(this, untilOpen, Bind(this, open));
}

void ActivityRewardDialog::PlayMultiRewardAnim()
{
    constexpr float content = 0.7f, grown = 1;
    // Runs beside the sequence, not in it: its 1.2 seconds would otherwise hold up the words,
    // which begin at 0.7 + 0.3 = 1.
    FadeTo(*Mask, darkness, darken);
    Sequence all(this);
    all.Call(content, Bind(this, &ActivityRewardDialog::ShowMultiRewardContent)).Wait(grown - content);
    SpringUp(all, *TitleImage, wordsTime);
    SpringUp(all, *TextLab, wordsTime);
    all.Call(Bind(this, [this] { Pannel->SetInteractable(true); }));
}

// Reached from the sequence for several tasks and from an opened chest, so it must not rely on
// what either has set up.
void ActivityRewardDialog::ShowMultiRewardContent()
{
    constexpr float grow = 0.3f;
    SoundExtension::PlaySound(appearsSound);
    ParticleObj->SetActive(true);
    ExplodeParticle->SetActive(true);
    Object& list = MultiRewardCells->Owner();
    list.SetActive(true);
    MultiRewardCells->SetData(rewardItemList, true);
    list.SetLocalScale(0.0f);
    ScaleTo(list, 1, grow).Ease(Ease::InOutCirc);
}

// --- Going

void ActivityRewardDialog::TapToContinue()
{
    // A second tap would start all flights again and overwrite the count of those under way.
    if (std::exchange(hasTapToContinue, true)) return;
    HideParticles();
    for (auto part : {&Mask->Owner(), TitleImage.Get(), TextLab.Get()}) part->SetActive(false);
    valueBar->SetActive(true);
    FlyAll();
}

void ActivityRewardDialog::FlyAll()
{
    std::vector<std::pair<Ref<Object>, RewardItem>> flights;
    if (RewardCell->Owner().IsActive() && !rewardItemList.empty())
        flights.emplace_back(RewardCell->Owner(), rewardItemList.front());
    if (MultiRewardCells->Owner().IsActive()) {
        for (auto& cell : MultiRewardCells->Cells()) flights.emplace_back(cell->Icon(), *cell->itemData);
    }
    // Without flights nothing would ever land, and the dialog would stay open.
    if (flights.empty()) return ShowNextRewardOrJustClose();
    // The full count stands before the first flight begins, because a reward without a target
    // lands within the loop. Of three, such a first one leaves 2; counting up in the loop would
    // reach zero too early.
    rewardAnimCount = static_cast<int>(flights.size());
    auto landed = [this] {
        if (--rewardAnimCount == 0) ShowNextRewardOrJustClose();
    };
    for (auto& [from, reward] : flights) PlayRewardAnim(from, reward, Bind(this, landed));
    RewardCell->Owner().SetActive(false);
    MultiRewardCells->Owner().SetActive(false);
}

// Each way through must lead to `land` once, or the count in `FlyAll` never reaches zero. The id
// is copied because `reward` lives in a list that is gone when the flight ends.
void ActivityRewardDialog::PlayRewardAnim(Ref<Object> from, const RewardItem& reward, const Action<>& then)
{
    constexpr float flight = 0.7f;
    Action<> land = Bind(this, [this, id = reward.rewardID, then] {
        // Paid before `then`, which may close the dialog after the last landing.
        ProxyManager::owedProxy()->Pay(debt, id);
        then();
    });
    switch (reward.rewardID) {
    case Item::Diamond: EffectMoveManager::ShowDiamondAnimation(from, diamondCellIcon, false, land); return;
    case Item::Coin: EffectMoveManager::ShowCoinAnimation(from, coinCellIcon, false, land); return;
    case Item::Live_Limit: EffectMoveManager::ShowLiveAnimation(from, liveCellIcon, flight, land); return;
    }
    auto button = ButtonOf(reward.rewardID);
    // When no flight has begun, the reward lands here at once.
    if (!EffectMoveManager::ShowBoosterAnimInGame(from, button, flight, from, land)) land();
}

// Boosters for use in levels fly to the level's own buttons, which another camera sees.
Ref<Object> ActivityRewardDialog::ButtonOf(int32_t itemId)
{
    auto board = MatchGame::Scenes::Board::Instance();
    if (!IsForUseInLevels(itemId) || !board || !board->gameUi) return nullptr;
    // The distance between the ids is the booster's type, so the items from
    // `BottomBarHorizontalBomb` on must keep the order of `BoosterType`.
    auto type = static_cast<MatchGame::Common::BoosterType>(itemId - Item::BottomBarHorizontalBomb);
    auto button = board->gameUi->BottomBtn(type);
    if (!button) return nullptr;
    // One copy for each item, kept until the dialog closes. It stands in this dialog's canvas, so
    // a flight can aim at it as at any other object here.
    auto& copy = BoosterBtnDic[itemId];
    if (!copy) copy = button->CopyFor(Owner());
    Vec2 screen = WorldToScreen(button->Owner().Position(), button->GetAbove<Canvas>()->GetCamera());
    copy->Owner().SetLocalPosition(Vec3(ScreenToRectangle(screen, *Rect(), GetAbove<Canvas>()->GetCamera()), 0));
    copy->Owner().SetActive(false);
    return copy->Owner();
}

void ActivityRewardDialog::ShowNextRewardOrJustClose()
{
    auto task = GatherItemActivityMgrDelegate::Instance().CurrentTask();
    // Another reward follows only after a single task, and only with a next task and a bar to
    // receive it.
    if (data.Tasks.size() > 1 || !task || !data.progress) return Close();
    Object& next = NextRewardCell->Owner();
    next.SetActive(true);
    next.SetLocalPosition({});
    next.SetLocalScale(1);
    NextRewardCell->SetData(*task);
    NextRewardCell->ShowBurst();
    NextRewardCell->Enlarge();
    // The bar starts from zero for the new task and is filled once the reward has landed in it.
    data.progress->SetProgress(0, task->RequireItemNum);
    DelayedCall(this, GatherItemRewardCell::enlargeTime,
                Bind(this, [this, task] { PlayNextRewardToProgressBarAnim(task); }));
}

void ActivityRewardDialog::PlayNextRewardToProgressBarAnim(Ptr<DRCollectItemTask> task)
{
    Object& next = NextRewardCell->Owner();
    Place bar = InBar();
    auto count = [this, task] {
        NextRewardCell->Owner().SetActive(false);
        // Asked again, as the bar may have gone during the jump.
        if (!data.progress) return Close();
        data.progress->SetReward(*task);
        auto current = static_cast<float>(GatherItemActivityMgrDelegate::Instance().CurrentCollectNum());
        data.progress->MoveProgress(0, current, task->RequireItemNum, Bind(this, [this] { Close(); }));
    };
    // What is left of the enlarging would pull against the shrinking below.
    KillTweens(next);
    next.SetLocalScale(1);
    Sequence(this)
        .Append(LocalJumpTo(next, bar.position, jumpPower, 1, jumpTime))
        .Join(ScaleTo(next, bar.scale, jumpTime))
        .Call(Bind(this, count));
}

void ActivityRewardDialog::OnClose(bool isShutdown, const Any& userData)
{
    // Stops the animations first, so that none of them touches the cells and copies removed below.
    KillTweens(*this);
    for (auto& [item, copy] : std::exchange(BoosterBtnDic, {})) copy->Owner().Destroy();
    MultiRewardCells->Clear();
    BaseDialog::OnClose(isShutdown, userData);
    // Emptied before `closed` is called: if that opens the dialog again, its new data stays
    // untouched.
    auto closed = std::exchange(data, {}).CloseBlock;
    if (isShutdown) return; // the next start pays
    // Covers the rewards whose flights haven't landed, and comes before `closed`, so that the
    // caller finds them paid.
    ProxyManager::owedProxy()->Pay(debt);
    closed();
}

} // namespace NerioGame
