/*
 * Keeps a flag for each announced load and turns it true when the matching event arrives.
 * `Preload` subscribes to the events of all loads and `Load` unsubscribes, so a load must end
 * between these two calls to be noticed. The Load... helpers just enter a path as pending;
 * `IsPreloadReady` then asks whether a pending one is left. Handlers that a manager adds through
 * `Subscribe` live apart from these, until `Unload`.
 */
#include "game/data/spare/data_base.h"

#include <algorithm>

#include "engine/core/log.h"
#include "game/data/asset_utility.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

namespace {

constexpr std::string_view KindOf(const app::ConfigFailed&)
{
    return "config";
}
constexpr std::string_view KindOf(const app::DataTableFailed&)
{
    return "data table";
}
constexpr std::string_view KindOf(const app::DictionaryFailed&)
{
    return "dictionary";
}

} // namespace

template<class Loaded> void DataBase::OnSuccess(const app::EventArgs& args)
{
    // The events also tell of loads that others started, so the user data decides whose it is. The
    // flag is found by path, which must be spelled as it was when announced: another spelling
    // would add a second entry and leave the first pending.
    if (args.userData.Or(Ref<DataBase>()) == this) loadedFlag[static_cast<const Loaded&>(args).path] = true;
}

template<class Failed> void DataBase::OnFailure(const app::EventArgs& args)
{
    // A failure is logged and the flag is left alone, so an announced load that failed keeps
    // `IsPreloadReady` false.
    if (args.userData.Or(Ref<DataBase>()) != this) return;
    auto& failed = static_cast<const Failed&>(args);
    Log::Error("Can not load {0} '{1}' from '{2}' with error message '{3}'.", KindOf(failed), failed.name, failed.path,
               failed.error);
}

std::vector<std::pair<int, app::EventHandler>> DataBase::LoadHandlers()
{
    // Built afresh for subscribing and for unsubscribing, so the event side has to recognise a
    // handler by its object and method, not as the same instance.
    return {
        {app::ConfigLoaded::EventId(), Bind(this, &DataBase::OnSuccess<app::ConfigLoaded>)},
        {app::ConfigFailed::EventId(), Bind(this, &DataBase::OnFailure<app::ConfigFailed>)},
        {app::DataTableLoaded::EventId(), Bind(this, &DataBase::OnSuccess<app::DataTableLoaded>)},
        {app::DataTableFailed::EventId(), Bind(this, &DataBase::OnFailure<app::DataTableFailed>)},
        {app::DictionaryLoaded::EventId(), Bind(this, &DataBase::OnSuccess<app::DictionaryLoaded>)},
        {app::DictionaryFailed::EventId(), Bind(this, &DataBase::OnFailure<app::DictionaryFailed>)},
    };
}

void DataBase::Preload()
{
    // Before `OnPreload`, so that a load started there can't end unheard.
    for (auto& [id, handler] : LoadHandlers()) GameEntry::Event()->Subscribe(id, handler);
    OnPreload();
}

void DataBase::Load()
{
    for (auto& [id, handler] : LoadHandlers()) GameEntry::Event()->Unsubscribe(id, handler);
    OnLoad();
}

void DataBase::Unload()
{
    if (eventSubscriber) eventSubscriber->UnSubscribeAll();
    // The next `Subscribe` makes a new subscriber. `OnUnload` runs after this, with the manager's
    // own handlers already gone.
    eventSubscriber.reset();
    OnUnload();
}

bool DataBase::IsPreloadReady() const
{
    // With nothing announced this is true at once.
    return std::ranges::all_of(loadedFlag, [](auto& entry) { return entry.second; });
}

void DataBase::LoadConfig(std::string_view configName)
{
    // Announcing a path again makes it pending again, even if it was loaded before.
    loadedFlag[AssetUtility::GetConfigAsset(configName, false)] = false;
}

void DataBase::LoadDataTable(std::string_view dataTableName)
{
    loadedFlag[AssetUtility::GetDataTableAsset(dataTableName, true)] = false;
}

void DataBase::LoadDictionary(std::string_view dictionaryName)
{
    loadedFlag[AssetUtility::GetDictionaryAsset(dictionaryName, false)] = false;
}

void DataBase::Subscribe(int id, const app::EventHandler& handler)
{
    if (!eventSubscriber) eventSubscriber = std::make_unique<EventSubscriber>(Ref<DataBase>(this));
    eventSubscriber->Subscribe(id, handler);
}

void DataBase::UnSubscribe(int id, const app::EventHandler& handler)
{
    if (eventSubscriber) eventSubscriber->UnSubscribe(id, handler);
}

} // namespace NerioGame
