#include "game/framework/stored_record.h"

#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

struct Savings
{
    FIELDS(Savings, void, coins, owner)

    int32_t coins = 5;
    std::string owner = "nobody";
};

TEST_F(EngineTest, WhatIsStoredUnderAKeyComesBackAndDamageIsSetAside)
{
    Savings savings{7, "Lina"};
    ReadStored("savings", savings);
    EXPECT_EQ(savings.coins, 7); // nothing was stored

    WriteStored("savings", Savings{80, "Theo"});
    ReadStored("savings", savings);
    EXPECT_EQ(savings.coins, 80);
    EXPECT_EQ(savings.owner, "Theo");

    ExpectError("savings is damaged");
    Preferences::SetText("savings", R"({"coins": 90, "owner": [1]})");
    ReadStored("savings", savings);
    EXPECT_EQ(savings.coins, 90);
    EXPECT_EQ(savings.owner, "nobody");

    ExpectError("savings is damaged");
    Preferences::SetText("savings", R"({"coins": 100)");
    ReadStored("savings", savings);
    EXPECT_EQ(savings.coins, 90);
    EXPECT_EQ(Preferences::GetText("savings.unreadable"), R"({"coins": 100)");
}

} // namespace
} // namespace NerioGame
