/*
 * Keeps how far the player has come with a chapter's reward, and pays it out. The step is stored
 * beside the chapter it belongs to and counts only for that one. The conditions for silver coins
 * and lives are asked here both by Pay and by the dialog, so what is shown matches what is paid.
 */
#include "game/home/chapter_reward/chapter_reward.h"

#include "engine/io/preferences.h"
#include "game/framework/proxy_manager.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/vip/global_vip_data_manager.h"

namespace NerioGame {

using MatchGame::Common::PuzzleMatchManager;

static constexpr std::string_view stepKey = "chapterReward", chapterKey = "chapterRewardChapter";

static int32_t Chapter()
{
    return ProxyManager::userProxy()->Model().ChapterID;
}

ChapterReward::Step ChapterReward::Reached()
{
    // With Over stored for chapter 4, chapter 5 reads as Waiting; nothing has to be reset between
    // chapters.
    return Preferences::GetInt(chapterKey) == Chapter() ? static_cast<Step>(Preferences::GetInt(stepKey)) : Waiting;
}

void ChapterReward::SetReached(Step step)
{
    // The enumerator's number is what gets stored, so reordering Step would change the meaning of
    // steps already kept.
    Preferences::SetInt(stepKey, step);
    Preferences::SetInt(chapterKey, Chapter());
}

bool ChapterReward::HasSilverCoins()
{
    return GlobalVipDataManager::Instance().Enable();
}

bool ChapterReward::HasLives()
{
    return AbExperimentManager::Instance().GetGatherActivityVariant() == 1;
}

void ChapterReward::Pay(const ChapterClothes& clothes)
{
    // Written before the first payment. Pay itself doesn't look whether this was done already; the
    // caller has to ask Reached first.
    SetReached(Paid);
    auto player = ProxyManager::userProxy();
    player->AddDiamond(diamonds, false);
    AnalyticsRecorder::RecordDiamondGain("chapter_finished", diamonds, PuzzleMatchManager::Instance().lastSelectedLevel,
                                         Chapter());
    if (HasSilverCoins()) {
        player->AddSliverCoin(silverCoins, true);
        AnalyticsRecorder::RecordSliverGain("chapter_rewards", silverCoins);
    }
    if (HasLives()) EnergyCDManager::Instance().StartLifeNotConsumeCountDown(secondsOfLives);
    clothes.IntoWardrobe();
}

} // namespace NerioGame
