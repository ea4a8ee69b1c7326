#pragma once

#include <string>
#include <string_view>

#include "device/service.h"
#include "engine/core/ordered_map.h"

namespace device {

// What a page tells the game through an address of the view's own scheme.
struct WebMessage
{
    std::string path;
    engine::OrderedMap<std::string, std::string> arguments;
    std::string page; // the address of the one that speaks
};

struct ScriptResult
{
    std::string code; // "0" = it ran
    std::string data;
};

struct WebViewListener
{
    engine::Action<const WebMessage&> onMessage;
    engine::Action<int, const std::string&> onError; // the page can't be loaded
    engine::Func<bool> mayClose;                     // asked when the player wants to leave; empty: always
};

// A web page over the whole screen, without a toolbar. There is one at a time.
class WebView : public Service<WebView>
{
public:
    static std::unique_ptr<WebView> ForDesktop();

    virtual void Open(WebViewListener listener) = 0; // it is still hidden; one that was open closes
    virtual bool IsOpen() const = 0;
    virtual void Load(std::string_view url) = 0;
    virtual void Show(float fadeSeconds) = 0;
    virtual void Close(float fadeSeconds) = 0;
    virtual void Evaluate(std::string_view script, engine::Action<const ScriptResult&> done) = 0;
};

} // namespace device
