#pragma once

#include "device/desktop/screens.h"
#include "device/desktop/stand_in.h"
#include "device/web_view.h"

namespace device {

// Opens the page in the desktop's browser. Meanwhile the game shows a question, with which the player comes back.
class DesktopWebView : public StandIn<DesktopWebView, WebView>
{
public:
    Answers<ScriptResult> results; // what the next scripts return; if empty, they run and return nothing

    void Open(WebViewListener listener) override;
    bool IsOpen() const override { return m_isOpen; }
    void Load(std::string_view url) override;
    void Show(float fadeSeconds) override;
    void Close(float fadeSeconds) override;
    void Evaluate(std::string_view script, engine::Action<const ScriptResult&> done) override;

    // What the page could do
    void Send(WebMessage message);
    void Fail(int code, std::string text);

private:
    void AskToLeave();

    bool m_isOpen = false;
    WebViewListener m_listener;
    std::string m_url;
    engine::Ref<Question> m_screen;
};

} // namespace device
