#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/date_time.h"
#include "engine/core/listeners.h"
#include "engine/core/record.h"
#include "engine/io/http.h"
#include "engine/render/texture.h"
#include "game/framework/prelude.h"

namespace NerioGame {

class WebImageLoader;

enum class DownloadStatus
{
    Done,
    NotDone,
    Error,
    FormatNotSupported
};

// A picture from the web: on its way, in memory, or in its file.
class CachedImage : public Record
{
public:
    using Picture = std::shared_ptr<Texture>;
    static constexpr float FailErrorTime = 0.5f; // s until it is tried again

    explicit CachedImage(std::string url);

    const std::string Url;
    const std::string EncryptedUrl; // its name in the cache
    std::string CacheFilePath() const;

    Picture GetPicture(); // from the bytes, if it must be; nothing while there is none
    bool HasContent() const { return texture || !bytes.empty(); }
    bool IsInUse() const;
    void Join(WebImageLoader& loader); // shows the picture there, now or when it comes
    void Leave(const WebImageLoader& loader);
    void UnloadTexture() { texture = nullptr; }

    bool ReadFile();
    bool WriteFile() const; // unless it is there
    bool IsExpired() const;

    void Download();
    bool IsDownloading() const { return static_cast<bool>(www); }
    DownloadStatus TakeDownload(); // what became of it; then it is over
    void TellPicture();

    float ErrorTimer = 0;
    Listeners<const Picture&> OnTextureDownloaded;
    Listeners<const Picture&, DownloadStatus> OnTextureErrorLoading;

private:
    Picture texture;
    std::string bytes;
    std::shared_ptr<HttpCall> www;
    std::optional<HttpAnswer> answer;
    std::vector<Ref<WebImageLoader>> loaders;
};

} // namespace NerioGame
