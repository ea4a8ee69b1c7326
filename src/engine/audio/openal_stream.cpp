/*
 * Keeps up to four pieces of a long sound queued on an OpenAL source. Feed takes back buffers that
 * were heard and has the next piece decoded in the background, and Queue fills a spare buffer with
 * it on the main thread. Only one piece is decoded at a time, which keeps them in order and the
 * Reader on one thread.
 */
#include "engine/audio/openal_stream.h"

#include "engine/audio/ogg_reader.h"
#include "engine/audio/sound_facts.h"
#include "engine/core/main_thread.h"
#include "engine/io/files.h"

namespace engine {

struct OpenAlStream::Reader
{
    AudioClip::Samples Next(size_t least)
    {
        // Opened at the first piece, so that reading the file doesn't hold up the main thread
        // either.
        if (!ogg) {
            auto packed = std::make_shared<const std::string>(Files::Read(file).value_or(""));
            ogg = std::make_unique<OggStream>(packed, from, loops);
        }
        return ogg->Next(least);
    }

    std::string file;
    double from;
    bool loops;
    std::unique_ptr<OggStream> ogg;
};

// A piece counts the samples of all channels: at 44100 Hz in stereo it has 88200, which last one
// second.
OpenAlStream::OpenAlStream(ALuint source, const AudioClip& clip, bool loops, double from)
    : m_source(source),
      m_format(clip.channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16),
      m_rate(clip.rate),
      m_pieceSize(static_cast<size_t>(clip.rate) * static_cast<size_t>(clip.channels)),
      m_reader(std::make_shared<Reader>(FileOf(clip), from, loops)),
      m_buffers(pieces)
{
    alGenBuffers(pieces, m_buffers.data());
    m_spare = m_buffers;
}

OpenAlStream::~OpenAlStream()
{
    alDeleteBuffers(pieces, m_buffers.data());
}

void OpenAlStream::Feed()
{
    ALint heard = 0;
    alGetSourcei(m_source, AL_BUFFERS_PROCESSED, &heard);
    for (; heard > 0; --heard) alSourceUnqueueBuffers(m_source, 1, &m_spare.emplace_back());
    if (m_spare.empty() || m_isDecoding || m_hasEnded) return;

    constexpr int beforePictures = 1000; // a priority: a gap in the music would be heard at once
    m_isDecoding = true;
    // Shares the Reader but not the stream, which may be gone when the samples arrive; they are
    // then dropped.
    auto decode = [reader = m_reader, size = m_pieceSize, stream = weak_from_this()] {
        MainThread::Post([stream, samples = reader->Next(size)] {
            if (auto self = stream.lock()) self->Queue(samples);
        });
    };
    Background::Run(std::move(decode), beforePictures);
}

void OpenAlStream::Queue(const AudioClip::Samples& samples)
{
    m_isDecoding = false;
    m_hasEnded = samples.empty();
    if (m_hasEnded) return;
    // There is one: Feed asks for a piece only with a buffer to spare, and nothing else takes it
    // meanwhile.
    ALuint buffer = m_spare.back();
    m_spare.pop_back();
    alBufferData(buffer, m_format, samples.data(), static_cast<ALsizei>(samples.size() * sizeof(samples[0])), m_rate);
    alSourceQueueBuffers(m_source, 1, &buffer);
}

} // namespace engine
