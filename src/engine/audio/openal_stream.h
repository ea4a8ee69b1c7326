#pragma once

#include <memory>
#include <vector>

#include <al.h>

#include "engine/audio/audio_clip.h"

namespace engine {

// Gives a source a long sound a few seconds ahead, decoded beside the main thread. Parts that were heard are freed.
class OpenAlStream : public std::enable_shared_from_this<OpenAlStream>
{
public:
    OpenAlStream(ALuint source, const AudioClip& clip, bool loops, double from);
    ~OpenAlStream(); // after its source
    OpenAlStream(const OpenAlStream&) = delete;

    void Feed(); // each frame
    bool HasSamples() const { return m_spare.size() < pieces; }

private:
    static constexpr size_t pieces = 4; // a second each
    struct Reader;                      // works beside the main thread

    void Queue(const AudioClip::Samples& samples);

    ALuint m_source;
    ALenum m_format;
    int m_rate;
    size_t m_pieceSize;
    std::shared_ptr<Reader> m_reader;
    std::vector<ALuint> m_buffers, m_spare;
    bool m_isDecoding = false, m_hasEnded = false;
};

} // namespace engine
