/*
 * Fills the dialog with the player's chapter, tasks, talk and level data, shows one page at a time
 * and connects the switches. OnOpen sets everything up, and the header's Update repeats
 * SetAttributeValue, so the values follow the game while the dialog is open. The log page is
 * filled only when it is opened or cleared. Typed commands go to CommandLine together with the
 * dialog, which some of them close.
 */
#include "game/settings/debug/debug_dialog.h"

#include <algorithm>

#include "app/debugger.h"
#include "engine/core/format.h"
#include "engine/core/text.h"
#include "engine/io/preferences.h"
#include "game/framework/command_log.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/levels/level_config_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/story_context.h"
#include "game/settings/debug/command_line.h"
#include "game/story/story_play_settings.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_form_type.h"

// The frame of the dialog: what it shows, its pages and switches.
namespace NerioGame {

REGISTER_TYPE(DebugDialog);

static constexpr std::string_view lastTalkKey = "kpartMessage_DebugLog";

void DebugDialog::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    SetAttributeValue();
    ClickToMainInterface();
    InitSwitches();
}

void DebugDialog::InitSwitches()
{
    // The state is set before the callback is attached, so that showing the stored value can't
    // count as a tester's change.
    BlockGuideToggle->SetOn(Preferences::GetInt(NewPlayerGuideUI::DebugDialogBlockUserGuide) == 1);
    BlockGuideToggle->changed = [](bool on) {
        Preferences::SetInt(NewPlayerGuideUI::DebugDialogBlockUserGuide, on ? 1 : 0);
    };
    auto debugger = app::Framework::Find<app::Debugger>();
    debugInfoToggle->SetOn(debugger && debugger->ActiveWindow());
    // Without a debugger the switch shows off and stays unconnected.
    if (debugger) debugInfoToggle->changed = Bind(debugger.Get(), &app::Debugger::SetActiveWindow);
}

void DebugDialog::Deactivated()
{
    UGuiForm::Deactivated();
    // Keeps the last talk for later openings outside the story, when Talk has no chapter to
    // report.
    Preferences::SetText(lastTalkKey, partID->GetText());
}

// --- Where the player is

static std::string Talk()
{
    auto& story = StoryContext::Instance();
    if (story.ChapterId == 0) return Preferences::GetText(lastTalkKey, "0-0-0-0");
    // Chapter 3, scene 2, talk 14 in play mode 1 reads "3-2-14-1".
    return Format("{0}-{1}-{2}-{3}", story.ChapterId, story.SceneIndex, story.TalkIndex,
                  static_cast<int>(StoryPlaySettings::Instance().PlayMode));
}

void DebugDialog::SetAttributeValue()
{
    auto& player = ProxyManager::userProxy()->Model();
    auto& levels = LevelConfigManager::Instance();
    chapterID->SetText(std::to_string(player.ChapterID));
    taskID->SetText(std::to_string(player.TaskListGroupID));
    partID->SetText(Talk());
    levelCycleCount->SetText(levels.GetLevelCircleIndex());
    levelVersion->SetText(Format("Android{0}", LevelConfigManager::LevelVersion()));
    expText->SetText(std::to_string(levels.localConfig.exp));
}

// --- Pages

void DebugDialog::ShowPage(const Ref<Object>& page)
{
    // A page missing from this list would never be shown or hidden, so a new one has to be added
    // here.
    for (auto& each : {mainITF, expITF, debugLogITF, priceTestITF}) each->SetActive(each == page);
}

void DebugDialog::ClickToLogInterface()
{
    ShowPage(debugLogITF);
    ShowLog();
}

void DebugDialog::ShowLog()
{
    constexpr size_t mostShown = 50;
    constexpr float leastHeight = 552;
    auto entries = CommandLog::GetEntries();
    std::ranges::reverse(entries); // the newest first
    // Cut after the reversal, so the newest stay: of 120 entries, the last 50 are shown. The
    // minimum keeps a short log from being filled up with empty lines.
    entries.resize(std::min(entries.size(), mostShown));
    std::string text;
    for (auto& entry : entries) text += entry + "\n";
    debugLogText->SetText(text);
    // Measured after the text is set, since the height depends on it. A short log still gets 552.
    logContent->SetHeight(std::max(debugLogText->PreferredSize(1), leastHeight));
}

void DebugDialog::ClearLog()
{
    CommandLog::Clear();
    ShowLog();
}

// --- The command line

int32_t DebugDialog::Input() const
{
    int32_t number = 0;
    // Unlike a command's number, a wrong one raises nothing here, so callers can't tell it from a
    // typed 0.
    return ReadNumber(orderInputField->GetText(), number) ? number : 0;
}

void DebugDialog::ParseCommandWithParm()
{
    CommandLine::Run(orderInputField->GetText(), *this);
}

// --- Switches that are only noted

void DebugDialog::ControlAdPlay()
{
    CommandLog::AppendCommand(aDToggle->IsOn() ? "开启广告屏蔽" : "关闭广告屏蔽");
}

void DebugDialog::ControlAdCachePlay()
{
    CommandLog::AppendCommand(aDCacheToggle->IsOn() ? "开启广告缓存屏蔽" : "关闭广告缓存屏蔽");
}

void DebugDialog::ControlToAndroid()
{
    // Switching off writes nothing; only the platform that was chosen is noted.
    if (androidToggle->IsOn()) CommandLog::AppendCommand("设置平台为Android");
}

void DebugDialog::ControlToIOS()
{
    if (iosToggle->IsOn()) CommandLog::AppendCommand("设置平台为IOS");
}

} // namespace NerioGame
