#include "game/framework/singleton.h"

#include <atomic>

#include "engine/core/error.h"
#include "engine/core/main_thread.h"
#include "engine/core/scene.h"
#include "game/framework/spare/scene_singletons.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;

class Bank : public MonoSingleton<Bank>
{
public:
    int coins = 0;

protected:
    void Created() override { Note(Bank::Instance().Name()); } // the instance can be used already
};

class Secret : public LazySingleton<Secret>
{
    friend LazySingleton<Secret>;
    Secret() { ++made; }

public:
    static inline std::atomic<int> made = 0;
};

struct Open : LazySingleton<Open>
{
};

struct OpenToo : ReflectiveSingleton<OpenToo>
{
};

struct Board : MangerBase<Board>
{
    using MangerBase<Board>::Created;
};

struct Stage : GameBase::MonoSingleton<Stage>
{
};

using SingletonTest = EngineTest;

TEST_F(SingletonTest, AComponentLivesOnAnObjectOfItsOwnUntilThatIsDestroyed)
{
    Bank::Instance().coins = 5;
    EXPECT_EQ(TakeNotes(), "Bank");
    Object::Create("Copy").Add<Bank>()->coins = 9; // another one in a scene, which isn't the instance
    EXPECT_EQ(Bank::Instance().coins, 5);

    Bank::Instance().Owner().Destroy();
    EXPECT_EQ(Bank::Instance().coins, 0);
    EXPECT_EQ(Bank::Instance().Name(), "Bank");
}

TEST_F(SingletonTest, AnyThreadMayBeTheFirstToAsk)
{
    Secret::made = 0;
    for (int i = 0; i < 20; ++i) Background::Run([] { Secret::Instance(); });
    Background::Finish();
    EXPECT_EQ(Secret::made, 1);
}

TEST_F(SingletonTest, WhatAnybodyCouldMakeIsRefusedEachTime)
{
    for (int i = 0; i < 2; ++i) {
        try {
            Open::Instance();
            ADD_FAILURE();
        } catch (const Error& error) {
            EXPECT_STREQ(error.what(),
                         "Open has at least one accesible ctor making it impossible to enforce singleton behaviour");
        }
    }
    EXPECT_THROW(OpenToo::Instance(), Error);
}

TEST_F(SingletonTest, OfTwoInASceneTheFirstOneStays)
{
    Object& first = Object::Create("First");
    auto board = first.Add<Board>();
    Object& second = Object::Create("Second");
    EXPECT_FALSE(second.Add<Board>());
    EXPECT_EQ(&Board::Instance(), board.Get());

    first.Destroy();
    EXPECT_EQ(Board::Instance().Name(), "@Board");
}

TEST_F(SingletonTest, OneThatStandsInASceneIsFound)
{
    auto stage = Object::Create("Parent").AddChild("Child").Add<Stage>();
    EXPECT_EQ(&Stage::Instance(), stage.Get());
    stage->Owner().Destroy();
    EXPECT_NE(Stage::Instance().Name(), "Child");
}

} // namespace
} // namespace NerioGame
