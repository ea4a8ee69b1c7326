/*
 * Runs particle systems through game time and compares the number of live particles with what
 * rate, bursts and life add up to. Make gives a system one fixed life for its particles and leaves
 * it idle until a test calls Play. Playing and clearing a parent also reach the system on its
 * child object.
 */
#include "engine/render/particle_system.h"
#include "tests/harness/engine_test.h"

namespace engine {

class ParticlesTest : public EngineTest
{
protected:
    Ref<ParticleSystem> Make(Object& object, float life)
    {
        // Inactive during the setup, so that the system wakes with playsAtStart already false.
        object.SetActive(false);
        auto particles = object.Add<ParticleSystem>();
        particles->playsAtStart = false;
        particles->life = Vec2(life);
        object.SetActive(true);
        return particles;
    }
    Ref<ParticleSystem> Make(float life) { return Make(Object::Create("Effect"), life); }
};

TEST_F(ParticlesTest, BurstsAndRateGiveTheirNumbersAndEnd)
{
    auto particles = Make(0.5f);
    particles->duration = 1;
    particles->rate = 10;
    ASSERT_TRUE(ReadLiteral("0.2 5, 0.4 1 3 0.15", particles->bursts));
    EXPECT_FALSE(particles->IsPlaying());

    particles->Play();
    Run(0.3);
    EXPECT_EQ(particles->Count(), 5 + 3);
    EXPECT_NEAR(particles->Time(), 0.3f, 0.02f);
    Run(0.5); // the first 5 lived for half a second, and so did the earliest of the others
    // The second entry gave one particle each at 0.4, 0.55 and 0.7 s, and the rate of 10 gave 5 in
    // the last 0.5 s.
    EXPECT_EQ(particles->Count(), 3 + 5);
    Run(0.3);
    EXPECT_FALSE(particles->IsEmitting());
    EXPECT_TRUE(particles->IsPlaying());
    Run(0.5);
    EXPECT_FALSE(particles->IsPlaying());
}

TEST_F(ParticlesTest, NoticeComesOnceTheLastOneBelowIsGone)
{
    auto parent = Make(0.2f), child = Make(parent->Owner().AddChild("Child"), 1);
    for (auto& system : {parent, child}) {
        system->duration = 0.1f;
        system->bursts.list = {{}};
    }
    int notices = 0;
    parent->onDone = Bind(parent.Get(), [&notices] { ++notices; });
    parent->whenDone = ParticleSystem::WhenDone::Deactivate;
    parent->Play();
    Run(0.5);
    // Its own particles are gone after 0.2 s, but those of the child live for 1 s and hold back
    // the notice.
    EXPECT_FALSE(parent->IsPlaying());
    EXPECT_EQ(notices, 0);
    Run(0.6);
    EXPECT_EQ(notices, 1);
    EXPECT_FALSE(parent->Owner().IsActive());

    parent->Owner().SetActive(true);
    parent->Play();
    Step(2);
    parent->Stop(); // no new particles come; those that there are live on
    EXPECT_EQ(child->Count(), 10);
    parent->Clear();
    EXPECT_EQ(child->Count(), 0);
    Step();
    EXPECT_EQ(notices, 2);
}

TEST_F(ParticlesTest, ThoseInTheWorldStayBehindAndFollowTheWay)
{
    auto particles = Make(10);
    particles->inWorld = true;
    particles->loops = true;
    particles->speed = Vec2(0);
    particles->ratePerUnit = 10;
    particles->Play();
    particles->Owner().SetPosition({2, 0, 0});
    Step();
    // The 2 units moved since Play give 2 * 10 particles. Standing still adds none, and none dies
    // within its 10 s.
    EXPECT_EQ(particles->Count(), 20);
    Run(1);
    EXPECT_EQ(particles->Count(), 20);
}

} // namespace engine
