#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "game/framework/prelude.h"
#include "game/services/net/web_image_manager.h"

namespace NerioGame {

// Shows a picture from the web as soon as it is there.
class WebImageLoader : public Component
{
    FIELDS(WebImageLoader, Component)
public:
    using Picture = WebImageManager::Picture;

    void Load(const std::string& newUrl, const WebImageManager::DownloadedAction& onTextureDownloaded = {},
              const WebImageManager::ErrorAction& onTextureErrorLoading = {});
    const std::string& Url() const { return url; }

    virtual void SetImage(const Picture& picture) = 0;
    virtual void SetDefaultImage() {} // until then

protected:
    // True when it shows already
    virtual bool LoadImage(const WebImageManager::DownloadedAction& onTextureDownloaded,
                           const WebImageManager::ErrorAction& onTextureErrorLoading);
    void Deactivated() override { WebImageManager::Remove(*this); }
    void Destroyed() override { WebImageManager::Remove(*this); }

    std::string url;
};

// An address without "://" is one of the game's own pictures.
class CommonImageLoader : public WebImageLoader
{
    FIELDS(CommonImageLoader, WebImageLoader, image, DefaultTexture)
public:
    void SetImage(const Picture& picture) override;
    void SetDefaultImage() override;

protected:
    bool LoadImage(const WebImageManager::DownloadedAction& onTextureDownloaded,
                   const WebImageManager::ErrorAction& onTextureErrorLoading) override;

private:
    void Show(Ptr<Texture> texture);

    Ref<RawImage> image;
    Ptr<Texture> DefaultTexture;
};

// On the raw image beside it
class UIWebImageLoader : public WebImageLoader
{
    FIELDS(UIWebImageLoader, WebImageLoader)
public:
    void SetImage(const Picture& picture) override;

protected:
    void Created() override { image = Get<RawImage>(); }

private:
    Ref<RawImage> image;
};

} // namespace NerioGame
