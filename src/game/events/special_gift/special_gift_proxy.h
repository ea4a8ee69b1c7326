/*
 * Holds the offer as the server described it; an update replaces the whole model and saves it at
 * once, so no field of the former offer stays behind.
 */
#pragma once

#include <string_view>

#include "game/events/special_gift/special_gift_data.h"
#include "game/framework/base_proxy.h"

namespace NerioGame {

class SpecialGiftProxy : public ProxyOf<SpecialGiftData>
{
public:
    explicit SpecialGiftProxy(std::string_view proxyName) : ProxyOf(proxyName) {}

    void UpdateConfig(const SpecialGiftData& config)
    {
        Model() = config;
        Save();
    }
    void Save() override { ProxyOf::Save(); }
};

} // namespace NerioGame
