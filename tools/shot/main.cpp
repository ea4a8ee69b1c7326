/*
 * Runs the game in an offscreen window, brings it to the state that the command line names, and
 * saves a picture of it. ReadOptions fills Options, Draw opens the window, and Show picks the
 * function for the kind of name. Those functions drive the game frame by frame with Step and Run
 * and wait for a screen or scene to be there before they touch it. Errors gathers what the log
 * reports meanwhile, and that decides about the program's result.
 */
#include <cstdio>
#include <fstream>
#include <iterator>
#include <optional>
#include <string>

#include "app/framework.h"
#include "app/settings.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "engine/core/input.h"
#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/core/random.h"
#include "engine/core/scene.h"
#include "engine/core/text.h"
#include "engine/io/http.h"
#include "engine/io/preferences.h"
#include "engine/render/graphics.h"
#include "engine/render/screen.h"
#include "engine/render/texture.h"
#include "engine/render/window.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "game/boot/game_start.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/dressup/minitasks/mini_task_cell.h"
#include "game/dressup/minitasks/mini_task_dialog.h"
#include "game/framework/game_entry.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/levels/records/level_file.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/match3/hud/game_ui.h"
#include "game/match3/hud/guides/guide_goal_banner.h"
#include "game/player/story_line_manager.h"
#include "game/scenes/procedure_base.h"
#include "game/story/procedure_story.h"
#include "game/story/stage/story_manager.h"
#include "game/story/talk/story_talk_ui.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "garments.h"
#include "opening_data.h"
#include "story_beginning.h"
#include "tasks.h"

using namespace engine;
using namespace NerioGame;
using MatchGame::Common::LoadLevel;
using MatchGame::Scenes::GameProcedure;
using MatchGame::Scenes::MatchGameScene;
using MatchGame::UI::GuideGoalBanner;

namespace {

constexpr const char* usage = R"(usage: shot NAME FILE.png [options]
Draws something of the game as it looks after some time. NAME says what:
  MainPageUI, 10000      a screen of the running game, by its name or its id
  UI/Panel               a template
  Scenes/StoryScene      a scene
  Level/12               a level
  Play/12                the same, begun as the player does, with its goals and guides
  Story/1/5, Story/1/tea a talk of part 1, by its number or its name
  Story/1/all            all talks of part 1, to FILE-01.png and so on
  Task/3                 a makeover task on the home page, with its first choice
  Choices/11             all choices of the tasks of part 11, each worn, to FILE-121-0.png and so on
  ChapterEnd/12          how a chapter ends with this task
  Garments/dress/summer  a garment in all its colours, on both women; Garments/hat draws all hats
Options:
  --size 375x812         of the screen, in units
  --scale 2              pixels per unit
  --notch 0              height of the screen's top that can't be used, in units
  --seconds 1            how much time of the game passes before the picture is taken
  --language German      for screens, levels and talks
  --set KEY=VALUE        something that the player's device remembers, such as next_level=24; several may be given
  --content DIR          a folder with templates that don't ship
  --press panel/close    presses a button of the screen, or of a dialog over it; several are pressed 1.5 s apart.
                         In a talk, "tap" goes on.
  --tap 3,4              taps a level's cell, by column and row; --seconds pass after each tap
  --over level           opens the screen over the player's next level instead of the home page
  --about WORD           a screen: how it opens, as tools/shot/opening_data.cpp lists
                         a level: "9" shows it before the place of part 9
                         a task: "2" takes the third choice, "before" none yet, "choices" shows all that it offers
Errors are repeated at the end. Then the result is 1, even if there is a picture.
)";

struct Options
{
    // `name` says what to show, `file` where the picture goes, and `content` is a further folder
    // for assets.
    std::string name, file, content;
    int width = 375, height = 812;
    float scale = 2, notch = 0;
    double seconds = 1;
    std::vector<IVec2> taps;
    std::string language = "English", about, over;
    std::vector<std::string> presses;
};

// Both numbers must be there and nothing else: "375x812" is read, "375" and "375x812x2" are not.
// `first` may be changed even when this fails, so the caller has to give up then.
bool ReadPair(const std::string& text, char between, int& first, int& second)
{
    auto parts = Split(text, between);
    return parts.size() == 2 && ReadNumber(parts[0], first) && ReadNumber(parts[1], second);
}

bool ReadTap(const std::string& text, std::vector<IVec2>& taps)
{
    // The entry is added before the text is read, so a bad one stays in the list; ReadOptions
    // refuses the whole command line in that case.
    IVec2& tap = taps.emplace_back();
    return ReadPair(text, ',', tap.x, tap.y);
}

// Writes to the preferences at once, which is why they must be open before the options are read. A
// text with no "=" or with a second one is refused.
bool Remember(const std::string& text)
{
    auto parts = Split(text, '=');
    if (parts.size() == 2) Preferences::SetText(parts[0], parts[1]);
    return parts.size() == 2;
}

bool ReadOptions(int count, char** arguments, Options& options)
{
    // The program's own name counts too, so a right command line has 3, 5, 7 or more such odd
    // counts of arguments: name, file, and then options in pairs.
    if (count < 3 || count % 2 == 0) return false;
    options.name = arguments[1];
    options.file = arguments[2];
    for (int i = 3; i < count; i += 2) {
        std::string option = arguments[i], value = arguments[i + 1];
        // Each branch stores its value and says whether it was usable. An unknown option falls
        // through to the last comparison and fails there. Empty texts are refused for what is
        // shown, pressed or loaded, and a language has to be one that the game knows, though it is
        // kept as text.
        bool isRight = option == "--size"       ? ReadPair(value, 'x', options.width, options.height)
                       : option == "--tap"      ? ReadTap(value, options.taps)
                       : option == "--scale"    ? ReadNumber(value, options.scale)
                       : option == "--notch"    ? ReadNumber(value, options.notch)
                       : option == "--seconds"  ? ReadNumber(value, options.seconds)
                       : option == "--set"      ? Remember(value)
                       : option == "--about"    ? !(options.about = value).empty()
                       : option == "--over"     ? (options.over = value) == "level"
                       : option == "--press"    ? !options.presses.emplace_back(value).empty()
                       : option == "--language" ? ReadEnum<app::Language>(options.language = value).has_value()
                                                : option == "--content" && !(options.content = value).empty();
        if (!isRight) return false;
    }
    return true;
}

// Interface elements fill a canvas as they do in the game, all others stand in the world before the same camera.
void ShowTemplate(const std::string& name)
{
    auto shown = Assets::Load<Template>(name);
    if (!shown) throw Error("there is no template " + name);
    auto camera = Object::Create("Camera").Add<Camera>();
    // Templates of the world stand around the origin, so the camera steps back from it.
    camera->Owner().SetPosition({0, 0, -10});
    camera->background = {1, 0.965f, 0.925f};
    Object& root = Object::Create("Interface");
    auto canvas = root.Add<Canvas>();
    canvas->SetCamera(camera);
    root.Add<CanvasScaler>();

    Object& object = shown->Instantiate(root);
    // Whether it is an interface element shows only once it exists. Without a rectangle it leaves
    // the canvas for the world and keeps its local placement, so the canvas's scale doesn't affect
    // it.
    if (!object.Rect()) object.SetParent(nullptr, Object::Keep::Local);
}

// Only what is saved must be drawn. But pictures reach the card while something is drawn, and dialogs wait for theirs:
// now and then a frame is drawn, and while something is still missing, all are.
void Step(bool isDrawn = false)
{
    constexpr int between = 12;
    static int frames = 0;
    Background::Finish();
    // The counter moves on only when neither of the first two reasons applies, so it counts frames
    // that had no other cause to be drawn.
    Frame::SetDrawing(isDrawn || Graphics::LacksPictures() || ++frames % between == 0);
    // Each step is one frame of game time, however long the computer takes for it.
    Frame::Step(1.0 / Clock::FrameRate());
}

void Run(double seconds)
{
    // Measured on the game's clock. At least one frame passes, even for 0 seconds.
    double end = Clock::Now() + seconds;
    do {
        Step();
    } while (Clock::Now() < end);
}

// On the home page of a player who has just begun
void StartAtHome(const Options& options)
{
    // Requests get an empty answer instead of reaching a server, so the picture doesn't depend on
    // the network.
    Http::SetStandIn([](const HttpRequest&) { return HttpAnswer(); });
    // Agreement and language have to be set before the launch, so that the game finds them when it
    // starts.
    Preferences::SetBool(Constant::Setting::EULA, true);
    Preferences::SetText(Constant::Setting::Language, options.language);
    GameStart::Launch();
    do {
        Step();
        ProcedureStory::SkipPresent();
        // Keeps a start that hangs from running forever; the limit is in game time.
        if (Clock::Now() > 60) throw Error("the game doesn't get to its home page");
    } while (!GameEntry::Procedure()->Is<ProcedureDressUpScene>());
}

// In this screen, or else in whatever dialog has come up
void PressInDialogs(const Options& options, std::optional<UIFormType> screen = {})
{
    for (auto& path : options.presses) {
        // Leaves time for the screen to open, and for whatever the press before has brought up.
        Run(1.5);
        // Looked up anew for each press, as the one before may have closed it.
        auto form = screen ? UIExtension::GetUIForm(*screen) : nullptr;
        Ref<Object> button = form ? form->Find(path) : nullptr;
        for (auto& dialog : GameEntry::UI()->Group("Dialog-0")->All()) {
            // The screen itself comes first, then the dialogs in their order; the first that has
            // the path wins.
            if (!button) button = dialog->Logic()->Find(path);
        }
        if (!button) throw Error("there is no " + path);
        button->Get<Button>()->Click();
    }
}

// Null if no dialog holds one, which also tells PlaySmallGame when it has closed.
Ref<MiniTaskDialog> OpenSmallGame()
{
    for (auto& dialog : GameEntry::UI()->Group("Dialog-0")->All()) {
        if (auto game = dialog->Logic()->GetBelow<MiniTaskDialog>()) return game;
    }
    return nullptr;
}

// Who leaves takes what is selected.
void PlaySmallGame(int task)
{
    OpenTask(task);
    Run(1);
    // The dialog must have opened within the second before, as it is used without asking.
    OpenSmallGame()->CloseView();
    while (OpenSmallGame()) Step();
}

void ChooseInSmallGame(int choice)
{
    auto cells = OpenSmallGame()->Owner().GetAllBelow<MiniTaskCell>();
    // A choice beyond the last cell changes nothing. The signed size keeps the comparison between
    // signed numbers.
    if (choice < std::ssize(cells)) cells[choice]->Click();
}

void PlayTask(int id, const Options& options)
{
    UITesting::Set(true); // no guide darkens her
    StartAtHome(options);
    while (!UIExtension::HasUIForm(UIFormType::MainPageUI)) Step();
    Run(0.5);
    GoToTask(id);
    Run(1.5); // its page opens
    // Games that come before the task are played through first, each until its dialog has gone.
    for (int game : SmallGamesBefore(id)) PlaySmallGame(game);
    // "before", "choices" and an empty text all give 0, the first choice; "2" gives the third.
    int choice = std::atoi(options.about.c_str());
    if (options.about == "choices")
        OpenTask(id);
    else if (options.about != "before")
        ShowTask(id, choice);
    if (choice > 0) Run(1);
    // The first choice needs no click. For a later one the matching cell is pressed too, if the
    // dialog is open, so that it agrees with what she wears.
    if (choice > 0 && OpenSmallGame()) ChooseInSmallGame(choice);
    PressInDialogs(options, UIFormType::MainPageUI);
}

void ShowForm(UIFormType form, const Options& options)
{
    UITesting::Set(form != UIFormType::MainPageUI); // what home shows by itself stays away
    StartAtHome(options);
    if (options.over == "level") {
        auto level = Constant::Config::CandyScene;
        ProcedureBase::Current()->SwitchScene(level, false, false, false, Constant::Config::DressUpScene, -1);
        // The scene's instance is missing at first, and the board then still has to reach the
        // stage where it can be played.
        while (!MatchGameScene::Instance() || !MatchGameScene::Instance()->CheckProcedure(GameProcedure::Playing))
            Step();
    } else {
        while (!UIExtension::HasUIForm(UIFormType::MainPageUI)) Step(); // some take its place
    }
    UITesting::Set(false); // some screens stay away, too
    // `about` chooses among the ways in which this screen can open.
    UIExtension::OpenUIForm(form, OpeningDataOf(form, options.about), false);
    PressInDialogs(options, form);
}

void EnterLevel(const Options& options)
{
    StartAtHome(options);
    // Text that isn't a number gives 0 and leaves the player's part alone. The part has to be set
    // before the level's scene is entered, since its place is shown there.
    if (int part = std::atoi(options.about.c_str())) StoryLineManager::Instance().SetCurrentStoryPart(part);
    ProcedureBase::Current()->SwitchScene(Constant::Config::CandyScene, false, false, false, {}, -1);
    while (!MatchGameScene::Instance()) Step();
}

void TapCell(const MatchGameScene& board, IVec2 cell)
{
    // A cell outside the board has no place to tap, so this ends the run with an error instead of
    // a misleading picture.
    if (!board.IsInside(cell.x, cell.y)) throw Error("there is no such cell");
    Input::PointerMoved(board.mainCamera->ToScreen(board.PositionOf(cell.x, cell.y)));
    // Press and release each get a frame of their own, or the game would not see the button go
    // down and up again.
    for (bool isDown : {true, false}) {
        Input::PointerChanged(0, isDown);
        Step();
    }
}

void ShowLevel(const std::string& name, const Options& options)
{
    auto level = LoadLevel("CandyLevels/Normal/" + name);
    EnterLevel(options);
    auto board = MatchGameScene::Instance();
    // The scene has opened with the player's next level; this puts the wanted one in its place.
    board->ResetLevelData(level);
    board->gameUi->GetBelow<GuideGoalBanner>(true)->Owner().Destroy(); // of the player's own level
    Step();
    for (size_t i = 0; i < options.taps.size(); ++i) {
        // Pauses only between taps, because Draw lets the same time pass after the last one.
        if (i > 0) Run(options.seconds);
        TapCell(*board, options.taps[i]);
    }
}

void PlayLevel(const std::string& number, const Options& options)
{
    // Has to be written before the launch, so that the game itself begins this level with its
    // goals and guides. It replaces a next_level given with --set.
    Remember("next_level=" + number);
    EnterLevel(options);
    for (IVec2 cell : options.taps) {
        // Waits before the first tap too, unlike ShowLevel, since this level opens as it does for
        // a player.
        Run(options.seconds);
        TapCell(*MatchGameScene::Instance(), cell);
    }
}

void ShowChapterEnd(int task, const Options& options)
{
    StartAtHome(options);
    while (!UIExtension::HasUIForm(UIFormType::MainPageUI)) Step();
    Run(0.5);
    GoToTask(task);
    Run(1.5);
    // The chapter ends with the task done, so its first choice is taken before the scene changes.
    ShowTask(task, 0);
    Run(1.5);
    ProcedureBase::Current()->SwitchScene(Constant::Config::ChapterFinishScene, false, false, false, {}, -1);
    while (!GameEntry::Procedure()->Is<ProcedureChapterFinishScene>()) Step();
}

void Save(const std::string& file)
{
    for (int frame = 0; frame < 3; ++frame) Step(true); // dressed figures are painted before they are shown
    auto png = Graphics::Screenshot()->ToPng();
    std::ofstream out(file, std::ios::binary); // `Files` would put a new file in the place of /dev/null
    out.write(reinterpret_cast<const char*>(png.data()), std::ssize(png));
    // Written bytes may still wait in the stream's buffer, so a full disk can show only here. A
    // file that couldn't be opened is caught as well.
    if (!out.flush()) throw Error("can't write " + file);
}

// She tries on all that the tasks of a part offer, one after the other.
void DrawAllChoices(int part, const Options& options)
{
    UITesting::Set(true); // what home shows by itself stays away
    StartAtHome(options);
    while (!UIExtension::HasUIForm(UIFormType::MainPageUI)) Step();
    Run(0.5);
    auto tasks = ChoicesOf(part);
    if (tasks.empty()) throw Error(Format("no tasks follow part {0}", part));
    // One visit is enough: the choices of the following tasks are put on from the same page.
    GoToTask(tasks.front().first);
    Run(1.5);
    for (auto [task, count] : tasks) {
        for (int choice = 0; choice < count; ++choice) {
            ShowTask(task, choice);
            Run(options.seconds);
            // With "out.png", the first choice of task 121 goes to "out-121-0.png". A name without
            // a dot is used whole.
            Save(Format("{0}-{1:000}-{2}.png", options.file.substr(0, options.file.rfind('.')), task, choice));
        }
    }
}

// One after the other as they stand in the part, also those that only one answer leads to
void DrawAllTalks(const StoryPart& part, const Options& options)
{
    auto talks = StoryManager::Instance()->GetBelow<StoryTalkUI>(true);
    auto places = part.Places();
    for (size_t i = 0; i < places.size(); ++i) {
        // A talk that doesn't come up within ten seconds of game time is not waited for any
        // longer; the picture then shows what is there.
        double giveUp = Clock::Now() + 10;
        while (talks->CurrentTalk() != places[i].talk && Clock::Now() < giveUp) Step();
        Run(options.seconds);
        Save(Format("{0}-{1:00}.png", options.file.substr(0, options.file.rfind('.')), static_cast<int>(i) + 1));
        // Returns before the last talk is ended, so the story stays open for the picture that Draw
        // takes.
        if (i + 1 == places.size()) return;
        // The next talk is named before the current one ends, so the story goes to the following
        // place in the list and not where an answer would lead.
        talks->SetNextTalk(places[i + 1].talk);
        talks->EndCurrentTalk();
    }
}

void ShowTalk(const std::string& name, const Options& options)
{
    // "1/5" gives the part and the talk; "1" alone gives just the part.
    auto path = Split(name, '/');
    int number = 0;
    ReadNumber(path[0], number);
    // Part 1 is "Story/part-01.json". A part that isn't a number leaves 0, and if no such file
    // loads, the error below names what was typed.
    std::string file = Format("Story/part-{0:00}.json", number);
    StartAtHome(options); // a part takes its words from the player's dictionary
    auto part = AssetUtility::LoadAssetSync<StoryPart>(file);
    if (!part) throw Error("there is no part " + std::string(path[0]));
    bool isWhole = path.size() > 1 && path[1] == "all";
    // Without a named talk, and for "all", the place stays empty.
    BeginAt(*part, path.size() > 1 && !isWhole ? path[1] : "");
    while (!UIExtension::HasUIForm(UIFormType::MainPageUI)) Step();
    Run(0.5);
    GoToPart(number);

    // The scene is to use the very file in which the beginning was looked up. This needs the
    // current part, so it follows GoToPart and precedes the switch.
    StoryLineManager::Instance().CurrentStoryPart->StoryAssetsPath = file;
    ProcedureBase::Current()->SwitchScene(Constant::Config::StoryScene, false, false, false, {}, -1);
    while (!StoryManager::Instance() || !StoryManager::Instance()->CurrentTalk) Step();
    if (isWhole) return DrawAllTalks(*part, options);
    // Buttons are looked for in the story itself here, not in the dialogs as PressInDialogs does.
    // "tap" is no button but goes straight to the handler for clicks.
    for (auto& press : options.presses) {
        Run(1.5);
        auto story = StoryManager::Instance();
        auto button = story->Find(press);
        if (press == "tap")
            story->storyPartUI->HandleClickEvent();
        else if (button)
            button->Get<Button>()->Click();
        else
            throw Error("there is no " + press);
    }
}

void Show(const Options& options)
{
    constexpr std::string_view levels = "Level/", played = "Play/", garments = "Garments/", talks = "Story/",
                               tasks = "Task/", chapterEnds = "ChapterEnd/", choices = "Choices/";
    // Screens are tried first, as their names and ids have no prefix. The other kinds are told
    // apart by how the name begins, and what fits none is taken for a template.
    if (auto form = ReadEnum<UIFormType>(options.name))
        ShowForm(*form, options);
    else if (options.name.starts_with(levels))
        ShowLevel(options.name.substr(levels.size()), options);
    else if (options.name.starts_with(played))
        PlayLevel(options.name.substr(played.size()), options);
    else if (options.name.starts_with(garments))
        ShowGarments(options.name.substr(garments.size()));
    else if (options.name.starts_with(tasks))
        PlayTask(std::atoi(options.name.c_str() + tasks.size()), options);
    else if (options.name.starts_with(choices))
        DrawAllChoices(std::atoi(options.name.c_str() + choices.size()), options);
    else if (options.name.starts_with(chapterEnds))
        ShowChapterEnd(std::atoi(options.name.c_str() + chapterEnds.size()), options);
    else if (options.name.starts_with(talks))
        ShowTalk(options.name.substr(talks.size()), options);
    else if (options.name.starts_with("Scenes/"))
        Scenes::Load(options.name);
    else
        ShowTemplate(options.name);
}

// The game goes on after an error, and its log is long.
struct Errors : Tracked
{
    Errors()
    {
        Log::Listen(Bind(this, [this](const LogLine& line) {
            if (line.level >= LogLevel::Error) texts.push_back(line.text);
        }));
    }
    // Filled by the log's errors and by an exception that main catches. If anything is in here at
    // the end, the result is 1.
    std::vector<std::string> texts;
};

void Draw(const Options& options)
{
    // A fixed seed, so that chance doesn't change the picture from one run to the next.
    Random::Seed(1);
    // Comes before anything is shown, so that templates from this folder can be found.
    if (!options.content.empty()) Assets::AddFolder(options.content);
    Window window({.width = options.width, .height = options.height, .scale = options.scale, .offscreen = true});
    // The area is in pixels, the notch in units: 44 units at scale 2 take 88 of 1624 pixels, which
    // leaves 1536.
    Screen::SetSafeArea({0, 0, Screen::Size().x, Screen::Size().y - options.notch * options.scale});
    Show(options);
    Run(options.seconds);
    // This also happens after all choices or talks were drawn, so the last state is saved under
    // the plain name too.
    Save(options.file);
}

} // namespace

int main(int count, char** arguments)
{
    Options options;
    Log::SetLeast(LogLevel::Warning);
    // Must come before ReadOptions, because --set writes into it.
    Preferences::OpenInMemory();
    if (!ReadOptions(count, arguments, options)) {
        std::fputs(usage, stderr);
        return 2;
    }
    // Listens before Draw starts, so errors during the launch count as well.
    Errors errors;
    try {
        Draw(options);
    } catch (const std::exception& error) {
        errors.texts.emplace_back(error.what());
    }
    for (const std::string& text : errors.texts) std::fprintf(stderr, "shot: %s\n", text.c_str());
    return errors.texts.empty() ? 0 : 1;
}
