/*
 * Keeps the popups of a scene as a stack, each paired with a dark panel. `OpenPopup` starts a
 * routine that makes the panel, waits for the popup's template and puts both on the stack. Closing
 * takes two parts: `CloseCurrentPopup` asks the popup itself to close, while `ClosePopup` drops
 * the newest entry and removes its panel.
 */
#include "game/match3/board/base_scene.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/clock.h"
#include "game/framework/per_player.h"
#include "game/match3/board/popup.h"
#include "game/ui/ui_adapter.h"

namespace MatchGame::Scenes {

static constexpr double longestLoad = 10; // s
static constexpr float fadeSeconds = 0.2f, darkness = 0.859375f;
static constexpr Color ink{0.16f, 0.09f, 0.25f};

static PerPlayer<bool> needsNewGoalPopup;

Ref<BaseScene> BaseScene::ActiveScene()
{
    // Null also when there is a scene but it isn't the active one.
    return Instance() && Instance()->IsActiveScene() ? Instance() : nullptr;
}

bool BaseScene::needShowNewGoalPopup()
{
    return *needsNewGoalPopup;
}

void BaseScene::SetNeedShowNewGoalPopup(bool needed)
{
    *needsNewGoalPopup = needed;
}

Ref<NerioGame::UIAdapter> BaseScene::UIAdapter()
{
    // Looked up on first use and then kept; as long as nothing is found, each call tries again.
    if (!m_adapter && canvas) m_adapter = canvas->Get<NerioGame::UIAdapter>();
    return m_adapter;
}

// --- Popups

void BaseScene::OpenPopup(std::string popupName, Action<Ref<UI::Popup>> onOpened)
{
    StartRoutine(Open(std::move(popupName), std::move(onOpened)));
}

static Object& MakePanel(Canvas& canvas)
{
    Object& panel = canvas.Owner().AddChild("Panel");
    panel.Rect()->Stretch();
    panel.Add<Image>()->SetTint(ink.WithAlpha(0));
    return panel;
}

Routine BaseScene::Open(std::string popupName, Action<Ref<UI::Popup>> onOpened)
{
    Ref<Object> panel = MakePanel(*canvas);
    // After this time loading is tried anyway. If it fails, the panel goes, nothing is put on the
    // stack and `onOpened` isn't called.
    double end = Clock::Now() + longestLoad;
    while (!Assets::Exists(popupName) && Clock::Now() < end) co_await NextFrame();
    auto content = Assets::Load<Template>(popupName);
    if (!content) {
        panel->Destroy();
        co_return;
    }
    StartRoutine(FadeIn(panel->Get<Image>(), fadeSeconds));
    auto popup = content->Instantiate<UI::Popup>(canvas->Owner());
    popup->parentScene = this;
    // Only from here on do the closing methods and `HasPopShowing` know of the popup; while it
    // loads, they don't.
    currentPopups.push_back({popup->Owner(), panel});
    onOpened(popup);
}

void BaseScene::ClosePopup(bool immediately)
{
    if (currentPopups.empty()) return;
    Ref<Object> panel = currentPopups.back().panel;
    // The entry goes at once, even if its panel still fades, so the next call already meets the
    // popup below.
    currentPopups.pop_back();
    if (!panel) return;
    if (immediately)
        panel->Destroy();
    else
        StartRoutine(FadeOut(panel->Get<Image>(), fadeSeconds, Bind(panel.Get(), [panel] { panel->Destroy(); })));
}

void BaseScene::CloseCurrentPopup(bool immediately)
{
    if (currentPopups.empty()) return;
    if (auto popup = currentPopups.back().popup)
        popup->Get<UI::Popup>()->Close(immediately, "Close");
    else
        ClosePopup(immediately);
}

// A popup that doesn't take itself off the list when it closes is removed here.
void BaseScene::CloseAllPopup(bool immediately)
{
    while (!currentPopups.empty()) {
        size_t before = currentPopups.size();
        CloseCurrentPopup(immediately);
        // Compares the sizes so that the loop always gets shorter: without this, a popup that
        // stays on the list would be told to close forever.
        if (currentPopups.size() >= before) ClosePopup(immediately);
    }
}

// --- Fades

Routine BaseScene::FadeIn(Ref<Image> image, float seconds)
{
    if (!image) co_return;
    float from = image->Tint().a;
    for (float t = 0; t < 1 && image; t += Clock::FixedStep() / seconds) {
        image->SetAlpha(from + (darkness - from) * t);
        co_await NextFrame();
    }
}

Routine BaseScene::FadeOut(Ref<Image> image, float seconds, Action<> done)
{
    float from = image->Tint().a;
    for (float t = 0; t < 1 && image; t += static_cast<float>(Clock::Delta()) / seconds) {
        image->SetAlpha(from - from * t);
        co_await NextFrame();
    }
    // Runs also when the image vanished during the fade, as that merely ends the loop early.
    done();
}

} // namespace MatchGame::Scenes
