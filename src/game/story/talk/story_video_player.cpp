#include "game/story/talk/story_video_player.h"

namespace NerioGame {

REGISTER_TYPE(StoryVideoPlayer);

void StoryVideoPlayer::Play(const std::string& file, bool hasVolume)
{
    Owner().SetActive(true);
    videoPlayer->SetPicture(nullptr); // another one for each film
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
