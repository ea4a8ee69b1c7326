/*
 * Leads out of a level to the home scene, opens the goal dialog, keeps tallies of failures and
 * plays per level in the preferences, and reads a cloud maker's directions from its tile record.
 * The tallies share one path: a key is built from the level number, and the stored number is read
 * and written back one higher.
 */
#include "game/match3/flow/match_level_flow_util.h"

#include "engine/io/preferences.h"
#include "game/dressup/character_asset_loader.h"
#include "game/levels/records/candy_level_tile.h"
#include "game/scenes/procedure_base.h"
#include "game/scenes/scene_transition.h"
#include "game/shop/ads/att_manager.h"
#include "game/shop/store/purchase_guide_state.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

using namespace MatchGame::Common;

namespace {

std::string FailKey(int level)
{
    return Format("{0}_{1}", "THREE_MATCH_LEVEL_FAIL_TIMES", level);
}

std::string PlayKey(int level)
{
    return Format("{0}_{1}", "THREE_MATCH_LEVEL_PLAY_TIMES", level);
}

void CountOneMore(const std::string& key)
{
    Preferences::SetInt(key, Preferences::GetInt(key) + 1);
}

} // namespace

void MatchLevelFlowUtil::BackToMain(bool hasFail)
{
    if (hasFail) PurchaseGuideState::Instance().MarkBackFromMatch();
    ATTManager::Instance().AddCanydGameToHomeCount();
    auto inLevel = ProcedureBase::Current();
    // The mark and the count above are made even when no procedure is running; only the change of
    // scene needs one.
    if (!inLevel) return;
    CharacterAssetLoader::ReadHomeAhead();
    SceneTransition::Instance().PerformTransition(
        std::string(Constant::Config::DressUpScene), 0, Bind(inLevel.Get(), [inLevel](const std::string& scene) {
            inLevel->SwitchScene(scene, true, false, false, Constant::Config::CandyScene, -1);
        }));
}

void MatchLevelFlowUtil::OpenLevelGoalDialog(int, LevelGoalDialogData data)
{
    UIExtension::OpenUIForm(UIFormType::LevelGoalDialog, std::move(data));
}

void MatchLevelFlowUtil::AddLevelFailCount(int level)
{
    CountOneMore(FailKey(level));
}

int MatchLevelFlowUtil::GetLevelFailCount(int level)
{
    return Preferences::GetInt(FailKey(level));
}

void MatchLevelFlowUtil::AddLevelPlayCount(int level)
{
    CountOneMore(PlayKey(level));
}

std::vector<CloudCreaterDirectionType> MatchLevelFlowUtil::GetCloudDirections(const CandyLevelTile& tile)
{
    using enum CloudCreaterDirectionType;
    // A record of another class counts as having no flags.
    auto* block = dynamic_cast<const SpecialBlockTile*>(&tile);
    int flags = block ? block->CloudCreaterDirection : 0;
    std::vector<CloudCreaterDirectionType> directions;
    for (auto direction : {Up, Down, Left, Right}) {
        // No flags at all leaves every direction open. Otherwise a direction is kept if its bit is
        // set: the bits of Up and Left together give {Up, Left}, in the order of the loop.
        if (flags == 0 || (flags & static_cast<int>(direction)) != 0) directions.push_back(direction);
    }
    return directions;
}

} // namespace NerioGame
