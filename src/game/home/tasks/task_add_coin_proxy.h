/*
 * Declares the coin settings that come from the server and the proxy that keeps them together with
 * a coin count for the task dialog. Both setters of the proxy save right after the change.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "game/framework/base_proxy.h"

namespace NerioGame {

// What the server says about coins beside tasks.
struct CommonBootCoinTaskModel
{
    FIELDS(CommonBootCoinTaskModel, void, interval, dialog, task)

    struct Coins
    {
        FIELDS(Coins, void, num, rate)

        int32_t num = 0;
        double rate = 0;
    };
    struct Offer
    {
        FIELDS(Offer, void, enable, interval, pop_limit, award_type, coin)

        bool enable = false;
        int32_t interval = 0, pop_limit = 0;
        std::string award_type;
        std::vector<Coins> coin;
    };

    // Separate from the interval inside each Offer: setting one leaves the other alone.
    int32_t interval = 0;
    Offer dialog, task;
};

// ServerModel is empty until SetModel first fills it, so readers must check it, while the count
// starts at 100.
struct TaskAddCoinProxyModel
{
    FIELDS(TaskAddCoinProxyModel, void, ServerModel, TaskDialogAddCoinCount)

    std::optional<CommonBootCoinTaskModel> ServerModel;
    int32_t TaskDialogAddCoinCount = 100;
};

class TaskAddCoinProxy : public ProxyOf<TaskAddCoinProxyModel>
{
public:
    explicit TaskAddCoinProxy(std::string_view proxyName) : ProxyOf(proxyName) {}

    void SetModel(CommonBootCoinTaskModel serverModel);
    void SetTaskDialogCoinCount(int32_t count);
};

} // namespace NerioGame
