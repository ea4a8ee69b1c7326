#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "app/forms.h"
#include "engine/core/routine.h"
#include "engine/ui/canvas.h"
#include "game/framework/event_manager.h"
#include "game/framework/hook.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The base of every screen. It has a canvas of its own, whose order follows the order of the open screens; it fades
// before it closes; and its event listeners live as long as it is open.
class UGuiForm : public app::FormLogic
{
    FIELDS(UGuiForm, app::FormLogic)
    ACTIONS(Close)
public:
    static constexpr int DepthFactor = 100;
    static constexpr float FadeTime = 0.3f;

    // True while developers test levels: then forms are only hidden, not closed.
    static inline constinit Hook<bool()> isLevelTested = [] { return false; };

    int FormId() const;        // -1 while closed
    int Depth() const;         // the canvas's order
    bool IsComing() const;     // nobody sees it yet, because it still lacks pictures
    int OriginalDepth = 0;     // as authored
    int64_t showTimeStamp = 0; // Unix ms of the last opening or return to the game

    void Close() { Close(true); }
    void Close(bool ignoreFade);
    void PlayUISound(int uiSoundId);
    void OpenUIForm(int formType);
    static void SetMainFont(std::string_view mainFont); // the font of all screens, by its name

    // Listens to a game event until the form closes. If a form has several listeners for one event, `key` tells them
    // apart.
    template<class... Carried>
    void AddEventListener(EventId<Carried...> event, const EventManager::Listener<Carried...>& func,
                          std::string_view key = {})
    {
        Listen(event.number, EventManager::Instance().Untyped<Carried...>(func), key);
    }
    template<class... Carried> void RemoveEventListener(EventId<Carried...> event, std::string_view key = {})
    {
        StopListening(event.number, key);
    }
    void RemoveAllEventListeners();

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;
    void OnResume() override;
    void OnDepthChanged(int uiGroupDepth, int depthInUIGroup) override;
    void ApplicationPaused(bool paused) override;

    Action<> whenClosed; // set at each opening; not called when the game ends

    Ref<Canvas> m_CachedCanvas;
    Ref<CanvasGroup> m_CanvasGroup;

private:
    Routine CloseWithFade();
    void CloseRecord();
    void Listen(int eventId, const EventManager::EventDelegate& func, std::string_view key);
    void StopListening(int eventId, std::string_view key);

    struct OwnListener
    {
        int eventId;
        std::string key;
        EventManager::EventDelegate func;
    };
    std::vector<OwnListener> eventHash;
};

} // namespace NerioGame
