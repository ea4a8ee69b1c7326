/*
 * Keeps the player's progress through the phases: which round runs, since when, and how far up the
 * ladder the player is. Init loads the stored record, then the ladder of its round, and begins the
 * next phase if the old one has run out or been completed. A won level comes in through
 * CanUpLevel, which works out step and remainder from the total and saves them. The record holds
 * the present phase only; what is to be told of an ended one lies in separate preferences, so it
 * outlives BeginPhase.
 */
#include "game/events/tile_collect/tile_collect_manager.h"

#include <algorithm>
#include <iterator>

#include "engine/assets/assets.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_collect_reward.h"
#include "game/framework/corrected_time.h"
#include "game/framework/countdown_text.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/saturated.h"
#include "game/framework/stored_record.h"
#include "game/framework/time_util.h"
#include "game/player/item_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

namespace {

constexpr std::string_view recordKey = "TileCollectKEY", openLevelKey = "TileCollectOpenLevel",
                           newGuideKey = "TileCollectNewGuide", overKey = "TileCollectOver",
                           overPhaseKey = "TileCollectOverPhase", overStepKey = "TileCollectOverStep";
constexpr int openLevel = 32;
constexpr int phaseLength = 5 * aDay;

// What the phases collect, one after the other
struct Round
{
    TileCollectType type;
    int32_t table; // its rows
    std::string_view onBoard, picture;
    std::string_view title, task;
};
// `collectRoundIndex` in the record points into this list, so a new order would change what a
// running phase collects. Two rounds share table 1 and so the same ladder.
constexpr Round rounds[] = {
    {TileCollectType::RedTile, 1, "Board/piece-heart", "Events/Collection/heart", "92700", "92704"},
    {TileCollectType::StripedTile, 2, "Board/rocket-h", "Events/Collection/rocket", "92701", "92705"},
    {TileCollectType::GreenTile, 1, "Board/piece-clover", "Events/Collection/clover", "92702", "92706"},
    {TileCollectType::ColorBomb, 4, "Board/colour-bomb", "Events/Collection/disco", "92703", "92707"},
};

constexpr int roundCount = static_cast<int>(std::size(rounds));

const Round& RoundOf(const TileCollectData& data)
{
    // The index is in range because Load clamps the stored one and Init wraps the next.
    return rounds[data.collectRoundIndex];
}

int CurrentLevel()
{
    return MatchGame::Common::PuzzleMatchManager::CurrentLevel();
}

} // namespace

// --- Phases

void TileCollectManager::Init()
{
    Load();
    LoadExcelData();
    bool isOver = data.openTime != 0 && HasLeftTime() <= 0;
    // Taking all gifts ends a phase before its time. A player who has had no phase yet has an
    // openTime of 0 and returns here; FirstOpen begins theirs.
    if (maxCollect == 0 || (HasCollectNum() && !isOver)) return; // without its table nothing may change

    // Comes before BeginPhase, which clears the total and the step that this reads. Skipped if the
    // player has already been told of this phase's end.
    if (Preferences::GetInt(overPhaseKey) != data.phase) SetTileCollectOver();
    BeginPhase((data.collectRoundIndex + 1) % roundCount);
    Preferences::SetInt(openLevelKey, CurrentLevel());
    NewPhase = true;
    EventManager::Instance().NotifyEvent(Constant::Event::RefreshTileCollect);
}

void TileCollectManager::Load()
{
    if (Preferences::GetText(recordKey).empty())
        return Preferences::SetInt(openLevelKey, std::max(openLevel, CurrentLevel()));
    ReadStored(recordKey, data);
    data.collectRoundIndex = std::clamp(data.collectRoundIndex, 0, roundCount - 1);
}

bool TileCollectManager::FirstOpen()
{
    if (data.phase != 0) return false;
    BeginPhase(0);
    return true;
}

void TileCollectManager::BeginPhase(int round)
{
    // Fields not named here fall back to their defaults: nothing collected, step 1.
    data = {.phase = data.phase + 1, .openTime = TimeUtil::GetUnixNow(true), .collectRoundIndex = round};
    LoadExcelData();
    SaveInfo();
}

void TileCollectManager::SaveInfo() const
{
    WriteStored(recordKey, data);
}

// --- Time

bool TileCollectManager::IsCollectEnable()
{
    // Before the first phase openTime is 0, which counts as enabled; HasLeftTime alone would give
    // a negative number then.
    return CurrentLevel() >= openLevel && HasCollectNum() && (data.openTime == 0 || HasLeftTime() > 0);
}

int TileCollectManager::HasLeftTime()
{
    int64_t now = TimeUtil::GetUnixNow(true);
    CorrectTime(data.openTime, data.openTimeSetAside, now);
    return Saturated(data.openTime + phaseLength - now);
}

bool TileCollectManager::HasCollectNum() const
{
    return data.collectNum < maxCollect;
}

std::string TileCollectManager::GetLeftTime()
{
    int left = HasLeftTime();
    if (left < 0) return GameEntry::Localization()->Get("30249");
    return left > aDay ? DaysAndHours(left) : HoursToSeconds(left);
}

// --- What is collected

bool TileCollectManager::Collects(TileCollectType type) const
{
    return RoundOf(data).type == type;
}

int TileCollectManager::CurrentCollectType() const
{
    return RoundOf(data).table;
}

Ptr<Sprite> TileCollectManager::GetCollectIcon() const
{
    return Assets::Load<Sprite>(RoundOf(data).onBoard);
}

Ptr<Sprite> TileCollectManager::GetCollectProcessIcon() const
{
    return Assets::Load<Sprite>(RoundOf(data).picture);
}

std::string TileCollectManager::Title() const
{
    return GameEntry::Localization()->Get(RoundOf(data).title);
}

std::string TileCollectManager::Task() const
{
    return GameEntry::Localization()->Get(RoundOf(data).task);
}

// --- The ladder

std::vector<DRCollectReward*> TileCollectManager::Rows() const
{
    if (!GameEntry::DataTable()) return {};
    auto rows = GameEntry::DataTable()->Get<DRCollectReward>().Rows();
    std::erase_if(rows, [this](auto* row) { return row->CollectType != CurrentCollectType(); });
    return rows;
}

void TileCollectManager::LoadExcelData()
{
    // Needs of 10, 15 and 20 give {0, 10, 25, 45} and a maxCollect of 45. The sums follow the
    // order of the rows, so these must come by level. Without rows maxCollect is 0, which stops
    // Init.
    needUpNumList = {0};
    for (auto* row : Rows()) needUpNumList.push_back(needUpNumList.back() + row->NeedFish);
    maxCollect = needUpNumList.back();
}

Ptr<DRCollectReward> TileCollectManager::RowOf(int level) const
{
    auto rows = Rows();
    auto found = std::ranges::find(rows, level, &DRCollectReward::Level);
    return found == rows.end() ? nullptr : *found;
}

int TileCollectManager::LevelNeedFish(int level) const
{
    // Keeps the bar's divisor above 0 for a step past the ladder.
    constexpr int withoutRow = 100;
    auto row = RowOf(level);
    return row ? row->NeedFish : withoutRow;
}

std::vector<RewardItem> TileCollectManager::GetRewardList(int level) const
{
    auto row = RowOf(level);
    return ItemManager::Instance().RewardsIn(row ? row->Reward : "");
}

std::string TileCollectManager::RewardIcon(int level) const
{
    auto row = RowOf(level);
    return row && row->RewardIcon != "-1.0" ? row->RewardIcon : "";
}

int TileCollectManager::CanUpLevel(int collected)
{
    int before = data.step;
    data.collectNum = Saturated(int64_t{data.collectNum} + collected);
    bool isComplete = data.collectNum >= maxCollect;
    if (isComplete) {
        data.step = lastLevel;
        data.stepNum = LevelNeedFish(lastLevel);
    } else {
        // With {0, 10, 25, 45} a total of 28 finds 45 at index 3: step 3, remainder 28 - 25 = 3. A
        // total of exactly 10 gives step 2 and remainder 0. The leading 0 keeps std::prev within
        // the list.
        auto next = std::ranges::upper_bound(needUpNumList, data.collectNum);
        data.step = static_cast<int32_t>(next - needUpNumList.begin());
        data.stepNum = data.collectNum - *std::prev(next);
    }
    int earned = data.step - before;
    // Completed from step 24, `earned` is 1 so far and gift 25 is added here: 2 gifts, step 26.
    // From step 25 it is 0 and the step stays; CollectGain::TakeIn spots the full count and adds
    // the last gift itself, so the two must be changed together.
    if (isComplete && earned > 0) {
        ++data.step;
        ++earned;
    }
    if (isComplete) SetTileCollectOver();
    SaveInfo();
    return earned;
}

bool TileCollectManager::ShowCollectProgressContinue(int collected) const
{
    return data.stepNum + collected >= LevelNeedFish(data.step);
}

// --- What home has to tell

bool TileCollectManager::TileCollectOver() const
{
    return Preferences::GetBool(overKey);
}

void TileCollectManager::SetTileCollectOver()
{
    if (data.collectNum == 0) return; // players who took no part aren't told of the end
    Preferences::SetBool(overKey, true);
    Preferences::SetInt(overStepKey, data.step);
}

void TileCollectManager::TileOverState(int phasesBefore)
{
    Preferences::SetBool(overKey, false);
    // Told after phase 4 has begun, `phasesBefore` is 1 and 3 is stored, the phase that ended.
    // Init compares this to avoid telling twice.
    Preferences::SetInt(overPhaseKey, data.phase - phasesBefore);
}

int TileCollectManager::TileCollectOverStep() const
{
    // The stored step can be 26 once the last gift is taken.
    return std::min(Preferences::GetInt(overStepKey, 1), lastLevel);
}

bool TileCollectManager::TileCollectNewGuide() const
{
    return Preferences::GetBool(newGuideKey);
}

void TileCollectManager::SetTileCollectNewGuide(bool isShown)
{
    Preferences::SetBool(newGuideKey, isShown);
}

void TileCollectManager::ShowFinishDialog()
{
    if (data.openTime != 0 && HasLeftTime() < 0)
        UIExtension::OpenUIForm(UIFormType::LuckyGatheringOverDialog, LuckyGatheringOverDialogData());
}

void TileCollectManager::GmSetInfo(int level, int collected)
{
    // Level 3 reads index 2, the total needed before gift 3; the clamp keeps the index within the
    // list.
    size_t before = static_cast<size_t>(std::clamp(level - 1, 0, static_cast<int>(needUpNumList.size()) - 1));
    data.step = level;
    data.stepNum = collected;
    data.collectNum = Saturated(int64_t{needUpNumList[before]} + collected);
    SaveInfo();
}

} // namespace NerioGame
