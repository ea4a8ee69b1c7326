/*
 * Turns written lists of tasks into chapters and table rows, and checks both the results and the
 * messages for mistakes. The fixture sets up one person, her garments, the kinds of tasks and a
 * finished second part, while each test supplies the list of the first part. Written stores that
 * list, runs WriteTasks and gives back either one of the files made or the error, so the same
 * helper serves good and bad lists.
 */
#include "content_test.h"
#include "tasks/task_sources.h"

namespace {

using content::Source;
using ::testing::HasSubstr;

// A story of two parts. Ann has two haircuts, and gets mud on her.
class TasksTest : public ContentTest
{
protected:
    TasksTest()
    {
        const std::string drawing =
            R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 4"><path d="M0 0H4V4Z"/></svg>)";
        // The 100 in "ids" is added to the ids in wardrobe.json: bob becomes 101, bun 102, mud 103
        // and foam 104. The expected rows and chapters are full of these sums.
        Write("People/one.figure.json",
              R"({"figures": {"People/Ann": {"ids": 100, "character": 1}}, "shared": "Wardrobe", "scale": 1,
                  "origin": [0, 0], "bones": {"hips": {"at": [0, 0]}}, "slots": {"hair": {"bone": "hips"}, "skin":
                  {"bone": "hips"}}, "animations": {}})");
        for (std::string skin : {"hair/bob", "hair/bun"}) Write("People/Ann/" + skin + "/hair.svg", drawing);
        for (std::string skin : {"skin/mud", "skin/foam"}) Write("People/Ann/" + skin + "/skin.svg", drawing);
        Write("Places/room.svg", drawing);
        Write("Wardrobe/kinds.json", R"({"hair": {"Skins": {"SceneType": 1, "Type": 0}}, "skin": {}})");
        Write("Wardrobe/wardrobe.json", R"({"hair": {"bob": {"id": 1}, "bun": {"id": 2}},
                                            "skin": {"mud": {"id": 3}, "foam": {"id": 4}}})");
        // Soap puts foam on her and rinse takes it off again, so the two belong together in a
        // list.
        Write("Tasks/kinds.json", R"({"hair": {}, "soap": {"TaskType": 2, "Type": 60, "brings": ["skin/foam"]},
                                      "rinse": {"TaskType": 2, "Type": 60, "takes": ["skin/foam"]}})");
        Write("Story/part-01.txt", "part 1 | Mud\n");
        Write("Story/part-02.txt", "part 2 | Soap\n");
        // Each entry packs a file name and a title: "01.csv|Mud" gives the file part-01.csv and
        // the row "901|Mud", where 901 is the key that the chapter names as its title.
        for (std::string title : {"01.csv|Mud", "02.csv|Soap"}) {
            Write("Story/part-" + title.substr(0, 6), Words("9" + title.substr(0, 2) + "|" + title.substr(7)));
        }
        Write("Tasks/part-02.txt", "part 2 | Soap\nwho Ann\nplace room\nfinish scene\n1 | Hair | 20 | hair/bob\n");
    }

    // A key, a text and 14 bars make the same 16 cells as the heading row has languages and key.
    static std::string Words(const std::string& row) { return languages + row + "||||||||||||||\n"; }
    static inline const std::string head = "part 1 | Mud\nwho Ann\nplace room\nwears hair/bun\n";

    // Gives the text of the first file whose path ends this way, the error if there was one, or
    // "nothing" if no such file was made. The list stays on disk, so each call replaces that of
    // the one before.
    std::string Written(const std::string& tasks, const std::string& path) const
    {
        Write("Tasks/part-01.txt", tasks);
        try {
            for (const Source& source : content::WriteTasks(content::SourceTree(m_root / "assets"))) {
                if (source.path.ends_with(path)) return source.text;
            }
        } catch (const content::ContentError& error) {
            // The message starts with the full path of the assets, which differs from run to run.
            // Cutting it off leaves "Tasks/part-01.txt:5: error: ...".
            return std::string(error.what()).substr((m_root / "assets/").string().size());
        }
        return "nothing";
    }
};

TEST_F(TasksTest, AListBecomesTheChapterAndItsRows)
{
    // The empty line parts the groups: task 5 is alone in the first, 6 and 7 share the second.
    const std::string list = head + "\n5 | Hair | 20 | hair/bob hair/bun | Bob: Oh.\n\n"
                                    "6 | Wash | 30 | soap skin/mud\n7 | Rinse | 30 | rinse\n";
    std::string chapter = Written(list, "TaskData/part-01.json");
    EXPECT_THAT(chapter, HasSubstr(R"("taskTitleLocalId":"901","homePageBg":"Places/room","characterID":1)"));
    // She comes with the bun, 2 + 100, because the head says "wears hair/bun".
    EXPECT_THAT(chapter, HasSubstr(R"("defaultSkin":[102])"));
    EXPECT_THAT(chapter, HasSubstr(R"("list":[{"taskId":5}]},{"num":2,"list":[{"taskId":6},{"taskId":7}]})"));
    EXPECT_THAT(chapter, HasSubstr(R"("list":[{"taskId":201}]}])")); // the task that leads to part 2
    EXPECT_THAT(chapter, HasSubstr(R"("extraSkins":[103])"));        // a later task puts foam on her
    // The 1 is the number of the earlier part whose make-up still shows in part 2.
    EXPECT_THAT(Written(list, "TaskData/part-02.json"), HasSubstr(R"("MakeUpUnderTakeType":{"0":1})"));

    std::string rows = Written(list, "Tables/Tasks.txt");
    // Both haircuts are choices of the one task, so their ids 101 and 102 share a cell.
    EXPECT_THAT(rows, HasSubstr("\n|5|101,102|1|0|20|20|Hair|-1|"));
    EXPECT_THAT(rows, HasSubstr("|Oh.|-1|-1.0|-1|-1.0|-1|-1.0|-1|bob|"));
    // For the soap, 104 is the foam it brings and 103 the mud that the line names. The 60 is its
    // Type from Tasks/kinds.json.
    EXPECT_THAT(rows, HasSubstr("\n|6|104,103|0|60|30|"));
}

TEST_F(TasksTest, MistakesAreShownWhereTheyStand)
{
    // Each line follows the head and is blamed at 5, except where a case has a second line. With
    // four garments the count is blamed, although two of them don't exist either.
    const std::pair<std::string, std::string> cases[] = {
        {"5 | Hair | 20 | hair/wig", "Tasks/part-01.txt:5: error: Ann has no \"hair/wig\" with an id"},
        {"5 | Hair | 20 | tickle", "Tasks/part-01.txt:5: error: there is no kind \"tickle\""},
        {"5 | Hair | dear | hair/bob", "Tasks/part-01.txt:5: error: \"dear\" is no number"},
        {"5 | Hair | 20 | hair/bob hair/bun hair/wig hair/hat",
         "Tasks/part-01.txt:5: error: there is room for three choices"},
        {"5 | Hair | 20 | hair/bob hair/bob", "Tasks/part-01.txt:5: error: \"hair/bob\" stands twice"},
        {"5 | Hair | 20 | hair/bob Much better!",
         "Tasks/part-01.txt:5: error: \"Much\" is no garment: what she says stands after another |"},
        {"part 4 | Late", "Tasks/part-01.txt:5: error: this is the file of part 1"},
        {"5 | Hair | 20 | hair/bob\nto be continued",
         "Tasks/part-01.txt:6: error: nobody can do the tasks of a part that is to be continued"},
        {"to be continued", "Tasks/part-01.txt:5: error: a part follows this one: it needs tasks that lead there"},
        {"wares hair/bob", "Tasks/part-01.txt:5: error: this isn't understood: \"wares hair/bob\""},
    };
    // Which file is asked for doesn't matter here, since the error comes before any file is given
    // back.
    for (auto& [line, error] : cases) EXPECT_EQ(Written(head + line + "\n", "Tables/Tasks.txt"), error);

    EXPECT_EQ(Written("part 1 | Mud\nplace room\nwho Anna\n", "Tables/Tasks.txt"),
              "Tasks/part-01.txt:3: error: nobody who can be dressed is called \"Anna\"");
    EXPECT_EQ(Written("part 1 | Mud\nwho Ann\n", "Tables/Tasks.txt"),
              "Tasks/part-01.txt:1: error: \"place\" names no picture in Places: \"\"");
}

} // namespace
