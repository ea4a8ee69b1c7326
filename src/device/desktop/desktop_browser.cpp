/*
 * Opens an address in the desktop's browser through xdg-open. Only http and https addresses
 * without blanks or control characters get that far; others are logged and dropped.
 */
#include "device/desktop/desktop_browser.h"

#include <algorithm>

#include "device/desktop/desktop.h"
#include "engine/core/log.h"
#include "engine/core/text.h"

namespace device {

using namespace engine;

static bool IsWebAddress(std::string_view url)
{
    std::string start = ToLower(url.substr(0, 8));
    bool isPlain = std::ranges::none_of(url, [](unsigned char letter) { return letter <= ' ' || letter == 127; });
    return isPlain && (start.starts_with("http://") || start == "https://");
}

std::unique_ptr<Browser> Browser::ForDesktop()
{
    return std::make_unique<DesktopBrowser>();
}

void DesktopBrowser::Open(std::string_view url)
{
    if (!IsWebAddress(url)) {
        Log::Warning("\"{0}\" is no web address and stays closed", url);
        return;
    }
    Note("Open {0}", url);
    Desktop::Start({"xdg-open", std::string(url)});
}

} // namespace device
