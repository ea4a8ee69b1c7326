/*
 * Joins each part of the story with its chapter file, its character and its tasks, and reports
 * what the files name but nobody has. FindChapters reads the chapters and links each to the tasks
 * of earlier parts that still show. CheckChapters then looks at the names in each, and passes it
 * on to CheckTasks if its figure is known. The chapters hold pointers that come from the tables
 * and names, so both must outlive them.
 */
#include "chapters.h"

#include <algorithm>
#include <iterator>
#include <map>
#include <set>
#include <string>

#include "check.h"
#include "task_rules.h"

namespace content {

namespace {

const std::string tablesFolder = "GameMain/ArtResources/DataTables/", figuresFolder = "GameMain/ArtResources/";

Chapter ReadChapter(const Source& file, const Tables& tables, const Names& names)
{
    Chapter chapter{.file = &file, .config = ReadJson(file)};
    chapter.character = tables.Find("Characters", chapter.config.value("characterID", 0));
    // Without a character the figure stays null too, since fields that the initializer leaves out
    // are zeroed.
    if (chapter.character)
        chapter.figure = names.FigureIn(figuresFolder + std::string(chapter.character->Text("PrefabPath")));
    for (const Json& section : chapter.config.value("sections", Json::array())) {
        // Each section gets a group, even an empty one, so groups and sections have the same
        // index.
        std::vector<const Row*>& group = chapter.groups.emplace_back();
        for (const Json& task : section.value("list", Json::array())) {
            // A task that isn't in the table is left out, which spares users of the groups a null
            // check. CheckGroups reports it.
            if (const Row* row = tables.Find("Tasks", task.value("taskId", 0))) group.push_back(row);
        }
    }
    return chapter;
}

// What its file names
class ChapterNames
{
public:
    ChapterNames(const Chapter& chapter, const Tables& tables, Faults& faults)
        : m_chapter(chapter), m_tables(tables), m_faults(faults)
    {
    }

    void Check(const Names& names)
    {
        // A key must be added here when the game learns to read it, or each chapter that has it
        // gets a fault. In return, a misspelled key is noticed.
        static const std::set<std::string> known = {
            "sectionId",           "sections",          "taskTitleText",         "taskTitleLocalId",
            "homePageBg",          "characterID",       "resetSkinsData",        "extraSkins",
            "defaultSkin",         "inFaceSkin",        "hasChapterFinishScene", "isToBeContinue",
            "MakeUpUnderTakeType", "DressUnderTakeType"};
        const Json& config = m_chapter.config;
        for (const auto& [key, value] : config.items()) {
            if (!known.contains(key)) Blame(key, "the game reads no such value");
        }
        // CheckSkin looks into the figure, so nothing further may run without one. The groups
        // aren't checked either until this is mended.
        if (!m_chapter.figure) return Blame("characterID", "there is no such character, or it has no figure");
        // A missing title counts as "-1", which means none and is no fault. A missing background
        // becomes an empty name and is looked up like any other.
        std::string background = config.value("homePageBg", ""), title = config.value("taskTitleLocalId", "-1");
        if (!names.HasPicture(background)) Blame("homePageBg", "there is no picture \"" + background + "\"");
        if (title != "-1" && !names.HasText(title)) Blame("taskTitleLocalId", "there is no text \"" + title + "\"");
        for (const char* key : {"defaultSkin", "extraSkins"}) {
            for (const Json& id : config.value(key, Json::array())) CheckSkin(key, id.get<int>());
        }
        if (m_chapter.character->Number("IsHuman") == 1 && config.value("defaultSkin", Json::array()).empty())
            m_faults.push_back(m_chapter.file->Blame(0, "she needs clothes: \"wears dress/summer-honey\""));
        // 0 or less means that there is no such skin.
        if (int id = config.value("inFaceSkin", 0); id > 0) CheckSkin("inFaceSkin", id);
        for (const char* key : {"DressUnderTakeType", "MakeUpUnderTakeType"}) {
            // The keys of these objects don't matter here; each value is the number of a part,
            // such as the 1 in {"0": 1}.
            for (const Json& part : config.value(key, Json::object())) {
                if (!m_tables.Find("StoryTaskDB", part.get<int>())) Blame(key, "there is no part " + part.dump());
            }
        }
        CheckGroups();
    }

private:
    void CheckSkin(const std::string& key, int id)
    {
        const Row* skin = m_tables.Find("Skins", id);
        // The id needs a row in Skins, and the path in that row must be among the skins of this
        // figure. A skin of somebody else passes the first test and fails the second.
        if (!skin || !m_chapter.figure->skins.contains(skin->Text("SkinPath")))
            Blame(key, "the character has no skin " + std::to_string(id));
    }

    void CheckGroups()
    {
        const Json sections = m_chapter.config.value("sections", Json::array());
        if (sections.empty()) Blame("sections", "a chapter without tasks is never done");
        for (const Json& section : sections) {
            const Json tasks = section.value("list", Json::array());
            if (tasks.empty()) Blame("sections", "a group without tasks is never done");
            for (const Json& task : tasks) {
                int id = task.value("taskId", 0);
                // Blamed with its id, so that the fault points at this task and not at the list as
                // a whole.
                if (!m_tables.Find("Tasks", id))
                    m_faults.push_back(m_chapter.file->BlameAt("\"taskId\": " + std::to_string(id),
                                                               "there is no task " + std::to_string(id)));
            }
        }
    }

    void Blame(const std::string& key, const std::string& reason)
    {
        m_faults.push_back(m_chapter.file->BlameAt('"' + key + '"', key + ": " + reason));
    }

    // These are references, so a ChapterNames is good for as long as what it was given;
    // CheckChapters uses it up within one statement.
    const Chapter& m_chapter;
    const Tables& m_tables;
    Faults& m_faults;
};

} // namespace

std::vector<Chapter> FindChapters(const Tables& tables, const Names& names)
{
    // Sorted by the number of the part, which is also the order of the result. Of two rows with
    // the same number, the first counts.
    std::map<int, Chapter> byPart;
    for (const Row& part : tables.Rows("StoryTaskDB")) {
        const Source* file = names.File(tablesFolder + std::string(part.Text("ChapterFilePath")));
        // A part whose file doesn't exist gets no chapter, and no fault here.
        if (file) byPart.emplace(part.Id(), ReadChapter(*file, tables, names));
    }
    std::vector<Chapter> chapters;
    // Each chapter is copied on purpose: it is changed and moved away below, while later parts
    // still look up its groups in the map.
    for (auto [id, chapter] : byPart) {
        for (const char* key : {"DressUnderTakeType", "MakeUpUnderTakeType"}) {
            for (const Json& part : chapter.config.value(key, Json::object())) {
                auto worn = byPart.find(part.get<int>());
                // Takes just the tasks of the parts named here, not what those parts take over in
                // turn. If part 3 names 2 and part 2 names 1, then part 3 must name 1 as well to
                // get its tasks.
                if (worn != byPart.end()) std::ranges::copy(worn->second.groups, std::back_inserter(chapter.earlier));
            }
        }
        chapters.push_back(std::move(chapter));
    }
    return chapters;
}

void CheckChapters(const Tables& tables, const Names& names, Faults& faults)
{
    for (const Chapter& chapter : FindChapters(tables, names)) {
        ChapterNames(chapter, tables, faults).Check(names);
        if (chapter.figure) CheckTasks(chapter, tables, names, faults);
    }
}

} // namespace content
