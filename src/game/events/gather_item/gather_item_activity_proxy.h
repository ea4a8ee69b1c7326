#pragma once

#include "game/framework/base_proxy.h"
#include "game/framework/event_manager.h"

namespace NerioGame {

enum class GatherActivityStatus
{
    NotStart,
    Ongoing,
    WaitForNextCircle,
    Completed
};

struct GatherItemActivityModel
{
    FIELDS(GatherItemActivityModel, void, taskIndex, currentCollectNum, totalCollectNum, activityStatus, cycleIndex)

    int32_t taskIndex = 0;         // it goes on counting when the tasks begin again
    int32_t currentCollectNum = 0; // in the current task
    int32_t totalCollectNum = 0;   // in this cycle
    int32_t activityStatus = 0;    // a `GatherActivityStatus`
    int32_t cycleIndex = 0;        // 1 for the first one
};

// How far the player is in the event of collected pieces.
class GatherItemActivityProxy : public ProxyOf<GatherItemActivityModel>
{
public:
    explicit GatherItemActivityProxy(std::string_view proxyName) : ProxyOf(proxyName) {}

    void SetTaskIndex(int32_t index) { Set(&GatherItemActivityModel::taskIndex, index); }
    void SetCurrentCollectNum(int32_t count) { Set(&GatherItemActivityModel::currentCollectNum, count); }
    void SetTotalCollectNum(int32_t count) { Set(&GatherItemActivityModel::totalCollectNum, count); }
    void SetCycleIndex(int32_t index) { Set(&GatherItemActivityModel::cycleIndex, index); }
    void SetActivityStatus(GatherActivityStatus status)
    {
        Set(&GatherItemActivityModel::activityStatus, static_cast<int32_t>(status));
        EventManager::Instance().NotifyEvent(Constant::Event::UIMainButtonRefresh);
    }

private:
    void Set(int32_t GatherItemActivityModel::*field, int32_t value)
    {
        Model().*field = value;
        Save();
    }
};

} // namespace NerioGame
