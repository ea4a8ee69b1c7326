/*
 * Plays the charm dialogs in the running game: a reward is taken in CharacterCharmDialog,
 * CharmRewardDialog shows it, and a tap sends the coins and clothes on their way. The level is
 * recorded as taken at once, while the coins arrive later, so many checks depend on the seconds
 * that Run lets pass. A player starts with 100 coins, and the expected sums build on that.
 */
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_charm_reward.h"
#include "game/dressup/charm/character_charm_dialog.h"
#include "game/dressup/charm/charm_gift.h"
#include "game/dressup/charm/charm_reward_dialog.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/player/user_proxy.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using Form = UIFormType;

struct CharmDialogsTest : GameTest
{
    static constexpr int32_t her = 2001;

    static WardrobeManager& Wardrobe() { return WardrobeManager::Instance(); }
    static int Coins() { return ProxyManager::userProxy()->Model().CoinCount; }
    // The character must be unlocked, or none of her rewards could be taken. The charm is set
    // before the dialog opens, so the dialog shows it from the start.
    void OpenCharm(int32_t charm)
    {
        StartAtHome();
        ProxyManager::WardrobeProxy()->Model().unlockCharactersList = {her};
        Wardrobe().AddTempCharm(her, charm);
        UIExtension::OpenUIForm(Form::CharacterCharmDialog, CharacterCharmDialogData{her});
        Run(0.5);
    }
    // Gives "(hidden)" for an element that can't be found, so one comparison checks both that it
    // is there and what it says.
    static std::string TextOf(std::string_view path)
    {
        auto element = Element(path);
        return element ? element->Get<Text>()->GetText() : "(hidden)";
    }
};

TEST_F(CharmDialogsTest, ALevelsRewardIsTakenOnce)
{
    OpenCharm(0);
    EXPECT_EQ(TextOf("CharacterCharmDialog/flower/Level"), "(hidden)"); // a picture stands for the first level
    EXPECT_EQ(TextOf("CharacterCharmDialog/progressTxt"), "0/150");
    Tap("CharacterCharmDialog/take");
    Run(0.3);
    // Two taps too many: the reward must still be paid once, 100 + 100 = 200. The coins land
    // within 0.7 seconds, and the dialog stays open for about three.
    for (int tap = 0; tap < 3; ++tap) Tap("CharmRewardDialog/Background");
    EXPECT_FALSE(Element("CharmRewardDialog/coinCell")); // home's shows it
    EXPECT_EQ(Coins(), 100);
    Run(0.7);
    EXPECT_EQ(Coins(), 200);
    Run(2);
    EXPECT_TRUE(IsOpen(Form::CharmRewardDialog));
    Run(0.4);
    EXPECT_FALSE(IsOpen(Form::CharmRewardDialog));
    EXPECT_EQ(Coins(), 200);
    EXPECT_TRUE(Element("CharacterCharmDialog/claimIcon"));
    EXPECT_FALSE(Element("CharacterCharmDialog/take"));
}

TEST_F(CharmDialogsTest, TheListShowsThePlayersLevelAmongAll)
{
    OpenCharm(2200); // the last level
    EXPECT_EQ(TextOf("CharacterCharmDialog/flower/Level"), "12");
    // After the last level there is nothing to reach, so the goal stays at that level's own charm.
    EXPECT_EQ(TextOf("CharacterCharmDialog/progressTxt"), "2200/2200");
    EXPECT_FALSE(Element("CharacterCharmDialog/suo"));
    // The last level is at the end of the list, where the position is 0, so the list has scrolled
    // to it.
    EXPECT_LT(Element("CharacterCharmDialog/list")->Get<ScrollView>()->Position().y, 0.01f);
}

TEST_F(CharmDialogsTest, AllTogetherHaveLevelsOfTheirOwn)
{
    OpenCharm(0);
    // Her own first reward is taken beforehand, so the mark can only stand for the ladder of all
    // characters, which is kept under 0.
    Wardrobe().RecordCharmReward(her, 0);
    EXPECT_TRUE(Element("CharacterCharmDialog/all/mark"));
    Tap("CharacterCharmDialog/all");
    Run(0.4);
    EXPECT_EQ(TextOf("CharacterCharmDialog/progressTxt"), "0/300");
    Tap("CharacterCharmDialog/take");
    Run(0.3);
    Tap("CharmRewardDialog/Background");
    Run(3.1);
    // The first level of all gives 150 on top of the 100 the player had.
    EXPECT_EQ(Coins(), 250);
    EXPECT_TRUE(Wardrobe().CheckCharmRewardIsHaveGot(0, 0));
    EXPECT_FALSE(Element("CharacterCharmDialog/all/mark"));
    Tap("CharacterCharmDialog/hers");
    EXPECT_EQ(TextOf("CharacterCharmDialog/progressTxt"), "0/150");
}

// A quick finger may choose another ladder before the dialog with the reward has opened.
TEST_F(CharmDialogsTest, OnlyTheLevelThatGaveIsTaken)
{
    OpenCharm(0);
    Tap("CharacterCharmDialog/take");
    // The click is called directly because a Tap takes a little time of its own. It has to come
    // before the reward dialog is there.
    Element("CharacterCharmDialog/all")->Get<CharmLadderTab>()->OnClick();
    Run(0.3);
    Tap("CharmRewardDialog/Background");
    Run(3.1);
    EXPECT_TRUE(Wardrobe().CheckCharmRewardIsHaveGot(her, 0));
    EXPECT_FALSE(Wardrobe().CheckCharmRewardIsHaveGot(0, 0));
    // The button now belongs to the ladder of all, whose first level is still to be taken.
    EXPECT_TRUE(Element("CharacterCharmDialog/take"));
}

// The game ends while the coins fly. They are paid at the next start, and can't be taken again.
TEST_F(CharmDialogsTest, WhatWasTakenIsOwedUntilItLands)
{
    OpenCharm(0);
    Tap("CharacterCharmDialog/take");
    Run(0.3);
    Tap("CharmRewardDialog/Background");
    // Long enough for the level to be recorded and too short for the coins to land.
    Run(0.2);
    WardrobeData stored;
    ReadJson(Preferences::GetText("WardrobeProxy"), stored);
    // Already stored as taken while the coins are still in the air.
    EXPECT_EQ(stored.charmDataList[2].charmItemStates[0].state, 1);
    ProxyManager::owedProxy()->PayAll();
    // PayAll pays the 100 that were owed. When the flight ends later, nothing may be added, so the
    // sum is 200 both times.
    EXPECT_EQ(Coins(), 200);
    Run(4);
    EXPECT_EQ(Coins(), 200);
}

// With the wardrobe open, they fly to their tab. Otherwise they are there at once.
TEST_F(CharmDialogsTest, ClothesOfARewardComeTogether)
{
    constexpr int32_t shirt = 10107, nothing = 99999999;
    DRCharmReward reward;
    reward.Coin = 50;
    reward.SpriteName = "lamp/moon";
    reward.Skin = {shirt, nothing};
    // The data points to the reward, so what is changed in it further down also holds for the
    // second dialog. The reward has to outlive both.
    CharmRewardDialogData data{&reward, {}, std::string(CharmGift::ofAll)};

    StartAtHome();
    ProxyManager::WardrobeOneProxy()->SetGuideStep(UserModel::Wardro5);
    ProxyManager::WardrobeOneProxy()->GuideFinish();
    std::string events;
    for (int event : {803, 807})
        EventManager::Instance().AddEventListener(EventId<>{event}, Bind(ProxyManager::userProxy().Get(), [&, event] {
                                                      events += " " + std::to_string(event);
                                                  }));
    UIExtension::OpenUIForm(Form::WardrobeDialog, her);
    Run(1);
    UIExtension::OpenUIForm(Form::CharmRewardDialog, data);
    Run(0.3);
    // Opening the dialogs may bring events of its own, which don't count here.
    events.clear();
    for (int tap = 0; tap < 3; ++tap) Tap("CharmRewardDialog/Background");
    Run(0.65); // 0.73 with the taps
    EXPECT_EQ(Coins(), 150);
    EXPECT_EQ(events, "");
    Run(0.1);
    // The coins are there before the clothes: at 0.73 seconds only they have landed, and a tenth
    // later the shirt has too. The number that no part has is passed over and doesn't hold up the
    // rest.
    EXPECT_EQ(events, " 803 807");
    EXPECT_EQ(Wardrobe().GetUnlockPartState(shirt), 1);
    EXPECT_FALSE(Wardrobe().HasWardrobeId(nothing));
    Run(2.2);
    EXPECT_FALSE(IsOpen(Form::CharmRewardDialog));
    EXPECT_EQ(events, " 803 807 803");
    EXPECT_EQ(Coins(), 150);

    UIExtension::CloseUIForm(Form::WardrobeDialog);
    Run(1);
    reward.Level = 1;
    // Another part and another level, as the first shirt is owned by now.
    reward.Skin = {shirt + 1};
    UIExtension::OpenUIForm(Form::CharmRewardDialog, data);
    Run(0.3);
    events.clear();
    Tap("CharmRewardDialog/Background");
    // No time passes after the tap. With the wardrobe closed there is no tab to fly to, so both
    // events come with the tap itself.
    EXPECT_EQ(events, " 803 807");
}

} // namespace
} // namespace NerioGame
