#pragma once

#include <string>
#include <string_view>

#include "device/web_view.h"
#include "engine/core/ordered_map.h"
#include "game/framework/listening.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Shows a web page over the whole screen and answers what it asks. Only pages of our own host may read the player's
// data and send reports.
class WebViewController : public MonoSingleton<WebViewController>
{
public:
    using Dictionary = OrderedMap<std::string, std::string>;

    void openWebView(std::string_view url, std::string_view sourceTag); // the page learns the tag as "source"
    void hideWebView();                                                 // without a word to `onCloseWebView`
    Action<> onCloseWebView;                                            // once, when the page closes

    static Dictionary DeserializeStringToDictionary(std::string_view json);
    static std::string SerializeDictionaryToJsonString(const Dictionary& dictionary);

private:
    void Close();
    void OnMessage(const device::WebMessage& message);
    void OnError(int code, const std::string& text);
    void TellPlayer(const std::string& callback);

    std::string source;
    Listening listening; // to the back key
};

} // namespace NerioGame
