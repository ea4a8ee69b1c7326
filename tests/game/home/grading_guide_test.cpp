/*
 * Checks when the dialog that asks for a rating may come and where its stars lead. Switch writes
 * the remote settings, Comes asks for the dialog and reports whether it opened, and Press clicks
 * its buttons directly, without a touch. How often it came and when is remembered between the
 * calls, so the order of the steps within a test matters.
 */
#include "game/home/popups/grading_guide_ui.h"

#include "device/desktop/desktop_phone.h"
#include "game/framework/game_entry.h"
#include "game/services/analytics/fb_remote_config_manager.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

struct GradingGuideTest : GameTest
{
    GradingGuideTest()
    {
        StartAtHome();
        UITesting::Set(false);
    }
    // Builds the settings as JSON, for example {"ios":{},"android":{"version":1}}. Just the
    // android part is filled.
    static void Switch(int version, bool should)
    {
        FBRemoteConfigManager::Instance().evaluationShouldShow = R"({"ios":{},"android":{"version":)" +
                                                                 std::to_string(version) +
                                                                 (should ? R"(,"should_show":true}})" : "}}");
    }
    bool Comes()
    {
        GradingGuideUI::Show();
        Run(0.2);
        return IsOpen(UIFormType::ScoreGuideUI);
    }
    static void Press(std::string_view button)
    {
        UIExtension::GetUIForm(UIFormType::ScoreGuideUI)->Find(button)->Get<Button>()->Click();
    }
};

TEST_F(GradingGuideTest, ItComesWhenItsMakersWantItAndTwiceAtMost)
{
    EXPECT_FALSE(Comes());
    Switch(1, false); // for versions before 0.0.1
    EXPECT_FALSE(Comes());
    Switch(1'000'000, false);
    EXPECT_TRUE(Comes());
    Press("Panle/laterButton");

    // Ten seconds short of a day is too early; with the next ten, the 86,400 are full.
    wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(86'390);
    EXPECT_FALSE(Comes());
    wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(10);
    EXPECT_TRUE(Comes());
    Press("Panle/laterButton");
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(10);
    EXPECT_FALSE(Comes());
}

TEST_F(GradingGuideTest, FiveStarsLeadToThePlatformsReviewAndFewerAreThankedFor)
{
    // No game version is before 0, so it is should_show alone that lets the dialog come.
    Switch(0, true);
    ASSERT_TRUE(Comes());
    Press("Panle/submitButton"); // does nothing without a star
    Press("Panle/row/4");
    Press("Panle/submitButton");
    Run(1.5);
    EXPECT_TRUE(Element("GradingGuideUI/toast"));
    Run(1);
    EXPECT_FALSE(IsOpen(UIFormType::ScoreGuideUI));
    EXPECT_FALSE(Comes());

    // A submitted rating keeps the dialog away for good. Without this count, it may come again.
    GameEntry::Setting()->Remove("PrefsKey-Submit-Count");
    ASSERT_TRUE(Comes());
    Press("Panle/row/5");
    Press("Panle/submitButton");
    // With five stars, the dialog closes at once, without the toast that fewer stars get.
    EXPECT_FALSE(IsOpen(UIFormType::ScoreGuideUI));
    EXPECT_EQ(device::DesktopPhone::Current().calls.back(), "AskForReview");
}

} // namespace
} // namespace NerioGame
