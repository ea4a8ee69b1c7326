/*
 * Stands in for a web view inside the game. Load only remembers the address, so it has to come
 * before Show, which opens the browser and a question for coming back. Answering that question
 * sends the listener a "close" message; the view stays open until Close is called.
 */
#include "device/desktop/desktop_web_view.h"

#include "device/browser.h"

namespace device {

using namespace engine;

std::unique_ptr<WebView> WebView::ForDesktop()
{
    return std::make_unique<DesktopWebView>();
}

void DesktopWebView::Open(WebViewListener listener)
{
    Note("Open");
    // Drops the listener and question of an earlier page. This must come before the new listener
    // is stored, since Close clears it.
    Close(0);
    m_listener = std::move(listener);
    m_isOpen = true;
}

void DesktopWebView::Load(std::string_view url)
{
    Note("Load {0}", url);
    m_url = url;
}

void DesktopWebView::Show(float fadeSeconds)
{
    Note("Show {0}", fadeSeconds);
    Browser::Current().Open(m_url);
    m_screen =
        Question::Ask({.title = "93140", .text = Format("{0}\n\n{1}", m_url, Text::WordsOf("93141")), .yes = "93142"},
                      Bind(this, &DesktopWebView::AskToLeave));
}

void DesktopWebView::AskToLeave()
{
    // Without a mayClose function, leaving is allowed.
    if (m_listener.mayClose && !m_listener.mayClose()) return;
    m_listener.onMessage({.path = "close", .page = m_url});
}

void DesktopWebView::Close(float fadeSeconds)
{
    if (!m_isOpen) return;
    Note("Close {0}", fadeSeconds);
    m_isOpen = false;
    m_listener = {};
    if (m_screen) m_screen->Owner().Destroy();
}

void DesktopWebView::Evaluate(std::string_view script, Action<const ScriptResult&> done)
{
    Note("Evaluate {0}", script);
    // With no prepared result, a script ends with code "0" and no delay.
    auto given = results.Take().value_or(Answers<ScriptResult>::Given{{.code = "0"}, 0});
    Later([done, result = given.answer] { done(result); }, given.seconds);
}

void DesktopWebView::Send(WebMessage message)
{
    // A message that names no page counts as coming from the one loaded last.
    if (message.page.empty()) message.page = m_url;
    Later([this, message] { m_listener.onMessage(message); });
}

void DesktopWebView::Fail(int code, std::string text)
{
    Later([this, code, text] { m_listener.onError(code, text); });
}

} // namespace device
