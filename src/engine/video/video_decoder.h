#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

namespace engine {

// Reads a video ahead beside the main thread. The main thread takes what is ready and never waits.
class VideoDecoder : public std::enable_shared_from_this<VideoDecoder>
{
public:
    VideoDecoder(std::string path, int width, int height) : m_path(std::move(path)), m_width(width), m_height(height) {}

    struct Facts
    {
        double length = 0; // s
        std::vector<std::vector<int16_t>> sounds;
        std::string error;
    };
    void Open();
    bool TakeFacts(Facts& facts); // once, when they are there
    void ReadAhead(bool loops);
    // Gives the pixels of the latest picture that is due; earlier ones are skipped. Empty if there is no new one.
    std::vector<uint8_t> TakePicture(int round, double time);

private:
    struct Reading;
    struct Picture
    {
        int round = 0; // how often the video had begun anew
        double time = 0;
        std::vector<uint8_t> rgba;
    };

    void Read(bool loops);

    const std::string m_path;
    const int m_width, m_height;

    std::shared_ptr<Reading> m_reading; // of the job that runs; there is one at a time
    std::mutex m_mutex;                 // for all below
    bool m_isBusy = false, m_hasEnded = false;
    std::unique_ptr<Facts> m_facts;
    std::deque<Picture> m_ready;
};

} // namespace engine
