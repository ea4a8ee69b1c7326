/*
 * Encodes painted frames as an H.264 mp4 that is built in memory and returned as a string.
 * `EncodeClip` opens an encoder, hands it the frames in order and finishes it. Each frame is
 * converted from BGRA to the encoder's YUV, sent to the codec, and whatever packets come out go to
 * the mp4 writer. Packets can lag behind frames, so the end has to drain the codec before the file
 * is closed.
 */
#include "clip.h"

#include <stdexcept>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
#include <libswscale/swscale.h>
}

namespace content {

namespace {

void Check(bool isFine, const char* what)
{
    if (!isFine) throw std::runtime_error(std::string("a film can't be encoded: ") + what);
}

// Serves for one clip: construct, `Add` in rising order of numbers, then `Finish` once. After that
// the codec is drained and the output buffer is gone.
class ClipEncoder
{
public:
    explicit ClipEncoder(const ClipFormat& format) : m_clip(format)
    {
        const AVCodec* codec = avcodec_find_encoder(AV_CODEC_ID_H264);
        Check(codec, "there is no encoder for H.264");
        Check(avformat_alloc_output_context2(&m_file, nullptr, "mp4", nullptr) >= 0, "no mp4");
        Check(avio_open_dyn_buf(&m_file->pb) >= 0, "no memory");

        m_codec = avcodec_alloc_context3(codec);
        m_codec->width = format.width;
        m_codec->height = format.height;
        m_codec->pix_fmt = AV_PIX_FMT_YUV420P;
        // Times are counted in frames: at 12 frames a second the unit is 1/12 s, and the frame
        // number is its time.
        m_codec->time_base = {1, format.framesASecond};
        m_codec->framerate = {format.framesASecond, 1};
        m_codec->thread_count = 1; // other films are made beside it, and it comes out the same everywhere
        // An mp4 keeps the codec's parameters in its header instead of in the stream. The flags
        // count only if they are set before the codec is opened.
        m_codec->flags |= AV_CODEC_FLAG_GLOBAL_HEADER | AV_CODEC_FLAG_BITEXACT;
        av_opt_set(m_codec->priv_data, "crf", "25", 0);
        Check(avcodec_open2(m_codec, codec, nullptr) >= 0, "the encoder refuses the format");
        m_stream = avformat_new_stream(m_file, codec);
        m_stream->time_base = m_codec->time_base;
        // Comes after opening, when the codec has filled in the parameters that the mp4 header
        // needs.
        avcodec_parameters_from_context(m_stream->codecpar, m_codec);
        m_file->flags |= AVFMT_FLAG_BITEXACT;
        Check(avformat_write_header(m_file, nullptr) >= 0, "no header");

        m_frame->format = m_codec->pix_fmt;
        m_frame->width = format.width;
        m_frame->height = format.height;
        Check(av_frame_get_buffer(m_frame, 0) >= 0, "no memory");
        m_colours = sws_getContext(format.width, format.height, AV_PIX_FMT_BGR0, format.width, format.height,
                                   m_codec->pix_fmt, SWS_BILINEAR, nullptr, nullptr, nullptr);
    }
    // The members are raw pointers that the destructor frees, so a copy would free them twice.
    ClipEncoder(const ClipEncoder&) = delete;
    ~ClipEncoder()
    {
        sws_freeContext(m_colours);
        av_frame_free(&m_frame);
        av_packet_free(&m_packet);
        avcodec_free_context(&m_codec);
        // Frees the stream too, which is why `m_stream` isn't freed by itself.
        if (m_file) avformat_free_context(m_file);
    }

    void Add(const uint8_t* pixels, int number)
    {
        // The encoder may still hold the last frame's buffer. This gives the frame a buffer of its
        // own before it is painted over.
        Check(av_frame_make_writable(m_frame) >= 0, "no memory");
        sws_scale(m_colours, &pixels, &m_clip.stride, 0, m_clip.height, m_frame->data, m_frame->linesize);
        m_frame->pts = number;
        Send(m_frame);
    }

    std::string Finish()
    {
        // Has to come before the trailer, or the frames that the encoder still holds would be
        // missing.
        Send(nullptr);
        Check(av_write_trailer(m_file) >= 0, "no end");
        uint8_t* bytes = nullptr;
        // Closing hands the buffer over to the caller, hence `av_free` below.
        int size = avio_close_dyn_buf(m_file->pb, &bytes);
        m_file->pb = nullptr;
        std::string clip(reinterpret_cast<const char*>(bytes), static_cast<size_t>(size));
        av_free(bytes);
        return clip;
    }

private:
    // Without a frame the encoder gives what it still has.
    void Send(const AVFrame* frame)
    {
        Check(avcodec_send_frame(m_codec, frame) >= 0, "a frame is refused");
        while (avcodec_receive_packet(m_codec, m_packet) >= 0) {
            m_packet->duration = 1;
            // Writing the header may have changed the stream's unit. If it became 1/12288 s, frame
            // 3 at 12 frames a second moves from 3 to 3072, and the duration of 1 becomes 1024.
            av_packet_rescale_ts(m_packet, m_codec->time_base, m_stream->time_base);
            Check(av_interleaved_write_frame(m_file, m_packet) >= 0, "a frame can't be written");
        }
    }

    const ClipFormat m_clip;
    AVFormatContext* m_file = nullptr;
    AVCodecContext* m_codec = nullptr;
    AVStream* m_stream = nullptr;
    AVFrame* m_frame = av_frame_alloc();
    AVPacket* m_packet = av_packet_alloc();
    SwsContext* m_colours = nullptr;
};

} // namespace

std::string EncodeClip(const ClipFormat& format, const std::function<const uint8_t*(int frame)>& paint)
{
    av_log_set_level(AV_LOG_ERROR);
    ClipEncoder encoder(format);
    for (int frame = 0; frame < format.frames; ++frame) encoder.Add(paint(frame), frame);
    return encoder.Finish();
}

} // namespace content
