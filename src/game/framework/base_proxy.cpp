/*
 * Moves a proxy's text to and from the settings, with the proxy's name as the key. Store sets the
 * text, and Save flushes the settings after it.
 */
#include "game/framework/base_proxy.h"

#include "engine/core/log.h"
#include "engine/io/preferences.h"

namespace NerioGame {

BaseProxy::BaseProxy(std::string_view proxyName) : proxyName(proxyName.empty() ? NAME : proxyName) {}

void BaseProxy::Save()
{
    Preferences::Flush();
}

std::string BaseProxy::StoredText() const
{
    return Preferences::GetText(proxyName);
}

void BaseProxy::SetAside(std::string_view text, std::string_view reason) const
{
    std::string key = proxyName + ".unreadable";
    Log::Error("{0} can't be read whole and is kept under \"{1}\": {2}", proxyName, key, reason);
    // The key is the same each time, so a later unreadable text replaces the earlier one.
    Preferences::SetText(key, text);
}

void BaseProxy::Store(const std::string& text)
{
    Preferences::SetText(proxyName, text);
}

} // namespace NerioGame
