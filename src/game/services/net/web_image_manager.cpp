/*
 * Fetches web pictures through a queue and keeps them by address, separately for each player.
 * Fetch puts an image into UrlCachedImages and LoadingImages together, so later requests for the
 * same address join the download under way. AdvanceLoads moves the queue on, and a finished image
 * goes through Keep into CachedImages, the list that SaveCachedImages writes to disk. Init reads
 * the saved addresses back.
 */
#include "game/services/net/web_image_manager.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/io/files.h"
#include "game/framework/per_player.h"
#include "game/services/net/prefs_string_list.h"
#include "game/services/net/web_image_loader.h"

namespace NerioGame {

static constexpr std::string_view UrlsPref = "WebImageManagerUrls";

WebImageManager::State& WebImageManager::Now()
{
    static PerPlayer<State> state;
    return *state;
}

std::string WebImageManager::CacheFolder()
{
    return Files::DataFolder() + "/ImageCache";
}

void WebImageManager::Init(int actionLimit)
{
    Now().ActionLimit = actionLimit;
    for (auto& url : PrefsStringList::Load(UrlsPref)) {
        auto image = std::make_shared<CachedImage>(url);
        // An address whose file can't be read isn't registered, so the next Load treats it as
        // unknown and fetches it.
        if (!image->ReadFile()) continue;
        Now().UrlCachedImages[url] = image;
        Keep(image);
    }
}

// --- Asking for one

bool WebImageManager::Load(WebImageLoader& loader, const DownloadedAction& onTextureDownloaded,
                           const ErrorAction& onTextureErrorLoading)
{
    auto image = Find(loader.Url());
    if (image) {
        if (auto picture = image->GetPicture()) {
            image->Join(loader);
            loader.SetImage(picture);
            return true;
        }
        if (!IsOnItsWay(image)) { // damaged on the disk, or refused before
            // The file and the list entry go first; Fetch below then replaces the entry in the map
            // with a fresh image.
            Delete(image->Url);
            std::erase(Now().CachedImages, image);
            image = nullptr;
        }
    }
    if (!image) image = Fetch(loader.Url());
    if (onTextureDownloaded)
        image->OnTextureDownloaded.Add(onTextureDownloaded);
    else
        image->Join(loader);
    if (onTextureErrorLoading) image->OnTextureErrorLoading.Add(onTextureErrorLoading);
    return false;
}

void WebImageManager::Preload(const std::string& url, const DownloadedAction& onTextureDownloaded)
{
    auto image = Find(url);
    auto picture = image ? image->GetPicture() : nullptr;
    if (picture) return onTextureDownloaded(picture);
    if (!image) image = Fetch(url);
    if (onTextureDownloaded) image->OnTextureDownloaded.Add(onTextureDownloaded);
}

void WebImageManager::Remove(const WebImageLoader& loader)
{
    if (auto image = Find(loader.Url())) image->Leave(loader);
}

void WebImageManager::Delete(std::string_view url)
{
    // The temporary image serves just to work out the path. What is in memory under this address
    // stays.
    Files::Delete(CachedImage(std::string(url)).CacheFilePath());
}

WebImageManager::Image WebImageManager::Find(const std::string& url)
{
    auto* known = Now().UrlCachedImages.Find(url);
    return known ? *known : nullptr;
}

WebImageManager::Image WebImageManager::Fetch(const std::string& url)
{
    auto image = std::make_shared<CachedImage>(url);
    Now().UrlCachedImages[url] = image;
    Now().LoadingImages.push_back(image);
    return image;
}

bool WebImageManager::IsOnItsWay(const Image& image)
{
    return std::ranges::find(Now().LoadingImages, image) != Now().LoadingImages.end();
}

void WebImageManager::Keep(const Image& image)
{
    auto& kept = Now().CachedImages;
    if (std::ranges::find(kept, image) == kept.end()) kept.push_back(image);
}

// --- Fetching

// Each image is looked at once a frame; one that failed goes to the end of the queue and holds it up for a moment.
void WebImageManager::AdvanceLoads()
{
    auto& queue = Now().LoadingImages;
    if (queue.empty()) return;
    // With a limit of 3 and five images queued, the first three are started and polled in this
    // frame; the other two wait until one ahead of them leaves.
    int budget = Now().ActionLimit;
    size_t next = 0;
    while (budget > 0 && next < queue.size()) {
        Image image = queue[next];
        // The timer runs down only when the loop reaches this image, and the return leaves those
        // behind it alone for this frame.
        if (image->ErrorTimer > 0) {
            image->ErrorTimer -= static_cast<float>(Clock::Delta());
            return;
        }
        if (!image->IsDownloading()) image->Download();
        DownloadStatus status = image->TakeDownload();
        if (status == DownloadStatus::NotDone) {
            --budget;
            ++next;
            continue;
        }
        // Taken out before any callback runs, since a callback may call Load and add to this same
        // queue. The local image keeps the object alive, and next now points at the one that
        // followed, so it isn't advanced.
        queue.erase(queue.begin() + static_cast<std::ptrdiff_t>(next));
        if (status == DownloadStatus::Done) {
            --budget;
            Keep(image);
            image->TellPicture();
            continue;
        }
        image->ErrorTimer = CachedImage::FailErrorTime;
        // Only Error is tried again. After another failure the image is no longer on its way, so
        // the next Load for its address discards it and fetches anew.
        if (status == DownloadStatus::Error) queue.push_back(image);
        image->OnTextureErrorLoading.Tell(nullptr, status);
    }
}

// --- Keeping

void WebImageManager::SaveCachedImages()
{
    DropExpired();
    PrefsStringList::List urls;
    for (auto& image : Now().CachedImages) {
        bool isListed = std::ranges::find(urls, image->Url) != urls.end();
        // An address is listed once, and only when its file was written, so Init isn't sent
        // looking for a file that couldn't be saved.
        if (!isListed && image->HasContent() && image->WriteFile()) urls.push_back(image->Url);
    }
    PrefsStringList::Save(UrlsPref, urls);
}

// Removes expired images. They are fetched anew when they are next needed; where one is being shown, it stays.
void WebImageManager::DropExpired()
{
    std::erase_if(Now().CachedImages, [](const Image& image) {
        if (!image->IsExpired()) return false;
        Files::Delete(image->CacheFilePath());
        // The map may hold a newer image for this address by now; that one has to stay.
        if (Find(image->Url) == image) Now().UrlCachedImages.Remove(image->Url);
        return true;
    });
}

void WebImageManager::UnloadTextures()
{
    for (auto& image : Now().CachedImages) {
        // An image in use keeps its texture, but the callbacks are dropped from all kept images.
        // Those still in their first download aren't in this list and keep theirs.
        if (!image->IsInUse()) image->UnloadTexture();
        image->OnTextureDownloaded.Clear();
    }
}

} // namespace NerioGame
