/*
 * Encodes a Sound as an Ogg Vorbis file held in a string. Samples pass through libvorbis in
 * portions, come out as packets, are gathered into pages by libogg, and the pages' bytes are
 * appended to one buffer. An Encoder serves a single sound, since Encode ends the stream and moves
 * the buffer out; EncodeOgg therefore makes a new one for each call.
 */
#include "ogg.h"

#include <algorithm>
#include <stdexcept>

#include <vorbis/vorbisenc.h>

namespace content {

namespace {

constexpr float quality = 0.4f;

class Encoder
{
public:
    explicit Encoder(int channels)
    {
        vorbis_info_init(&m_info);
        if (vorbis_encode_init_vbr(&m_info, channels, sampleRate, quality) != 0) {
            throw std::runtime_error("the sound can't be encoded");
        }
        vorbis_comment_init(&m_comment);
        vorbis_analysis_init(&m_state, &m_info);
        vorbis_block_init(&m_state, &m_block);
        ogg_stream_init(&m_stream, 1); // always the same number: the same sound gives the same file
    }
    ~Encoder()
    {
        // Cleared in the reverse order of their making, as the block refers to the state and the
        // state to the info.
        ogg_stream_clear(&m_stream);
        vorbis_block_clear(&m_block);
        vorbis_dsp_clear(&m_state);
        vorbis_comment_clear(&m_comment);
        vorbis_info_clear(&m_info);
    }
    // The library's structs point at one another inside this object, so a copy would point into
    // the original and clear its memory twice.
    Encoder(const Encoder&) = delete;

    std::string Encode(const Sound& sound)
    {
        ogg_packet identification, comment, code;
        vorbis_analysis_headerout(&m_state, &m_comment, &identification, &comment, &code);
        for (ogg_packet* header : {&identification, &comment, &code}) ogg_stream_packetin(&m_stream, header);
        // Flushing closes the header pages even if they aren't full: Vorbis wants the audio to
        // begin on a fresh page.
        ogg_page page;
        while (ogg_stream_flush(&m_stream, &page)) Append(page);

        constexpr size_t portion = 4096;
        size_t size = sound.channels[0].size();
        for (size_t start = 0; start < size; start += portion) {
            size_t count = std::min(portion, size - start);
            float** buffer = vorbis_analysis_buffer(&m_state, static_cast<int>(count));
            for (size_t channel = 0; channel < sound.channels.size(); ++channel) {
                for (size_t i = 0; i < count; ++i) {
                    buffer[channel][i] = static_cast<float>(sound.channels[channel][start + i]);
                }
            }
            Pass(static_cast<int>(count));
        }
        // Writing 0 samples marks the end of the stream. The encoder then hands out what it still
        // holds back, and the last packet makes ogg_stream_pageout give up a page that isn't full.
        Pass(0); // the end
        return std::move(m_bytes);
    }

private:
    void Pass(int samples)
    {
        vorbis_analysis_wrote(&m_state, samples);
        ogg_packet packet;
        ogg_page page;
        while (vorbis_analysis_blockout(&m_state, &m_block) == 1) {
            vorbis_analysis(&m_block, nullptr);
            vorbis_bitrate_addblock(&m_block);
            while (vorbis_bitrate_flushpacket(&m_state, &packet)) {
                ogg_stream_packetin(&m_stream, &packet);
                while (ogg_stream_pageout(&m_stream, &page)) Append(page);
            }
        }
    }

    void Append(const ogg_page& page)
    {
        // A page only points into the stream's own memory, which later calls reuse, so its bytes
        // are copied at once.
        m_bytes.append(reinterpret_cast<const char*>(page.header), static_cast<size_t>(page.header_len));
        m_bytes.append(reinterpret_cast<const char*>(page.body), static_cast<size_t>(page.body_len));
    }

    vorbis_info m_info;
    vorbis_comment m_comment;
    vorbis_dsp_state m_state;
    vorbis_block m_block;
    ogg_stream_state m_stream;
    std::string m_bytes;
};

} // namespace

std::string EncodeOgg(const Sound& sound)
{
    return Encoder(static_cast<int>(sound.channels.size())).Encode(sound);
}

} // namespace content
