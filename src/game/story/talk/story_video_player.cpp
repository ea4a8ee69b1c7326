#include "game/story/talk/story_video_player.h"

#include "engine/assets/assets.h"
#include "engine/io/files.h"
#include "game/data/asset_utility.h"

namespace NerioGame {

REGISTER_TYPE(StoryVideoPlayer);

// Writes the copy under another name first, so that a file with the right name is always complete.
static bool CopyVideoToDataFolder(const std::string& savePath, const std::string& clip)
{
    std::string asset = AssetUtility::GetAsset("Story/" + clip + ".bytes");
    auto video = Assets::Load<BytesAsset>(asset);
    if (!video) return false;
    std::string part = savePath + ".part";
    Files::CreateFolder(savePath.substr(0, savePath.rfind('/')));
    bool isSaved = Files::Write(part, video->Text()) && Files::Rename(part, savePath);
    Assets::Unload(asset);
    return isSaved;
}

std::string StoryVideoPlayer::FileOf(const std::string& clip)
{
    auto path = Files::Join(Files::DataFolder(), clip + ".mp4"); // nothing when it leads out of the folder
    return path && (Files::Exists(*path) || CopyVideoToDataFolder(*path, clip)) ? *path : "";
}

void StoryVideoPlayer::Play(const std::string& file, bool hasVolume)
{
    Owner().SetActive(true);
    videoPlayer->SetPicture(nullptr); // a new picture for each video
    videoPlayer->Open(file);
    videoPlayer->SetVolume(0, hasVolume ? 1 : 0);
    videoPlayer->Play();
    videoImage->SetTexture(videoPlayer->Picture());
}

void StoryVideoPlayer::Hide()
{
    videoPlayer->Stop();
    videoPlayer->SetPicture(nullptr);
    videoImage->SetTexture(nullptr);
    Owner().SetActive(false);
}

} // namespace NerioGame
