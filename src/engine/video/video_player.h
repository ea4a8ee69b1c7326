#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/render/texture.h"

namespace engine {

// Plays a local file into a picture that a `RawImage` shows. The video fills the picture; what stands out is cut off.
class VideoPlayer : public Component
{
    FIELDS(VideoPlayer, Component, loops)
public:
    VideoPlayer();
    ~VideoPlayer() override;

    void Open(std::string file); // answers in a later frame
    void Play();                 // at once, or as soon as the file is open
    void Pause();
    void Stop(); // closes the file; the picture stays as it is
    bool IsPlaying() const { return m_isPlaying; }
    double Time() const;   // s
    double Length() const; // s; 0 until it is ready
    void SetVolume(int track, float volume);
    const std::shared_ptr<Texture>& Picture() const { return m_picture; }
    void SetPicture(std::shared_ptr<Texture> picture); // for the next file; without one, each gets 1125 x 2436

    bool loops = false;
    Action<> onReady, onEnded;
    Action<const std::string&> onFailed;

protected:
    void Deactivated() override; // falls silent and stands still

private:
    struct File;

    void Update() override;
    bool TakeFacts(File& file);
    bool Move(File& file);

    std::shared_ptr<Texture> m_picture, m_givenPicture;
    std::shared_ptr<File> m_file;
    std::vector<float> m_volumes; // by track
    bool m_isPlaying = false;
};

} // namespace engine
