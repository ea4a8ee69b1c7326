/*
 * Checks how a table of experiments and the preferences stored on the device decide which group a
 * player is in. The fixture writes a small table into a test folder and loads it, and the tests
 * then ask the one shared manager for groups. A group forced through the preferences goes before
 * the one from the table. The last test is about a switch that is kept in the preferences alone.
 */
#include "game/services/analytics/ab_experiment_manager.h"

#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/core/main_thread.h"
#include "engine/io/preferences.h"
#include "game/framework/game_entry.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

struct AbExperimentManagerTest : EngineTest
{
    AbExperimentManagerTest()
    {
        // id, experiment, group, remark, description, fixed on iOS, fixed on Android, live, four conditions
        Files::Write(content / "ABExp.txt", "|1|live|1|||-1|-1|1|k=5|-1.0|-1.0|-1.0\n"
                                            "|2|fixed|4|||-1|0|1|k=0|-1.0|-1.0|-1.0\n"
                                            "|3|live|2|||-1|-1|1|k=0|-1.0|-1.0|-1.0\n"
                                            "|4|live|3|||-1|-1|1|k=0|-1.0|-1.0|-1.0\n"
                                            "|5|live|5|||-1|-1|1|k=0|j=0|-1.0|-1.0\n"
                                            "|6|asleep|6|||-1|-1|0|k=0|-1.0|-1.0|-1.0\n"
                                            "|7|unmatched|7|||-1|-1|1|k=1|-1.0|-1.0|-1.0\n");
        // The folder has to be known before the table is loaded from it. Finish and Step then
        // complete the loading before a test asks for a group.
        Assets::AddFolder(content.path);
        app::Framework::Add<app::Events>();
        app::Framework::Add<app::DataTables>()->Load(*app::RowClass::Find("DRABExp"), "", "Assets/ABExp.txt");
        Background::Finish();
        Step();
    }

    TestFolder content;
    AbExperimentManager& experiments = AbExperimentManager::Instance();
};

TEST_F(AbExperimentManagerTest, TheGroupIsThatOfTheLastRowForWhichNothingWasChanged)
{
    // For "live", row 1 wants k=5 and row 5 wants j=0 as well, so neither counts. Rows 3 and 4
    // want only k=0, and the later of them gives 3. "fixed" has 0 in its Android column, "asleep"
    // isn't live and "unmatched" wants k=1, so these end at 0.
    const std::pair<std::string_view, int> groups[] = {{"live", 3}, {"fixed", 0}, {"asleep", 0}, {"unmatched", 0}};
    for (auto [experiment, group] : groups) EXPECT_EQ(experiments.GetGroup(experiment), group) << experiment;

    // An unknown name also gives 0, so only the logged error tells it from an experiment without a
    // group. The error must be announced before the call that logs it.
    ExpectError("实验未配置");
    EXPECT_EQ(experiments.GetGroup("unknown"), 0);
}

TEST_F(AbExperimentManagerTest, TestersForceAGroup)
{
    // The key ends in the name of the experiment. The 4 replaces the table's 0, and the 0 replaces
    // the table's 3, so a stored 0 is a choice too and doesn't mean "not set".
    Preferences::SetInt("ABExperienceForceEnterKeyPre_fixed", 4);
    Preferences::SetInt("ABExperienceForceEnterKeyPre_live", 0);
    EXPECT_EQ(experiments.GetGroup("fixed"), 4);
    EXPECT_EQ(experiments.GetGroup("live"), 0);
}

TEST_F(AbExperimentManagerTest, LaterChaptersAreShownUnlessTheDeviceSaysOtherwise)
{
    // The question itself stores its answer: the key then holds 0, where a missing key would read
    // as -1 here. A stored 1 turns the answer round.
    EXPECT_FALSE(experiments.GetDirSystemStepByStep());
    EXPECT_EQ(Preferences::GetInt("DirSystemShowStepByStep", -1), 0);
    Preferences::SetInt("DirSystemShowStepByStep", 1);
    EXPECT_TRUE(experiments.GetDirSystemStepByStep());
}

} // namespace
} // namespace NerioGame
