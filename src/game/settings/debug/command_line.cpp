/*
 * Turns a line of text into a call. Run splits the text at its colons, finds the first part in the
 * `commands` table and hands the rest to that row's function, which does its work through
 * PlayerTools, LevelTools, preferences or a manager. Numbers are converted only when a function
 * asks for them, so a row must read its arguments before it changes anything if a wrong one is to
 * leave the game as it was.
 */
#include "game/settings/debug/command_line.h"

#include <algorithm>
#include <vector>

#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/framework/command_log.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/levels/level_config_manager.h"
#include "game/player/item_manager.h"
#include "game/player/user_proxy.h"
#include "game/settings/debug/debug_dialog.h"
#include "game/settings/debug/level_tools.h"
#include "game/settings/debug/player_tools.h"
#include "game/shop/vibe_theme/vibe_theme_manager.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_manager.h"
#include "game/ui/ui_testing.h"

namespace NerioGame {

namespace {

// Holds views into the text it was given, so that text must outlive it. For "fish:3:10", Text(0)
// is "fish", Number(1) is 3 and Number(2) is 10.
class Arguments
{
public:
    explicit Arguments(std::string_view text) : parts(Split(text, ':')) {}

    // A part that isn't there reads as empty text, so callers needn't know how many were written.
    // Number turns the same case into an error.
    std::string_view Text(size_t index) const { return index < parts.size() ? parts[index] : std::string_view(); }
    int32_t Number(size_t index) const
    {
        int32_t number;
        if (!ReadNumber(Text(index), number)) throw Error(Format("\"{0}\" is no whole number", Text(index)));
        return number;
    }

private:
    std::vector<std::string_view> parts; // the command itself first
};

// Sets the game up for a test from outside: coins to spend, testing mode on and the new player's
// guide blocked. The preference is the one behind the dialog's BlockGuideToggle.
void PrepareUITest(DebugDialog& dialog)
{
    dialog.Close();
    ProxyManager::userProxy()->AddCoin(PlayerTools::all, true);
    UITesting::Set(true);
    Preferences::SetInt(NewPlayerGuideUI::DebugDialogBlockUserGuide, 1);
}

// Clearing is adding with the sign turned round, so it goes through the same helpers as giving.
void ClearAll()
{
    PlayerTools::AddBoardBoosterTime(-PlayerTools::all);
    PlayerTools::AddLifeTime(-PlayerTools::all);
    PlayerTools::AddCoins(-PlayerTools::all);
    PlayerTools::AddDiamonds(-PlayerTools::all);
    PlayerTools::AddBoosters(-PlayerTools::allBoosters, false);
    PlayerTools::AddBoardBoosters(-PlayerTools::allBoosters);
}

void ShowRewards(std::string_view ids)
{
    constexpr int32_t count = 2000;
    std::vector<OldItemData> rewards;
    // Each id becomes a reward of 2000 pieces: "CommonReward:5|7" shows two. All ids are read
    // before the window opens, so one wrong id shows nothing.
    for (auto id : Split(ids, '|')) rewards.emplace_back(Arguments(id).Number(0), count);
    using enum CommonRewardsOptions;
    UIManager::PopRewards("Fantasy Pass Rewards", rewards, {}, "", GlowEffect | ParticalBg | TrailAnimation);
}

void SetExperiment(int32_t group)
{
    auto& config = LevelConfigManager::Instance().localConfig;
    config.exp = group;
    config.is_new_version = group != 0;
    // Only group 0 touches this preference. A group such as 3 sets `exp` to 3 and `is_new_version`
    // to true, and leaves it alone.
    if (group == 0) Preferences::SetInt("IsThreeMatchBigUI", 0);
}

void UnlockWardrobe(UnlockPartState state)
{
    std::vector<int32_t> shown;
    for (DRWardrobe* row : GameEntry::DataTable()->Get<DRWardrobe>().Rows()) {
        // Only rows marked as shown are collected, and they are unlocked together in one call.
        if (row->Show == 1) shown.push_back(row->Id);
    }
    WardrobeManager::Instance().UnlockPart(shown, state);
}

// Calls `act` for one character, or for all if `id` is 0.
template<class Act> void ForCharacters(int32_t id, Act act)
{
    // An id outside this list, such as 1999, matches nothing and passes without an error. A new
    // character has to be added here to be reached, even by 0.
    for (int32_t character : {2001, 2002, 2003, 2004, 2005, 2006}) {
        if (id == 0 || id == character) act(character);
    }
}

struct Command
{
    std::string_view name;
    // A plain function pointer, so the functions in the table can't capture anything. What they
    // need comes in through the two parameters.
    void (*run)(DebugDialog& dialog, const Arguments& with);
};

// Run takes the first row whose name matches exactly, so names must be unique and capitals count,
// as in "CommonReward".
constexpr Command commands[] = {
    // Tests that play by themselves
    {"autochapter", [](auto& dialog, auto&) { PrepareUITest(dialog); }},
    {"autolevel",
     [](auto& dialog, auto& with) {
         // Read before the dialog closes, so that a wrong number leaves it open.
         int32_t level = with.Number(1);
         dialog.Close();
         LevelTools::AutoMatch(level);
     }},
    {"airtestautolevel",
     [](auto& dialog, auto& with) {
         int32_t level = with.Number(1);
         PrepareUITest(dialog);
         LevelTools::GoAndPlayUntil(level);
     }},

    // What the player owns
    {"addcoin", [](auto&, auto& with) { PlayerTools::AddCoins(with.Number(1)); }},
    {"adddiamond", [](auto&, auto& with) { PlayerTools::AddDiamonds(with.Number(1)); }},
    {"livetime", [](auto&, auto& with) { PlayerTools::AddLifeTime(with.Number(1)); }},
    {"booster",
     [](auto&, auto&) {
         PlayerTools::AddBoosters(99, false);
         CommandLog::AppendCommand("增加所有道具各99个");
     }},
    {"limitstep5", [](auto&, auto&) { ItemManager::Instance().GetReward(OldItemData(106, 300), "test", false); }},
    {"CommonReward", [](auto&, auto& with) { ShowRewards(with.Text(1)); }},
    {"clearboostertime", [](auto&, auto&) { PlayerTools::AddBoardBoosterTime(-PlayerTools::all); }},
    {"clearlivetime", [](auto&, auto&) { PlayerTools::AddLifeTime(-PlayerTools::all); }},
    {"clearcoin", [](auto&, auto&) { PlayerTools::AddCoins(-PlayerTools::all); }},
    {"cleardiamond", [](auto&, auto&) { PlayerTools::AddDiamonds(-PlayerTools::all); }},
    {"clearbooster", [](auto&, auto&) { PlayerTools::AddBoosters(-PlayerTools::allBoosters, false); }},
    {"clearall", [](auto&, auto&) { ClearAll(); }},

    // Levels
    {"levelreset",
     [](auto& dialog, auto&) {
         dialog.Close();
         LevelTools::Regenerate();
     }},
    {"speed", [](auto&, auto& with) { Clock::SetScale(static_cast<float>(with.Number(1))); }},
    {"exp", [](auto&, auto& with) { SetExperiment(with.Number(1)); }},
    {"real", [](auto&, auto& with) { Preferences::SetInt("levelStrateygToggle", with.Number(1) != 0 ? 1 : 0); }},

    // Live events
    {"fish",
     [](auto&, auto& with) {
         int32_t step = with.Number(1), collected = with.Number(2);
         // A step of 0 or less changes nothing, but both numbers must still be there.
         if (step > 0) TileCollectManager::Instance().GmSetInfo(step, collected);
     }},
    {"aday", [](auto&, auto& with) { VibeThemeManager::Instance().GmInfo(with.Number(1)); }},

    // The wardrobe
    {"wardrobe",
     [](auto&, auto& with) {
         int32_t which = with.Number(1), state = with.Number(2);
         // Only "wardrobe:0" followed by a state does anything; other first numbers are passed
         // over.
         if (which == 0) UnlockWardrobe(static_cast<UnlockPartState>(state));
     }},
    {"character",
     [](auto&, auto& with) {
         ForCharacters(with.Number(1), [](int32_t id) { WardrobeManager::Instance().UnlockCharacters(id); });
     }},
    {"charm",
     [](auto&, auto& with) {
         int32_t charm = with.Number(2);
         // "charm:2003:50" gives 50 to one character, "charm:0:50" to all six.
         ForCharacters(with.Number(1), [charm](int32_t id) { WardrobeManager::Instance().AddTempCharm(id, charm); });
     }},
    {"delwardrobe", [](auto&, auto& with) { WardrobeManager::Instance().LockPart(with.Number(1)); }},
    {"oldWardrobeExp", [](auto&, auto& with) { Preferences::SetInt("div_pageswitch_1103", with.Number(1)); }},
};

} // namespace

void CommandLine::Run(std::string_view text, DebugDialog& dialog)
{
    Arguments with(text);
    auto command = std::ranges::find(commands, with.Text(0), &Command::name);
    if (command != std::end(commands)) command->run(dialog, with);
    // An unknown command is no error and only leaves this line. A number that raises skips it,
    // because the exception has left the function by then.
    Log::Info("输入指令==方法名{0}==参数{1}", with.Text(0), with.Text(1));
}

} // namespace NerioGame
