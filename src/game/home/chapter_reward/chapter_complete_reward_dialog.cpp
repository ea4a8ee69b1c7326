/*
 * Shows a finished chapter's rewards in two rounds on top of the gift box dialog. The base class
 * flies the box in, calls OnBoxOpened at the first tap and TakeNext at later ones; whether Panel2
 * is active tells which round a tap ends. A tap is used up until taps are taken again, so the
 * paths here lead to HideGiftBox, TakeTaps or TapColse. Payment comes before the flights that
 * picture it.
 */
#include "game/home/chapter_reward/chapter_complete_reward_dialog.h"

#include <algorithm>
#include <memory>

#include "engine/core/format.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/dressup/wardrobe_ui/entrance/wardrobe_button.h"
#include "game/framework/event_manager.h"
#include "game/home/chapter_reward/chapter_reward.h"
#include "game/home/main_page_ui.h"
#include "game/ui/home_page.h"
#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(ChapterCompleteRewardDialog);

using Event = Constant::Event;

namespace {

constexpr int mostCells = 8;

void ShowCells(PooledItemList<ChapterFinishSkinItem>& cells, const std::vector<ChapterClothes::Part>& parts, int most)
{
    // Parts beyond the limit are left out: of 10 parts with a limit of 8, the first 8 are shown.
    cells.ShowCount(std::min(static_cast<int>(parts.size()), most));
    for (int i = 0; i < cells.ShownCount(); ++i) cells.GetItem(i)->RefreshUI(parts[static_cast<size_t>(i)].icon);
}

} // namespace

void ChapterCompleteRewardDialog::Open(Vec3 giftBoxFromPos)
{
    UIExtension::OpenUIForm(UIFormType::ChapterFinishRewardDialog, giftBoxFromPos);
}

void ChapterCompleteRewardDialog::OnInit(const Any& userData)
{
    UGuiForm::OnInit(userData);
    SkinCellList.Init(SkinCell, SkinCellParent, false);
    lockSkinCellList.Init(lockSkinCell, lockSkinCellParent, false);
}

void ChapterCompleteRewardDialog::ResetView()
{
    ChapterGiftBoxDialog::ResetView();
    for (auto& hidden : {Panel2, DiamondImage, EnergyImage, SliverCoinImage}) hidden->SetActive(false);
    TxtDiamondCount->SetText(Format("+{0}", ChapterReward::diamonds));
    TxtEnergyCount->SetText(Format("+{0}min", ChapterReward::secondsOfLives / 60));
    TxtSliverCoinNum->SetText(Format("+{0}", ChapterReward::silverCoins));
}

void ChapterCompleteRewardDialog::OnBoxOpened()
{
    clothes = ChapterClothes::OfPlayer();
    // It was paid before the game was closed.
    if (ChapterReward::Reached() == ChapterReward::Paid) return GoOnToClothes();
    ChapterReward::SetReached(ChapterReward::BoxOpened);
    HideGiftBox();
    PopIn(*DiamondImage);
    if (ChapterReward::HasLives()) PopIn(*EnergyImage);
    if (ChapterReward::HasSilverCoins()) SliverCoinImage->SetActive(true);
}

void ChapterCompleteRewardDialog::TakeNext()
{
    if (Panel2->IsActive())
        TakeClothes();
    else
        TakeRewards();
}

// Pays everything at once. The flights only show it.
void ChapterCompleteRewardDialog::TakeRewards()
{
    // The chapter is marked as paid before anything flies, so if the game ends in mid-flight, the
    // next opening skips to the clothes instead of paying again.
    ChapterReward::Pay(clothes);
    constexpr float usualBend = -2;
    auto diamondsLand = [this](int before) {
        // The argument is tested as a number that starts at 0: with 10 pieces, 0 to 8 return here
        // and 9 goes on.
        if (before + 1 < TrailPlayUI::piecesGained) return;
        EventManager::Instance().NotifyEvent(Event::UserDataDiamondChangeNotify);
        GoOnToClothes();
    };
    auto& trails = TrailPlayUI::Instance();
    // Without a diamond counter nothing flies. The direct call then passes piecesGained itself,
    // which gets through the test at once, so the dialog goes on all the same.
    if (auto diamonds = HomePage::At(HomePage::diamonds))
        trails.ShowDiamond(DiamondImage, diamonds, false, {}, true, usualBend, Bind(this, diamondsLand));
    else
        diamondsLand(TrailPlayUI::piecesGained);
    auto lives = HomePage::At(HomePage::lives);
    if (lives && ChapterReward::HasLives()) trails.ShowLife(EnergyImage, lives, 1);
    auto clubs = HomePage::At(HomePage::clubs);
    if (clubs && ChapterReward::HasSilverCoins()) {
        // The callback captures nothing, so it doesn't depend on the dialog still being there.
        trails.ShowSliverCoin(SliverCoinImage, clubs, false,
                              [] { EventManager::Instance().NotifyEvent(Event::UserDataCoinChangeNotify); });
    }
    After(0.4f, [this] { Panel->SetActive(false); });
}

void ChapterCompleteRewardDialog::GoOnToClothes()
{
    constexpr size_t worthShowing = 2;
    // A single piece isn't worth a round of its own, and a locked wardrobe has no use for one:
    // both go straight on to the story.
    if (clothes.hers.size() < worthShowing || !WardrobeExperimentManager::Instance().IsWardrobeUnlocked())
        return TapColse();
    Panel->SetActive(false);
    Panel2->SetActive(true);
    ShowCells(SkinCellList, clothes.hers, mostCells);
    ShowCells(lockSkinCellList, clothes.others, static_cast<int>(clothes.others.size()));
    // The tap that took the rewards is used up; without this the clothes could never be taken.
    TakeTaps();
}

void ChapterCompleteRewardDialog::TakeClothes()
{
    if (auto wardrobe = WardrobeButton())
        FlyClothes(*wardrobe);
    else
        TapColse();
    // Shorter than the second that TapColse waits before it closes, so this still runs when there
    // is no wardrobe button to fly to.
    After(0.4f, [this] {
        Background->SetTint(Color(0));
        Panel2->SetActive(false);
    });
}

void ChapterCompleteRewardDialog::FlyClothes(Object& wardrobe)
{
    // The count is shared because each flight gets its own copy of the callback. With 3 cells it
    // goes to 2, 1 and 0, and the last landing closes the dialog. At least one cell must be shown,
    // or nothing would close it; GoOnToClothes sees to that by asking for two pieces.
    auto flying = std::make_shared<int>(SkinCellList.ShownCount());
    auto landed = [this, flying] {
        if (--*flying == 0) TapColse();
    };
    for (int i = 0; i < SkinCellList.ShownCount(); ++i) {
        auto cell = SkinCellList.GetItem(i);
        TrailPlayUI::Instance().ShowSkinImage(cell->Owner(), wardrobe, cell->ContenImage->Owner(), 0.8f,
                                              Bind(this, landed));
    }
}

} // namespace NerioGame
