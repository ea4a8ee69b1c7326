/*
 * Each setter changes the kept model and saves at once, so callers need no save of their own.
 */
#include "game/home/tasks/task_add_coin_proxy.h"

#include <utility>

namespace NerioGame {

void TaskAddCoinProxy::SetModel(CommonBootCoinTaskModel serverModel)
{
    Model().ServerModel = std::move(serverModel);
    Save();
}

void TaskAddCoinProxy::SetTaskDialogCoinCount(int32_t count)
{
    Model().TaskDialogAddCoinCount = count;
    Save();
}

} // namespace NerioGame
