/*
 * Holds the tasks of a chapter against a list of rules. CheckTasks wraps a row and its
 * surroundings in a Task, asks the rules one after the other and blames the row for whatever isn't
 * empty. A rule gives back only the first fault it meets, and lets tasks pass that it has nothing
 * to say about. No rule relies on another having passed, so each has to cope with rows that
 * another one blames, such as a skin id that leads nowhere.
 */
#include "task_rules.h"

#include <algorithm>

#include "task.h"

namespace content {

namespace {

using namespace NerioGame;

std::string Quoted(std::string_view name)
{
    return '"' + std::string(name) + '"';
}

Fault IsKnownAndHasAPrice(const Task& task)
{
    // The kinds are taken as one unbroken range, so a kind added after TaskTypeHangFinish is
    // refused until this line knows it.
    if (task.Kind() < TaskTypeNormal || task.Kind() > TaskTypeHangFinish) return "there is no such TaskType";
    bool pays = task.row.Number("UnlockCost") < 0 || task.row.Number("UnlockCostExp") < 0;
    return pays ? "a task can't cost less than nothing" : "";
}

Fault ChoicesAreThere(const Task& task)
{
    static constexpr std::pair<int, std::string_view> others[] = {{TaskTypeSpecialTask, "SpecialTaskSkin"},
                                                                  {TaskTypeSpecialClickTask, "SpecialClickTaskSkin"}};
    // The kind decides which table the ids in SkinsArr belong to; kinds that aren't listed choose
    // from Skins.
    auto other = std::ranges::find(others, task.Kind(), &std::pair<int, std::string_view>::first);
    std::string_view table = other == std::end(others) ? "Skins" : other->second;
    for (int id : task.row.Numbers("SkinsArr")) {
        // Task::Skins leaves out ids without a row, so rules that use it don't notice them. This
        // is where they are blamed.
        if (!task.tables.Find(table, id)) return std::string(table) + " has no row " + std::to_string(id);
    }
    return {};
}

Fault ListHasItsPicture(const Task& task)
{
    std::string picture = "GameMain/ArtResources/DressUp/";
    // Normal tasks have their picture right in DressUp/, the other kinds in a folder for icons
    // below it.
    if (task.Kind() != TaskTypeNormal) picture += "Common/TaskListIcon/";
    picture += task.row.Text("TaskListSprite");
    return task.names.HasPicture(picture) ? "" : "TaskListSprite: there is no picture " + Quoted(picture);
}

Fault SkinsFitHer(const Task& task)
{
    if (!task.ChangesHer()) return {};
    for (const Row* skin : task.Skins()) {
        std::string_view path = skin->Text("SkinPath");
        // The figure is used without asking whether there is one, here and in rules below:
        // CheckTasks must get a chapter whose character was found.
        if (!task.chapter.figure->skins.contains(path)) return "the chapter's character has no skin " + Quoted(path);
        auto [first, end] = task.chapter.figure->rows;
        // The end is no longer hers: with rows from 1000 to 2000, skin 1999 fits and skin 2000
        // belongs to the next figure.
        if (skin->Id() < first || skin->Id() >= end)
            return "the skin " + std::to_string(skin->Id()) + " belongs to somebody else";
    }
    return {};
}

Fault HasAllSkinsOfItsChange(const Task& task)
{
    static constexpr std::pair<int, int> withTwo[] = {{ChangeSectionTypeDressUp, DressUpTypeRepairHoles},
                                                      {ChangeSectionTypeMakeUp, MakeUpTypeDryHair},
                                                      {ChangeSectionTypeMakeUp, MakeUpTypeRinseHairMask},
                                                      {ChangeSectionTypeMakeUp, MakeUpTypeApplyFoundation2}};
    if (!task.IsPlayedDirectly()) return {};
    // Only skins that have a row are counted: with "5,6" and no row 6 there is one, which is too
    // few for a change in withTwo.
    size_t needed = IsIn(withTwo, task.Change()) ? 2 : 1;
    return task.Skins().size() >= needed ? "" : needed == 2 ? "this change needs two skins" : "a change needs a skin";
}

// A skin can ask for another one: then there must be one for whatever was chosen before.
Fault AlwaysOffersSomething(const Task& task)
{
    if (task.Kind() != TaskTypeNormal) return {};
    std::vector<std::string_view> needed;
    for (const Row* skin : task.Skins()) needed.push_back(skin->Text("RelySkinPath"));
    // A skin that asks for no other can be chosen whatever came before, so one of them is enough.
    if (IsIn(needed, "-1.0")) return {};
    // A copy, so that the groups of this chapter can follow the earlier ones. The rows in it are
    // the same ones, and the task can still be known by its address.
    auto groups = task.chapter.earlier;
    std::ranges::copy(task.chapter.groups, std::back_inserter(groups));
    for (const auto& group : groups) {
        for (const Row* row : group) {
            // The walk has come to the task itself, and no task before it made sure of a choice.
            if (row == &task.row) return "there may be nothing to choose from";
            Task earlier{task.chapter, task.tables, task.names, *row, group};
            auto isAnswered = [&](const Row* skin) { return IsIn(needed, skin->Text("SkinPath")); };
            auto skins = earlier.Skins();
            // An earlier task settles it only if each of its skins is asked for here. If it offers
            // A and B and the skins here rely on A alone, whoever chose B may find nothing. An
            // empty list has to be kept out, because all_of says yes to it.
            if (earlier.Kind() == TaskTypeNormal && !skins.empty() && std::ranges::all_of(skins, isAnswered)) return {};
        }
    }
    return {};
}

Fault AnimationIsThere(const Task& task)
{
    std::string_view name = task.row.Text("AnimationName");
    if (!task.IsPlayedDirectly() || name == "-1.0" || task.chapter.figure->animations.contains(name)) return {};
    return "the chapter's character has no animation " + Quoted(name);
}

Fault ToolsAreThere(const Task& task)
{
    if (!task.IsPlayedDirectly()) return {};
    for (const char* column : {"AnimationSkinPath", "AnimationSkinPath2", "AnimationSkinPath3"}) {
        // A tool is worn as a skin by the character, so it is looked up in her figure and not in
        // the table Skins.
        std::string_view tool = task.row.Text(column);
        if (tool != "-1.0" && !task.chapter.figure->skins.contains(tool))
            return std::string(column) + ": the chapter's character has no skin " + Quoted(tool);
    }
    return {};
}

// The home page waits for the end of these.
Fault AnimationLeadsOn(const Task& task)
{
    static constexpr std::pair<int, std::string_view> ends[] = {{TaskTypeRoomFinish, "change"},
                                                                {TaskTypeHangFinish, "Transfiguration"}};
    for (auto [kind, animation] : ends) {
        if (task.Kind() == kind && task.row.Text("AnimationName") != animation)
            return "such a task plays the animation " + Quoted(animation);
    }
    // Sections from ChangeSectionTypeRoom on count as rooms. This also holds for tasks with a
    // choice, which the loop above doesn't cover.
    bool isRoom = task.ChangesHer() && task.row.Number("SceneType") >= ChangeSectionTypeRoom;
    return isRoom && !task.chapter.figure->animations.contains("change") ? "a room needs an animation \"change\"" : "";
}

Fault CameraHasItsPlace(const Task& task)
{
    static constexpr int withoutOne[] = {MakeUpTypeArmpitHair, MakeUpTypeLegHair, MakeUpTypeDryHair,
                                         MakeUpTypeApplyShaveLeg, MakeUpTypeApplyBodyHair};
    auto [section, type] = task.Change();
    // The types are numbered for each section, so a type says nothing until the section is known
    // to be make-up.
    if (!task.IsPlayedDirectly() || section != ChangeSectionTypeMakeUp || !IsIn(withoutOne, type)) return {};
    return task.row.Text("TaskCameraPos") == "0,0,0" ? "the view of arm, leg or dryer needs a TaskCameraPos" : "";
}

Fault EveryRestaurantServes(const Task& task)
{
    if (task.Kind() != TaskTypeDinner) return {};
    constexpr int places = 1; // the first step
    const auto& choices = task.tables.Rows("DinnerSkin");
    // The rows of the first step are the restaurants themselves. With restaurants 1 and 2, a task
    // of step 3 needs a row of step 3 for 1 and another for 2, since either may have been chosen.
    for (const Row& place : choices) {
        if (place.Number("DinnerProcessType") != places) continue;
        bool serves = std::ranges::any_of(choices, [&](const Row& choice) {
            return choice.Number("DinnerProcessType") == task.row.Number("Type") &&
                   choice.Number("RestaurantType") == place.Number("RestaurantType");
        });
        if (!serves) return "DinnerSkin has nothing for this step in the restaurant " + Quoted(place.Text("Title"));
    }
    return choices.empty() ? "DinnerSkin has no restaurants" : "";
}

Fault EveryPumpkinHasItsLight(const Task& task)
{
    constexpr int carve = 3, light = 4;
    if (task.Kind() != TaskTypePumpkin || task.row.Number("Type") != light) return {};
    for (const auto& group : task.chapter.groups) {
        for (const Row* other : group) {
            // The first carving found in the chapter decides, and only the numbers of ids are
            // compared: three shapes need three lights.
            if (other->Number("TaskType") == TaskTypePumpkin && other->Number("Type") == carve)
                return other->Numbers("SkinsArr").size() == task.row.Numbers("SkinsArr").size()
                           ? ""
                           : "there must be a light for each shape of the pumpkin";
        }
    }
    return "nobody has carved the pumpkin";
}

// It opens the next part, which closes this one.
Fault DoorStandsAlone(const Task& task)
{
    if (task.Kind() != TaskTypeNewStory) return {};
    // The last group is known by its address, so task.group has to be the chapter's own and not a
    // copy.
    bool isAlone = task.group.size() == 1 && &task.group == &task.chapter.groups.back();
    return isAlone && !task.chapter.HasFinishScene()
               ? ""
               : "the task that opens the next part stands alone in the last group of a chapter without finish scene";
}

// It has a figure of its own, which wears the choices.
Fault SpecialFigureKnowsTheChoices(const Task& task)
{
    bool isChoice = task.Kind() == TaskTypeSpecialTask;
    if (!isChoice && task.Kind() != TaskTypeSpecialClickTask) return {};
    const Row* special = task.tables.Find("SpecialTaskSpine", task.row.Number("SpecialSpineId"));
    if (!special) return "a special task needs a SpecialSpineId";
    std::string name(special->Text("SpineAssetName"));
    const FigureNames* figure = task.names.FigureIn("GameMain/ArtResources/" + name);
    if (!figure) return {}; // its own row is blamed for that

    for (int id : task.row.Numbers("SkinsArr")) {
        const Row* choice = task.tables.Find(isChoice ? "SpecialTaskSkin" : "SpecialClickTaskSkin", id);
        // ChoicesAreThere has already a fault for an id without a row.
        if (!choice) continue;
        std::string_view skin = choice->Text("SkinPath");
        if (!figure->skins.contains(skin)) return name + " has no skin " + Quoted(skin);
        // Only the choices of a TaskTypeSpecialTask are asked for an animation; for the other kind
        // "-1.0" stands for none.
        std::string_view animation = isChoice ? choice->Text("SkinAnimationName") : "-1.0";
        if (animation != "-1.0" && !figure->animations.contains(animation))
            return name + " has no animation " + Quoted(animation);
    }
    return {};
}

// A rule takes effect by standing in this list. Their order decides only the order of the faults,
// not which are found.
constexpr Fault (*rules[])(const Task& task) = {
    IsKnownAndHasAPrice,      ToolsAreThere,
    ChoicesAreThere,          SkinsFitHer,
    HasAllSkinsOfItsChange,   AlwaysOffersSomething,
    DressVariantsFitTogether, AnimationIsThere,
    AnimationLeadsOn,         CameraHasItsPlace,
    EveryRestaurantServes,    EveryPumpkinHasItsLight,
    DoorStandsAlone,          SpecialFigureKnowsTheChoices,
    ListHasItsPicture,
};

} // namespace

void CheckTasks(const Chapter& chapter, const Tables& tables, const Names& names, Faults& faults)
{
    // Taken by reference on purpose: DoorStandsAlone and the rule for dress variants compare the
    // addresses of groups, and a copy would match none.
    for (const auto& group : chapter.groups) {
        for (const Row* row : group) {
            for (auto rule : rules) {
                // This Task holds references only and is gone after the call, so a rule must not
                // keep it.
                Fault fault = rule({chapter, tables, names, *row, group});
                if (!fault.empty()) faults.push_back(row->Blame(fault));
            }
        }
    }
}

} // namespace content
