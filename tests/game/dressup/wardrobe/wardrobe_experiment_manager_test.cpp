/*
 * Covers how a player comes to the wardrobe: when it opens, who is unlocked by which chapter, who
 * counts as new, the single invitation and the guide. Most answers depend on where the current
 * chapter stands in the story line, not on its number, so tests set the line, the chapter and the
 * level before they ask. Results land in the models of the two wardrobe proxies.
 */
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"

#include <gmock/gmock.h>

#include "engine/io/preferences.h"
#include "game/data/rows/dr_character_dir_sys.h"
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "tests/game/dressup/dressing_fixture.h"

namespace NerioGame {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct WardrobeBeginningTest : DressingFixture
{
    WardrobeBeginningTest()
    {
        // Part 16 is the sixth. The rows below are loaded out of this order, and one of them
        // unlocks nobody.
        Model().StoryLineConfig = {11, 12, 13, 14, 15, 16, 17};
        DRCharacterDirSys mila, juna, nobody;
        mila.Id = 12, mila.UnlockCharacterID = 2001;
        nobody.Id = 13;
        juna.Id = 16, juna.UnlockCharacterID = 2002;
        LoadTable<DRCharacterDirSys>({juna, mila, nobody});
    }
    void StandAt(int32_t chapter, int level = 1)
    {
        Model().ChapterID = chapter;
        MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(level);
    }
    static std::vector<int32_t>& Unlocked() { return ProxyManager::WardrobeProxy()->Model().unlockCharactersList; }
    static WardrobeOneData& One() { return ProxyManager::WardrobeOneProxy()->Model(); }

    WardrobeExperimentManager& beginning = WardrobeExperimentManager::Instance();
};

TEST_F(WardrobeBeginningTest, OpensFromThe6thPartAndThe29thLevelOn)
{
    struct
    {
        int32_t chapter;
        int level;
        bool isOpen;
    } cases[] = {{15, 40, false}, {16, 28, false}, {16, 29, true}, {99, 40, false}};
    // Both conditions must hold: part 15 fails at any level, and part 16 needs level 29. Chapter
    // 99 isn't in the story line and so keeps the wardrobe closed.
    for (auto& [chapter, level, isOpen] : cases) {
        StandAt(chapter, level);
        EXPECT_EQ(beginning.IsWardrobeUnlocked(), isOpen) << chapter << ", " << level;
    }
}

TEST_F(WardrobeBeginningTest, CharactersComeWithTheirChapters)
{
    StandAt(12);
    // A passed chapter is one before the current one, so chapter 12 doesn't yet give its own
    // character. The next call includes it.
    beginning.UnlockCharactersOfPassedChapters();
    EXPECT_THAT(Unlocked(), IsEmpty());
    beginning.UnlockCharactersThroughCurrentChapter();
    EXPECT_THAT(Unlocked(), ElementsAre(2001));
    EXPECT_FALSE(beginning.HasPendingCharacterUnlock);
    StandAt(17);
    // From 17 on, 16 is passed as well. The character who is already there isn't added twice, and
    // the new one is kept as pending.
    beginning.UnlockCharactersOfPassedChapters();
    EXPECT_THAT(Unlocked(), ElementsAre(2001, 2002));
    EXPECT_EQ(beginning.PendingUnlockCharacterId, 2002);
}

TEST_F(WardrobeBeginningTest, WhoIsNewIsDecidedOnce)
{
    StandAt(12);
    beginning.CheckIsNewPlayer();
    EXPECT_FALSE(One().IsNewPlayer);
    StandAt(11);
    // At the first part she would count as new, but the check has already been made and stored.
    // Only when the stored mark is cleared is the question asked again.
    beginning.CheckIsNewPlayer();
    EXPECT_FALSE(One().IsNewPlayer);
    engine::Preferences::SetInt("HavsCheckedNewPlayer", 0);
    beginning.CheckIsNewPlayer();
    EXPECT_TRUE(One().IsNewPlayer);
}

TEST_F(WardrobeBeginningTest, WhoCameTooEarlyIsTakenBackInOneGroupOnly)
{
    Unlocked() = {2003};
    Model().StoryLineConfig = {1, 2, 3, 4, 5, 6};
    StandAt(6, 29);
    beginning.CheckIsNewPlayer();
    EXPECT_THAT(Unlocked(), ElementsAre(2003));
    // The player's group is the only thing that changes between the two checks. The second still
    // acts although newness was already decided, so taking characters back doesn't hang on that
    // mark.
    AbExperimentManager::Instance().decided.wardrobe = ExperimentGroup::Exp_1;
    beginning.CheckIsNewPlayer();
    EXPECT_THAT(Unlocked(), IsEmpty());
}

TEST_F(WardrobeBeginningTest, InvitesOnceAndPaysForIt)
{
    // The level is high enough, but this is only the fifth part.
    StandAt(15, 29);
    EXPECT_FALSE(beginning.TryShowWardrobeTrial());
    StandAt(16, 29);
    EXPECT_TRUE(beginning.TryShowWardrobeTrial());
    EXPECT_FALSE(beginning.TryShowWardrobeTrial());
    // Read after the refused second call, so the money was paid only for the first.
    EXPECT_EQ(Model().MoneyCount, 500);
}

TEST_F(WardrobeBeginningTest, TheGuidesEndIsItsLastStepAndItsMark)
{
    auto guide = ProxyManager::WardrobeOneProxy();
    guide->GuideStart();
    // The end mark alone isn't enough. The guide is finished as soon as the last step joins it, in
    // whichever order the two come.
    guide->GuideFinish();
    EXPECT_FALSE(guide->IsGuideFinish());
    guide->SetGuideStep(UserModel::Wardro5);
    EXPECT_TRUE(guide->IsGuideFinish());
    EXPECT_FALSE(One().IsGuiding);
    guide->UnlockChara(2002);
    // Unlocking twice leaves one entry, which is counted below after the restart.
    guide->UnlockChara(2002);
    StartGame(); // all of it was stored
    // The proxy is fetched again, because the restart replaces what was held before.
    guide = ProxyManager::WardrobeOneProxy();
    EXPECT_TRUE(guide->IsGuideFinish());
    EXPECT_TRUE(guide->IsCharaUnlock(2002));
    EXPECT_EQ(One().CharaUnlockDict.Size(), 1);
}

} // namespace
} // namespace NerioGame
