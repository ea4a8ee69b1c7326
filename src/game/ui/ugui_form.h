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

// The base of every screen: a canvas of its own whose order follows the form's place, a fade before it closes, and
// event listeners that live as long as it is open.
class UGuiForm : public app::FormLogic
{
    FIELDS(UGuiForm, app::FormLogic)
    ACTIONS(Close)
public:
    static constexpr int DepthFactor = 100;
    static constexpr float FadeTime = 0.3f;

    // While a level is tested, forms are hidden and never closed.
    static inline constinit Hook<bool()> isLevelTested = [] { return false; };

    int FormId() const;        // -1 while closed
    int Depth() const;         // the canvas's order
    int OriginalDepth = 0;     // as authored
    int64_t showTimeStamp = 0; // Unix ms of the last opening or return to the game

    void Close() { Close(true); }
    void Close(bool ignoreFade);
    void PlayUISound(int uiSoundId);
    void OpenUIForm(int formType);
    static void SetMainFont(std::string_view mainFont); // of all screens, by its name

    // For game events; `key` tells several listeners of one event apart.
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
