#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// A video file as its decoder sees it; on any thread, but one at a time.
class VideoFile
{
public:
    // Raises when there is nothing to see in it. The first call loads the libraries that decode videos. They are half
    // of all that the game uses, so it starts without them.
    static std::unique_ptr<VideoFile> Open(const std::string& path);
    virtual ~VideoFile() = default;

    virtual double Length() const = 0; // s

    // The next picture in the given size: the video covers it, what stands out is cut off. False at the end.
    virtual bool ReadPicture(int width, int height, std::vector<uint8_t>& rgba, double& time) = 0;
    virtual void Rewind() = 0;

    // Every sound track as a whole: 16 bits, 44.1 kHz, stereo.
    virtual std::vector<std::vector<int16_t>> ReadSounds() const = 0;
    static constexpr int soundRate = 44100, soundChannels = 2;
};

} // namespace engine
