/*
 * Puts a picture into a raw image, taken from the web or from the game's own assets. Load first
 * leaves the image it was waiting for, then asks the virtual LoadImage. A false answer means that
 * nothing is shown yet, so SetDefaultImage fills the gap until the manager calls SetImage.
 */
#include "game/services/net/web_image_loader.h"

#include "engine/assets/assets.h"

namespace NerioGame {

REGISTER_TYPE(CommonImageLoader);
REGISTER_TYPE(UIWebImageLoader);

void WebImageLoader::Load(const std::string& newUrl, const WebImageManager::DownloadedAction& onTextureDownloaded,
                          const WebImageManager::ErrorAction& onTextureErrorLoading)
{
    // Has to come before url changes, because the manager finds the image to leave by the loader's
    // current address.
    WebImageManager::Remove(*this);
    url = newUrl;
    if (!LoadImage(onTextureDownloaded, onTextureErrorLoading)) SetDefaultImage();
}

bool WebImageLoader::LoadImage(const WebImageManager::DownloadedAction& onTextureDownloaded,
                               const WebImageManager::ErrorAction& onTextureErrorLoading)
{
    return !url.empty() && WebImageManager::Load(*this, onTextureDownloaded, onTextureErrorLoading);
}

bool CommonImageLoader::LoadImage(const WebImageManager::DownloadedAction& onTextureDownloaded,
                                  const WebImageManager::ErrorAction& onTextureErrorLoading)
{
    // An empty address goes to the base as well, which refuses it, so that Load falls back to the
    // default. "icons/a" is read from the assets.
    if (url.empty() || url.find("://") != std::string::npos)
        return WebImageLoader::LoadImage(onTextureDownloaded, onTextureErrorLoading);
    auto own = Assets::Load<Texture>(url);
    if (own) Show(own);
    return static_cast<bool>(own);
}

void CommonImageLoader::SetImage(const Picture& picture)
{
    if (image) image->SetTexture(picture);
}

void CommonImageLoader::SetDefaultImage()
{
    if (DefaultTexture) Show(DefaultTexture);
}

void CommonImageLoader::Show(Ptr<Texture> texture)
{
    SetImage(Picture(Picture(), texture.Get())); // the store keeps it
}

void UIWebImageLoader::SetImage(const Picture& picture)
{
    if (image) image->SetTexture(picture);
}

} // namespace NerioGame
