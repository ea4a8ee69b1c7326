/*
 * Drives the game frame by frame for tests, from its launch to single taps. Tap waits until
 * presses are taken, finds the element by its path, checks that a touch at its middle would reach
 * it and hands the point to TapAt, which sends the pointer events. StartAtHome stores its
 * preferences before it calls Start, since the launch comes with that call.
 */
#include "tests/harness/game/game_test.h"

#include "engine/assets/assets.h"
#include "engine/core/input.h"
#include "engine/core/scene.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "engine/render/screen.h"
#include "game/boot/game_start.h"
#include "game/framework/game_entry.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/scenes/way.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/players.h"
#include "tests/harness/game/touch.h"

namespace NerioGame {

using namespace engine;

namespace {

std::string PlainName(const Object& object)
{
    return Replace(object.Name(), "(Clone)", "");
}

// Depth first, active ones only
Ref<Object> FindBelow(const std::vector<Object*>& objects, std::string_view name)
{
    // An object is compared before anything below it, and what lies below an inactive object is
    // skipped with it.
    for (Object* object : objects) {
        if (!object->IsActive()) continue;
        if (PlainName(*object) == name) return object;
        if (auto found = FindBelow(object->Children(), name)) return found;
    }
    return nullptr;
}

} // namespace

GameTest::GameTest()
{
    loadsTakeNoTime = true;
    Screen::SetSize(375, 812);
}

void GameTest::UseTestStory()
{
    Assets::AddFolder(Files::AssetFolder() + "/../content-tests");
}

void GameTest::Start()
{
    GameStart::Launch();
    Step();
}

void GameTest::StartAtHome()
{
    if (!Preferences::Has("UserProxy")) Preferences::SetText("UserProxy", WriteJson(PlayerInChapter(1)));
    UITesting::Set(true);
    Preferences::SetBool(Constant::Setting::EULA, true);
    Start();
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); });
    Run(0.7); // the home page opens, and the cover lifts
}

void GameTest::RunUntil(const Func<bool>& condition, double longest)
{
    double end = Clock::RealNow() + longest;
    while (!condition() && Clock::RealNow() < end) Step();
    // Asked again, as the condition may have come true with the last frame.
    if (!condition()) ADD_FAILURE() << "it didn't come to that within " << longest << " s";
}

bool GameTest::IsOpen(UIFormType form)
{
    return UIExtension::HasUIForm(form);
}

Ref<Object> GameTest::Element(std::string_view path)
{
    auto objects = Scenes::Roots();
    Ref<Object> found;
    // Each name may lie at any depth below the one before, so levels in between can be left out.
    // The first match is kept: when the next name isn't below it, the search ends empty and
    // doesn't try another.
    for (std::string_view name : Split(path, '/')) {
        found = FindBelow(objects, name);
        if (!found) return nullptr;
        objects = found->Children();
    }
    return found;
}

void GameTest::Tap(std::string_view path)
{
    // In seconds: so long does a player look at something that has opened by itself before tapping it.
    constexpr double look = 0.5;
    double end = Clock::RealNow() + look;
    while (!Input::takesPresses() && !Way::IsUnderWay() && Clock::RealNow() < end) Step();
    auto element = Element(path);
    if (!element) {
        ADD_FAILURE() << path << " isn't shown";
        return;
    }
    Vec2 point = MiddleOf(*element);
    auto touched = TouchedAt(point);
    if (!touched || !touched->IsBelow(*element))
        ADD_FAILURE() << path
                      << " can't be touched: " << (touched ? touched->Name() + " lies over it" : "it takes no hits");
    // ADD_FAILURE doesn't leave the function, so the tap is sent even when something lies over the
    // element.
    TapAt(point);
}

void GameTest::TapAt(Vec2 point)
{
    Input::PointerMoved(point);
    Input::PointerChanged(0, true);
    // Press and release get a frame each, so that the game sees the button down before it goes up.
    Step();
    Input::PointerChanged(0, false);
    Step();
}

} // namespace NerioGame
