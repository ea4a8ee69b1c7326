#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/any.h"
#include "engine/core/date_time.h"
#include "engine/core/ordered_map.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Handlers by the name of an event, called in the order in which they were added: with the sender and what the event
// carries, either of which may be nothing. One that was added twice is called twice.
template<class Dispatcher> class EventTable
{
public:
    using Handler = Action<const Dispatcher&, const Any&>;

    void Add(std::string_view name, const Handler& handler) { handlersByName[std::string(name)].push_back(handler); }
    void Remove(std::string_view name, const Handler& handler) // the last one added
    {
        auto* handlers = handlersByName.Find(name);
        if (!handlers) return;
        auto last = std::find(handlers->rbegin(), handlers->rend(), handler);
        if (last != handlers->rend()) handlers->erase(std::next(last).base());
        if (handlers->empty()) handlersByName.Remove(name);
    }
    // Handlers that come or go meanwhile count from the next time on.
    void Dispatch(std::string_view name, const Dispatcher& dispatcher, const Any& param) const
    {
        auto* handlers = handlersByName.Find(name);
        if (!handlers) return;
        for (auto& handler : std::vector(*handlers)) handler(dispatcher, param);
    }
    void Dispose() { handlersByName.Clear(); }

private:
    OrderedMap<std::string, std::vector<Handler>> handlersByName;
};

// The signals of a running level, by name. Listeners take themselves out when they go.
class EventCenter : public LazySingleton<EventCenter>
{
    friend LazySingleton<EventCenter>;

public:
    using Handler = EventTable<Any>::Handler;

    void AddListener(std::string_view eventID, const Handler& function) { tableElement.Add(eventID, function); }
    void RemoveListener(std::string_view eventID, const Handler& function) { tableElement.Remove(eventID, function); }
    void Dispatch(std::string_view eventID, const Any& dispatcher = {}, const Any& param = {})
    {
        tableElement.Dispatch(eventID, dispatcher, param);
    }
    void Dispose() { tableElement.Dispose(); }

private:
    EventCenter() = default;

    EventTable<Any> tableElement;
};

struct EventNames
{
    static constexpr std::string_view UpdateGamePage = "UpdateGamePage";     // the level goes on with extra moves
    static constexpr std::string_view CurtainShowEvent = "CurtainShowEvent"; // a curtain is being removed
    static constexpr std::string_view GameSceneActive = "GameSceneActive";   // the level has started
    static constexpr std::string_view CloseNativeAd = "CloseNativeAd";
    static constexpr std::string_view OfflineTimesNoticeEvent = "NormalEvent::OfflineTimesNoticeEvent"; // BusEventArgs1
    static constexpr std::string_view LoginByWeiXinFinish = "LoginByWeiXinFinish";
    static constexpr std::string_view WithDrawInfoFinish = "WithDrawInfoFinish";
    static constexpr std::string_view WithdrawGetVersion = "Withdraw::GetVersion";
    static constexpr std::string_view WelfareInfoFinish = "WelfareInfoFinish";
    static constexpr std::string_view ShowWelfareIconRedDot = "ShowWelfareIconRedDot";
    static constexpr std::string_view LevelGuideAnimFinish = "LevelGuideAnimFinish";
    static constexpr std::string_view WithDrawGradeRewardUpdate = "WithDrawGradeRewardUpdate";
    static constexpr std::string_view GetWithDraw230PlusVersion = "GetWithDraw230PlusVersion";
    static constexpr std::string_view GetGoodsInfoFinish = "GetGoodsInfoFinish";
    static constexpr std::string_view WithDrawBackGuide = "WithDrawBackGuide";
    static constexpr std::string_view LevelBtnNeedRefresh = "LevelBtnNeedRefresh";
    static constexpr std::string_view SeedRefresh = "SeedRefresh";
    static constexpr std::string_view LevelSceneActive = "LevelSceneActive";
    static constexpr std::string_view ADVideoComplete = "AD::ADVideoComplete";
    static constexpr std::string_view ADShow = "AD::ADShow";
    static constexpr std::string_view ADClose = "AD::ADClose";
};

// What an event carries
struct BusEventArgs1
{
    TimeSpan value;
};
struct BusEventArgs2
{
    int32_t value = 0;
};
struct BusEventArgs3
{
    int32_t value = 0;
};
struct BusEventArgs4
{
    int32_t value = 0;
};
struct BusEventArgs5
{
    bool flag = false;
    std::string text;
};
struct BusEventArgs6
{
    int32_t value = 0;
};
struct BusEventArgs7
{
    std::string value;
};
struct BusEventArgs8
{
    float value = 0;
};

} // namespace NerioGame
