/*
 * Opens web pages over the game and answers the messages they send. openWebView connects the
 * callbacks before it loads the page; OnMessage then picks the action by the message's path.
 * Analytics and player details are handled only for pages on the game's own host. Close is the
 * common way out for the page, an error or the escape click: it runs onCloseWebView, hides the
 * view and stops listening.
 */
#include "game/services/platform/spare/web_view_controller.h"

#include <algorithm>
#include <cctype>

#include "device/phone.h"
#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/framework/input_manager.h"
#include "game/services/analytics/event_sinks.h"
#include "game/services/platform/native_bridge.h"

namespace NerioGame {

namespace {

constexpr float fade = 0.4f; // s

// What a page may know
struct PlayerContext
{
    FIELDS(PlayerContext, void, auth_token, server, version, source, init_version, language, device_id)
    std::string auth_token, server, version, source, init_version, language, device_id;
};

bool IsWebAddress(std::string_view url)
{
    return url.starts_with("https://") || url.starts_with("http://");
}

// "https://host/...", and nothing that only looks like it
bool IsOurs(std::string_view page)
{
    std::string host = Constant::Config::WebHost();
    std::string start = "https://" + host;
    // An empty host matches no page. With the host "game", the rest has to be empty or begin with
    // '/', '?' or '#', so "game/x" passes while "games" and "game.x" don't.
    if (host.empty() || !page.starts_with(start)) return false;
    page.remove_prefix(start.size());
    return page.empty() || page.front() == '/' || page.front() == '?' || page.front() == '#';
}

bool IsIdentifier(std::string_view name)
{
    // Taken as unsigned because std::isalnum is undefined for negative values, which a plain char
    // can have.
    auto isPart = [](unsigned char letter) { return std::isalnum(letter) || letter == '_' || letter == '$'; };
    // "cb_1" and "$f" pass; "1cb", "a.b", "f()" and an empty text don't.
    return !name.empty() && !std::isdigit(static_cast<unsigned char>(name.front())) &&
           std::ranges::all_of(name, isPart);
}

std::string WithoutDots(std::string_view version)
{
    return Replace(version, ".", "");
}

} // namespace

void WebViewController::openWebView(std::string_view url, std::string_view sourceTag)
{
    if (device::Phone::Current().Reaches() == device::Network::None) {
        // Dropped without being run, so that it can't go off later when another page closes.
        onCloseWebView = {};
        NativeBridge::Instance().showNativeToast(GameEntry::Localization()->Get("91740"));
        return;
    }
    auto& view = device::WebView::Current();
    view.Open({.onMessage = Bind(this, &WebViewController::OnMessage),
               .onError = Bind(this, &WebViewController::OnError),
               .mayClose = [] { return true; }});
    // Kept for TellPlayer, which passes it to the page when that asks for the player's details.
    source = sourceTag;
    if (url.empty()) return;
    if (!IsWebAddress(url)) {
        Log::Warning("A page that isn't on the web doesn't open: {0}", url);
        // Goes through Close, so that whoever set onCloseWebView still hears that it is over.
        return Close();
    }
    view.Load(url);
    view.Show(fade);
    listening.To(InputManager::Instance().escapeClick, Bind(this, &WebViewController::Close));
}

void WebViewController::Close()
{
    // Taken out of the member before it runs, so it runs once at most, and a new one that it sets
    // for a following page isn't lost.
    std::exchange(onCloseWebView, {})();
    hideWebView();
    listening.End();
}

void WebViewController::hideWebView()
{
    device::WebView::Current().Close(fade);
}

void WebViewController::OnError(int, const std::string& text)
{
    Close();
    NativeBridge::Instance().showNativeToast(text);
}

void WebViewController::OnMessage(const device::WebMessage& message)
{
    const std::string& path = message.path;
    auto argument = [&](std::string_view name) { return message.arguments.Get(name); };
    auto& phone = NativeBridge::Instance();
    // The order of the branches matters: those above the IsOurs check answer any page, those below
    // it just the game's own. A new message that touches player data or analytics belongs below.
    if (path == "close") {
        Close();
    } else if (path == "loading") {
        // Anything but the exact text "true" brings up the loading sign.
        argument("ishide") == "true" ? phone.dismissNativeLoading() : phone.showNativeLoading();
    } else if (path == "toast") {
        Log::Info("{0}", argument("text"));
        phone.showNativeToast(argument("text"));
    } else if (path == "getABTest") {
        device::WebView::Current().Evaluate("getABTestCb(0);", {});
    } else if (!IsOurs(message.page)) {
        Log::Warning("A page of another host asks for {0}", path);
    } else if (path == "event_record") {
        Dictionary texts = DeserializeStringToDictionary(argument("dic"));
        AnalyticsRecorder::Parameters parameters;
        // The values refer to the strings in texts, which has to live until RecordInternal has
        // returned.
        for (auto& [key, text] : texts) parameters.emplace_back(key, std::string_view(text));
        AnalyticsRecorder::RecordInternal(argument("path"), parameters);
    } else if (path == "getUserInfo" || path == "getRedeemInfo") {
        TellPlayer(argument("callbackId"));
    }
}

void WebViewController::TellPlayer(const std::string& callback)
{
    // The name becomes part of the script run below, where "onInfo" turns into onInfo({...}); so
    // anything but a plain identifier is refused without an answer.
    if (!IsIdentifier(callback)) return;
    auto& phone = device::Phone::Current();
    // The token goes out with "auth_token=" in front of it, and the versions lose their dots:
    // "1.12.3" becomes "1123".
    PlayerContext context{.auth_token = "auth_token=" + Constant::Config::WebAccessToken(),
                          .server = Constant::Config::WebHost(),
                          .version = WithoutDots(phone.AppVersion()),
                          .source = source,
                          .init_version = WithoutDots(Preferences::GetText(Constant::Setting::ActivateVersion)),
                          .language = NameOf(GameEntry::Localization()->CurrentLanguage()),
                          .device_id = phone.Id()};
    auto onResult = [](const device::ScriptResult& result) {
        if (result.code == "0") Log::Info("success = {0}", result.data);
    };
    device::WebView::Current().Evaluate(Format("{0}({1});", callback, WriteJson(context)), onResult);
}

WebViewController::Dictionary WebViewController::DeserializeStringToDictionary(std::string_view json)
{
    Dictionary dictionary;
    // Empty text isn't parsed and simply gives an empty dictionary.
    if (!json.empty()) Guarded("the words of a web page", [&] { ReadJson(json, dictionary); });
    return dictionary;
}

std::string WebViewController::SerializeDictionaryToJsonString(const Dictionary& dictionary)
{
    // An empty dictionary becomes an empty text and not "{}"; the function above turns that back
    // into an empty dictionary.
    return dictionary.IsEmpty() ? "" : WriteJson(dictionary);
}

} // namespace NerioGame
