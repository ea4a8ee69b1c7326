/*
 * Follows an Effect through its life, with Spark parts whose playing is switched by hand. Once
 * something has played and no part plays any more, the effect goes back to its pool, or is
 * destroyed if it came from none. The end is noticed during a frame, so each change of a part
 * needs a Step before it can be checked.
 */
#include "engine/core/effect.h"

#include "engine/core/pool.h"
#include "tests/harness/engine_test.h"

namespace engine {

struct Spark : Component, EffectPart
{
    FIELDS(Spark, Component)
    bool IsPlaying() const override { return plays; }
    bool plays = false;
};
// Clone makes components by their registered names and throws for a type that has none.
REGISTER_TYPE(Spark);

namespace {

struct EffectTest : EngineTest
{
    EffectTest()
    {
        Object& model = Object::Create("burst");
        model.SetActive(false);
        model.Add<Effect>();
        for (const char* name : {"first", "second"}) model.AddChild(name).Add<Spark>();
        pool.Fill(home, model, 2);
    }
    static Spark& SparkOf(Object& effect, const char* name) { return *effect.Find(name)->Get<Spark>(); }

    // Members are set before the constructor's body runs, so home is there when the pool is
    // filled.
    Object& home = Object::Create("home");
    Pool<> pool;
};

TEST_F(EffectTest, GoesBackToItsPoolOnceAllOfItHasPlayed)
{
    auto burst = pool.Take();
    burst->SetParent(Object::Create("board"));
    Step(3);
    EXPECT_TRUE(burst) << "nothing has played yet";
    SparkOf(*burst, "first").plays = true;
    Step();
    SparkOf(*burst, "second").plays = true;
    Step();
    SparkOf(*burst, "first").plays = false;
    Step(2);
    EXPECT_TRUE(burst);
    SparkOf(*burst, "second").plays = false;
    Step();
    EXPECT_FALSE(burst);
    EXPECT_EQ(home.Child(0), pool.Take().Get());
    EXPECT_EQ(home.ChildCount(), 1);
    // What was seen in the first life must be forgotten, or these idle frames would count as the
    // end of the second.
    Step(2);
    EXPECT_EQ(pool.IdleCount(), 0) << "it waits for its second life to begin";
}

TEST_F(EffectTest, IsDestroyedWhereItHasNoPool)
{
    Ref<Object> copy = pool.Take()->Clone();
    SparkOf(*copy, "first").plays = true;
    Step();
    SparkOf(*copy, "first").plays = false;
    Step();
    EXPECT_FALSE(copy);
}

} // namespace
} // namespace engine
