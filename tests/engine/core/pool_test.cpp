/*
 * Checks how a pool lends copies of a model object and takes them back. The fixture fills a pool
 * of five under `home`. Take hands out an active copy with a lease on it, and Return or Reset ends
 * that lease and makes the copy idle again.
 */
#include "engine/core/pool.h"

#include "engine/core/error.h"
#include "engine/core/fields.h"
#include "tests/harness/engine_test.h"

namespace engine {

struct Piece : Component
{
    FIELDS(Piece, void, colour)
    int colour = 0;
    // Starts at 3, so that a 1 read later proves that Activated has run.
    int level = 3;

protected:
    void Activated() override { level = 1; }
};
REGISTER_TYPE(Piece);

namespace {

struct PoolTest : EngineTest
{
    PoolTest()
    {
        Object& model = Object::Create("piece");
        model.Add<Piece>()->colour = 7;
        pool.Fill(home, model, 5);
    }

    Object& home = Object::Create("home");
    Pool<Piece> pool;
};

TEST_F(PoolTest, HalfIsMadeAtOnceTheRestOneByOne)
{
    // Half of 5, rounded down, is 2. The third Take finds none idle, so it adds a third child.
    EXPECT_EQ(home.ChildCount(), 2);
    EXPECT_FALSE(home.Child(0)->IsActive());
    for (int i = 0; i < 3; ++i) pool.Take();
    EXPECT_EQ(home.ChildCount(), 3);
}

TEST_F(PoolTest, ACopyIsActiveAndPlacedBeforeItsTakerWritesToIt)
{
    auto piece = pool.Take({1, 2, 3});
    EXPECT_TRUE(piece->Owner().IsActive());
    EXPECT_EQ(piece->Owner().Position(), Vec3(1, 2, 3));
    EXPECT_EQ(piece->colour, 7);
    EXPECT_EQ(piece->level, 1);
}

TEST_F(PoolTest, TheLastReturnedIsTheNextLentAndALeaseEndsWithItsUse)
{
    auto first = pool.Take({5, 0, 0}), second = pool.Take();
    Piece& piece = *first;
    pool.Return(piece);
    // A second Return of a piece that is idle already changes nothing, so IdleCount is 1 below and
    // not 2.
    pool.Return(piece);
    EXPECT_FALSE(first || pool.IsOut(piece));
    EXPECT_EQ(piece.Owner().Position(), Vec3(5, 0, 0));
    EXPECT_EQ(pool.IdleCount(), 1);

    EXPECT_EQ(pool.Take(), &piece);
    // The same piece is out again, but under a new lease; the ended one must not come back to life
    // with it.
    EXPECT_FALSE(first);
    EXPECT_TRUE(second && pool.IsOut(piece));
}

TEST_F(PoolTest, ResetTakesBackWhateverIsOutWhereverItHangs)
{
    auto first = pool.Take(), second = pool.Take(), third = pool.Take();
    Piece* firstMade = home.Child(0)->Get<Piece>().Get();
    first->Owner().SetParent(Object::Create("hand"));
    third->Owner().Destroy();
    pool.Reset();
    EXPECT_FALSE(first || second);
    // Two and not three: `first` has come back from the hand, while `third` was destroyed.
    EXPECT_EQ(home.ChildCount(), 2);
    EXPECT_EQ(pool.Take(), firstMade);
}

TEST_F(PoolTest, WhatIsNotItsOwnIsRefused)
{
    Piece& stranger = *Object::Create("stranger").Add<Piece>();
    EXPECT_THROW(pool.Return(stranger), Error);
}

} // namespace
} // namespace engine
