#include "game/framework/per_player.h"

#include <string>

#include "game/framework/singleton.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct Purse : Singleton<Purse>
{
    int coins = 0;
};

struct Wardrobe : MonoSingleton<Wardrobe>
{
    int clothes = 0;

protected:
    void Destroyed() override { ++Purse::Instance().coins; } // makes a purse again, after the old player's one has gone
};

struct Catalogue : Singleton<Catalogue>
{
    static constexpr bool outlivesPlayer = true;
    int pages = 0;
};

PerPlayer<std::string> lastWords;

using PerPlayerTest = EngineTest;

TEST_F(PerPlayerTest, TheNextPlayerFindsEverythingAsNewThatIsntThereForAll)
{
    for (int player = 0; player < 2; ++player) {
        EXPECT_EQ(Purse::Instance().coins, 0);
        EXPECT_EQ(Wardrobe::Instance().clothes, 0);
        EXPECT_EQ(*lastWords, "");
        Purse::Instance().coins = Wardrobe::Instance().clothes = Catalogue::Instance().pages = 5;
        *lastWords = "Bye";
        PlayersMemory::Forget();
    }
    EXPECT_EQ(Catalogue::Instance().pages, 5);
}

} // namespace
} // namespace NerioGame
