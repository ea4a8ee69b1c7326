/*
 * Checks that settings and preferences are one store, and that a record is kept in it as a single
 * JSON text.
 */
#include "app/settings.h"

#include "app/framework.h"
#include "tests/harness/engine_test.h"

namespace app {
namespace {

using namespace engine;

struct Outfit
{
    // The order given here is also the order of the keys in the JSON.
    FIELDS(Outfit, void, dress, colours)
    std::string dress = "red";
    std::vector<int> colours;
};

struct SettingsTest : EngineTest
{
    Ref<Settings> settings = Framework::Add<Settings>();
};

TEST_F(SettingsTest, TheyShareTheirKeysWithThePreferences)
{
    Preferences::SetBool("Muted", true);
    EXPECT_TRUE(settings->GetBool("Muted"));
    // A flag can be read as a number too: true is 1.
    EXPECT_EQ(settings->GetInt("Muted"), 1);
    settings->RemoveAll();
    EXPECT_FALSE(Preferences::Has("Muted"));
}

TEST_F(SettingsTest, ARecordIsOneTextAndAnAbsentOneChangesNothing)
{
    Outfit outfit;
    EXPECT_FALSE(settings->GetObject("Outfit", outfit));
    // An absent key answers false and leaves the default in place.
    EXPECT_EQ(outfit.dress, "red");
    settings->SetObject("Outfit", Outfit{"blue", {3, 1}});
    EXPECT_EQ(settings->GetString("Outfit"), R"({"dress":"blue","colours":[3,1]})");
    EXPECT_TRUE(settings->GetObject("Outfit", outfit));
    EXPECT_EQ(outfit.colours, (std::vector{3, 1}));
    settings->SetString("Outfit", "{torn");
    // Unreadable text throws, so it can't be mistaken for an absent record.
    EXPECT_ANY_THROW(settings->GetObject("Outfit", outfit));
}

} // namespace
} // namespace app
