/*
 * Checks where the camera goes, how large the background becomes and which callbacks are heard
 * when the dress-up view changes. The fixture writes a table with two characters, makes 1 the
 * current one and creates camera, background and manager; Change then asks for a view and notes
 * "done" at its end. Events and callbacks share one list of notes, so their order is checked too.
 * With a duration of 0 the change is complete when the call returns, otherwise Run has to let time
 * pass.
 */
#include "game/dressup/camera_manager.h"

#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/core/main_thread.h"
#include "game/data/rows/dr_characters.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;
using enum CameraViewPortType;

// The table gives character 1 only the cameras' scales 1.1 and 1.3, and character 2 their positions, too.
struct CameraManagerTest : EngineTest
{
    CameraManagerTest()
    {
        app::Framework::Add<app::Events>();
        app::Framework::Add<app::Settings>();
        app::Framework::Add<app::DataTables>();
        const char* row = "|{0}|0|0|||||||0|0|1|0|||1,1,1|0,0,0|0,0,0|1,1,1|{1}|{2}|1.1|1.3|0,0,0|0,0,0|0,0,0|\n";
        // A position of 0,0,0 stands for none: character 1 falls back to built-in places such as
        // 0,0,-8.52, while character 2 uses its own 0,1,-9 and 0,2,-5.
        Files::Write(content / "Characters.txt", Format(row, 1, "0,0,0", "0,0,0") + Format(row, 2, "0,1,-9", "0,2,-5"));
        Assets::AddFolder(content.path);
        GameEntry::DataTable()->Load(*app::RowClass::Find("DRCharacters"), "", "Assets/Characters.txt");
        Background::Finish();
        Step();
        ProxyManager::Instance().InitProxy();
        SetCharacter(1);

        // Differs from the 60 that a view change sets, so a test can tell whether a change took
        // place at all.
        camera->fieldOfView = 40;
        manager->MainCamera = camera;
        // The manager finds the background by this tag; a test below clears it to make the
        // background unfindable.
        background.SetTag("HomeBgCanvas");
        EventManager::Instance().AddEventListener(Constant::Event::RefreshTileCollectBubble,
                                                  Bind(this, [](bool shown) { Note(shown ? "bubble" : "no-bubble"); }));
        // Lets the new manager start before a test asks it for anything.
        Step();
    }
    void SetCharacter(int id) { ProxyManager::userProxy()->Model().CurrentCharacter->characID = id; }
    void Change(CameraViewPortType view, Vec3 position = {}, float duration = 0)
    {
        manager->ChangeViewPortType(view, Bind(this, [] { Note("done"); }), position, duration);
    }
    Vec3 Place() { return camera->Owner().Position(); }

    TestFolder content;
    Ref<Camera> camera = Object::Create("Camera").Add<Camera>();
    Object& background = Object::Create("Background");
    Ref<CameraManager> manager = Object::Create("Manager").Add<CameraManager>();
};

TEST_F(CameraManagerTest, EachViewFramesTheCharacterInItsWay)
{
    // The zero vector means that the caller gives no position, and the view picks one itself.
    constexpr Vec3 own{0}, given{3, 2, -6};
    struct
    {
        int character;
        CameraViewPortType view;
        Vec3 position;
        Vec3 place;
        float scale;
        // Notes in the order in which they come: the bubble event precedes "done", and views other
        // than dress-up and make-up send none.
        const char* heard;
    } cases[] = {
        {1, CameraViewPortTypeDressUp, own, {0, 0, -8.52f}, 1.1f, "bubble done"},
        {1, CameraViewPortTypeDressUp, given, given, 1.1f, "bubble done"},
        {2, CameraViewPortTypeDressUp, own, {0, 1, -9}, 1.1f, "bubble done"},
        {1, CameraViewPortTypeMakeUp, own, {-0.2f, 2.22f, -4}, 1.3f, "no-bubble done"},
        {2, CameraViewPortTypeMakeUp, own, {0, 2, -5}, 1.3f, "no-bubble done"},
        {1, CameraViewPortRoom, own, {-0.25f, -0.85f, -17.6f}, 1, "done"},
        {1, CameraViewPortArmHair, own, Vec3(1), 1, "done"},
        {1, CameraViewPortBracelet, given, Vec3(7), 9, "done"},
        {1, CameraViewPorFaceCloseUp, own, Vec3(7), 9, "done"},
        {1, CameraViewPorFaceCloseUp, given, given, 1.5f, "done"},
        {1, CameraWardrobeViewType, own, Vec3(1), 1, "done"},
        {1, CameraWardrobeViewDressUpType, own, {0, 0, -8.52f}, 1, "done"},
    };
    for (auto& [character, view, position, place, scale, heard] : cases) {
        SetCharacter(character);
        // 7 and 9 are marks that no view sets by itself: a case that expects them says that the
        // camera or the background is left alone. The bracelet view ignores even a given position,
        // and still calls back.
        camera->Owner().SetPosition(Vec3(7));
        background.SetLocalScale(9);
        Change(view, position);
        EXPECT_EQ(TakeNotes(), heard) << static_cast<int>(view);
        EXPECT_EQ(Place(), place) << static_cast<int>(view);
        EXPECT_EQ(background.LocalScale(), Vec3(scale)) << static_cast<int>(view);
        EXPECT_EQ(manager->GetCameraViewPortType(), view);
    }
    EXPECT_EQ(camera->fieldOfView, 60);
}

TEST_F(CameraManagerTest, ANewMoveStopsTheOldOneWhereItIs)
{
    Change(CameraViewPortRoom, {}, 0.3f);
    Run(0.1);
    Vec3 between = Place();
    Change(CameraViewPortLegHair, {0, 0, -5}, 0.3f);
    // A third of the first move has passed. The new move starts from there and must not jump to
    // either end.
    EXPECT_EQ(Place(), between);
    EXPECT_EQ(TakeNotes(), "");
    Run(0.4);
    // One "done" only: the interrupted move never calls back.
    EXPECT_EQ(TakeNotes(), "done");
    EXPECT_EQ(Place(), Vec3(0, 0, -5));

    SetCharacter(2);
    manager->ResetView();
    Run(0.4);
    // ResetView goes to the dress-up place of the current character, here 2, but the view type
    // stays what it was.
    EXPECT_EQ(Place(), Vec3(0, 1, -9));
    EXPECT_EQ(manager->GetCameraViewPortType(), CameraViewPortLegHair);
}

TEST_F(CameraManagerTest, WithoutABackgroundOrACharacterNothingHappens)
{
    // The table has no character 99. The change is given up before the callback, the field of view
    // and the view type are touched.
    SetCharacter(99);
    Change(CameraViewPortRoom);
    SetCharacter(1);
    background.SetTag("");
    Change(CameraViewPortRoom);
    EXPECT_EQ(TakeNotes(), "");
    EXPECT_EQ(camera->fieldOfView, 40);
    EXPECT_EQ(manager->GetCameraViewPortType(), CameraViewPortTypeDressUp);
}

TEST_F(CameraManagerTest, TheNextSceneBringsTheNextOne)
{
    Object::Create("Second").Add<CameraManager>();
    Step();
    // A second manager doesn't replace a living first one.
    EXPECT_EQ(CameraManager::Instance(), manager);
    manager->Owner().Destroy();
    Ref<CameraManager> third = Object::Create("Third").Add<CameraManager>();
    Step();
    // Once the first is destroyed, the next manager to be created takes over, and not the second,
    // which came too early.
    EXPECT_EQ(CameraManager::Instance(), third);
}

} // namespace
} // namespace NerioGame
