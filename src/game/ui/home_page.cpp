/*
 * Finds objects on the main page for other screens and keeps a list, per player, of forms that
 * wait for the player to be home. PutAside moves the UI's queue into that list, and GoOn moves the
 * list back and has the queue worked off. OpenWhenFree always goes through the list, and calls
 * GoOn itself if home is shown.
 */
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

static PerRun<bool> isPutAside; // its buttons may still slide away

Ref<Object> HomePage::At(std::string_view path)
{
    auto page = UIExtension::GetUIForm(UIFormType::MainPageUI);
    return page ? page->Owner().Find(path) : nullptr;
}

bool HomePage::IsShown()
{
    auto buttons = At("BottomMainArea");
    return buttons && buttons->IsActive() && !*isPutAside;
}

// --- The top bar

void HomePage::HighlightTopBarItem(int sortingOrder, std::string_view icon)
{
    auto found = At(icon);
    if (!found) return;
    // The canvas sits on the icon's parent, so the whole counter rises with it. A second call
    // finds the same canvas and only changes its order.
    auto canvas = found->Parent()->GetOrAdd<Canvas>();
    canvas->SetOverridesOrder(true);
    canvas->SetOrder(sortingOrder);
}

void HomePage::RemoveHighlightTopBarItem(std::string_view icon)
{
    auto found = At(icon);
    if (auto canvas = found ? found->Parent()->Get<Canvas>() : nullptr) canvas->Destroy();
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
    // Waiting forms go in front and keep their order: A, B waiting and C queued give A, B, C.
    queue.insert(queue.begin(), waitingForHome->begin(), waitingForHome->end());
    waitingForHome->clear();
    UIExtension::DequeueSoon();
}

} // namespace NerioGame
