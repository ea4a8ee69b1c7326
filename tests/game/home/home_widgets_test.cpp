/*
 * Checks widgets of the home page in a running game: red dots, the dog with its dream bubble, the
 * label of the decorating tab and the guide that points at the dog. Preferences are written before
 * StartAtHome, so that home is built from them. After that, the tests change models or the clock
 * and send an event, since the widgets look at their data again when told to. Results are read
 * from the elements on screen.
 */
#include "engine/assets/template.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/dressup/wardrobe_ui/red_dot_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/home/home_bg.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/players.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using Event = Constant::Event;

struct HomeWidgetsTest : GameTest
{
    // The folder is a member and so exists before this body runs.
    HomeWidgetsTest() { Assets::AddFolder(content.path); }
    // Builds an object from a layout in the text. The template has the same name on each call, so
    // the file holds the latest one.
    Ref<Object> Make(std::string_view xml)
    {
        Files::Write(content / "Made.xml", xml);
        return AssetLoader<Template>::Load("Made")->Instantiate();
    }
    TestFolder content;
};

TEST_F(HomeWidgetsTest, ADotShowsWhileOneOfItsConditionsHolds)
{
    StartAtHome();
    auto button = Make(R"(<object name="button" size="50">
        <RedDotManager mRedNew="" mRedDotTypeList="story, newCharactersId, newWardrobePartId" characterId="2002" wardrobePart="105"/>
        <object name="mReddot"><Image/></object></object>)");
    WardrobeData& wardrobe = ProxyManager::WardrobeProxy()->Model();
    // The dot isn't updated by a change of the data alone; the event makes it check its conditions
    // again.
    auto dot = [&] {
        EventManager::Instance().NotifyEvent(Event::RefreshRedDot);
        return button->Find("mReddot")->IsActive();
    };
    EXPECT_TRUE(dot());
    Preferences::SetInt("storiesRedPoint", 1);
    EXPECT_FALSE(dot());
    // Another character's news doesn't count: the button stands for 2002.
    wardrobe.redDotCharaList = {2001};
    EXPECT_FALSE(dot());
    wardrobe.redDotCharaList = {2001, 2002};
    EXPECT_TRUE(dot());
    // Emptied so that the clothes are the one condition left that can hold.
    wardrobe.redDotCharaList = {};
    wardrobe.redDotSkinDict["2001"] = {105}; // clothes of the character who is shown in the wardrobe
    EXPECT_TRUE(dot());
    WardrobeManager::Instance().ShowCharcterId = 2002;
    EXPECT_FALSE(dot());
}

TEST_F(HomeWidgetsTest, TheDogDreamsOfWhatToCollectAndOfThePrize)
{
    // Level 32 has the collection with the dog; the guide tests below need it too.
    Preferences::SetInt("next_level", 32);
    StartAtHome();
    auto seen = [](std::string_view path) { return static_cast<bool>(Element(path)); };
    EXPECT_FALSE(seen("HomeBgCanvas/CollectImg"));
    Run(1);
    EXPECT_TRUE(seen("CollectImg/fish"));
    // After about four seconds, the bubble has changed from the thing to collect to the prize.
    Run(3.3);
    EXPECT_TRUE(seen("CollectImg/prize"));
    EXPECT_FALSE(seen("CollectImg/fish"));
    for (bool isThere : {false, true}) { // the cat is hidden while the wardrobe is open
        EventManager::Instance().NotifyEvent(Event::UpdateCatState, isThere);
        EXPECT_EQ(seen("HomeBgCanvas/CollectImg"), isThere);
    }
    EventManager::Instance().NotifyEvent(Event::RefreshTileCollectBubble, false);
    EXPECT_FALSE(seen("HomeBgCanvas/CollectImg"));
    Tap("HomeBgCanvas/CollectBtn");
    EXPECT_FALSE(TileCollectManager::Instance().FirstOpen()); // the tap above was the first one
}

struct HomeTabTest : HomeWidgetsTest, testing::WithParamInterface<std::pair<int, const char*>>
{
};

TEST_P(HomeTabTest, SaysWhatTheChapterDecorates)
{
    auto [chapter, words] = GetParam();
    // The chapter comes from a saved player, which has to be stored before the game starts.
    Preferences::SetText("UserProxy", WriteJson(PlayerInChapter(chapter)));
    StartAtHome();
    EXPECT_EQ(Element("MainPageUI/dressIconBtn/label")->Get<Text>()->GetText(), words);
}

// Chapter 1 dresses a person and chapter 4 a room, so the tab's label differs.
INSTANTIATE_TEST_SUITE_P(Chapters, HomeTabTest, testing::Values(std::pair{1, "Dress up"}, std::pair{4, "Room"}));

TEST_F(HomeWidgetsTest, AGuideToTheDogThatComesTooLateEndsWithATap)
{
    Preferences::SetInt("next_level", 32);
    StartAtHome();
    // The player has already left for the dress-up page when the guide comes. The tap then just
    // ends the guide and doesn't open the collection's dialog.
    Tap("MainPageUI/dressIconBtn");
    Run(1.2);
    NewPlayerGuideUI::ShowCollectGuide();
    Run(0.5);
    EXPECT_TRUE(IsOpen(UIFormType::NewUserGuideUI));
    Tap("HomeBgCanvas/CollectBtn");
    EXPECT_FALSE(IsOpen(UIFormType::NewUserGuideUI));
    EXPECT_FALSE(IsOpen(UIFormType::LuckyGatheringDialog));
}

// Then the dog can't be tapped any more, and nothing else would end the guide.
TEST_F(HomeWidgetsTest, AGuideToTheDogEndsWithTheCollection)
{
    Preferences::SetInt("next_level", 32);
    StartAtHome();
    // The result is dropped on purpose: the call itself uses up the first opening.
    TileCollectManager::Instance().FirstOpen();
    NewPlayerGuideUI::ShowCollectGuide();
    Run(2);
    EXPECT_TRUE(IsOpen(UIFormType::NewUserGuideUI));
    // Five days later, the collection is over, and the event lets home notice it.
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(5);
    EventManager::Instance().NotifyEvent(Event::RefreshTileCollect);
    Run(1.2);
    EXPECT_FALSE(IsOpen(UIFormType::NewUserGuideUI));
}

} // namespace
} // namespace NerioGame
