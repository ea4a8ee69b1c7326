#pragma once

#include "device/desktop/desktop_adverts.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/ads/inter_ad_proxy.h"
#include "tests/game/ui/forms_fixture.h"
#include "tests/harness/game/bought.h"

namespace NerioGame {

// A player, and adverts that end as the test wants
struct AdvertsFixture : FormsFixture
{
    AdvertsFixture() : FormsFixture({{10009, false}, {10013, false}, {10150, true}, {10170, true}, {10171, true}})
    {
        loadsTakeNoTime = true;
        Files::Write(content / "10013.xml", R"(
            <object name="Loading" rect="stretch"><LoadingUI/>
              <object name="dog"/><object name="circle"/><object name="loading"/>
            </object>)");
        app::Framework::Add<app::Localization>();
        ProxyManager::Instance().InitProxy();
        Run(2); // so that no test relies on a clock that begins at 0
    }
    void Begin()
    {
        BusinessManager::Instance().Init();
        BusinessManager::Instance().PlayerLoaded();
        Wait(0.1);
    }
    void Wait(double seconds)
    {
        Run(seconds);
        Settle();
    }
    static void BuyNoAdverts() { BoughtBefore(32); }
    // The calls to the adverts' platform since the last question, as far as they begin like this
    std::string Asked(std::string_view beginning)
    {
        std::string asked;
        for (auto& call : std::exchange(adverts.calls, {}))
            if (call.starts_with(beginning)) asked += (asked.empty() ? "" : ", ") + call;
        return asked;
    }

    device::DesktopAdverts& adverts = device::DesktopAdverts::Current();
};

} // namespace NerioGame
