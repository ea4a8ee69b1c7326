/*
 * Checks loading and unloading of scenes and the searches for objects in them. Scenes::Load only
 * puts a request in line; the next Step calls BuildScene for it, wakes the objects and sends the
 * notices. The fixture turns those notices into notes, which mix with those of the Recorder
 * components, so one string shows the order of everything. The last test loads no scene and looks
 * for objects by the different kinds of search.
 */
#include "engine/core/scene.h"

#include "engine/core/error.h"
#include "tests/harness/engine_test.h"

namespace engine {
namespace {

void BuildScene(Scene& scene, const std::string& path)
{
    // The roots are built detached and handed over to the scene, which wakes them later.
    for (const char* name : {"first", "second"}) {
        auto root = Object::Build(name);
        root->Add<Recorder>();
        scene.Add(std::move(root));
    }
    // Raises only after both roots were added, so a failed load has something to clear away.
    if (path == "Scenes/broken") throw Error("line 3: no such element");
}

struct SceneTest : EngineTest
{
    SceneTest()
    {
        Scenes::SetBuilder(&BuildScene);
        Scenes::OnLoaded().Add(
            Bind(&ear, [](const SceneNotice& n) { Note("loaded " + n.path + n.userData.Or<std::string>("")); }));
        Scenes::OnLoadFailed().Add(Bind(&ear, [](const SceneNotice& n) { Note("failed: " + n.error); }));
        Scenes::OnUnloaded().Add(Bind(&ear, [](const SceneNotice& n) { Note("unloaded " + n.path); }));
    }
    // The callbacks capture nothing; this is only the owner they are bound to.
    Tracked ear;
};

TEST_F(SceneTest, ASceneWakesAsAWholeInALaterFrame)
{
    Scenes::Load("Scenes/home.xml", 0, "!");
    EXPECT_TRUE(Scenes::IsBusy("Scenes/home.xml"));
    EXPECT_EQ(TakeNotes(), "");
    Step();
    // All objects are created before the first is activated, so Activated can count on its
    // neighbours. The notice comes next, and Started follows in the same frame.
    EXPECT_EQ(TakeNotes(), "first.Created second.Created first.Activated second.Activated "
                           "loaded Scenes/home.xml! first.Started second.Started");
    // The name is the path without its folder and extension.
    EXPECT_EQ(Scenes::Active().Name(), "home");
    EXPECT_EQ(&Object::Create("new").Scene(), &*Scenes::Find("Scenes/home.xml"));
}

TEST_F(SceneTest, UnloadingDestroysItsObjectsButNotTheKeptOnes)
{
    Object& launch = Object::Create("launch");
    Scenes::Load("a");
    Scenes::Load("b", 1);
    Step();
    // "b" was asked for after "a", but with 1 as its second argument it comes first.
    EXPECT_EQ(Scenes::Loaded(), (std::vector<std::string>{"b", "a"}));
    Ref<Object> kept = Scenes::Find("a")->Root("first"), lost = Scenes::Find("a")->Root("second");
    kept->KeepAcrossScenes();
    TakeNotes();
    Scenes::Unload("a");
    Step();
    // Only "second" is taken down; "first" was kept and notes nothing at all.
    EXPECT_EQ(TakeNotes(), "second.Deactivated second.Destroyed unloaded a");
    EXPECT_TRUE(kept && !lost);
    EXPECT_EQ(Scenes::Active().Path(), "b");
    EXPECT_EQ(launch.Scene().Path(), "");
}

TEST_F(SceneTest, AFailedSceneLeavesNothingBehind)
{
    ExpectError("scene Scenes/broken: line 3");
    ExpectError("scene a: the scene is loaded already");
    Scenes::Load("Scenes/broken");
    Scenes::Load("a");
    // Both requests for "a" are in line before either is handled, so the repeat is found out only
    // in Step, after the first has loaded.
    Scenes::Load("a");
    Step();
    // No Created or Activated precedes the first failure: the roots of the broken scene were never
    // woken.
    EXPECT_EQ(TakeNotes(), "failed: line 3: no such element "
                           "first.Created second.Created first.Activated second.Activated loaded a "
                           "failed: the scene is loaded already first.Started second.Started");
    EXPECT_EQ(Scenes::Loaded(), std::vector<std::string>{"a"});
}

struct Singer
{
    virtual ~Singer() = default;
};
// Singer has no tie to Component, so finding a Bird by it shows that a search can go by an
// interface.
struct Bird : Component, Singer
{
};

TEST_F(SceneTest, ThingsAreFoundByNamePathTagTypeAndInterface)
{
    Object& page = Object::Create("page");
    Object& hidden = page.AddChild("hidden panel");
    Object& button = hidden.AddChild("button");
    hidden.SetActive(false);
    button.SetTag("tap");
    Bird& bird = *button.Add<Bird>();

    EXPECT_EQ(page.Find("hidden panel/button"), &button);
    // A path starts at the direct children; a name further down is not searched for.
    EXPECT_FALSE(page.Find("button"));
    // Searches through the scenes pass over what is inactive, and `button` counts as such because
    // its parent is.
    EXPECT_FALSE(Object::FindInScenes("page/hidden panel") || Object::FindTagged("tap"));
    EXPECT_FALSE(page.GetBelow<Singer>());
    EXPECT_EQ(page.GetBelow<Singer>(true), &bird);
    EXPECT_EQ(hidden.GetBelow<Bird>(), &bird); // only what is inactive below the one that is asked is passed over
    hidden.SetActive(true);
    EXPECT_EQ(Object::FindInScenes("button"), &button);
    EXPECT_EQ(Object::FindInScenes("page/hidden panel"), &hidden);
    EXPECT_EQ(Object::FindTagged("tap"), &button);
    EXPECT_EQ(button.GetAbove<Bird>(), &bird);
    // The search upwards begins with the object itself; `false` leaves that out, and nothing above
    // `button` has a Bird.
    EXPECT_FALSE(button.GetAbove<Bird>(false));
}

} // namespace
} // namespace engine
