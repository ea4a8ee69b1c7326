#pragma once

#include <deque>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/ordered_map.h"
#include "game/framework/prelude.h"
#include "game/services/net/cached_image.h"

namespace NerioGame {

// Pictures from the web, by their address. Some are fetched at a time; they stay in memory, and for a week on the disk.
class WebImageManager
{
public:
    using Picture = CachedImage::Picture;
    using DownloadedAction = Action<const Picture&>;
    using ErrorAction = Action<const Picture&, DownloadStatus>;

    static void Init(int actionLimit); // how many are fetched at a time
    static void AdvanceLoads();        // after all updates of a frame
    static void SaveCachedImages();

    // True if the picture was in memory and the loader shows it already. Otherwise the loader shows it when it arrives,
    // unless there is an `onTextureDownloaded`, which must do it then.
    static bool Load(WebImageLoader& loader, const DownloadedAction& onTextureDownloaded = {},
                     const ErrorAction& onTextureErrorLoading = {});
    static void Preload(const std::string& url, const DownloadedAction& onTextureDownloaded = {});
    static void Remove(const WebImageLoader& loader);
    static void Delete(std::string_view url); // its file
    static void UnloadTextures();             // of those that nobody shows

    static std::string CacheFolder();

private:
    using Image = std::shared_ptr<CachedImage>;
    struct State
    {
        int ActionLimit = 3;
        std::deque<Image> LoadingImages;
        OrderedMap<std::string, Image> UrlCachedImages;
        std::vector<Image> CachedImages; // that are or were complete
    };
    static State& Now();
    static Image Find(const std::string& url);
    static Image Fetch(const std::string& url);
    static bool IsOnItsWay(const Image& image);
    static void Keep(const Image& image);
    static void DropExpired();
};

} // namespace NerioGame
