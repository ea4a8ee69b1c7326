#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "app/events.h"
#include "engine/core/tracked.h"
#include "game/framework/prelude.h"
#include "game/framework/spare/event_subscriber.h"

namespace NerioGame {

// The base of managers that load data of their own and know when all of it is there. A load is first announced here;
// the manager then starts it with itself as user data.
class DataBase : public Tracked
{
public:
    virtual void Init() { OnInit(); }
    virtual void Preload(); // from here on it hears how its loads end
    virtual void Load();    // until here
    virtual void Unload();
    virtual void Shutdown() { OnShutdown(); }
    bool IsPreloadReady() const;

protected:
    virtual void OnInit() {}
    virtual void OnPreload() {}
    virtual void OnLoad() {}
    virtual void OnUnload() {}
    virtual void OnShutdown() {}

    void LoadConfig(std::string_view configName);
    void LoadDataTable(std::string_view dataTableName);
    void LoadDictionary(std::string_view dictionaryName);

    // `Unload` ends these.
    void Subscribe(int id, const app::EventHandler& handler);
    void UnSubscribe(int id, const app::EventHandler& handler);

private:
    std::vector<std::pair<int, app::EventHandler>> LoadHandlers();
    template<class Loaded> void OnSuccess(const app::EventArgs& args);
    template<class Failed> void OnFailure(const app::EventArgs& args);

    std::map<std::string, bool> loadedFlag; // by asset path
    std::unique_ptr<EventSubscriber> eventSubscriber;
};

} // namespace NerioGame
