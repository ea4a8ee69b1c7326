#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/ui/image.h"
#include "engine/video/video_player.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Shows a film over the whole screen.
class StoryVideoPlayer : public Component
{
    FIELDS(StoryVideoPlayer, Component, videoPlayer, videoImage)
public:
    // A film of the content as a file, since players read nothing else: it is copied once. Empty when there is none.
    static std::string FileOf(const std::string& clip);

    void Play(const std::string& file, bool hasVolume);
    void Hide();

private:
    Ref<VideoPlayer> videoPlayer;
    Ref<RawImage> videoImage;
};

} // namespace NerioGame
