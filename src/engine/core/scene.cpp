/*
 * Loads and unloads scenes on request. `Load` and `Unload` only queue; `RunRequests` carries the
 * queue out by priority, leaves loads that aren't prepared for a later call, and tells the
 * listeners how each finished request went. `World` holds the loaded scenes and the active one,
 * while the queue, the listeners and the builder are kept per run. A builder must be set before a
 * load is carried out, or that load fails.
 */
#include "engine/core/scene.h"

#include <algorithm>

#include "engine/core/error.h"
#include "engine/core/log.h"
#include "engine/core/per_run.h"
#include "engine/core/world.h"

namespace engine {

std::string Scene::Name() const
{
    // "maps/town.v2.txt" gives "town": the name ends at the first dot. Without a slash, `rfind`
    // gives npos, and npos + 1 wraps to 0, so the whole path is kept.
    std::string name = m_path.substr(m_path.rfind('/') + 1);
    return name.substr(0, name.find('.'));
}

std::vector<Object*> Scene::Roots() const
{
    std::vector<Object*> roots;
    for (auto& root : m_roots) roots.push_back(root.get());
    return roots;
}

Ref<Object> Scene::Root(std::string_view name) const
{
    auto found = std::ranges::find_if(m_roots, [name](auto& root) { return root->Name() == name; });
    return found == m_roots.end() ? nullptr : found->get();
}

void Scene::Add(std::unique_ptr<Object> tree)
{
    // Taken first, because `tree` is handed over in the same call that needs the object.
    Object& root = *tree;
    root.MoveTo(nullptr, this, std::move(tree));
}

namespace {

struct Request
{
    SceneNotice notice;
    int priority = 0;
    bool loads = true;
};

struct Notices
{
    Listeners<const SceneNotice&> loaded, loadFailed, progress, unloaded, unloadFailed;
};

struct Building
{
    Scenes::Builder build = nullptr;
    Scenes::Preparer prepare = nullptr;
};

Building ofTheProgram; // what static objects set before the first run; what is set later holds for one run
struct Present : Building
{
    Present() : Building(ofTheProgram) {}
};

PerRun<std::vector<Request>> requests;
PerRun<Notices> notices;
PerRun<Present> building;

bool IsPrepared(const Request& request)
{
    const std::string& path = request.notice.path;
    // Unloads need no preparing. A scene that is loaded already passes too, so that `LoadNow` can
    // refuse it instead of leaving it to wait. Otherwise the preparer is asked again at each call
    // until it agrees.
    return !request.loads || !building->prepare || Scenes::IsLoaded(path) || building->prepare(path);
}

} // namespace

void Scenes::Load(std::string path, int priority, Any userData)
{
    requests->push_back({{std::move(path), std::move(userData)}, priority, true});
}

void Scenes::Unload(std::string path, Any userData)
{
    requests->push_back({{std::move(path), std::move(userData)}, 0, false});
}

// Requests that are made during this call wait for the next frame. A scene waits until all that it needs is in memory.
void Scenes::RunRequests()
{
    if (requests->empty()) return;
    // Higher priorities go first and equal ones keep their order. Unloads have priority 0, so a
    // load with priority 1 overtakes an unload that was requested before it.
    std::ranges::stable_sort(*requests, std::greater(), &Request::priority);
    // `left` is fixed at the start, so requests appended meanwhile aren't reached. `at` moves only
    // past requests that must wait, since erasing brings the next one to the same place.
    for (size_t left = requests->size(), at = 0; left > 0; --left) {
        // A copy, because builders and hooks may add requests, which can move the list's memory.
        Request request = (*requests)[at];
        SceneNotice& notice = request.notice;
        try {
            // Inside the `try`, so a preparer that throws makes the request fail instead of wait.
            if (!IsPrepared(request)) {
                ++at;
                continue;
            }
            request.loads ? LoadNow(notice) : UnloadNow(notice);
        } catch (const std::exception& exception) {
            notice.error = exception.what();
            Log::Error("scene {0}: {1}", notice.path, notice.error);
        }
        // Erased before the listeners are told, so that they find `IsBusy` false for this request
        // and may ask for the same path again.
        requests->erase(requests->begin() + at);
        if (!notice.error.empty())
            (request.loads ? notices->loadFailed : notices->unloadFailed).Tell(notice);
        else
            (request.loads ? notices->loaded : notices->unloaded).Tell(notice);
    }
}

void Scenes::LoadNow(SceneNotice& notice)
{
    if (IsLoaded(notice.path)) throw Error("the scene is loaded already");
    if (!building->build) throw Error("nobody builds scenes");
    notices->progress.Tell(notice);
    World& world = World::Get();
    auto scene = std::make_unique<Scene>();
    scene->m_path = notice.path;
    // Built before `World` knows the scene: if the builder throws, the list and the active scene
    // stay as they were.
    building->build(*scene, notice.path);
    world.activeScene = scene.get();
    world.scenes.push_back(std::move(scene));
    // Woken last, so that hooks already find the scene loaded and active.
    Object::WakeAll(world.activeScene->Roots());
    notice.progress = 1;
    notices->progress.Tell(notice);
}

void Scenes::UnloadNow(SceneNotice& notice)
{
    World& world = World::Get();
    auto place = std::ranges::find_if(world.scenes, [&](auto& scene) { return scene->Path() == notice.path; });
    if (place == world.scenes.end()) throw Error("the scene is not loaded");
    // Leaves the list before its objects are destroyed, so `Find` no longer gives it to code that
    // runs meanwhile; the local pointer keeps it alive.
    auto scene = std::move(*place);
    world.scenes.erase(place);
    // The scene loaded last among the rest takes over, or the launch scene when none is left, so
    // the active scene is never null here.
    if (world.activeScene == scene.get())
        world.activeScene = world.scenes.empty() ? &world.launchScene : world.scenes.back().get();
    // `Roots` returns a list of its own, so destroying a root can't upset the loop.
    for (Object* root : scene->Roots()) root->Destroy();
    world.Bury(std::move(scene));
}

Ptr<Scene> Scenes::Find(std::string_view path)
{
    for (auto& scene : World::Get().scenes) {
        if (scene->Path() == path) return scene.get();
    }
    return nullptr;
}

// True for loads and unloads alike, also while the request is being carried out.
bool Scenes::IsBusy(std::string_view path)
{
    return std::ranges::any_of(*requests, [path](auto& request) { return request.notice.path == path; });
}

std::vector<std::string> Scenes::Loaded()
{
    std::vector<std::string> paths;
    for (auto& scene : World::Get().scenes) paths.push_back(scene->Path());
    return paths;
}

std::vector<Object*> Scenes::Roots()
{
    std::vector<Object*> roots;
    for (Scene* scene : World::Get().AllScenes()) {
        for (auto& root : scene->m_roots) roots.push_back(root.get());
    }
    return roots;
}

Scene& Scenes::Active()
{
    return *World::Get().activeScene;
}

void Scenes::SetActive(std::string_view path)
{
    auto scene = Find(path);
    // Going through `*scene` raises an error for a path that isn't loaded, instead of storing
    // null.
    World::Get().activeScene = &*scene;
}

Listeners<const SceneNotice&>& Scenes::OnLoaded()
{
    return notices->loaded;
}

Listeners<const SceneNotice&>& Scenes::OnLoadFailed()
{
    return notices->loadFailed;
}

Listeners<const SceneNotice&>& Scenes::OnProgress()
{
    return notices->progress;
}

Listeners<const SceneNotice&>& Scenes::OnUnloaded()
{
    return notices->unloaded;
}

Listeners<const SceneNotice&>& Scenes::OnUnloadFailed()
{
    return notices->unloadFailed;
}

void Scenes::SetBuilder(Builder newBuilder, Preparer newPreparer)
{
    // The first builder set becomes the program's default, from which a run's copy starts; later
    // calls change only the present run's copy.
    Building& set = ofTheProgram.build ? *building : ofTheProgram;
    set = {newBuilder, newPreparer};
}

} // namespace engine
