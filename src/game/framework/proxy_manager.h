#pragma once

#include <map>
#include <memory>
#include <mutex>
#include <span>
#include <string>
#include <string_view>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "game/framework/base_proxy.h"
#include "game/framework/hook.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

class GatherItemActivityProxy;
class InterAdProxy;
class ItemProxy;
class LockTaskDiamondProxy;
class MatchGameProxy;
class OwedProxy;
class SpecialGiftProxy;
class StoryGiftProxy;
class TaskAddCoinProxy;
class UserProxy;
class WardrobeOneProxy;
class WardrobeProxy;

// Everything that is remembered of the player, by name. The map may be asked from any thread; the proxies themselves
// belong to the main one.
class ProxyManager : public Singleton<ProxyManager>
{
public:
    struct Entry
    {
        std::string_view name; // also the key in the settings
        std::unique_ptr<BaseProxy> (*make)(std::string_view proxyName);
    };
    static inline constinit Hook<std::span<const Entry>()> gamesOwn = [] { return std::span<const Entry>(); };

    void InitProxy(); // makes the game's own, once their tables and configuration are there

    void RegisterProxy(std::unique_ptr<BaseProxy> proxy); // takes the place of one of the same name
    std::unique_ptr<BaseProxy> RemoveProxy(std::string_view proxyName);
    bool HasProxy(std::string_view proxyName) const { return static_cast<bool>(RetrieveProxy(proxyName)); }
    Ref<BaseProxy> RetrieveProxy(std::string_view proxyName) const;
    // Raises when that name belongs to another kind.
    template<class T> Ref<T> RetrieveProxy(std::string_view proxyName) const
    {
        auto proxy = RetrieveProxy(proxyName);
        auto* typed = dynamic_cast<T*>(proxy.Get());
        if (proxy && !typed) throw Error(Format("{0} is no {1}", proxyName, TypeName<T>()));
        return typed;
    }

    // `ProxyManager::userProxy()->AddCoin(20, true)`; who calls one includes the header of its class. Nothing before
    // `InitProxy`.
    template<class T = NerioGame::UserProxy> static Ref<T> userProxy() { return Named<T>("UserProxy"); }
    template<class T = NerioGame::MatchGameProxy> static Ref<T> threeMatchProxy()
    {
        return Named<T>("ThreeMatchProxy");
    }
    template<class T = NerioGame::OwedProxy> static Ref<T> owedProxy() { return Named<T>("OwedProxy"); }
    template<class T = NerioGame::GatherItemActivityProxy> static Ref<T> GatherItemActivityProxy()
    {
        return Named<T>("GatherItemActivityProxy");
    }
    template<class T = NerioGame::InterAdProxy> static Ref<T> InterAdProxy() { return Named<T>("InterAdProxy"); }
    template<class T = NerioGame::LockTaskDiamondProxy> static Ref<T> LockTaskDiamondProxy()
    {
        return Named<T>("LockTaskDiamondProxy");
    }
    template<class T = NerioGame::ItemProxy> static Ref<T> ItemProxy() { return Named<T>("ItemProxy"); }
    template<class T = NerioGame::TaskAddCoinProxy> static Ref<T> TaskAddCoinProxy()
    {
        return Named<T>("TaskAddCoinProxy");
    }
    template<class T = NerioGame::StoryGiftProxy> static Ref<T> StoryGift() { return Named<T>("StoryGiftProxy"); }
    template<class T = NerioGame::SpecialGiftProxy> static Ref<T> SpecialGiftProxy()
    {
        return Named<T>("SpecialGiftProxy");
    }
    template<class T = NerioGame::WardrobeProxy> static Ref<T> WardrobeProxy() { return Named<T>("WardrobeProxy"); }
    template<class T = NerioGame::WardrobeOneProxy> static Ref<T> WardrobeOneProxy()
    {
        return Named<T>("WardrobeOneProxy");
    }

private:
    template<class T> static Ref<T> Named(std::string_view name) { return Instance().RetrieveProxy<T>(name); }

    mutable std::mutex lock;
    std::map<std::string, std::unique_ptr<BaseProxy>, std::less<>> m_ProxyMap;
};

} // namespace NerioGame
