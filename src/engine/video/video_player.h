#pragma once

#include <memory>
#include <string>

#include "engine/core/fields.h"
#include "engine/render/texture.h"

namespace engine {

// Plays a local file into a picture that a `RawImage` shows.
class VideoPlayer : public Component
{
    FIELDS(VideoPlayer, Component, loops)
public:
    VideoPlayer();
    ~VideoPlayer() override;

    void Open(std::string file); // answers in a later frame
    void Play();
    void Pause();
    void Stop();
    bool IsPlaying() const;
    double Time() const;
    double Length() const;
    void SetVolume(int track, float volume);
    const std::shared_ptr<Texture>& Picture() const; // 1125 x 2436 unless set
    void SetPicture(std::shared_ptr<Texture> texture);

    bool loops = false;
    Action<> onReady, onEnded;
    Action<const std::string&> onFailed;

protected:
    void Update() override;
    void Destroyed() override;

private:
    struct Stream;
    std::unique_ptr<Stream> m_stream;
};

} // namespace engine
