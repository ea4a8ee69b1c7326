/*
 * Compares cells of the tables with what they name. Which cells these are is data: an entry in
 * mentions gives the table, the column and the kind, and the kind brings either its own test
 * against Names or a table to find an id in. Rewards have a form and a list of their own. Two more
 * checks start from files instead: a screen needs its row in UIForm, and a part of the story needs
 * to be known to three tables. Faults are gathered rather than thrown, so one run can tell many.
 */
#include <set>

#include "check.h"
#include "engine/core/text.h"

namespace content {

namespace {

// What a column may name. One without a table says itself whether there is one.
struct Kind
{
    std::string_view noun, table;
    // When this is set, table isn't looked at; when it is null, the name has to be an Id in that
    // table.
    bool (*isThere)(const Names& names, const std::string& name) = nullptr;
};

// The tests here capture nothing, so they turn into plain function pointers and the kinds can be
// constants.
constexpr Kind aPicture{"picture", "", [](const Names& names, const std::string& n) { return names.HasPicture(n); }};
// FigureIn also accepts a template that shows a figure, so the cell may name either.
constexpr Kind aFigure{"figure", "",
                       [](const Names& names, const std::string& n) { return names.FigureIn(n) != nullptr; }};
constexpr Kind aFile{"file", "", [](const Names& names, const std::string& n) { return names.HasFile(n); }};
constexpr Kind aText{"text", "", [](const Names& names, const std::string& n) { return names.HasText(n); }};
constexpr Kind anAsset{"asset", "", [](const Names& names, const std::string& n) { return names.HasAsset(n); }};
// Searches the plain text of the launch scene: the group "Main" is there if name="Main-0" stands
// in it, written just so. Without that scene no group is blamed.
constexpr Kind aGroup{"group of screens", "", [](const Names& names, const std::string& n) {
                          const Source* launch = names.File("Scenes/Launch.xml");
                          return !launch || launch->text.find("name=\"" + n + "-0\"") != std::string::npos;
                      }};
// The cell names a .json, but the source of a story is a .txt: "Story/One.json" asks for
// "Story/One.txt".
constexpr Kind aStory{"story", "", [](const Names& names, const std::string& n) {
                          return names.HasFile(engine::Replace(n, ".json", ".txt"));
                      }};
// These have no test of their own: the first word is for the fault, the second is the table whose
// ids are searched.
constexpr Kind aGarment{"garment", "Wardrobe"}, aCharacter{"character", "Characters"}, aSound{"sound", "Sound"},
    aSpecialFigure{"special figure", "SpecialTaskSpine"}, aChapter{"part", "StoryTaskDB"}, anItem{"item", "Item"},
    aCollectTask{"task", "CollectItemTask"};

// Where names stand. A column joins when the game reads it.
struct Mention
{
    std::string_view table, column;
    Kind kind;
    // Put straight before the name, so it has to end with a slash. The fault shows both together.
    std::string_view folder = "";
    char between = ','; // several names
};

// A table that isn't there is passed over, since Rows gives nothing for it. A column that a table
// with rows doesn't have ends in Source::Fail, so a renamed column has to be renamed here too.
constexpr Mention mentions[] = {
    {"CharmReward", "Skin", aGarment},
    {"Characters", "HomeBgSprite", aPicture},
    {"Characters", "WardrobeHead", aPicture, "Sprites/Wardrobe/"},
    {"Characters", "WardrobeHeadLock", aPicture, "Sprites/Wardrobe/"},
    {"Characters", "OutlinePicture", aPicture},
    {"CharactersBubble", "Id", aCharacter},
    {"CharactersBubble", "BubbleString1", aText},
    {"CharactersBubble", "BubbleString2", aText},
    {"CharactersBubble", "BubbleString3", aText},
    {"CharactersBubble", "Sprite", aPicture, "Sprites/HomeUI/FeedBackIcon/"},
    {"CharacterDirSys", "CharacterID", aCharacter},
    {"CharacterDirSys", "ChapterTitleLocalID", aText},
    {"CharacterDirSys", "ChapterIcon", aPicture, "GameMain/ArtResources/DirSystem/Chapter/"},
    {"CharacterDirSys", "UnlockCharacterID", aCharacter},
    {"CollectReward", "RewardIcon", aPicture, "GameMain/ArtResources/FantasyPass/"},
    {"CollectItemTaskReward", "RewardItemId", anItem},
    {"CollectItemTaskReward", "TaskId", aCollectTask},
    {"Item", "IconM", aPicture},
    {"ItemCollection", "Icon", aPicture},
    {"Notification", "Title", aText},
    {"Notification", "Body", aText},
    {"PassReward", "PassRewardIcon", aPicture, "GameMain/ArtResources/FantasyPass/"},
    {"PumkinSkin", "SpriteName", aPicture, "GameMain/ArtResources/DressUp/"},
    {"Scene", "BackgroundMusicId", aSound},
    {"Shop", "Name", aText},
    {"Sound", "AssetId", anAsset},
    {"StreakWinReward", "RewardIcon", aPicture, "GameMain/ArtResources/FantasyPass/"},
    {"DinnerSkin", "Title", aText},
    {"DinnerSkin", "SpriteName", aPicture, "BookDInner/"},
    {"SpecialClickTaskSkin", "SpriteName", aPicture, "SpecialIcons/"},
    {"SpecialClickTaskSkin", "DialogTitleLocalId", aText},
    {"SpecialTaskSkin", "CharacterD", aCharacter},
    {"SpecialTaskSkin", "SpriteName", aPicture, "SpecialIcons/"},
    {"SpecialTaskSkin", "TitleLocalID", aText},
    {"SpecialTaskSkin", "DialogTitleLocalId", aText},
    {"SpecialTaskSpine", "SpineAssetName", aFigure, "GameMain/ArtResources/"},
    {"SpecialTaskSpine", "HomeBg", aPicture, "SpecialIcons/"},
    {"StoryTaskDB", "ChapterFilePath", aFile, "GameMain/ArtResources/DataTables/"},
    {"StoryTaskDB", "StoryAssetsPath", aStory},
    {"StoryLine", "StoryLine", aChapter, "", '-'},
    {"Tasks", "NameLocalID", aText},
    {"Tasks", "SpriteName", aPicture, "GameMain/ArtResources/DressUp/Common/MainUITaskIcon/"},
    {"Tasks", "TaskFeedBackLocalID0", aText},
    {"Tasks", "TaskFeedBackLocalID1", aText},
    {"Tasks", "TaskFeedBackLocalID2", aText},
    {"Tasks", "TaskFeedBackLocalID3", aText},
    {"Tasks", "FeedBackIcon", aPicture, "Sprites/HomeUI/FeedBackIcon/"},
    {"Tasks", "TaskSound", aSound},
    {"Tasks", "SpecialSpineId", aSpecialFigure},
    {"UIForm", "Id", anAsset},
    {"UIForm", "UIGroupName", aGroup},
    {"WardrobeBackground", "BgSprite", aPicture},
    {"WardrobeBackground", "BgPath", aPicture},
};

// What is granted: "item:count,item:count"
constexpr std::pair<std::string_view, std::string_view> rewards[] = {
    {"CollectReward", "Reward"},  {"PassReward", "BonusReward"},
    {"PassReward", "FreeReward"}, {"PassReward", "PassReward"},
    {"Shop", "Reward"},           {"StreakWinReward", "Rewards"},
};

// "3:100" passes if Item has a row 3; "3" has no count, "3:0" grants nothing and "3:1:2" has a
// part too many.
bool IsReward(std::string_view text, const Tables& tables)
{
    auto parts = engine::Split(text, ':');
    int item = 0, count = 0;
    return parts.size() == 2 && engine::ReadNumber(parts[0], item) && engine::ReadNumber(parts[1], count) &&
           tables.Find("Item", item) && count > 0;
}

// The ways in which a cell says that it names nothing. They are compared as text, so "-1" and
// "-1.0" both have to be listed.
bool IsNone(std::string_view name)
{
    return name.empty() || name == "-1.0" || name == "-1" || name == "0";
}

} // namespace

void CheckNamesInTables(const Tables& tables, const Names& names, Faults& faults)
{
    for (const Mention& mention : mentions) {
        const Kind& kind = mention.kind;
        for (const Row& row : tables.Rows(mention.table)) {
            for (std::string_view name : engine::Split(row.Text(mention.column), mention.between)) {
                std::string full = std::string(mention.folder).append(name);
                int id = 0;
                // The test of a kind gets the name with its folder. A table is asked with the bare
                // name, which has to be a number.
                bool isThere = kind.isThere ? kind.isThere(names, full)
                                            : engine::ReadNumber(name, id) && tables.Find(kind.table, id);
                // IsNone gets the bare name: with a folder before it, an empty cell would no
                // longer look empty.
                if (isThere || IsNone(name)) continue;
                std::string fault = ": there is no " + std::string(kind.noun) + " \"" + full + "\"";
                faults.push_back(row.Blame(std::string(mention.column) + fault));
            }
        }
    }
}

void CheckScreens(const Tables& tables, const Names& names, Faults& faults)
{
    constexpr int launchPage = 10999; // is there before the tables are
    for (const auto& [path, source] : names.Files()) {
        if (!path.starts_with("GameMain/Resources/Prefabs/UI/")) continue;
        // The paths of the game's files have lost their ids here, so the id comes from the source
        // itself.
        int id = source->Id();
        if (id == 0)
            faults.push_back(source->Blame(0, "a screen has its id in its name, like Name#10123.xml"));
        else if (id != launchPage && !tables.Find("UIForm", id))
            faults.push_back(source->Blame(0, "Tables/UIForm.txt has no row " + std::to_string(id)));
    }
}

void CheckStoryParts(const Tables& tables, const Names& names, Faults& faults)
{
    const auto& parts = tables.Rows("StoryTaskDB");
    // The parts that some story line leads to: "1-2-5" adds 1, 2 and 5.
    std::set<int> told;
    for (const Row& line : tables.Rows("StoryLine")) {
        for (std::string_view part : engine::Split(line.Text("StoryLine"), '-')) {
            int id = 0;
            if (engine::ReadNumber(part, id)) told.insert(id);
        }
    }
    for (const auto& [path, source] : names.Files()) {
        int part = path.starts_with("Story/") && path.ends_with(".txt") ? source->Part() : 0;
        // Files without a part number are no concern of this check, and without rows in
        // StoryTaskDB there is nothing to compare with.
        if (part == 0 || parts.empty()) continue;
        std::string number = std::to_string(part);
        // A file gets one fault at most, for the first of the three tables that fails it; the next
        // may show only once that one is mended.
        if (!tables.Find("StoryTaskDB", part))
            faults.push_back(source->Blame(0, "Tables/StoryTaskDB.txt has no row " + number));
        else if (!told.contains(part))
            faults.push_back(source->Blame(0, "Tables/StoryLine.txt doesn't lead to part " + number));
        else if (!tables.Find("CharacterDirSys", part))
            faults.push_back(source->Blame(0, "Tables/CharacterDirSys.txt has no row " + number));
    }
}

void CheckRewards(const Tables& tables, Faults& faults)
{
    for (auto [table, column] : rewards) {
        for (const Row& row : tables.Rows(table)) {
            for (std::string_view reward : engine::Split(row.Text(column), ',')) {
                // A piece that names nothing, such as an empty cell or "-1", grants nothing and is
                // no fault.
                if (IsNone(reward) || IsReward(reward, tables)) continue;
                faults.push_back(row.Blame(std::string(column) + ": \"" + std::string(reward) +
                                           "\" should be an item and how many, like \"3:100\""));
            }
        }
    }
}

} // namespace content
