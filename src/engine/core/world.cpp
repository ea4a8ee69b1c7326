/*
 * Runs the hooks of components and frees what was destroyed. Enlist numbers each activation and
 * lists the component under it; the three Run methods pass over entries whose number no longer
 * fits. Application messages walk the trees of all scenes instead. What goes to Bury stays in
 * memory until FreeDestroyed, so a pointer taken earlier in a turn can still be read.
 */
#include "engine/core/world.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/per_run.h"

namespace engine {

World& World::Get()
{
    static PerRun<World> world;
    return *world;
}

std::vector<Scene*> World::AllScenes()
{
    std::vector<Scene*> all{&keptScene, &launchScene};
    for (auto& scene : scenes) all.push_back(scene.get());
    return all;
}

void World::CountRanks()
{
    ranksAreStale = false;
    int rank = 0;
    for (Scene* scene : AllScenes()) {
        for (Object* root : scene->Roots()) {
            root->ForAll([&rank](Object& object) { object.m_rank = ++rank; });
        }
    }
}

bool World::Entry::IsStale() const
{
    return component->m_activation != activation;
}

void World::Enlist(Component& component)
{
    // The new number makes older entries of this component stale: one listed as 7 that stops and
    // runs again as 9 is called once, in its new place.
    component.m_activation = ++m_activations;
    component.m_activeSince = Clock::Frame();
    Entry entry{&component, component.m_activation};
    if (!component.m_started) m_toStart.push_back(entry);
    if (component.m_hooks & Component::hookUpdate) m_updates.push_back(entry);
    if (component.m_hooks & Component::hookLateUpdate) m_lateUpdates.push_back(entry);
}

void World::RunStarted()
{
    // A started hook may activate others: they follow in the same turn.
    for (size_t i = 0; i < m_toStart.size(); ++i) {
        // Copied, because a hook that activates others may move the list's storage.
        Entry entry = m_toStart[i];
        if (entry.IsStale()) continue;
        entry.component->m_started = true;
        Component::CallHook(*entry.component, "Started", &Component::Started);
    }
    m_toStart.clear();
}

void World::RunUpdates()
{
    int64_t frame = Clock::Frame();
    RunHook(m_updates, Component::hookUpdate, [frame](Component& component) {
        if (component.m_activeSince < frame) Component::CallHook(component, "Update", &Component::Update);
    });
}

void World::RunLateUpdates()
{
    RunHook(m_lateUpdates, Component::hookLateUpdate,
            [](Component& component) { Component::CallHook(component, "LateUpdate", &Component::LateUpdate); });
}

// Calls all that are listed now, and drops those that stopped running or turned out not to have the hook.
template<class Call> void World::RunHook(std::vector<Entry>& list, uint8_t hook, Call call)
{
    // Kept entries move down over dropped ones; those that hooks add lie behind count and wait for
    // the next turn. With 5 entries, one dropped and one added, index 4 is erased and the new
    // entry moves there from 5.
    size_t kept = 0, count = list.size();
    for (size_t i = 0; i < count; ++i) {
        Entry entry = list[i];
        if (entry.IsStale()) continue;
        call(*entry.component);
        if (!entry.IsStale() && entry.component->m_hooks & hook) list[kept++] = entry;
    }
    list.erase(list.begin() + kept, list.begin() + count);
}

template<class... A> void World::TellAll(const char* name, void (Component::*hook)(A...), A... arguments)
{
    std::vector<Component*> all;
    for (Scene* scene : AllScenes()) {
        for (Object* root : scene->Roots()) {
            if (root->IsActive()) root->Collect(all, false);
        }
    }
    // Collected beforehand, as hooks may change the trees, and asked again, as an earlier hook may
    // have stopped it.
    for (Component* component : all) {
        if (component->IsRunning()) Component::CallHook(*component, name, hook, arguments...);
    }
}

void World::TellPaused(bool paused)
{
    TellAll("ApplicationPaused", &Component::ApplicationPaused, paused);
}

void World::TellFocused(bool focused)
{
    TellAll("ApplicationFocused", &Component::ApplicationFocused, focused);
}

void World::TellQuitting()
{
    TellAll("ApplicationQuitting", &Component::ApplicationQuitting);
}

void World::Bury(std::unique_ptr<Object> object)
{
    m_goneObjects.push_back(std::move(object));
}

void World::Bury(std::unique_ptr<Component> component)
{
    m_goneComponents.push_back(std::move(component));
}

void World::Bury(std::unique_ptr<Scene> scene)
{
    m_goneScenes.push_back(std::move(scene));
}

void World::FreeDestroyed()
{
    // Freeing an object may destroy others in turn.
    while (!m_goneObjects.empty() || !m_goneComponents.empty()) {
        // IsStale reads the component, so stale entries must go while it is still in memory.
        for (auto* list : {&m_toStart, &m_updates, &m_lateUpdates}) {
            std::erase_if(*list, [](const Entry& entry) { return entry.IsStale(); });
        }
        // Emptying the members first lets destructors bury more for the next round. These two
        // lists are freed when this round ends, objects first.
        auto components = std::exchange(m_goneComponents, {});
        auto objects = std::exchange(m_goneObjects, {});
    }
    m_goneScenes.clear();
}

} // namespace engine
