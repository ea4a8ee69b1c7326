#include "tests/harness/game/game_test.h"

#include "engine/assets/assets.h"
#include "engine/core/rectangle.h"
#include "engine/core/scene.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "engine/render/screen.h"
#include "engine/ui/canvas.h"
#include "engine/ui/input.h"
#include "engine/ui/screen_points.h"
#include "game/boot/game_start.h"
#include "game/framework/game_entry.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/player/user_model.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"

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

static UserModel QuietPlayer()
{
    UserModel player;
    player.CoinCount = 100;
    player.LiveCount = 5;
    player.ChapterID = player.StoryLineID = 1;
    player.StroyLineHistroy = player.StoryLineConfig = {1};
    player.newUserGuideStatus = 253'143'209; // each digit past the last step of its guide
    return player;
}

void GameTest::StartAtHome()
{
    if (!Preferences::Has("UserProxy")) Preferences::SetText("UserProxy", WriteJson(QuietPlayer()));
    UITesting::Set(true);
    Preferences::SetBool(Constant::Setting::EULA, true);
    Start();
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); });
    Run(0.7); // its pages open, and the cover lifts
}

void GameTest::RunUntil(const Func<bool>& condition, double longest)
{
    double end = Clock::RealNow() + longest;
    while (!condition() && Clock::RealNow() < end) Step();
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
    for (std::string_view name : Split(path, '/')) {
        found = FindBelow(objects, name);
        if (!found) return nullptr;
        objects = found->Children();
    }
    return found;
}

void GameTest::Tap(std::string_view path)
{
    auto element = Element(path);
    if (!element) {
        ADD_FAILURE() << path << " isn't shown";
        return;
    }
    Vec3 middle = element->ToWorld(Vec3(element->Rect()->Local().Centre(), 0));
    Vec2 point = WorldToScreen(middle, element->GetAbove<Canvas>()->GetCamera());
    std::vector<PointerHit> hits;
    Canvas::AddHits(point, hits);
    if (hits.empty() || !hits.front().object->IsBelow(*element))
        ADD_FAILURE() << path
                      << " can't be touched: " << (hits.empty() ? "it takes no hits" : hits.front().object->Name())
                      << " lies over it";
    TapAt(point);
}

void GameTest::TapAt(Vec2 point)
{
    Input::PointerMoved(point);
    Input::PointerChanged(0, true);
    Step();
    Input::PointerChanged(0, false);
    Step();
}

} // namespace NerioGame
