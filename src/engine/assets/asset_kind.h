#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/assets/picture_user.h"
#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/core/ordered_map.h"
#include "engine/core/per_run.h"
#include "engine/core/type_name.h"

namespace engine {

struct AssetAnswer;

// A file of the content folders on its way to become an asset.
struct AssetFile
{
    std::string name; // its path below the content folder, without the ending
    std::string path;
    std::string bytes;
    std::shared_ptr<void> decoded; // what the kind made of the bytes beside the main thread
};

// "UI/coin#1001" is found as "UI/coin", too: what follows the # is its id in the asset table.
std::string WithoutId(std::string name);

// One kind of asset. All that exist are known by the C++ type of the asset.
class AssetKind
{
public:
    virtual ~AssetKind() = default;

    static const AssetKind* Of(const std::type_info& type);
    static const std::vector<const AssetKind*>& All();

    // "Assets\UI\coin.png" and "UI/coin" name the same thing. Empty when the path leads out of the folder.
    std::string NameOf(std::string_view path) const;
    virtual bool Exists(const std::string& name) const { return !FindFile(name).empty(); }
    virtual bool IsLoaded(const std::string& name) const = 0;
    virtual void Unload(const std::string& name) const = 0;
    // Reads those pictures of a loaded asset that aren't in memory.
    virtual void WantPictures(const std::string& /*name*/) const {}
    virtual void ForgetMissing() const = 0;
    // The files that were referred to since the last call and aren't in memory yet.
    virtual std::vector<AssetFile> TakeWanted() const { return {}; }
    // Frees one asset that nobody needs just now. False if there is none.
    virtual bool ReleaseOne() const { return false; }

    // Loading takes three steps: `FileFor` finds the file, `Read` reads it on any thread, `Take` makes the asset of it
    // on the main thread.
    virtual AssetFile FileFor(const std::string& name) const { return {.name = name, .path = FindFile(name)}; }
    bool Read(AssetFile& file) const;
    virtual bool Take(AssetFile& file) const = 0; // false if the file is bad; the log says why
    // Does all of this, reading in the background. A file that is asked for again meanwhile is read only once. `done`
    // comes in a later frame and says whether there is an asset now.
    void ReadLater(AssetFile file, int priority = 0, Action<bool> done = {}) const;

protected:
    AssetKind(const std::type_info& type, std::vector<std::string> endings, void (*decode)(AssetFile&));
    std::string FindFile(const std::string& name) const; // empty when there is none

private:
    std::vector<std::string> m_endings;
    void (*m_decode)(AssetFile&);
    // Callbacks for files that are being read.
    mutable PerRun<OrderedMap<std::string, std::vector<Action<bool>>>> m_waiting;
};

// Reads what was referred to since the last call and isn't in memory yet, then calls back. False if there is nothing to
// read; then no call comes.
bool LoadWanted(Action<const AssetAnswer&> done);

// Assets that are one file each. A kind is a static object beside its loader; an `Error` says what is wrong with a
// file:
//
//     static const AssetFiles<AnimatorData> animators({".anim.json"}, &MakeAnimator);
//     AnimatorData* AssetLoader<AnimatorData>::Load(std::string_view path) { return animators.Load(path); }
//
// `decode` may do the heavy part in the background. It must not touch the game's objects.
template<class T> class AssetFiles final : public AssetKind
{
public:
    using Make = std::shared_ptr<T> (*)(AssetFile& file);

    AssetFiles(std::vector<std::string> endings, Make make, void (*decode)(AssetFile&) = nullptr)
        : AssetKind(typeid(T), std::move(endings), decode), m_make(make)
    {
    }

    // Loads it at once. If it is missing, this returns null, and logs it the first time.
    T* Load(std::string_view path) const { return Share(path).get(); }
    std::shared_ptr<T> Share(std::string_view path) const
    {
        if (path.empty()) return nullptr;
        std::string name = NameOf(path);
        if (!m_known->Contains(name)) {
            AssetFile file = FileFor(name);
            if (!file.path.empty() && m_known->Contains(file.path)) {
                (*m_known)[name] = m_known->Get(file.path);
            } else if (file.path.empty() || !Read(file)) {
                Log::Warning("There is no {0} \"{1}\".", ShortTypeName<T>(), path);
                (*m_known)[name] = nullptr; // looked for in vain
            } else {
                Take(file);
            }
        }
        return m_known->Get(name);
    }

    bool IsLoaded(const std::string& name) const override { return m_known->Get(name) != nullptr; }
    void Unload(const std::string& name) const override
    {
        auto asset = m_known->Get(name);
        for (size_t i = m_known->Size(); i-- > 0;) {
            if (m_known->At(i).second == asset) m_known->Remove(std::string(m_known->At(i).first));
        }
        MainThread::Post([kept = std::move(asset)] {}); // kept until the next frame, for code that is using it just now
    }
    void WantPictures(const std::string& name) const override
    {
        if constexpr (std::is_base_of_v<PictureUser, T>) m_known->Get(name)->WantPictures();
    }
    void ForgetMissing() const override { Unload({}); } // removes all names under which nothing was found
    bool Take(AssetFile& file) const override
    {
        auto& asset = (*m_known)[file.path];
        if (!asset) Guarded(file.path, [&] { asset = m_make(file); });
        (*m_known)[file.name] = asset;
        return asset != nullptr;
    }

private:
    Make m_make;
    mutable PerRun<OrderedMap<std::string, std::shared_ptr<T>>> m_known; // by name and by file; null: missing
};

} // namespace engine
