/*
 * Finds the file behind a player's level and loads its record. LoadCandyLevelConfig takes the last
 * level there is, maps the player's number into that range and picks the folder by mode. The last
 * level comes from localConfig, which Created reads from disk unless TestMode is on, or else from
 * a developer's choice or the shipped files. The zip methods stand apart from this: they work on
 * an archive in the data folder and tie it to the stored config by its digest.
 */
#include "game/levels/level_config_manager.h"

#include <limits>

#include "engine/core/log.h"
#include "engine/core/per_run.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/framework/common/file_utils.h"
#include "game/levels/level_strategy_manager.h"
#include "game/levels/packs/file_md5_util.h"
#include "game/levels/packs/zip_utility.h"
#include "game/levels/records/level_file.h"
#include "game/services/net/net_manager.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

using MatchGame::Common::CandyLevel;
using MatchGame::Common::LoadLevel;

REGISTER_TYPE(LevelConfigManager);

// Empty until SetMaxCycleLevelIndex is called; from then on LevelCircleIndex prefers it to
// LastLevel().
static PerRun<std::optional<int>> chosenLastLevel; // developers'

namespace {

// The last level that ships with the game.
int LastLevel()
{
    static PerRun<int> last;
    // Zero means that the folder hasn't been looked at in this run. The last file's name has to
    // read as a number.
    if (*last == 0 && !ReadNumber(FileUtils::GetLastFileInDir("CandyLevels/Normal"), *last))
        // No levels ship with the game, so there is no last one after which levels repeat.
        *last = std::numeric_limits<int>::max();
    return *last;
}

// Files that an editor keeps beside the levels are neither packed nor unpacked.
bool IsLevelFile(const ZipEntry& entry)
{
    // Names of folders end in "/", so folders pass even when files in them don't.
    return !entry.name.ends_with(".meta");
}

struct LevelZipCallback : ZipCallback
{
    bool OnPreZip(const ZipEntry& entry) override { return IsLevelFile(entry); }
};

struct LevelUnzipCallback : UnzipCallback
{
    bool OnPreUnzip(const ZipEntry& entry) override { return IsLevelFile(entry); }
};

std::string Stored(std::string_view path)
{
    return Files::DataFolder() + std::string(path);
}

LevelConfigData StoredConfig()
{
    LevelConfigData config;
    auto text = Files::Read(Stored(LevelConfigManager::Level_Config_Path));
    if (!text) return config;
    try {
        ReadSavedJson(*text, config, LevelConfigData());
    } catch (const std::exception& reason) {
        Log::Error("The stored pack of levels can't be read: {0}", reason.what());
        // Fresh defaults, because the failed read may have filled a part of config.
        return {};
    }
    return config;
}

void Store(const LevelConfigData& config)
{
    if (!Files::Write(Stored(LevelConfigManager::Level_Config_Path), WriteJson(config)))
        Log::Error("The pack of levels can't be stored: {0}", Files::LastError());
}

} // namespace

LevelConfigManager& LevelConfigManager::Instance()
{
    // Add has to leave InScene::Instance() set when it returns, as the next line dereferences it.
    if (!InScene::Instance()) Object::Create("LevelConfigManager").Add<LevelConfigManager>();
    return *InScene::Instance();
}

void LevelConfigManager::Created()
{
    InScene::Created();
    // A second manager removes itself here, before it can read the config or outlive its scene.
    if (InScene::Instance() != this) return Owner().Destroy();
    Owner().KeepAcrossScenes();
    AuthTokenStore::SetDefaultCookieHeader();
    // In test mode localConfig keeps its defaults, so its period_level_id of 0 leaves the choice
    // to LevelCircleIndex().
    if (!TestMode) InitLocal();
}

std::shared_ptr<CandyLevel> LevelConfigManager::LoadCandyLevelConfig(int levelId)
{
    int maxLevel = localConfig.period_level_id >= 1 ? localConfig.period_level_id : LevelCircleIndex();
    // While levels are being tested the number is used as it is, without wrapping.
    int mapped = UGuiForm::isLevelTested() ? levelId : GetMapLevel(levelId, maxLevel);
    LevelMode mode = ModeOf(mapped);
    switch (mode) {
    case LevelMode::Normal: return LoadLevel(Format("CandyLevels/Normal/{0}", mapped));
    // LastLevel() looks at the Normal folder alone, so the Hard folder needs files with the same
    // numbers.
    case LevelMode::Hard: return LoadLevel(Format("CandyLevels/Hard/{0}", mapped));
    default:
        Log::Error("Unwanted run in LoadJsonFile, cur_level={0}, map_level={1}, mode={2}", levelId, mapped,
                   NameOf(mode));
        return LoadLevel("CandyLevels/Normal/1");
    }
}

LevelMode LevelConfigManager::ModeOf(int mappedLevel) const
{
    // The stored number isn't checked. Whatever is neither Normal nor Hard ends in the default
    // case above, which plays level 1.
    if (TestMode) return static_cast<LevelMode>(Preferences::GetInt("TestLevelMode"));
    return LevelStrategyManager::Instance().GetLevelMode(mappedLevel, true);
}

// With a last level of 500, levels up to 500 map to themselves, 501 gives 351, 650 gives 500 and
// 651 gives 351 again. Mapping a mapped number with the same limit changes nothing.
int LevelConfigManager::GetMapLevel(int levelId, int maxLevel)
{
    constexpr int start = LevelCircleStartIndex;
    // A limit of 350 or less leaves nothing to repeat past the start, so the last shipped level is
    // used. If that is no higher, say 300, all levels repeat from 1: level 301 plays 1.
    if (maxLevel <= start) maxLevel = LastLevel();
    bool isPastEnd = levelId > maxLevel && maxLevel > start;
    int from = isPastEnd ? start : 0;
    int count = maxLevel - from;
    int place = (isPastEnd ? levelId - maxLevel : levelId) % count;
    // A remainder of 0 stands for the last file of the round, not for one before the first. Level
    // 650 has 150 % 150 = 0, which becomes 350 + 150 = 500.
    return from + (place > 0 ? place : place + count);
}

int LevelConfigManager::LevelCircleIndex()
{
    return chosenLastLevel->value_or(LastLevel());
}

void LevelConfigManager::SetMaxCycleLevelIndex(int index)
{
    *chosenLastLevel = index;
}

int LevelConfigManager::LevelVersion()
{
    // Asks without creating a manager, unlike Instance().
    return InScene::Instance() ? InScene::Instance()->localConfig.config_version : 0;
}

void LevelConfigManager::InitLocal()
{
    localConfig = StoredConfig();
}

void LevelConfigManager::SaveConfig()
{
    Store(localConfig);
}

void LevelConfigManager::UnzipLevelConfig()
{
    std::string path = Stored(Level_Zip_Path);
    auto digest = FileMd5Util::BuildFileMd5(path);
    if (!digest) return;
    // The digest also names the folder to unpack into, so each pack gets its own.
    if (*digest != StoredConfig().md5) {
        Log::Error("{0} isn't the stored pack of levels.", path);
        return;
    }
    // This only starts the unpacking; the files appear over the next frames.
    ZipUtility::UnzipFile(Files::Read(path), Stored("/" + *digest + "/"), {}, std::make_shared<LevelUnzipCallback>());
}

void LevelConfigManager::ZipLevelConfig()
{
    std::string path = Stored(Level_Zip_Path);
    if (!ZipUtility::Zip({Files::AssetFolder() + "/CandyLevels"}, path, {}, std::make_shared<LevelZipCallback>()))
        return;
    // The config is read from disk and only its digest replaced. A running manager's localConfig
    // stays as it was until InitLocal.
    LevelConfigData config = StoredConfig();
    config.md5 = FileMd5Util::BuildFileMd5(path).value_or("");
    Store(config);
}

} // namespace NerioGame
