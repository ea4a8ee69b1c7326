/*
 * Decodes a video with FFmpeg: its pictures one by one in the size that the caller asks for, its
 * sound tracks as a whole. `Decoder` opens the file and unpacks the frames of one stream.
 * `FfmpegFile` keeps one `Decoder` for the pictures, so `ReadPicture` goes on where the last call
 * stopped and `Rewind` moves that place back. `ReadSounds` makes further decoders of its own and
 * leaves that place alone. `OpenVideoFile` hands the whole out as a plain pointer.
 */
#include <algorithm>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

#include "engine/core/error.h"
#include "engine/video/video_file.h"

namespace engine {

namespace {

// Lets `std::unique_ptr` own FFmpeg's objects. The release functions want the address of a
// pointer, which they set to null, so `operator()` gives them that of its own copy.
template<auto release> struct Releaser
{
    template<class T> void operator()(T* pointer) const { release(&pointer); }
};
using FormatContext = std::unique_ptr<AVFormatContext, Releaser<&avformat_close_input>>;
using Codec = std::unique_ptr<AVCodecContext, Releaser<&avcodec_free_context>>;
using Packet = std::unique_ptr<AVPacket, Releaser<&av_packet_free>>;
using Image = std::unique_ptr<AVFrame, Releaser<&av_frame_free>>;
using Resampler = std::unique_ptr<SwrContext, Releaser<&swr_free>>;

FormatContext OpenFile(const std::string& path)
{
    AVFormatContext* format = nullptr;
    // When this fails, FFmpeg has freed the context itself. `opened` takes it over only
    // afterwards, and closes it if the next step raises.
    if (avformat_open_input(&format, path.c_str(), nullptr, nullptr) < 0) throw Error("can't open " + path);
    FormatContext opened(format);
    if (avformat_find_stream_info(format, nullptr) < 0) throw Error("can't read " + path);
    return opened;
}

// One stream of a file, unpacked.
struct Decoder
{
    Decoder(const std::string& path, int streamIndex) : format(OpenFile(path))
    {
        // A negative index asks for the video stream that FFmpeg thinks best; the result is
        // negative again when there is none.
        if (streamIndex < 0) streamIndex = av_find_best_stream(format.get(), AVMEDIA_TYPE_VIDEO, -1, -1, nullptr, 0);
        if (streamIndex < 0) throw Error("there is no picture in " + path);
        stream = format->streams[streamIndex];
        const AVCodec* known = avcodec_find_decoder(stream->codecpar->codec_id);
        codec.reset(known ? avcodec_alloc_context3(known) : nullptr);
        // `codec` is null here when FFmpeg has no decoder for this format, so that case ends in
        // the same error.
        if (!codec || avcodec_parameters_to_context(codec.get(), stream->codecpar) < 0 ||
            avcodec_open2(codec.get(), known, nullptr) < 0) {
            throw Error("can't decode " + path);
        }
    }

    // Into `frame`; false at the end.
    bool Next()
    {
        while (true) {
            // The codec is asked for a frame first and fed only when it answers EAGAIN, since one
            // packet may give no frame or several. Every other failure, the end of the stream
            // among them, ends the loop.
            int result = avcodec_receive_frame(codec.get(), frame.get());
            if (result == 0) return true;
            if (result != AVERROR(EAGAIN)) return false;
            if (av_read_frame(format.get(), packet.get()) < 0) {
                // Ends the stream, so that the codec gives the pictures that it still holds.
                avcodec_send_packet(codec.get(), nullptr);
                continue;
            }
            if (packet->stream_index == stream->index) avcodec_send_packet(codec.get(), packet.get());
            // Each packet read holds a reference to its data, also one of another stream, and must
            // give it back before the next read.
            av_packet_unref(packet.get());
        }
    }

    double Time() const
    {
        // Times count from the start of the stream. With a time base of 1/90000, a start of 9000
        // and a timestamp of 99000 give 90000 / 90000 = 1 s.
        int64_t start = stream->start_time == AV_NOPTS_VALUE ? 0 : stream->start_time;
        int64_t time = frame->best_effort_timestamp;
        return time == AV_NOPTS_VALUE ? 0 : static_cast<double>(time - start) * av_q2d(stream->time_base);
    }

    FormatContext format;
    // Belongs to `format` and lives as long as that does.
    AVStream* stream;
    Codec codec;
    Packet packet{av_packet_alloc()};
    Image frame{av_frame_alloc()};
};

class FfmpegFile final : public VideoFile
{
public:
    explicit FfmpegFile(const std::string& path) : m_path(path), m_decoder(path, -1) {}
    ~FfmpegFile() override { sws_freeContext(m_scaler); }

    double Length() const override;
    bool ReadPicture(int width, int height, std::vector<uint8_t>& rgba, double& time) override;
    void Rewind() override;
    std::vector<std::vector<int16_t>> ReadSounds() const override;

private:
    const std::string m_path;
    Decoder m_decoder;
    SwsContext* m_scaler = nullptr;
};

double FfmpegFile::Length() const
{
    const AVStream& stream = *m_decoder.stream;
    // The stream counts its duration in its own time base, the container in units of
    // `AV_TIME_BASE`. An unknown duration is a negative number there, which the `max` below turns
    // into 0.
    if (stream.duration != AV_NOPTS_VALUE) return static_cast<double>(stream.duration) * av_q2d(stream.time_base);
    return std::max(0.0, static_cast<double>(m_decoder.format->duration) / AV_TIME_BASE);
}

bool FfmpegFile::ReadPicture(int width, int height, std::vector<uint8_t>& rgba, double& time)
{
    if (!m_decoder.Next()) return false;
    AVFrame& frame = *m_decoder.frame;
    time = m_decoder.Time();

    // The largest part of the frame with the shape of the wanted picture. For 1920 x 1080 shown at
    // 1125 x 2436, the width is min(1920, 1080 * 1125 / 2436) = 498 and the height stays 1080;
    // (1920 - 498) / 2 = 711 columns go on either side. `width` and `height` must not be 0.
    int64_t shownWidth = std::min<int64_t>(frame.width, int64_t(frame.height) * width / height);
    int64_t shownHeight = std::min<int64_t>(frame.height, int64_t(frame.width) * height / width);
    frame.crop_left = frame.crop_right = static_cast<size_t>(frame.width - shownWidth) / 2;
    frame.crop_top = frame.crop_bottom = static_cast<size_t>(frame.height - shownHeight) / 2;
    // Moves the data pointers and shrinks `frame.width` and `frame.height`, so the scaler below
    // sees only the part that is left. The flag allows pointers that aren't aligned; without it,
    // the left edge may be cut less than asked.
    av_frame_apply_cropping(&frame, AV_FRAME_CROP_UNALIGNED);

    auto format = static_cast<AVPixelFormat>(frame.format);
    // Gives the same scaler back while sizes and format stay the same, otherwise frees it and
    // makes a new one. The old pointer must not be used after this.
    m_scaler = sws_getCachedContext(m_scaler, frame.width, frame.height, format, width, height, AV_PIX_FMT_RGBA,
                                    SWS_BILINEAR, nullptr, nullptr, nullptr);
    if (!m_scaler) return false;
    rgba.resize(size_t(4) * width * height);
    uint8_t* rows[4] = {rgba.data()}; // the library looks at all four, whatever the format
    int strides[4] = {4 * width};
    sws_scale(m_scaler, frame.data, frame.linesize, 0, frame.height, rows, strides);
    return true;
}

void FfmpegFile::Rewind()
{
    av_seek_frame(m_decoder.format.get(), m_decoder.stream->index, m_decoder.stream->start_time, AVSEEK_FLAG_BACKWARD);
    // Drops the pictures from before the jump. It also wakes the codec after the end: once it has
    // been given the null packet, it takes no more data until it is flushed.
    avcodec_flush_buffers(m_decoder.codec.get());
}

std::vector<std::vector<int16_t>> FfmpegFile::ReadSounds() const
{
    std::vector<std::vector<int16_t>> tracks;
    // Opened only to list the streams; each `Decoder` below opens the file once more and reads it
    // from the beginning.
    FormatContext format = OpenFile(m_path);
    for (unsigned i = 0; i < format->nb_streams; ++i) {
        if (format->streams[i]->codecpar->codec_type != AVMEDIA_TYPE_AUDIO) continue;
        Decoder decoder(m_path, static_cast<int>(i));
        AVCodecContext& codec = *decoder.codec;
        // Added before the resampler is set up, so a track that can't be converted stays as an
        // empty entry and the ones after it keep their numbers.
        std::vector<int16_t>& samples = tracks.emplace_back();

        AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
        SwrContext* context = nullptr;
        swr_alloc_set_opts2(&context, &stereo, AV_SAMPLE_FMT_S16, soundRate, &codec.ch_layout, codec.sample_fmt,
                            codec.sample_rate, 0, nullptr);
        Resampler resampler(context);
        if (!context || swr_init(context) < 0) continue;
        auto add = [&](const uint8_t** data, int count) {
            // An upper bound, counted per channel and including what the resampler still holds.
            // The vector grows by that much and is then cut to what was really made: 940 samples
            // made leave 1880 values.
            int room = swr_get_out_samples(context, count);
            size_t end = samples.size();
            samples.resize(end + static_cast<size_t>(room) * soundChannels);
            auto* to = reinterpret_cast<uint8_t*>(samples.data() + end);
            int made = std::max(0, swr_convert(context, &to, room, data, count));
            samples.resize(end + static_cast<size_t>(made) * soundChannels);
        };
        while (decoder.Next()) {
            // `extended_data` reaches all channels, also when a planar format has more than fit
            // into `data`.
            add(const_cast<const uint8_t**>(decoder.frame->extended_data), decoder.frame->nb_samples);
        }
        // No input: the resampler gives out the rest that it has held back.
        add(nullptr, 0);
    }
    return tracks;
}

} // namespace

// C linkage keeps the name plain, so that `dlsym` finds it. The caller owns the result; errors
// from the constructor pass through to it.
extern "C" VideoFile* OpenVideoFile(const char* path)
{
    return new FfmpegFile(path);
}

} // namespace engine
