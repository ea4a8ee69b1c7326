#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/any.h"
#include "engine/core/fields.h"
#include "engine/core/routine.h"

namespace engine {

struct PictureUser;

// A file as it is.
class BytesAsset : public Tracked
{
public:
    std::string Text() const { return {bytes.begin(), bytes.end()}; }

    std::string name;
    std::vector<uint8_t> bytes;
};
template<> struct AssetLoader<BytesAsset>
{
    static BytesAsset* Load(std::string_view path);
};

struct AssetAnswer
{
    std::string path;
    Any userData;
    float seconds = 0; // from the request to the answer
    std::string error; // empty when it was loaded
};

// Everything that ships as content. Paths are "Assets/UI/coin.png", "Assets/UI/coin" or, for built-in ones, "UI/coin";
// blanks, backslashes and "@2x" occur. A path that leads out of the folder finds nothing.
class Assets
{
public:
    // Loads it at once. If the same path is being loaded in the background, both give the same instance. Null if it is
    // missing or of another type.
    template<class T> static Ptr<T> Load(std::string_view path) { return AssetLoader<T>::Load(path); }
    // The answer comes in a later frame, cached or not.
    template<class T>
    static void LoadLater(std::string_view path, Action<Ptr<T>, const AssetAnswer&> done, int priority = 0,
                          Any userData = {});

    // Unpacks a picture's atlas in the background, also before there is a window to draw it in.
    static void ReadAhead(std::string_view picture);
    static void ReadAhead(const PictureUser& user); // all its pictures that aren't in memory

    static bool Exists(std::string_view path);
    static std::string FileOf(std::string_view path); // where the file itself lies; empty when there is none
    static std::vector<std::string> List(std::string_view folder); // sorted by the number in the name
    static void Unload(std::string_view path);
    // Frees the pictures that aren't being drawn, one a frame, while `IsReleasing` is true. A sprite can still be used
    // afterwards: its picture comes back when it is drawn.
    static void ReleaseUnused();
    static bool IsReleasing();

    // Adds a folder with content. Those added later win, so downloaded bundles replace what ships with the game.
    static void AddFolder(std::string path);
    static std::vector<std::string> Folders();

private:
    // Reads and decodes off the main thread, then calls back on it.
    static void Prepare(const std::type_info& type, std::string path, int priority, Action<const AssetAnswer&> done);
};

Wait Loaded(std::string_view path); // for routines: has it been loaded?

template<class T>
void Assets::LoadLater(std::string_view path, Action<Ptr<T>, const AssetAnswer&> done, int priority, Any userData)
{
    struct Request : Record
    {
        Action<Ptr<T>, const AssetAnswer&> done;
        Any userData;
    };
    auto request = std::make_shared<Request>();
    request->done = std::move(done);
    request->userData = std::move(userData);
    Prepare(typeid(T), std::string(path), priority, Bind(request.get(), [request](const AssetAnswer& answer) {
                AssetAnswer full = answer;
                full.userData = request->userData;
                request->done(full.error.empty() ? Load<T>(full.path) : Ptr<T>(), full);
            }));
}

} // namespace engine
