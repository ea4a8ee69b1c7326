#include "content_test.h"

namespace {

using ::testing::EndsWith;
using ::testing::HasSubstr;

// A doll with two haircuts, who is dressed in one chapter
class CheckTest : public ContentTest
{
protected:
    CheckTest()
    {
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
              "WardrobeHeadLock text|OutlinePicture text\n|1|7001|Doll|0||||\n");
        Write("Tables/Skins.txt", "#|Id int|SkinPath text|RelySkinPath text\n"
                                  "|1|hair/bob|-1.0\n|2|hair/bun|hair/bob\n|3|hair/wig|-1.0\n");
        Write("Tables/StoryTaskDB.txt",
              "#|Id int|ChapterFilePath text|StoryAssetsPath text\n|1|TaskData/care.json|-1.0\n");
        WriteChapter(R"("hasChapterFinishScene": true)");
        WriteTask({});
    }

    void WriteChapter(const std::string& more) const
    {
        Write("GameMain/ArtResources/DataTables/TaskData/care.json",
              R"({"characterID": 1, "homePageBg": "room", "sections": [{"list": [{"taskId": 1}]}], )" + more + "}");
    }

    struct Task
    {
        int taskType = 0; // `DressUpTaskType`
        std::string skins = "1";
        int section = 1, type = 0;
        std::string animation = "-1.0", camera = "0,0,0", listSprite = "room";
        int figure = 0;
    };
    void WriteTask(const Task& task) const
    {
        Write("Tables/Tasks.txt",
              "#|Id int|TaskType int|SkinsArr ints|SceneType int|Type int|AnimationName text|TaskCameraPos vector3|"
              "SpecialSpineId int|NameLocalID int|TaskListSprite text|SpriteName text|TaskFeedBackLocalID0 "
              "int|TaskFeedBackLocalID1 int|"
              "TaskFeedBackLocalID2 int|TaskFeedBackLocalID3 int|TaskSound int\n|1|" +
                  std::to_string(task.taskType) + "|" + task.skins + "|" + std::to_string(task.section) + "|" +
                  std::to_string(task.type) + "|" + task.animation + "|" + task.camera + "|" +
                  std::to_string(task.figure) + "|-1|" + (task.taskType == 0 ? "Common/TaskListIcon/" : "") +
                  task.listSprite + "||-1|-1|-1|-1|0\n");
    }
};

TEST_F(CheckTest, TasksThatNobodyCouldFinishStopTheBuild)
{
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
        WriteTask(task);
        EXPECT_EQ(ErrorOfCompiling(), fault == "none" ? fault : "Tables/Tasks.txt:2: error: " + fault);
    }
}

TEST_F(CheckTest, SpecialFiguresWearTheirChoices)
{
    Write("GameMain/ArtResources/Mask.skeleton.json", R"({"parts": {"clay": {"skin": "clay"}}, "animations": {}})");
    Write("Tables/SpecialTaskSpine.txt", "#|Id int|SpineAssetName text\n|1|Mask\n");
    WriteTask({.taskType = 8, .figure = 1});
    for (std::string skin : {"clay", "mud"}) {
        Write("Tables/SpecialTaskSkin.txt", "#|Id int|SkinPath text|SkinAnimationName text|CharacterD int|TitleLocalID "
                                            "int|DialogTitleLocalId int\n|1|" +
                                                skin + "|-1.0|1|-1|-1\n");
        EXPECT_EQ(ErrorOfCompiling(), skin == "clay" ? "none" : "Tables/Tasks.txt:2: error: Mask has no skin \"mud\"");
    }
}

TEST_F(CheckTest, WhatSkinsAskForMustHaveBeenOffered)
{
    WriteTask({});
    std::string tasks = content::ReadAll(m_root / "assets/Tables/Tasks.txt"), row = tasks.substr(tasks.find('\n') + 1);
    row.replace(0, 6, "|2|0|2"); // the bun alone, after the bob
    Write("Tables/Tasks.txt", tasks + row);
    WriteChapter(R"("sections": [{"list": [{"taskId": 1}]}, {"list": [{"taskId": 2}]}])");
    EXPECT_EQ(ErrorOfCompiling(), "none");
}

TEST_F(CheckTest, ChaptersNameOnlyWhatIsThere)
{
    for (auto [more, fault] : {
             std::pair{R"("inFaceSkin": 3)", "inFaceSkin: the character has no skin 3"},
             std::pair{R"("taskTitleLocalId": "90600")", "taskTitleLocalId: there is no text \"90600\""},
             std::pair{R"("MakeUpUnderTakeType": {"0": 7})", "MakeUpUnderTakeType: there is no part 7"},
             std::pair{R"("sections": [{"list": []}])", "sections: a group without tasks is never done"},
             std::pair{R"("sections": [{"list": [{"taskId": 5}]}])", "there is no task 5"},
             std::pair{R"("characterID": 4)", "characterID: there is no such character, or it has no figure"},
         }) {
        WriteChapter(more);
        EXPECT_THAT(ErrorOfCompiling(), EndsWith(std::string("care.json:1: error: ") + fault));
    }
}

TEST_F(CheckTest, EveryWardrobeHasWhatSheComesIn)
{
    Write("Tables/Wardrobe.txt", "#|Id int|CharacterID int|StoryCharacterID int|Part int|DefaultSkin int\n"
                                 "|1|1|1|102|1\n|2|1|1|103|1\n|3|1|1|105|0\n|4|1|1|201|1\n");
    std::string characters = content::ReadAll(m_root / "assets/Tables/Characters.txt");
    Write("Tables/Characters.txt", characters.replace(characters.find("|Doll|0"), 7, "|Doll|1"));
    EXPECT_EQ(ErrorOfCompiling(), "Tables/Characters.txt:2: error: her wardrobe has no shoes that she comes in");
}

TEST_F(CheckTest, NamesInTablesAndTemplatesLeadSomewhere)
{
    Write("Tables/Item.txt", "#|Id int|IconM text\n|1|room\n|2|UI/coin\n");
    Write("UI/Page.xml", "<object name=\"page\">\n<Image sprite=\"UI/panle\"/>\n<Text text=\"90201\"/>\n"
                         "<Page title=\"UI/title\"/><object name=\"title\"/>\n"
                         "<SkeletonRenderer data=\"Doll\" startSkins=\"hair/bob hair/wig\" startAnimation=\"fly\"/>\n"
                         "</object>");
    EXPECT_EQ(ErrorOfCompiling(), "Tables/Item.txt:3: error: IconM: there is no picture \"UI/coin\"\n"
                                  "UI/Page.xml:2: error: there is no asset \"UI/panle\"\n"
                                  "UI/Page.xml:3: error: there is no text \"90201\"\n"
                                  "UI/Page.xml:5: error: there is no animation \"fly\"\n"
                                  "UI/Page.xml:5: error: there is no skin \"hair/wig\"");
}

// Their tables stand in the place of the game's; what they add can't be named by what ships.
TEST_F(CheckTest, ContentForTestsIsCheckedToo)
{
    Write("Tests/UI/Box.xml", "<object/>");
    Write("UI/Page.xml", "<use template=\"UI/Box\"/>");
    EXPECT_EQ(ErrorOfCompiling(), "UI/Page.xml:1: error: there is no asset \"UI/Box\"");
    Remove("UI/Page.xml");
    Write("Tests/Tables/Item.txt", "#|Id int|IconM text\n|1|stairs\n");
    EXPECT_EQ(ErrorOfCompiling(), "Tests/Tables/Item.txt:2: error: IconM: there is no picture \"stairs\"");
}

} // namespace
