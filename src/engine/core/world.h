#pragma once

#include <memory>
#include <vector>

#include "engine/core/object.h"
#include "engine/core/scene.h"

namespace engine {

// Everything that lives in one run of the game: its scenes, the components whose hooks are due, and what was destroyed
// in this frame. For the frame and the classes of this folder alone.
class World
{
public:
    static World& Get();

    // In order of activation
    void RunStarted();
    void RunUpdates();
    void RunLateUpdates();

    void TellPaused(bool paused);
    void TellFocused(bool focused);
    void TellQuitting();

    void Enlist(Component& component); // it has begun to run, so its hooks are due
    void Bury(std::unique_ptr<Object> object);
    void Bury(std::unique_ptr<Component> component);
    void Bury(std::unique_ptr<Scene> scene);
    void FreeDestroyed();

    Scene launchScene, keptScene;
    std::vector<std::unique_ptr<Scene>> scenes; // loaded ones, oldest first
    Scene* activeScene = &launchScene;
    std::vector<Scene*> AllScenes();
    void CountRanks(); // of all objects, after trees changed
    bool ranksAreStale = true;

private:
    // Stale once the component has stopped running, even if it runs again by now.
    struct Entry
    {
        Component* component;
        uint64_t activation;

        bool IsStale() const;
    };

    template<class Call> void RunHook(std::vector<Entry>& list, uint8_t hook, Call call);
    template<class... A> void TellAll(const char* name, void (Component::*hook)(A...), A... arguments);

    uint64_t m_activations = 0;
    std::vector<Entry> m_toStart, m_updates, m_lateUpdates;
    std::vector<std::unique_ptr<Scene>> m_goneScenes;
    std::vector<std::unique_ptr<Object>> m_goneObjects;
    std::vector<std::unique_ptr<Component>> m_goneComponents;
};

} // namespace engine
