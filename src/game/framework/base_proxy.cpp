#include "game/framework/base_proxy.h"

#include "engine/core/log.h"
#include "engine/io/preferences.h"

namespace NerioGame {

using namespace engine;

BaseProxy::BaseProxy(std::string_view proxyName) : m_proxyName(proxyName.empty() ? NAME : proxyName) {}

void BaseProxy::Save()
{
    Preferences::Flush();
}

std::string BaseProxy::StoredText() const
{
    return Preferences::GetText(m_proxyName);
}

void BaseProxy::SetAside(std::string_view text, std::string_view reason) const
{
    std::string key = m_proxyName + ".unreadable";
    Log::Error("{0} can't be read and is kept under \"{1}\": {2}", m_proxyName, key, reason);
    Preferences::SetText(key, text);
}

void BaseProxy::Store(const std::string& text)
{
    Preferences::SetText(m_proxyName, text);
}

} // namespace NerioGame
