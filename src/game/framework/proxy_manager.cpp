#include "game/framework/proxy_manager.h"

#include "game/later.h"
#include "game/player/item_proxy.h"
#include "game/player/match_game_proxy.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

namespace {

// Stands for a feature that this build lacks, and leaves what is stored for it alone.
class UntouchedProxy : public BaseProxy
{
public:
    explicit UntouchedProxy(std::string_view proxyName) : BaseProxy(proxyName) {}
    void OnRegister() override {}
};

template<class T> std::unique_ptr<BaseProxy> Make(std::string_view proxyName)
{
    return std::make_unique<T>(proxyName);
}

struct Entry
{
    std::string_view name; // also the key in the settings
    std::unique_ptr<BaseProxy> (*make)(std::string_view);
};

// They are made in this order, and each may ask for those before it. A feature enters its class here.
constexpr Entry proxies[] = {
    {"UserProxy", Make<UserProxy>},
    {"ThreeMatchProxy", Make<MatchGameProxy>},
    {"GatherItemActivityProxy", Make<UntouchedProxy>},
    {"InterAdProxy", Make<UntouchedProxy>},
    {"LockTaskDiamondProxy", Make<LockTaskDiamondProxy>},
    {"ItemProxy", Make<ItemProxy>},
    {"TaskAddCoinProxy", Make<UntouchedProxy>},
    {"StoryGiftProxy", Make<UntouchedProxy>},
    {"SpecialGiftProxy", Make<UntouchedProxy>},
    {"WardrobeProxy", Make<UntouchedProxy>},
    {"WardrobeOneProxy", Make<UntouchedProxy>},
};

} // namespace

void ProxyManager::InitProxy()
{
    for (const Entry& entry : proxies) RegisterProxy(entry.make(entry.name));
}

void ProxyManager::RegisterProxy(std::unique_ptr<BaseProxy> proxy)
{
    BaseProxy& registered = *proxy;
    {
        std::scoped_lock held(m_lock);
        m_ProxyMap[registered.ProxyName()].swap(proxy);
    }
    registered.OnRegister();
}

std::unique_ptr<BaseProxy> ProxyManager::RemoveProxy(std::string_view proxyName)
{
    std::unique_ptr<BaseProxy> removed;
    {
        std::scoped_lock held(m_lock);
        auto found = m_ProxyMap.find(proxyName);
        if (found == m_ProxyMap.end()) return nullptr;
        removed = std::move(found->second);
        m_ProxyMap.erase(found);
    }
    removed->OnRemove();
    return removed;
}

engine::Ref<BaseProxy> ProxyManager::RetrieveProxy(std::string_view proxyName) const
{
    std::scoped_lock held(m_lock);
    auto found = m_ProxyMap.find(proxyName);
    return found == m_ProxyMap.end() ? nullptr : found->second.get();
}

} // namespace NerioGame
