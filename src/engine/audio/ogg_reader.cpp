/*
 * Lets the vorbisfile library read Ogg Vorbis from bytes in memory, through callbacks that move a
 * place within them. ReadOggFacts and DecodeOgg open the bytes for a single call, while OggStream
 * keeps them open and goes on decoding where its last piece ended.
 */
#include "engine/audio/ogg_reader.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstdio>
#include <cstring>
#include <utility>

#include <vorbis/vorbisfile.h>

#include "engine/core/error.h"

namespace engine {

namespace {

class OggFile
{
public:
    explicit OggFile(std::string_view bytes) : m_bytes(bytes)
    {
        ov_callbacks callbacks{&Read, &Seek, nullptr, &Tell};
        if (ov_open_callbacks(this, &m_file, nullptr, 0, callbacks) != 0) throw Error("this is no Ogg Vorbis sound");
        if (ov_info(&m_file, -1)->channels > 2) {
            // The destructor doesn't run when a constructor throws, so the opened file is cleared
            // here.
            ov_clear(&m_file);
            throw Error("a sound has one or two channels");
        }
    }
    ~OggFile() { ov_clear(&m_file); }
    // The library holds `this` for its callbacks, so the object must stay where it is.
    OggFile(const OggFile&) = delete;

    OggFacts Facts()
    {
        const vorbis_info* info = ov_info(&m_file, -1);
        return {info->channels, static_cast<int>(info->rate), ov_time_total(&m_file, -1)};
    }

    AudioClip::Samples Decode()
    {
        AudioClip::Samples samples;
        auto total = static_cast<size_t>(std::max<ogg_int64_t>(ov_pcm_total(&m_file, -1), 0)) * Facts().channels;
        constexpr size_t likelyPacking = 64; // a damaged file may claim any length
        // Reserves at most 64 samples for each packed byte: 10,000 bytes get room for 640,000 at
        // most. A sound that really is longer still grows beyond that.
        samples.reserve(std::min(total, m_bytes.size() * likelyPacking));
        while (Append(samples)) {
        }
        return samples;
    }

    // False at the end.
    bool Append(AudioClip::Samples& samples)
    {
        constexpr int isBig = std::endian::native == std::endian::big, sampleSize = 2, isSigned = 1;
        std::array<int16_t, 4096> part;
        int stream = 0;
        long read = OV_HOLE;
        while (read == OV_HOLE) { // some of it is damaged
            read = ov_read(&m_file, reinterpret_cast<char*>(part.data()), sizeof part, isBig, sampleSize, isSigned,
                           &stream);
        }
        if (read <= 0) return false;
        // `read` counts bytes, so a full part of 8192 bytes adds 4096 samples.
        samples.insert(samples.end(), part.begin(), part.begin() + read / sampleSize);
        return true;
    }

    void GoTo(double seconds) { ov_time_seek(&m_file, seconds); }

private:
    static size_t Read(void* to, size_t size, size_t count, void* self)
    {
        auto& file = *static_cast<OggFile*>(self);
        // Seek keeps the place between 0 and the size, so this difference can't wrap around. At
        // the end it is 0, which the library takes as the end of the file.
        size_t bytes = std::min(size * count, file.m_bytes.size() - file.m_place);
        std::memcpy(to, file.m_bytes.data() + file.m_place, bytes);
        file.m_place += bytes;
        return bytes / size;
    }
    static int Seek(void* self, ogg_int64_t offset, int from)
    {
        auto& file = *static_cast<OggFile*>(self);
        auto size = static_cast<ogg_int64_t>(file.m_bytes.size());
        ogg_int64_t start = from == SEEK_SET ? 0 : from == SEEK_END ? size : static_cast<ogg_int64_t>(file.m_place);
        if (start + offset < 0 || start + offset > size) return -1;
        file.m_place = static_cast<size_t>(start + offset);
        return 0;
    }
    static long Tell(void* self) { return static_cast<long>(static_cast<OggFile*>(self)->m_place); }

    std::string_view m_bytes;
    size_t m_place = 0;
    OggVorbis_File m_file{};
};

} // namespace

struct OggStream::State
{
    explicit State(std::shared_ptr<const std::string> packed) : bytes(std::move(packed)), file(*bytes) {}

    // Must stand before `file`, which only views these bytes: it is made first and destroyed last.
    std::shared_ptr<const std::string> bytes;
    OggFile file;
};

OggStream::OggStream(std::shared_ptr<const std::string> packed, double from, bool loops)
    : m_state(std::make_unique<State>(std::move(packed))), m_loops(loops)
{
    m_state->file.GoTo(from);
}

OggStream::~OggStream() = default;

AudioClip::Samples OggStream::Next(size_t least)
{
    AudioClip::Samples samples;
    // Append adds up to 4096 samples and is only called below `least`, so this room is enough.
    samples.reserve(least + 4096);
    // A restart that yields no samples ends the loop; otherwise a looping file without sound would
    // keep it running forever.
    for (bool hasRestarted = false; samples.size() < least;) {
        if (m_state->file.Append(samples)) {
            hasRestarted = false;
        } else if (m_loops && !std::exchange(hasRestarted, true)) {
            m_state->file.GoTo(0);
        } else {
            break;
        }
    }
    return samples;
}

OggFacts ReadOggFacts(std::string_view bytes)
{
    return OggFile(bytes).Facts();
}

AudioClip::Samples DecodeOgg(std::string_view bytes)
{
    return OggFile(bytes).Decode();
}

} // namespace engine
