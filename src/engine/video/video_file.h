#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// A video file as its decoder sees it; on any thread, but one at a time. Raises when there is nothing to see in it.
class VideoFile
{
public:
    explicit VideoFile(const std::string& path);
    ~VideoFile();

    double Length() const; // s

    // The next picture in the given size: the video covers it, what stands out is cut off. False at the end.
    bool ReadPicture(int width, int height, std::vector<uint8_t>& rgba, double& time);
    void Rewind();

    // Every sound track as a whole: 16 bits, 44.1 kHz, stereo.
    static std::vector<std::vector<int16_t>> ReadSounds(const std::string& path);
    static constexpr int soundRate = 44100, soundChannels = 2;

private:
    struct Decoder;
    std::unique_ptr<Decoder> m_decoder;
    struct Scaler;
    std::unique_ptr<Scaler> m_scaler;
};

} // namespace engine
