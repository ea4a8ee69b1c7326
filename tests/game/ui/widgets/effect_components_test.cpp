/*
 * Checks components that answer to a press, to the passing of time, to the end of particles or to
 * something new in the home. Show builds the object from markup and Run moves the clock, then its
 * scale, its existence or the collected notes are compared. Callbacks and helpers write with Note,
 * and TakeNotes hands over what has come since.
 */
#include "game/ui/widgets/tween/effect_components.h"

#include "engine/ui/button.h"
#include "game/player/outfit_types.h"
#include "game/ui/widgets/tween/house_particle_manager.h"
#include "tests/game/ui/widgets/widgets_test.h"

namespace NerioGame {
namespace {

using namespace engine;

using EffectComponentsTest = WidgetsTest;

TEST_F(EffectComponentsTest, AHeldButtonShrinksFromItsOwnSize)
{
    Object& object = Show(R"(<object anchor="bottom left" size="100" scale="2">
                               <Image/><Button/><NerioGame.Common.ButtonScale/></object>)");
    Step();
    Press({50, 50});
    Run(0.15);
    // The button rests at 2, not at 1, so the press takes it to 1.9 and the release back to 2.
    EXPECT_NEAR(object.LocalScale().x, 1.9f, 1e-5f);
    Release();
    Run(0.15);
    EXPECT_EQ(object.LocalScale().x, 2);

    object.Get<Button>()->SetInteractable(false);
    Press({50, 50});
    Run(0.15);
    EXPECT_EQ(object.LocalScale().x, 2);
    // Changed by hand while the press is held, to show that a release restores 2 even though the
    // press shrank nothing.
    object.SetLocalScale(1);
    Release();
    Run(0.15);
    EXPECT_EQ(object.LocalScale().x, 2) << "it always comes back to rest";
}

TEST_F(EffectComponentsTest, AnObjectLivesItsWholeTimeAfterEachActivation)
{
    Ref<Object> object = Show("<object><AutoKill/></object>");
    Run(1.5);
    Restart(*object);
    Run(1.9);
    // 3.4 s after it was first shown, but 1.9 s after the restart: the count began again.
    EXPECT_TRUE(object);
    Run(0.2);
    EXPECT_FALSE(object);
}

TEST_F(EffectComponentsTest, TheEndOfParticlesIsTold)
{
    Object& object = Show(R"(<object><ParticleSystem bursts="0 3" duration="0.1" life="0.2"/>
                               <ParticleAnimationHandle/></object>)");
    object.Get<ParticleAnimationHandle>()->ParticlePlayCompletion = Bind(this, [] { Note("done"); });
    Run(0.1);
    EXPECT_EQ(TakeNotes(), "");
    // Particles born at 0 live for 0.2 s, longer than the duration of 0.1 s. Nothing is told at
    // 0.1 s, and by 0.6 s the end has come.
    Run(0.5);
    EXPECT_EQ(TakeNotes(), "done");
}

TEST_F(EffectComponentsTest, TheHomeSparklesWhereSomethingIsNew)
{
    std::string xml = "<object><HouseParticleManager LampParticle=\"\"/>";
    const char* names[] = {"Botany", "Carpet", "Chair", "Floor", "Painting", "Pendant", "Table", "Wall", "End"};
    for (std::string name : names)
        xml += "<object name=\"" + name + "Particle\"><ParticleSystem playsAtStart=\"false\"/></object>";
    Object& house = Show(xml + "</object>");
    auto manager = house.Get<HouseParticleManager>();
    // Notes the names of the children that play and stops them all, so the next case starts
    // silent. Every child needs a ParticleSystem, since the pointer isn't tested.
    auto playing = [&] {
        for (Object* child : house.Children()) {
            auto particles = child->Get<ParticleSystem>();
            if (particles->IsPlaying()) Note(child->Name());
            particles->Stop();
        }
        return TakeNotes();
    };
    // An empty name means that nothing may play, as for section 3 with skin 2.
    const struct
    {
        int32_t section, skin;
        const char* plays;
    } cases[] = {{3, 0, "TableParticle"},
                 {3, 1, "ChairParticle"},
                 {3, 2, ""},
                 {3, 3, "PendantParticle"},
                 {3, 4, "PaintingParticle"},
                 {3, 5, "CarpetParticle"},
                 {3, 6, "BotanyParticle"},
                 {2, 0, "WallParticle"},
                 {2, 1, "FloorParticle"},
                 {2, 2, ""},
                 {1, 0, ""},
                 {0, 0, ""}};
    for (auto& one : cases) {
        manager->PlayParticle(one.section, one.skin);
        EXPECT_EQ(playing(), one.plays) << one.section << " " << one.skin;
    }
    manager->PlayEndParticle();
    EXPECT_EQ(playing(), "EndParticle");
}

} // namespace
} // namespace NerioGame
