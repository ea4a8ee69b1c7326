/*
 * Turns the task lists into one chapter file per part and a single table with the tasks of all
 * parts. TaskWriter::Add takes one list at a time: it checks the settings, writes a row for each
 * task, and closes the chapter with an end, a finish scene or a door to the next part. The table,
 * its origins and the haircuts carry on from part to part, while what lies on her starts afresh.
 * Finish adds the table after the last part.
 */
#include "task_sources.h"

#include <algorithm>
#include <cctype>
#include <map>
#include <set>

#include "../figures/figure.h"
#include "../stories/line_keys.h"
#include "../tables/lines.h"
#include "../tables/texts.h"
#include "../tables/written_table.h"
#include "game/dressup/chapters/dress_up_task_item.h"
#include "task_list.h"

namespace content {

namespace {

// Name, type and what stands in a row that doesn't set the column. The table keeps a reference to
// this list, and a kind in kinds.json may only set columns named here.
const std::vector<TableColumn> taskColumns = {
    {"Id", "int", ""},
    {"SkinsArr", "ints", "0"},
    {"SceneType", "int", "0"},
    {"Type", "int", "0"},
    {"UnlockCost", "int", "0"},
    {"UnlockCostExp", "int", "0"},
    {"Name", "text", ""},
    {"NameLocalID", "int", "-1"},
    {"SpriteName", "text", "-1.0"},
    {"SpritePosition", "vector3", "0,0,0"},
    {"TaskListSprite", "text", ""},
    {"TaskType", "int", "0"},
    {"AnimationName", "text", "-1.0"},
    {"AnimationSkinPath", "text", "-1.0"},
    {"AnimationSkinPath2", "text", "-1.0"},
    {"AnimationSkinPath3", "text", "-1.0"},
    {"UnlockTaskDiamondSmall", "int", "0"},
    {"UnlockTaskDiamondBig", "int", "0"},
    {"UnlockTaskTitle", "text", "-1.0"},
    {"UnlockTaskContent", "text", "-1.0"},
    {"UnlockTaskSpriteName", "text", "-1.0"},
    {"TaskFeedBack0", "text", "-1.0"},
    {"TaskFeedBackLocalID0", "int", "-1"},
    {"TaskFeedBack1", "text", "-1.0"},
    {"TaskFeedBackLocalID1", "int", "-1"},
    {"TaskFeedBack2", "text", "-1.0"},
    {"TaskFeedBackLocalID2", "int", "-1"},
    {"TaskFeedBack3", "text", "-1.0"},
    {"TaskFeedBackLocalID3", "int", "-1"},
    {"FeedBackIcon", "text", "-1.0"},
    {"HideInHomeRightBar", "bool", "false"},
    {"TaskCameraPos", "vector3", "0,0,0"},
    {"TaskSound", "int", "2004"},
    {"SpecialSpineId", "int", "0"},
    {"DryMachinePrefabID", "int", "0"},
    {"DryMachinePos", "vector3", "0,0,0"},
    {"DryMachineSkinPath", "text", "-1.0"},
};
const std::string chapterFolder = "GameMain/ArtResources/DataTables/TaskData/", partFile = "Story/part-";
constexpr int doors = 200; // the task that opens the part after the third one is 203

std::string Padded(int number, size_t digits)
{
    std::string text = std::to_string(number);
    // 7 with three digits becomes "007". A longer number stays whole: without std::min the
    // subtraction would wrap around.
    return std::string(digits - std::min(digits, text.size()), '0') + text;
}

std::string Lower(std::string text)
{
    std::ranges::transform(text, text.begin(), [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
    return text;
}

// What the women and the flat can wear, by the names of the skins
class Wearables
{
public:
    explicit Wearables(const SourceTree& sources) : m_content(sources)
    {
        for (const Worn& worn : m_content.All()) {
            // Forms without an id are left out, so Find gives 0 for them just as for unknown
            // skins.
            if (worn.form->id == 0) continue;
            // With 1000 as the figure's ids and 12 as the form's, the skin gets 1012; its dyed
            // twin is that plus dyeing.
            int id = worn.figure->ids + worn.form->id;
            m_ids[{worn.figure->name, worn.skin}] = id;
            if (worn.form->isDyed) m_dyes[worn.figure->name].push_back(id + dyeing);
        }
    }

    int CharacterOf(const std::string& name) const
    {
        for (const FigureFamily& family : m_content.Families()) {
            auto found = std::ranges::find(family.figures, name, &Figure::name);
            if (found != family.figures.end()) return found->character;
        }
        // 0 stands for nobody; CheckSettings stops there before a chapter is written.
        return 0;
    }
    int Find(const std::string& who, const std::string& skin) const // 0: she has no such thing
    {
        auto found = m_ids.find({who, skin});
        return found == m_ids.end() ? 0 : found->second;
    }
    std::vector<int> DyesOf(const std::string& who) const
    {
        auto found = m_dyes.find(who);
        return found == m_dyes.end() ? std::vector<int>() : found->second;
    }
    // Where a kind of garment is worn: its section and type
    Json SlotOf(const std::string& kind) const
    {
        // An unknown kind gives an empty object, and the table then fills in the usual values.
        Json slot = Json::object(), columns = m_content.Things().kinds.value(kind, Json::object());
        for (const char* name : {"SceneType", "Type"}) {
            if (columns.contains("Skins") && columns["Skins"].contains(name)) slot[name] = columns["Skins"][name];
        }
        return slot;
    }

private:
    FigureContent m_content;
    std::map<std::pair<std::string, std::string>, int> m_ids;
    std::map<std::string, std::vector<int>> m_dyes;
};

class TaskWriter
{
public:
    TaskWriter(const SourceTree& sources, const Source& kinds)
        : m_sources(sources), m_kindsFile(kinds), m_kinds(ReadJson(kinds)), m_wearables(sources)
    {
    }

    void Add(const Source& source)
    {
        // Set first, because the checks below raise their failures through it.
        m_source = &source;
        m_list = ReadTaskList(source);
        CheckSettings();
        // Has to come before the rows: AddWords reads the keys through the tasks' pointers into
        // these words.
        TakeKeys(m_list.words, m_sources.Find(source.Name() + ".csv"));
        Json chapter = {{"sectionId", m_list.number},
                        {"taskTitleLocalId", std::to_string(TitleKey(m_list.number, m_list.title))},
                        {"homePageBg", "Places/" + m_list.place},
                        {"characterID", m_wearables.CharacterOf(m_list.who)},
                        {"resetSkinsData", true},
                        {"defaultSkin", Ids(m_list.wears, OffsetOf("wears "))}};
        m_onHer.clear();
        m_brought.clear();
        for (const auto& group : m_list.groups) {
            std::vector<int> ids;
            for (const TaskList::Task& task : group) {
                AddRow(task);
                ids.push_back(task.id);
            }
            AddGroup(chapter, ids);
        }
        // A part to be continued has no groups and no part after it, as CheckSettings made sure,
        // so its last task is its only one.
        if (m_list.isToBeContinued)
            AddEnd(chapter);
        else if (m_list.hasFinishScene)
            chapter["hasChapterFinishScene"] = true;
        else
            AddDoor(chapter);
        // Complete only now, since AddRow collects it task by task.
        chapter["extraSkins"] = m_onHer;
        // Asked before this part's own haircut is noted, so it names an earlier part. If she
        // chooses her hair in parts 1 and 3, parts 2 and 3 get 1 and part 4 gets 3. The lists
        // therefore have to be added in the order of the story.
        if (m_haircuts.contains(m_list.who)) chapter["MakeUpUnderTakeType"] = {{"0", m_haircuts[m_list.who]}};
        if (HasHaircut()) m_haircuts[m_list.who] = m_list.number;
        m_written.push_back({chapterFolder + source.Stem() + ".json", source.file, chapter.dump(), {source.At(0)}});
    }

    std::vector<Source> Finish()
    {
        // The table comes last and takes the origins of its lines along. The result is moved out,
        // so this is called once.
        m_written.push_back(m_table.Finish(m_kindsFile.file));
        m_written.back().origins = m_origins;
        return std::move(m_written);
    }

private:
    void CheckSettings() const
    {
        if (m_wearables.CharacterOf(m_list.who) == 0)
            m_source->Fail(OffsetOf("who "), "nobody who can be dressed is called \"" + m_list.who + '"');
        if (!m_sources.Find("Places/" + m_list.place + ".svg"))
            m_source->Fail(OffsetOf("place "), "\"place\" names no picture in Places: \"" + m_list.place + '"');
        if (m_list.isToBeContinued && !m_list.groups.empty())
            m_source->Fail(OffsetOf("to be continued"), "nobody can do the tasks of a part that is to be continued");
        if (m_list.isToBeContinued && NextPart())
            m_source->Fail(OffsetOf("to be continued"), "a part follows this one: it needs tasks that lead there");
    }

    const Source* NextPart() const { return m_sources.Find(partFile + Padded(m_list.number + 1, 2) + ".txt"); }

    size_t OffsetOf(const std::string& setting) const // the beginning where it is missing
    {
        // Searched with the line break before it, so that only a line's beginning matches. A
        // setting on the very first line isn't found, but 0 is its place anyway.
        size_t end = m_source->text.find('\n' + setting);
        return end == std::string::npos ? 0 : end + 1;
    }

    void AddRow(const TaskList::Task& task)
    {
        if (!m_kinds.contains(task.kind)) m_source->Fail(task.offset, "there is no kind \"" + task.kind + "\"");
        // The slot comes first, so that what the kind itself says about section and type replaces
        // it in the update below.
        Json row = m_wearables.SlotOf(task.kind), kind = m_kinds[task.kind];
        // Unless the kind says what it takes, the things written in the task are meant.
        auto brings = kind.value("brings", std::vector<std::string>()), takes = kind.value("takes", task.things);
        bool offersDyes = kind.value("dyes", false);
        // These three steer this method and are no columns; left in, they would make
        // WrittenTable::AddRow fail.
        for (const char* own : {"brings", "takes", "dyes"}) kind.erase(own);
        row.update(kind);
        int type = row.value("TaskType", 0);
        // In a choice the things are offers, so they don't count as lying on her.
        bool isChoice = type == NerioGame::TaskTypeNormal || type == NerioGame::TaskTypeNailArt;

        // What is brought, or the dyes in its place, stands before what is taken: bringing 5 and
        // taking 6 gives "5,6".
        std::vector<int> skins = offersDyes ? m_wearables.DyesOf(m_list.who) : Ids(brings, task.offset);
        for (int id : Ids(takes, task.offset)) skins.push_back(id);
        // A kind's own SkinsArr wins. Without skins the column is left to its usual value, since
        // an empty text isn't a list of ints.
        if (!row.contains("SkinsArr") && !skins.empty()) row["SkinsArr"] = Joined(skins);
        if (!isChoice) RememberWhatLiesOnHer(brings, takes, task.offset);

        // After the kind's values, so that number and price are always the task's own.
        row.update({{"Id", task.id}, {"UnlockCost", task.price}, {"UnlockCostExp", task.price}});
        row["FeedBackIcon"] = Lower(task.speaker.empty() ? m_list.who : task.speaker);
        AddWords(row, "Name", "NameLocalID", *task.name);
        for (size_t i = 0; i < task.says.size(); ++i) {
            std::string number = std::to_string(i);
            AddWords(row, "TaskFeedBack" + number, "TaskFeedBackLocalID" + number, *task.says[i]);
        }
        Finish(row, Padded(task.id, 3), task.offset);
    }

    void Finish(Json& row, const std::string& picture, size_t offset)
    {
        bool isChoice = row.value("TaskType", 0) == NerioGame::TaskTypeNormal;
        // Pictures of choices come from a common folder; the others are named by number alone, as
        // "007".
        row["TaskListSprite"] = (isChoice ? "Common/TaskListIcon/" : "") + picture;
        m_table.AddRow(row, m_kindsFile);
        // One origin for each row, in the same order, which keeps m_origins in step with the
        // table's lines.
        m_origins.push_back(m_source->At(offset));
    }

    static void AddWords(Json& row, const std::string& text, const std::string& key, const Wording& words)
    {
        row[text] = words.text;
        row[key] = words.key > 0 ? words.key : -1;
    }

    // What care takes off has lain on her from the start, unless an earlier task brought it.
    void RememberWhatLiesOnHer(const std::vector<std::string>& brings, const std::vector<std::string>& takes, size_t at)
    {
        // Taken things are looked at before brought ones are noted, so a skin that one task both
        // takes and brings counts as there before. If task 1 brings 5 and task 2 takes 5 and 6,
        // only 6 has lain on her from the start.
        for (int id : Ids(takes, at)) {
            if (!m_brought.contains(id) && std::ranges::count(m_onHer, id) == 0) m_onHer.push_back(id);
        }
        for (int id : Ids(brings, at)) m_brought.insert(id);
    }

    // The next part opens where all parts are listed.
    void AddDoor(Json& chapter)
    {
        const Source* next = NextPart();
        if (!next)
            m_source->Fail(0, "no part follows this one: it ends in a \"finish scene\", or is \"to be continued\"");
        // Title, key and picture are those of the next part, while the task's id is counted from
        // this one.
        AddLast(chapter, TitleOf(*next), m_list.number + 1, NerioGame::TaskTypeNewStory);
    }

    void AddEnd(Json& chapter)
    {
        chapter["isToBeContinue"] = true;
        AddLast(chapter, m_list.title, m_list.number, NerioGame::TaskTypeFinishChapter);
    }

    void AddLast(Json& chapter, const std::string& title, int part, int type)
    {
        int id = doors + m_list.number;
        Json row = {{"Id", id}, {"TaskType", type}, {"Name", title}, {"NameLocalID", TitleKey(part, title)}};
        // The row has no place in the list, so its origin is the file's beginning. It sets no
        // price, which leaves the cost at the usual 0.
        Finish(row, "part-" + Padded(part, 2), 0);
        AddGroup(chapter, {id});
    }

    static void AddGroup(Json& chapter, const std::vector<int>& ids)
    {
        Json list = Json::array();
        for (int id : ids) list.push_back({{"taskId", id}});
        // Null for the first group: its size is 0, so the numbers start at 1, and push_back makes
        // it an array.
        Json& sections = chapter["sections"];
        sections.push_back({{"num", sections.size() + 1}, {"list", list}});
    }

    static std::string TitleOf(const Source& part)
    {
        // The title is the last column of the first line that isn't empty: "part 4 | Rain" gives
        // "Rain".
        return std::string(Trimmed(ReadLines(part).at(0).Columns().back()));
    }

    int TitleKey(int part, const std::string& title) const
    {
        std::string file = partFile + Padded(part, 2) + ".csv";
        const Source* words = m_sources.Find(file);
        if (!words) m_source->Fail(0, "the story's words have no keys yet: \"content lines assets\" writes " + file);
        for (const TextRow& row : ReadTexts(*words)) {
            // Compared with the English text letter by letter, so a title changed in only one of
            // the two files ends in the failure below.
            if (row.texts[0] == title) return row.key;
        }
        m_source->Fail(0, "part " + std::to_string(part) + " of the story isn't called \"" + title + '"');
    }

    bool HasHaircut() const
    {
        return std::ranges::any_of(m_list.groups, [](const auto& group) {
            return std::ranges::count(group, "hair", &TaskList::Task::kind) > 0;
        });
    }

    std::vector<int> Ids(const std::vector<std::string>& skins, size_t offset) const
    {
        std::vector<int> ids;
        for (const std::string& skin : skins) {
            ids.push_back(m_wearables.Find(m_list.who, skin));
            // One missing skin stops the build, so the ids returned are never 0 and stand in the
            // order of the skins.
            if (ids.back() == 0) m_source->Fail(offset, m_list.who + " has no \"" + skin + "\" with an id");
        }
        return ids;
    }

    static std::string Joined(const std::vector<int>& ids)
    {
        std::string text;
        // The form that a column of type "ints" is read in, with no blanks after the commas.
        for (int id : ids) text += (text.empty() ? "" : ",") + std::to_string(id);
        return text;
    }

    const SourceTree& m_sources;
    const Source& m_kindsFile;
    Json m_kinds;
    Wearables m_wearables;
    WrittenTable m_table{"Tasks", taskColumns};
    std::vector<std::string> m_origins = {""}; // of the table's lines; the first names its columns
    std::vector<Source> m_written;
    std::map<std::string, int> m_haircuts; // in which part she chose one last

    const Source* m_source = nullptr; // and what belongs to its part alone:
    TaskList m_list;
    std::vector<int> m_onHer;
    std::set<int> m_brought;
};

} // namespace

std::vector<Source> WriteTasks(const SourceTree& sources)
{
    const Source* kinds = sources.Find("Tasks/kinds.json");
    // Without kinds.json there are no tasks at all, not even an empty table.
    if (!kinds) return {};
    TaskWriter writer(sources, *kinds);
    for (const Source* list : sources.In("Tasks", ".txt")) writer.Add(*list);
    return writer.Finish();
}

} // namespace content
