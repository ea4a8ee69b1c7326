/*
 * Opens a list of offers on three screen sizes and checks that their pay buttons lie above the
 * button that leads into the next level, so that a tap meant for the level can't land on a price.
 * AreaOf() measures both as screen rectangles with y growing upwards, and Prices() finds an
 * offer's buttons by name. Before the loop, the test brings the season, the gift, the piggy bank
 * and the streak into a state in which they have something to offer.
 */
#include <gmock/gmock.h>

#include "engine/core/frame.h"
#include "engine/render/screen.h"
#include "engine/ui/button.h"
#include "game/events/endless_treasure/treasure_item.h"
#include "game/events/lucky_spin/lucky_spin_dialog.h"
#include "game/events/new_player_gift/new_player_gift_dialog.h"
#include "game/events/new_player_gift/new_player_gift_manager.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/season/season_open_data.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/events/win_streak/streak_win_retry_dialog.h"
#include "game/framework/game_entry.h"
#include "game/player/puzzle_match_manager.h"
#include "game/shop/store/discount_store_dialog.h"
#include "game/shop/vibe_theme/vibe_theme_manager.h"
#include "game/shop/vip/global_vip_club_open_data.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/touch.h"

namespace NerioGame {
namespace {

using ::testing::IsEmpty;
using ::testing::Not;
using Form = UIFormType;

// What opens by itself at home may do so just when the player taps the way into the next level.
struct OffersUnderTheFingerTest : GameTest, ::testing::WithParamInterface<Vec2>
{
    // The clock jumps while the game is paused, so the game meets it as a player's return after
    // that time.
    void ComeBackIn(double seconds)
    {
        Frame::Pause(true);
        wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(seconds);
        Frame::Pause(false);
    }
    static Box AreaOf(const Object& element)
    {
        // Takes two opposite corners of the element through world space to the screen, using the
        // camera of the canvas above it. The element must lie under a canvas, and the result fits
        // as long as it isn't rotated.
        auto camera = element.GetAbove<Canvas>()->GetCamera();
        Box local = element.Rect()->Local();
        Vec2 from = WorldToScreen(element.ToWorld(Vec3(local.x, local.y, 0)), camera);
        Vec2 to = WorldToScreen(element.ToWorld(Vec3(local.Right(), local.Top(), 0)), camera);
        return {from.x, from.y, to.x - from.x, to.y - from.y};
    }
    static std::vector<Box> Prices(const Object& dialog, std::string_view name)
    {
        std::vector<Box> areas;
        for (Button* button : dialog.GetAllBelow<Button>()) {
            // Buttons in a locked drawer are left out, as they can't sell anything yet. A button
            // outside any drawer counts.
            auto drawer = button->GetAbove<TreasureItem>();
            if (button->Name() == name && !(drawer && drawer->IsLock)) areas.push_back(AreaOf(button->Owner()));
        }
        return areas;
    }
};

INSTANTIATE_TEST_SUITE_P(Screens, OffersUnderTheFingerTest,
                         ::testing::Values(Vec2(320, 568), Vec2(375, 812), Vec2(768, 1024)));

TEST_P(OffersUnderTheFingerTest, NothingIsPaidWhereTheWayIntoALevelWas)
{
    constexpr int byItself = 5, lastMinutes = 170; // s
    Screen::SetSize(GetParam().x, GetParam().y);
    StartAtHome();
    MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(60);
    // Measured before the first offer opens, while the home page is laid out for this screen size.
    Box level = AreaOf(*Element("MainPageUI/3MatchBtn"));
    // Leaves 170 s of the season: with 1000 s to go, the clock moves on by 830.
    ComeBackIn(CorvelleSeasonManager::Instance().CurrentCD() - lastMinutes);
    auto& themes = VibeThemeManager::Instance();
    themes.GmInfo(9);
    NewPlayerGiftManager::Instance().StartCountDown();
    while (!PiggyBankManager::Instance().Data().isFull) PiggyBankManager::Instance().LevelSuccessAddProgress();
    auto& streak = StreakWinManager::Instance();
    streak.GetLeftTime(); // begins its days
    // The wins come before the loss, so that there is a streak to win back. The retry offer below
    // reads its cost and next box from this state.
    streak.AddStreakWinCount(24);
    streak.UpdateLastShowStreakWinCount();
    streak.ResetStreakWinCount();

    struct Offer
    {
        Form form;
        std::string_view price;
        // The type differs from form to form, and empty braces mean that the form gets no data.
        Any data;
    };
    for (auto& [form, price, data] : std::initializer_list<Offer>{
             {Form::NewPlayerGiftDialog, "buy", NewPlayerGiftDialog::Data{byItself}},
             {Form::VibeThemePackDialog, "buy", VibeThemePackOpenData{themes.GetId(), byItself, themes.GetPos(), {}}},
             {Form::DiscountStoreDialog, "buy", DiscountStoreDialog::Data{byItself, 0}},
             {Form::PiggyBankDialog, "buy", {}},
             {Form::EndlessTreasureDialog, "buttonPurchase", {}},
             {Form::RemoveADSOfferDialog, "buy", {}},
             {Form::GoldVIPGuideDialog, "btnBuyBlue", {}},
             {Form::GlobalVIPClubDialog, "startLater", GlobalVipClubOpenData{"can_activite_sliver"}},
             {Form::CorvelleSeasonAlertDialog, "purchase",
              IAPSubscriptVipDialogData{CorvelleSeasonManager::PassShopItem()}},
             {Form::StreakWinRetryDialog, "BtnRetry",
              StreakWinRetryOpenData{.DiamondCost = streak.RetryDiamondCost(),
              .NextBoxCount = streak.GetNextBoxLevel()}},
             {Form::LuckySpinDialog, "spin", LuckySpinDialog::fromEntry}}) {
        // Adds the number of the form to a failure message, which otherwise wouldn't tell which
        // offer failed.
        SCOPED_TRACE(static_cast<int>(form));
        UIExtension::OpenUIForm(form, data);
        Run(1);
        ASSERT_TRUE(IsOpen(form));
        auto dialog = UIExtension::Get<UGuiForm>(form);
        auto prices = Prices(dialog->Owner(), price);
        // Without this, a renamed button would leave the loop below with nothing to check, and the
        // test would pass.
        EXPECT_THAT(prices, Not(IsEmpty()));
        // The lower edge of the price has to be at or above the upper edge of the level button.
        for (Box& area : prices) EXPECT_GE(area.y, level.Top());
        UIExtension::CloseUIForm(form);
        Run(0.5);
    }
}

} // namespace
} // namespace NerioGame
