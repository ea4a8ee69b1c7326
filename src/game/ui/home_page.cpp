#include "game/ui/home_page.h"

#include <utility>
#include <vector>

#include "app/forms.h"
#include "engine/core/per_run.h"
#include "engine/ui/canvas.h"
#include "game/framework/game_entry.h"
#include "game/framework/per_player.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

Ref<Object> HomePage::At(std::string_view path)
{
    auto page = UIExtension::GetUIForm(UIFormType::MainPageUI);
    return page ? page->Owner().Find(path) : nullptr;
}

static PerRun<bool> isPutAside;

bool HomePage::IsShown()
{
    auto buttons = At("BottomMainArea");
    return buttons && buttons->IsActive() && !*isPutAside; // it may still slide away
}

// --- The top bar

static Ref<Object> Counter(HomePage::TopBarItem item)
{
    static constexpr std::string_view counters[] = {"ValueArea/LiveCurrentCell", "ValueArea/DiamondCurrentCell",
                                                    "ValueArea/CoinCurrentCell"};
    return HomePage::At(counters[item]);
}

void HomePage::HighlightTopBarItem(int sortingOrder, TopBarItem item)
{
    auto counter = Counter(item);
    if (!counter) return;
    auto canvas = counter->GetOrAdd<Canvas>();
    canvas->SetOverridesOrder(true);
    canvas->SetOrder(sortingOrder);
}

void HomePage::RemoveHighlightTopBarItem(TopBarItem item)
{
    auto counter = Counter(item);
    if (auto canvas = counter ? counter->Get<Canvas>() : nullptr) canvas->Destroy();
}

// --- What opens by itself

static PerPlayer<std::vector<app::SingleUIInfo>> waitingForHome;

void HomePage::OpenWhenFree(UIFormType form, Any data)
{
    waitingForHome->push_back({static_cast<int>(form), std::move(data)});
    if (IsShown()) GoOn();
}

void HomePage::PutAside()
{
    *isPutAside = true;
    auto& queue = GameEntry::UI()->CacheUIInfo;
    waitingForHome->insert(waitingForHome->end(), queue.begin(), queue.end());
    queue.clear();
}

void HomePage::GoOn()
{
    *isPutAside = false;
    auto& queue = GameEntry::UI()->CacheUIInfo;
    for (auto& waiting : *waitingForHome) waiting.askedAfter = 0; // it shows when nothing else is open
    queue.insert(queue.begin(), waitingForHome->begin(), waitingForHome->end());
    waitingForHome->clear();
    UIExtension::DequeueSoon();
}

} // namespace NerioGame
