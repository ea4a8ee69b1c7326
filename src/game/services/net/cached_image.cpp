/*
 * Moves one web picture between its download, its bytes in memory, its cache file and the texture
 * made from them. `Download` starts the request and `TakeDownload` is polled until it ends; after
 * that `WriteFile` can keep the bytes and `TellPicture` hands the texture to listeners and joined
 * loaders. The bytes stay after decoding, so an unloaded texture can be made again without file or
 * net.
 */
#include "game/services/net/cached_image.h"

#include <algorithm>
#include <utility>

#include "engine/core/clock.h"
#include "engine/io/digest.h"
#include "engine/io/files.h"
#include "engine/render/web_picture.h"
#include "game/services/net/web_image_loader.h"
#include "game/services/net/web_image_manager.h"

namespace NerioGame {

// `Url` is declared before `EncryptedUrl`, so the hash reads the finished member and not the
// moved-from parameter.
CachedImage::CachedImage(std::string url) : Url(std::move(url)), EncryptedUrl(Sha1(Url)) {}

std::string CachedImage::CacheFilePath() const
{
    return WebImageManager::CacheFolder() + "/" + EncryptedUrl;
}

CachedImage::Picture CachedImage::GetPicture()
{
    if (!texture && !bytes.empty()) texture = ReadWebPicture(bytes);
    return texture;
}

// --- Who shows it

bool CachedImage::IsInUse() const
{
    return std::ranges::any_of(loaders, [](auto& loader) { return static_cast<bool>(loader); });
}

void CachedImage::Join(WebImageLoader& loader)
{
    // Leaving first keeps a loader from being listed twice, and clears out entries whose loader is
    // gone.
    Leave(loader);
    loaders.push_back(&loader);
}

void CachedImage::Leave(const WebImageLoader& loader)
{
    std::erase_if(loaders, [&](auto& each) { return !each || each == &loader; });
}

void CachedImage::TellPicture()
{
    OnTextureDownloaded.Tell(texture);
    // The loop runs over a copy, since `SetImage` may lead to `Join` or `Leave`, which change
    // `loaders`.
    for (auto& loader : std::vector(loaders)) {
        if (loader) loader->SetImage(texture);
    }
}

// --- Its file

bool CachedImage::ReadFile()
{
    bytes = Files::Read(CacheFilePath()).value_or("");
    return !bytes.empty();
}

bool CachedImage::WriteFile() const
{
    if (Files::Exists(CacheFilePath())) return true;
    Files::CreateFolder(WebImageManager::CacheFolder());
    return Files::Write(CacheFilePath(), bytes);
}

bool CachedImage::IsExpired() const
{
    constexpr double CacheExpiry = 7 * 86400; // s
    auto written = Files::WriteTime(CacheFilePath());
    // A missing file has no write time and so doesn't count as expired.
    return written && *written + TimeSpan::FromSeconds(CacheExpiry) < WallClock::Utc();
}

// --- Its download

void CachedImage::Download()
{
    constexpr int low = -1;
    answer.reset();
    www = Http::Send({.url = Url, .priority = low});
    www->Answer().Then(Bind(this, [this](const HttpAnswer& arrived) { answer = arrived; }));
}

DownloadStatus CachedImage::TakeDownload()
{
    // Needs a `Download` before it: `www` is null otherwise, and again once a result was taken.
    if (!www->IsDone()) return DownloadStatus::NotDone;
    www = nullptr;
    auto arrived = std::exchange(answer, std::nullopt);
    if (!arrived) return DownloadStatus::Error;
    if (arrived->body.starts_with("GIF")) return DownloadStatus::FormatNotSupported;
    bytes = std::move(arrived->body);
    // Decoding is the test of the bytes. Those that give no picture are dropped, so `HasContent`
    // doesn't report them.
    if (GetPicture()) return DownloadStatus::Done;
    bytes.clear();
    return DownloadStatus::Error;
}

} // namespace NerioGame
