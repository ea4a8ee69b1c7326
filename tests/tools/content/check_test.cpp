/*
 * Compiles small content trees and compares the errors with the expected text. The fixture first
 * lays down a tree that compiles without error: a doll, her skins and tables, one chapter and one
 * task. A test then writes or removes a few files, so that the fault it brings in is what
 * ErrorOfCompiling returns, or "none". WriteTasks and WriteChapter replace the task table and the
 * chapter as a whole, and the two must agree, as chapters refer to tasks by their row ids.
 */
#include "content_test.h"

namespace {

using ::testing::EndsWith;

// A doll with two haircuts, who is dressed in one chapter
class CheckTest : public ContentTest
{
protected:
    CheckTest()
    {
        // The chapter takes "room" from the root as its background, and tasks of type 0 take it
        // from the icon folder, so the drawing is needed in both.
        for (std::string folder : {"", "GameMain/ArtResources/DressUp/Common/TaskListIcon/"}) {
            Write(folder + "room.svg",
                  R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><path d="M0 0H8V8Z"/></svg>)");
        }
        Write("pictures.json", "{}");
        Write("Doll.skeleton.json", R"({"parts": {"bob": {"skin": "hair/bob"}, "bun": {"skin": "hair/bun"}},
                                        "animations": {"cut": {}}})");
        Write("GameMain/ArtResources/Doll.xml", R"(<object><SkeletonRenderer data="Doll"/></object>)");
        Write("Tables/Characters.txt",
              "#|Id int|PrefabID int|PrefabPath text|Wardrobe int|HomeBgSprite text|WardrobeHead text|"
              "WardrobeHeadLock text|OutlinePicture text|BasePutUpHandSkin text|BaseEmptySkin text|IsHuman int\n"
              "|1|7001|Doll|0|||||hair/bob||0\n");
        // Skin 2 relies on the bob of skin 1, and skin 3 names a wig that the doll's skeleton
        // lacks. Tests use both to bring in faults.
        Write("Tables/Skins.txt", "#|Id int|SkinPath text|RelySkinPath text\n"
                                  "|1|hair/bob|-1.0\n|2|hair/bun|hair/bob\n|3|hair/wig|-1.0\n");
        Write("Tables/StoryTaskDB.txt",
              "#|Id int|ChapterFilePath text|StoryAssetsPath text\n|1|TaskData/care.json|-1.0\n");
        WriteChapter(R"("hasChapterFinishScene": true)");
        // One task with the default values, not an empty list.
        WriteTasks({{}});
    }

    static inline const std::string oneGroup = R"([{"list": [{"taskId": 1}]}])",
                                    twoGroups = R"([{"list": [{"taskId": 1}]}, {"list": [{"taskId": 2}]}])";
    void WriteChapter(const std::string& more, const std::string& groups = oneGroup, int character = 1) const
    {
        Write("GameMain/ArtResources/DataTables/TaskData/care.json",
              R"({"characterID": )" + std::to_string(character) + R"(, "homePageBg": "room", "sections": )" + groups +
                  (more.empty() ? "" : ", " + more) + "}");
    }

    // The defaults describe a task that compiles, so a case can name just what differs. Designated
    // initializers must follow the order of these members.
    struct Task
    {
        int taskType = 0; // `DressUpTaskType`
        std::string skins = "1";
        int section = 1, type = 0;
        std::string animation = "-1.0", camera = "0,0,0", listSprite = "room";
        int figure = 0;
        std::string tool = "-1.0";
        int cost = 100;
    };
    // Task n has the id n and stands in line n + 1, below the heads of the columns. A lone default
    // task begins with |1|0|1|1|0|-1.0|0,0,0|0|Common/TaskListIcon/room||-1.0|100.
    void WriteTasks(const std::vector<Task>& tasks) const // from 1 on
    {
        std::string text =
            "#|Id int|TaskType int|SkinsArr ints|SceneType int|Type int|AnimationName text|"
            "TaskCameraPos vector3|SpecialSpineId int|TaskListSprite text|SpriteName text|"
            "AnimationSkinPath text|UnlockCost int|NameLocalID int|TaskFeedBackLocalID0 int|TaskFeedBackLocalID1 int|"
            "TaskFeedBackLocalID2 int|TaskFeedBackLocalID3 int|TaskSound int|FeedBackIcon text|"
            "AnimationSkinPath2 text|AnimationSkinPath3 text|UnlockCostExp int\n";
        int id = 0;
        for (const Task& task : tasks) {
            // These twelve values stand in the order of the first twelve heads, from Id to
            // UnlockCost. The text after the loop fills the other ten, so a new head needs its
            // value at the same place.
            for (const std::string& column :
                 {std::to_string(++id), std::to_string(task.taskType), task.skins, std::to_string(task.section),
                  std::to_string(task.type), task.animation, task.camera, std::to_string(task.figure),
                  (task.taskType == 0 ? "Common/TaskListIcon/" : "") + task.listSprite, std::string(), task.tool,
                  std::to_string(task.cost)})
                text += "|" + column;
            text += "|-1|-1|-1|-1|-1|0||-1.0|-1.0|0\n";
        }
        Write("Tables/Tasks.txt", text);
    }
};

TEST_F(CheckTest, AScreenNeedsItsIdAndItsRow)
{
    // Each step mends one fault and so uncovers the next: a name without an id, an id without a
    // row, a row with a misspelt group.
    std::string folder = "GameMain/Resources/Prefabs/UI/", screen = folder + "Hat#10123.xml";
    Write(folder + "Cap.xml", "<object/>");
    EXPECT_EQ(ErrorOfCompiling(), folder + "Cap.xml:1: error: a screen has its id in its name, like Name#10123.xml");
    Remove(folder + "Cap.xml");
    Write(screen, "<object/>");
    EXPECT_EQ(ErrorOfCompiling(), screen + ":1: error: Tables/UIForm.txt has no row 10123");
    // The object Dialog-0 stands for the group Dialog, which the last table names and the one
    // before it misses by two swapped letters.
    Write("Scenes/Launch.xml", "<scene><object name=\"Dialog-0\"/></scene>");
    Write("Tables/UIForm.txt", "#|Id int|UIGroupName text\n|10123|Dailog\n");
    EXPECT_EQ(ErrorOfCompiling(), "Tables/UIForm.txt:2: error: UIGroupName: there is no group of screens \"Dailog\"");
    Write("Tables/UIForm.txt", "#|Id int|UIGroupName text\n|10123|Dialog\n");
    EXPECT_EQ(ErrorOfCompiling(), "none");
}

TEST_F(CheckTest, PartsOfTheStoryAreInItsLineAndItsDirectory)
{
    Write("Story/people.json", "{}");
    Write("Places/hall.svg", content::ReadAll(m_root / "assets/room.svg"));
    Write("Story/part-02.txt", "part 2 | Mud\nscene hall | none\ntold: It rained.\n");
    // Faults are reported at the first line of the story part, though what is lacking is a row in
    // a table. The part itself stays as it is while the tables are filled in.
    auto expect = [this](const std::string& fault) {
        EXPECT_EQ(ErrorOfCompiling(), "Story/part-02.txt:1: error: Tables/" + fault);
    };
    expect("StoryTaskDB.txt has no row 2");
    // Replaces the fixture's table, so row 1 is gone and row 2 leads to the same chapter.
    Write("Tables/StoryTaskDB.txt",
          "#|Id int|ChapterFilePath text|StoryAssetsPath text\n|2|TaskData/care.json|Story/part-02.json\n");
    expect("StoryLine.txt doesn't lead to part 2");
    Write("Tables/StoryLine.txt", "#|Id int|StoryLine text\n|1|2\n");
    expect("CharacterDirSys.txt has no row 2");
}

TEST_F(CheckTest, TasksThatNobodyCouldFinishStopTheBuild)
{
    // Some pairs show both sides of a rule. Type 15 with skin 1 alone is refused, with 1,2 it
    // compiles. Type 13 needs a camera position, and the default 0,0,0 doesn't count as one. Skin
    // 2 alone leaves nothing to choose from, since it relies on hair/bob, which no earlier task
    // has offered. The animation "cut" exists and passes for type 2, yet types 6 and 10 insist on
    // another name.
    const std::pair<Task, std::string> cases[] = {
        {{}, "none"},
        {{.skins = "1,9"}, "Skins has no row 9"},
        {{.skins = "3"}, "the chapter's character has no skin \"hair/wig\""},
        {{.skins = "2"}, "there may be nothing to choose from"},
        {{.taskType = 2, .animation = "cut"}, "none"},
        {{.listSprite = "hall"},
         "TaskListSprite: there is no picture \"GameMain/ArtResources/DressUp/Common/TaskListIcon/hall\""},
        {{.taskType = 2, .skins = "0"}, "a change needs a skin"},
        {{.taskType = 2, .animation = "fly"}, "the chapter's character has no animation \"fly\""},
        {{.taskType = 2, .tool = "tool/razor"},
         "AnimationSkinPath: the chapter's character has no skin \"tool/razor\""},
        {{.taskType = 11}, "there is no such TaskType"},
        {{.cost = -100}, "a task can't cost less than nothing"},
        {{.taskType = 2, .type = 13}, "the view of arm, leg or dryer needs a TaskCameraPos"},
        {{.taskType = 2, .type = 15, .camera = "0,2,-4"}, "this change needs two skins"},
        {{.taskType = 2, .skins = "1,2", .type = 15, .camera = "0,2,-4"}, "none"},
        {{.taskType = 3, .skins = "0"}, "DinnerSkin has no restaurants"},
        {{.taskType = 4, .skins = "0"},
         "the task that opens the next part stands alone in the last group of a chapter without finish scene"},
        {{.taskType = 6, .section = 3, .animation = "cut"}, "such a task plays the animation \"change\""},
        {{.section = 2}, "a room needs an animation \"change\""},
        {{.taskType = 7, .type = 4}, "nobody has carved the pumpkin"},
        {{.taskType = 8, .skins = "0"}, "a special task needs a SpecialSpineId"},
        {{.taskType = 10, .animation = "cut"}, "such a task plays the animation \"Transfiguration\""},
    };
    for (const auto& [task, fault] : cases) {
        WriteTasks({task});
        EXPECT_EQ(ErrorOfCompiling(), fault == "none" ? fault : "Tables/Tasks.txt:2: error: " + fault);
    }
}

TEST_F(CheckTest, SpecialFiguresWearTheirChoices)
{
    Write("GameMain/ArtResources/Mask.skeleton.json", R"({"parts": {"clay": {"skin": "clay"}}, "animations": {}})");
    Write("Tables/SpecialTaskSpine.txt", "#|Id int|SpineAssetName text|HomeBg text\n|1|Mask|-1.0\n");
    // Figure 1 leads to row 1 of SpecialTaskSpine and so to Mask, and the default skins "1" lead
    // to row 1 of SpecialTaskSkin. Mask has the skin clay but no mud, so the second round fails.
    WriteTasks({{.taskType = 8, .figure = 1}});
    for (std::string skin : {"clay", "mud"}) {
        Write("Tables/SpecialTaskSkin.txt", "#|Id int|SkinPath text|SkinAnimationName text|CharacterD int|TitleLocalID "
                                            "int|DialogTitleLocalId int|SpriteName text\n|1|" +
                                                skin + "|-1.0|1|-1|-1|-1.0\n");
        EXPECT_EQ(ErrorOfCompiling(), skin == "clay" ? "none" : "Tables/Tasks.txt:2: error: Mask has no skin \"mud\"");
    }
}

TEST_F(CheckTest, WhatSkinsAskForMustHaveBeenOffered)
{
    // Skin 2 relies on the bob, which task 1 offers in the group before. In a lone task, the same
    // skin is refused.
    WriteTasks({{}, {.skins = "2"}});
    WriteChapter("", twoGroups);
    EXPECT_EQ(ErrorOfCompiling(), "none");
}

// Two kinds of a dress, one of which can't be dyed
TEST_F(CheckTest, WhicheverDressWasChosenHasItsDyes)
{
    std::string skins = "#|Id int|SkinPath text|RelySkinPath text|AssistId1 int|AssistId2 int|AssistId3 int\n"
                        "|1|hair/bob|-1.0|1|-1|-1\n|2|hair/bun|-1.0|2|-1|-1\n"
                        "|3|hair/bob|-1.0|1|5|-1\n|4|hair/bob|-1.0|1|6|-1\n";
    WriteTasks({{.skins = "1,2", .section = 0, .type = 29}, {.skins = "3,4", .section = 0, .type = 30}});
    WriteChapter("", twoGroups);
    Write("Tables/Skins.txt", skins);
    EXPECT_EQ(ErrorOfCompiling(), "Tables/Tasks.txt:3: error: no skin fits AssistId3 -1 and AssistId1 2");
    // Skin 4 now has AssistId1 2 and AssistId2 5, so there is one dye for either dress.
    Write("Tables/Skins.txt", skins.replace(skins.find("|1|6|"), 5, "|2|5|"));
    EXPECT_EQ(ErrorOfCompiling(), "none");
}

TEST_F(CheckTest, ChaptersNameOnlyWhatIsThere)
{
    // Just the end is compared, as the message begins with the chapter's long path.
    auto expect = [this](const std::string& fault) {
        EXPECT_THAT(ErrorOfCompiling(), EndsWith("care.json:1: error: " + fault));
    };
    // Skin 3 has a row in Skins.txt, but its wig isn't in the doll's skeleton, so the row alone
    // isn't enough. A misspelt key is refused instead of being ignored.
    for (auto [more, fault] : {
             std::pair{R"("inFaceSkn": 3)", "inFaceSkn: the game reads no such value"},
             std::pair{R"("inFaceSkin": 3)", "inFaceSkin: the character has no skin 3"},
             std::pair{R"("taskTitleLocalId": "90600")", "taskTitleLocalId: there is no text \"90600\""},
             std::pair{R"("MakeUpUnderTakeType": {"0": 7})", "MakeUpUnderTakeType: there is no part 7"},
         }) {
        WriteChapter(more);
        expect(fault);
    }
    WriteChapter("", "[]");
    expect("sections: a chapter without tasks is never done");
    WriteChapter("", R"([{"list": []}])");
    expect("sections: a group without tasks is never done");
    WriteChapter("", R"([{"list": [{"taskId": 5}]}])");
    expect("there is no task 5");
    // Characters.txt has a row for character 1 alone.
    WriteChapter("", oneGroup, 4);
    expect("characterID: there is no such character, or it has no figure");
}

TEST_F(CheckTest, EveryWardrobeHasWhatSheComesIn)
{
    Write("Tables/Wardrobe.txt", "#|Id int|CharacterID int|StoryCharacterID int|Part int|DefaultSkin int\n"
                                 "|1|1|1|102|1\n|2|1|1|103|1\n|3|1|1|105|0\n|4|1|1|201|1\n");
    std::string characters = content::ReadAll(m_root / "assets/Tables/Characters.txt");
    // Turns the Wardrobe column from 0 to 1 in the table that the fixture wrote. The match
    // includes the name before it, so no other 0 is hit.
    Write("Tables/Characters.txt", characters.replace(characters.find("|Doll|0"), 7, "|Doll|1"));
    EXPECT_EQ(ErrorOfCompiling(), "Tables/Characters.txt:2: error: her wardrobe has no shoes that she comes in");
}

TEST_F(CheckTest, NobodyGoesThroughAPartInUnderwear)
{
    std::string characters = content::ReadAll(m_root / "assets/Tables/Characters.txt");
    // The match ends with the line, so it finds the last column, IsHuman. Three of its four
    // characters are replaced, which keeps the line break. The fault then appears at the chapter,
    // not at the table changed here.
    Write("Tables/Characters.txt", characters.replace(characters.find("||0\n"), 3, "||1"));
    EXPECT_EQ(ErrorOfCompiling(), "GameMain/ArtResources/DataTables/TaskData/care.json:1: error: she needs clothes: "
                                  "\"wears dress/summer-honey\"");
}

TEST_F(CheckTest, PlayersCanReadAllLetters)
{
    Write("Fonts/fonts.json", R"({"files": ["/usr/share/fonts/truetype/manrope/Manrope-SemiBold.ttf"]})");
    Write("Texts/a.csv", languages + "# \U0001F383\n1|Grüße \U0001F383" + std::string(14, '|') + "\n2|Gr\xFC\xDF" +
                             "e" + std::string(14, '|') + "\n");
    EXPECT_EQ(ErrorOfCompiling(), "Texts/a.csv:3: error: no font has the letter \"\U0001F383\"\n"
                                  "Texts/a.csv:4: error: the file isn't saved as UTF-8");
}

TEST_F(CheckTest, WhatIsGrantedExists)
{
    Write("Tables/Item.txt", "#|Id int|IconM text\n|3|room\n");
    // An empty reward is allowed. The last three fail by an item without a row, an amount of 0 and
    // a semicolon in place of the colon.
    for (auto [reward, isSound] :
         {std::pair{"3:100", true}, {"", true}, {"3:100,4:1", false}, {"3:0", false}, {"3;5", false}}) {
        Write("Tables/Shop.txt", std::string("#|Id int|Name text|Reward text\n|1||") + reward + "\n");
        EXPECT_EQ(ErrorOfCompiling() == "none", isSound) << reward;
    }
}

TEST_F(CheckTest, NamesLeadSomewhere)
{
    Write("Tables/Item.txt", "#|Id int|IconM text\n|1|room\n|2|UI/coin\n");
    Write("Board/Hud/guides.json", R"([{"id": 1, "steps": [{"guideTipsNum": "91102"}]}])");
    Write("UI/Page.xml",
          "<object name=\"page\">\n<Image sprite=\"UI/panle\"/><use template=\"Froms/Dim\"/>\n<Text text=\"90201\"/>\n"
          "<Page title=\"Board/title\"/><object name=\"Board\"/><object name=\"title\"/><object name=\"panle\"/>\n"
          "<SkeletonRenderer data=\"Doll\" startSkins=\"hair/bob hair/wig\" startAnimation=\"fly\"/>\n"
          "</object>");
    EXPECT_EQ(ErrorOfCompiling(), "Board/Hud/guides.json:1: error: there is no text \"91102\"\n"
                                  "Tables/Item.txt:3: error: IconM: there is no picture \"UI/coin\"\n"
                                  "UI/Page.xml:2: error: there is no picture \"UI/panle\"\n"
                                  "UI/Page.xml:2: error: there is no template \"Froms/Dim\"\n"
                                  "UI/Page.xml:3: error: there is no text \"90201\"\n"
                                  "UI/Page.xml:5: error: there is no animation \"fly\"\n"
                                  "UI/Page.xml:5: error: there is no skin \"hair/wig\"");
}

TEST_F(CheckTest, EveryGoalHasAPicture)
{
    Write("CandyGame/pictures.json", "{}");
    Write("CandyGame/GreenNew.svg", content::ReadAll(m_root / "assets/room.svg"));
    for (auto [goal, fault] : {std::pair{"Green", "none"},
                               {"Red", "CandyLevels/7.txt:3: error: a goal has no picture \"CandyGame/RedNew\""}}) {
        Write("CandyLevels/7.txt", std::string("moves 9, hard 9\ncolours R G\ngoals ") + goal + " 9\n\n? ?\n");
        EXPECT_EQ(ErrorOfCompiling(), fault);
    }
}

// Tables for tests replace the game's own. Content that ships can't use what lies in the tests' folder.
TEST_F(CheckTest, ContentForTestsIsCheckedToo)
{
    Write("Tests/UI/Box.xml", "<object/>");
    Write("UI/Page.xml", "<use template=\"UI/Box\"/>");
    EXPECT_EQ(ErrorOfCompiling(), "UI/Page.xml:1: error: there is no template \"UI/Box\"");
    // Must go before the next step, or its fault would still be there beside the new one.
    Remove("UI/Page.xml");
    Write("Tests/Tables/Item.txt", "#|Id int|IconM text\n|1|stairs\n");
    EXPECT_EQ(ErrorOfCompiling(), "Tests/Tables/Item.txt:2: error: IconM: there is no picture \"stairs\"");
}

} // namespace
