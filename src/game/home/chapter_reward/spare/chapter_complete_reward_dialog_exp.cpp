/*
 * Lays all rewards out as cells in one grid and takes them with a single tap. The cells are filled
 * in ResetView, before the box flies, but stay hidden until OnBoxOpened. TakeNext pays if that is
 * still due, then lets the cells fly. The coins' flight also ends the dialog through TapColse, so
 * a coin cell has to be among the rewards.
 */
#include "game/home/chapter_reward/spare/chapter_complete_reward_dialog_exp.h"

#include "engine/ui/layout_group.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/home/chapter_reward/chapter_reward.h"
#include "game/home/main_page_ui.h"
#include "game/player/item_manager.h"
#include "game/ui/home_page.h"
#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(ChapterCompleteRewardDialogExp);

static Ref<Object> Wardrobe()
{
    auto button = HomePage::At("Wardrobe");
    // A button that is there but inactive counts as none; clothes are then neither listed nor
    // flown.
    return button && button->IsActive() ? button : nullptr;
}

void ChapterCompleteRewardDialogExp::Open(Vec3 giftBoxFromPos)
{
    UIExtension::OpenUIForm(UIFormType::ChapterFinishRewardDialogExp, giftBoxFromPos);
}

void ChapterCompleteRewardDialogExp::OnInit(const Any& userData)
{
    ChapterGiftBoxDialog::OnInit(userData);
    SkinCellList.Init(SkinCell, SkinCellParent, false);
}

std::vector<ChapterRewardRecord> ChapterCompleteRewardDialogExp::Rewards() const
{
    std::vector<ChapterRewardRecord> rewards;
    if (Wardrobe()) {
        for (auto& part : clothes.hers) rewards.push_back(part.icon);
    }
    // Coins and lives are listed in any case, after the clothes: 2 pieces of clothing make 4
    // cells, and none makes 2.
    rewards.push_back({"coin", ChapterRewardKind::Coin});
    rewards.push_back({"energy", ChapterRewardKind::Energy});
    return rewards;
}

void ChapterCompleteRewardDialogExp::ResetView()
{
    constexpr size_t few = 3;
    ChapterGiftBoxDialog::ResetView();
    clothes = ChapterClothes::OfPlayer();
    auto rewards = Rewards();
    SkinCellList.ShowCount(static_cast<int>(rewards.size()));
    for (size_t i = 0; i < rewards.size(); ++i) SkinCellList.GetItem(static_cast<int>(i))->RefreshUI(rewards[i]);
    // One piece of clothing with coins and lives makes 3 cells of size 100; a second piece makes
    // 4, and they shrink to 60.
    SkinCellParent->Get<GridGroup>()->SetCellSize(Vec2(rewards.size() <= few ? 100 : 60));
    SkinCellParent->SetActive(false);
}

void ChapterCompleteRewardDialogExp::OnBoxOpened()
{
    // Also lets taps in again after a second, which is what makes the later TakeNext possible.
    HideGiftBox();
    PopIn(*SkinCellParent);
    WardrobeExperimentManager::Instance().UnlockCharactersThroughCurrentChapter();
}

void ChapterCompleteRewardDialogExp::TakeNext()
{
    using Item = Constant::Item;
    // A chapter already paid before the dialog was reopened only shows the flights again. The mark
    // is set before the rewards are given, so an interruption in between can't lead to a second
    // payment.
    if (ChapterReward::Reached() != ChapterReward::Paid) {
        ChapterReward::SetReached(ChapterReward::Paid);
        for (auto [item, count] :
             {std::pair{Item::Coin, ChapterReward::coins}, std::pair{Item::Live_Limit, ChapterReward::secondsOfLives}})
            ItemManager::Instance().GetReward(RewardItem{item, "", count}, "chapter_finished", true);
        clothes.IntoWardrobe();
    }
    FlyRewards();
    After(0.4f, [this] {
        Background->SetTint(Color(0));
        Panel->SetActive(false);
    });
}

void ChapterCompleteRewardDialogExp::FlyRewards()
{
    auto& trails = TrailPlayUI::Instance();
    auto coins = HomePage::At(HomePage::coins), lives = HomePage::At(HomePage::lives);
    for (int i = 0; i < SkinCellList.ShownCount(); ++i) {
        auto cell = SkinCellList.GetItem(i);
        Object& from = cell->Owner();
        ChapterRewardKind kind = cell->data.Kind;
        // Only this flight carries the callback that closes; lives and clothes fly without one.
        if (kind == ChapterRewardKind::Coin && coins)
            trails.ShowCoin(from, coins, false, Bind(this, [this] { TapColse(); }));
        if (kind == ChapterRewardKind::Energy && lives) trails.ShowLife(from, lives, 1);
        // Asked again because the button is the target of the flight and may have gone since the
        // cells were filled.
        if (kind == ChapterRewardKind::Skin && Wardrobe())
            trails.ShowSkinImage(from, Wardrobe(), cell->ContenImage->Owner(), 0.8f);
    }
    // Without a coin counter no coins fly, so nothing would call back and the dialog is closed
    // from here.
    if (!coins) TapColse();
}

} // namespace NerioGame
