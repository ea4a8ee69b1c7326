/*
 * Checks the effects of ParticlesManager: where they appear, how they move and when they stop. The
 * tests give the manager small particle systems made in code, start them through its methods and
 * let time pass with Step or Run. The flight to the task button also needs two cameras and a
 * canvas, because it begins in the world and ends in the interface.
 */
#include "game/dressup/effects/particles_manager.h"

#include "app/framework.h"
#include "engine/render/camera.h"
#include "engine/ui/canvas.h"
#include "game/framework/game_entry.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct ParticlesManagerTest : EngineTest
{
    // The effect doesn't play until the manager starts it. It then throws three particles at once
    // that live very long, so the count shows how often it began.
    Ref<ParticleSystem> Effect(std::string name)
    {
        auto effect = Object::Create(std::move(name)).Add<ParticleSystem>();
        effect->playsAtStart = false;
        effect->bursts.list = {{.count = 3}};
        effect->life = Vec2(100);
        return effect;
    }

    Ref<ParticlesManager> manager = Object::Create("ParticlesManager").Add<ParticlesManager>();
};

TEST_F(ParticlesManagerTest, AnEffectBeginsAnewWhereItIsWanted)
{
    manager->HairEndParticles = Effect("hair");
    Object& head = Object::Create("head");
    head.SetPosition({1, 2, 3});
    for (int i = 0; i < 2; ++i) {
        manager->PlayHairEndPartParticle(head);
        Step(2);
        // In the second round there are again 3 and not 6: the effect starts over and doesn't add
        // to the last one.
        EXPECT_EQ(manager->HairEndParticles->Count(), 3);
        EXPECT_EQ(manager->HairEndParticles->Owner().Position(), Vec3(1, 2, 3));
        manager->PlayHairEndPartParticle(nullptr);
    }
}

TEST_F(ParticlesManagerTest, ThereIsOneForAllScenes)
{
    // The second component doesn't survive being added, and the first stays the one that Instance
    // gives.
    auto second = Object::Create("Second").Add<ParticlesManager>();
    EXPECT_FALSE(second);
    EXPECT_EQ(ParticlesManager::Instance(), manager);
}

// The world's camera looks at the middle, and that of the interface shows ten units. The button hangs above the middle.
TEST_F(ParticlesManagerTest, ASparkFliesFromWhereSheIsSeenToTheTaskButton)
{
    auto sees = Object::Create("Main Camera").Add<Camera>();
    sees->Owner().SetTag("MainCamera");
    // The point {50, 0, 0} used below is in the middle of this camera's view. The spark must
    // therefore begin near the middle of the interface, at 0, and not at 50.
    sees->Owner().SetPosition({50, 0, -10});
    sees->viewSize = 10;
    auto shows = Object::Create("InterfaceCamera").Add<Camera>();
    shows->Owner().SetPosition({0, 0, -10});
    app::Framework::Add<app::Forms>();
    auto canvas = Object::Create("Canvas").Add<Canvas>();
    canvas->SetCamera(shows);
    GameEntry::UI()->SetMainCanvas(*canvas);

    manager->FlyToTaskParticles = Effect("spark");
    manager->TaskBtnCompleteParticles = Effect("button");
    Object& button = Object::Create("task");
    button.SetPosition({0, 3, 0});
    // The button's place has to be known before a spark can fly to it.
    manager->SetTaskBtnPos(button);
    Object& spark = manager->FlyToTaskParticles->Owner();
    for (bool right : {true, false}) { // the second spark isn't shifted any more
        manager->PlayFlyTaskParticle(ParticlesManager::Whole, {50, 0, 0}, Bind(this, [] { Note("there"); }), right);
        EXPECT_FALSE(spark.IsActive());
        // The spark waits for about half a second before it shows, and flies for about as long
        // again. The callback comes only when it has arrived.
        Run(0.52);
        EXPECT_TRUE(spark.IsActive());
        EXPECT_LT(glm::distance(spark.Position(), Vec3(0)), 0.4f);
        EXPECT_EQ(TakeNotes(), "");
        Run(0.55);
        EXPECT_EQ(TakeNotes(), "there");
        // The shift of 0.3 belongs to one flight. The second asks for none and must end exactly at
        // the button.
        EXPECT_NEAR(manager->TaskBtnCompleteParticles->Owner().Position().x, right ? 0.3f : 0, 1e-5f);
    }
}

TEST_F(ParticlesManagerTest, TheWindBobsUntilItStops)
{
    manager->BlowHairAnimation = Effect("wind");
    Object& wind = manager->BlowHairAnimation->Owner();
    manager->PlayBlowHairAniamtion(true);
    // Asking twice must not start a second movement on top of the first.
    manager->PlayBlowHairAniamtion(true);
    EXPECT_EQ(wind.Position(), Vec3(1, 3.1f, -1.43f));
    // The wind sinks by 0.6 in half a second, and two seconds after the start it is back at the
    // top.
    Run(0.5);
    EXPECT_NEAR(wind.Position().y, 2.5f, 0.1f);
    Run(1.5);
    EXPECT_NEAR(wind.Position().y, 3.1f, 0.1f);
    manager->PlayBlowHairAniamtion(false);
    // It stays where the stop found it and doesn't return to its start.
    Vec3 last = wind.Position();
    Run(0.3);
    EXPECT_EQ(wind.Position(), last);
}

} // namespace
} // namespace NerioGame
