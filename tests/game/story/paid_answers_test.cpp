/*
 * Checks that answers paid for in a part of the story stay paid until the part ends, even across a
 * restart, and that replays charge afresh. The fixture writes its own first part, enters it, and
 * keeps the preferences in a folder that outlives Restart. The tests order the cake or answer
 * Juna, kill the game and compare prices, coins and diamonds.
 */
#include "engine/assets/assets.h"
#include "engine/io/files.h"
#include "engine/io/preferences.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/story/phone/story_msg_content_ui.h"
#include "game/story/procedure_story.h"
#include "game/story/stage/story_manager.h"
#include "game/story/talk/story_talk_ui.h"
#include "tests/game/story/dear_part.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

// The first part of the story has a cake for 60 coins, and then a chat in which an answer costs 5 diamonds.
class PaidAnswersTest : public GameTest
{
protected:
    PaidAnswersTest()
    {
        Files::CreateFolder(content / "GameMain/ArtResources/Story");
        Files::Write(content / "GameMain/ArtResources/Story/part-01.json", dearPart);
        Preferences::Open(store);
        Assets::AddFolder(content.path);
        StartAtHome();
        EnterStory();
    }
    void EnterStory(int replayedChapter = -1)
    {
        ProcedureBase::Current()->SwitchScene(Constant::Config::StoryScene, true, false, false,
                                              Constant::Config::DressUpScene, replayedChapter);
        RunUntil([] { return Shown() == "cafe"; });
        Run(1);
    }
    // The preferences are flushed first, so that the new game finds what was paid. The content
    // folder is added again, because the restarted game has to find the test's part in it.
    void KillGame()
    {
        Preferences::FlushAndWait();
        Restart(store);
        Assets::AddFolder(content.path);
    }
    void BeginPartAnew()
    {
        KillGame();
        Start(); // the game leads back into the part
        RunUntil([] { return Shown() == "cafe"; });
        Run(1);
    }
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    static std::string Shown()
    {
        auto story = StoryManager::Instance();
        return story && story->CurrentTalk ? story->CurrentTalk->name : "";
    }

    static std::string OrderCake()
    {
        // The second selection is the cake. Its price is read before the click, which may take the
        // selections away.
        auto cake = StoryManager::Instance()->Owner().GetAllBelow<StorySelectionUI>().at(1);
        std::string price = cake->Find("price/costTxt")->GetBelow<Text>()->GetText();
        cake->Get<Button>()->Click();
        return price;
    }
    void AnswerJuna()
    {
        RunUntil([] { return Shown() == "chat" && IsOpen(UIFormType::SimpleValueAreaUI); });
        StoryManager::Instance()->GetBelow<StoryMsgContentUI>()->OnSelectUpBtn();
    }

    TestFolder content, folder;
    // Has to be declared after folder, from whose path it is made.
    const std::string store = folder / "player";
};

TEST_F(PaidAnswersTest, WhatWasPaidInAPartThatDidntEndIsFreeWhenItBeginsAnew)
{
    // The player begins with 100 coins, so 60 for the cake leaves 40.
    EXPECT_EQ(OrderCake(), "60");
    EXPECT_EQ(Player().CoinCount, 40);

    BeginPartAnew();
    EXPECT_EQ(OrderCake(), "0"); // it is free, since she has paid for it before
    ProxyManager::userProxy()->AddDiamond(5, false);
    AnswerJuna();
    EXPECT_EQ(Player().DiamondCount, 0);

    BeginPartAnew();
    // No diamonds are added this time: the answer was paid in the round before, so both stay free
    // and the balances don't move.
    OrderCake();
    AnswerJuna();
    EXPECT_EQ(Player().CoinCount, 40);
    EXPECT_EQ(Player().DiamondCount, 0);
}

TEST_F(PaidAnswersTest, WhatWasPaidInAnEarlierVersionStaysPaid)
{
    Preferences::SetText("PaidAnswers", R"({"part": 1, "answers": ["4-3-2"]})"); // the cake's place, until it moved
    BeginPartAnew();
    EXPECT_EQ(OrderCake(), "0");
}

TEST_F(PaidAnswersTest, AReplayRemembersNothing)
{
    ProxyManager::userProxy()->AddCoin(140, false);
    OrderCake();
    ProcedureStory::SkipPresent();
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); });
    // 100 + 140 - 60 leaves 180 after the first time. Each replay pays the full 60 again, even
    // after a restart, which gives 120 and then 60.
    for (int left : {120, 60}) {
        KillGame();
        StartAtHome();
        EnterStory(1);
        EXPECT_EQ(OrderCake(), "60");
        EXPECT_EQ(Player().CoinCount, left);
    }
}

} // namespace
} // namespace NerioGame
