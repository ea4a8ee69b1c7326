#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/any.h"
#include "engine/core/listeners.h"
#include "engine/core/object.h"

namespace engine {

// A tree of objects that comes and goes as a whole.
class Scene
{
public:
    const std::string& Path() const { return m_path; }
    std::string Name() const; // the file's name without folder and extension
    std::vector<Object*> Roots() const;
    Ref<Object> Root(std::string_view name) const;
    void Add(std::unique_ptr<Object> tree); // for the scene's builder; hooks run once the whole scene is built

private:
    friend class Object;
    friend class Scenes;

    std::string m_path;
    std::vector<std::unique_ptr<Object>> m_roots;
};

struct SceneNotice
{
    std::string path;
    Any userData;
    float progress = 0;
    std::string error;
};

// Loads and unloads scenes in the background; every answer comes in a later frame.
class Scenes
{
public:
    static void Load(std::string path, int priority = 0, Any userData = {});
    static void Unload(std::string path, Any userData = {});
    static Ptr<Scene> Find(std::string_view path);
    static bool IsLoaded(std::string_view path) { return static_cast<bool>(Find(path)); }
    static bool IsBusy(std::string_view path); // being loaded or unloaded
    static std::vector<std::string> Loaded();  // without the launch scene, oldest first
    static std::vector<Object*> Roots();       // of all scenes, the launch scene included
    static Scene& Active();                    // where new roots go: the last one that loaded
    static void SetActive(std::string_view path);

    static Listeners<const SceneNotice&>& OnLoaded();
    static Listeners<const SceneNotice&>& OnLoadFailed();
    static Listeners<const SceneNotice&>& OnProgress();
    static Listeners<const SceneNotice&>& OnUnloaded();
    static Listeners<const SceneNotice&>& OnUnloadFailed();

    // Fills a scene from its file. The asset store puts itself here.
    using Builder = void (*)(Scene& scene, const std::string& path);
    // Asked once a frame until what the builder needs is in memory.
    using Preparer = bool (*)(const std::string& path);
    static void SetBuilder(Builder builder, Preparer preparer = nullptr);

private:
    friend class Frame;
    static void RunRequests();
    static void LoadNow(SceneNotice& notice);
    static void UnloadNow(SceneNotice& notice);
};

} // namespace engine
