/*
 * Keeps the proxies by name, telling each one when it is registered or removed. Both hooks run
 * after the lock is released: the mutex is not recursive, so a hook that asked for another proxy
 * while it was held would deadlock.
 */
#include "game/framework/proxy_manager.h"

namespace NerioGame {

void ProxyManager::InitProxy()
{
    for (const Entry& entry : gamesOwn()) RegisterProxy(entry.make(entry.name));
}

void ProxyManager::RegisterProxy(std::unique_ptr<BaseProxy> proxy)
{
    BaseProxy& registered = *proxy;
    {
        std::scoped_lock held(lock);
        // The swap leaves a replaced proxy in `proxy`, so it is not destroyed under the lock.
        m_ProxyMap[registered.ProxyName()].swap(proxy);
    }
    registered.OnRegister();
}

std::unique_ptr<BaseProxy> ProxyManager::RemoveProxy(std::string_view proxyName)
{
    std::unique_ptr<BaseProxy> removed;
    {
        std::scoped_lock held(lock);
        auto found = m_ProxyMap.find(proxyName);
        if (found == m_ProxyMap.end()) return nullptr;
        removed = std::move(found->second);
        m_ProxyMap.erase(found);
    }
    removed->OnRemove();
    return removed;
}

Ref<BaseProxy> ProxyManager::RetrieveProxy(std::string_view proxyName) const
{
    std::scoped_lock held(lock);
    auto found = m_ProxyMap.find(proxyName);
    return found == m_ProxyMap.end() ? nullptr : found->second.get();
}

} // namespace NerioGame
