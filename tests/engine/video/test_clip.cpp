/*
 * Encodes a small Matroska clip with FFmpeg, so that tests know its colours, timing and sound in
 * advance. ClipWriter holds the container: streams are added first, then come header, packets and
 * trailer, in that order. WritePictures and WriteSound each feed one encoder through Write and end
 * it with a null frame. A failure that Check sees is thrown as an exception.
 */
#include "tests/engine/video/test_clip.h"

#include <functional>
#include <stdexcept>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace engine {

namespace {

constexpr int width = 96, height = 32, pictures = 10, soundRate = 22050;

void Check(bool fine)
{
    if (!fine) throw std::runtime_error("the test clip can't be written");
}

class ClipWriter
{
public:
    explicit ClipWriter(const std::string& path)
    {
        Check(avformat_alloc_output_context2(&m_format, nullptr, "matroska", path.c_str()) >= 0);
        Check(avio_open(&m_format->pb, path.c_str(), AVIO_FLAG_WRITE) >= 0);
    }
    ~ClipWriter()
    {
        avio_closep(&m_format->pb);
        avformat_free_context(m_format);
    }

    // Streams are numbered from 0 in the order of these calls. The context stays valid until Write
    // gets a null frame for it.
    AVCodecContext* AddStream(AVCodecID id, const std::function<void(AVCodecContext&)>& setUp)
    {
        const AVCodec* codec = avcodec_find_encoder(id);
        AVCodecContext* context = avcodec_alloc_context3(codec);
        setUp(*context);
        // The encoder fills in its extra data while it opens, so the parameters are copied only
        // afterwards.
        Check(avcodec_open2(context, codec, nullptr) >= 0);
        AVStream* stream = avformat_new_stream(m_format, codec);
        stream->time_base = context->time_base;
        avcodec_parameters_from_context(stream->codecpar, context);
        return context;
    }

    void Begin() { Check(avformat_write_header(m_format, nullptr) >= 0); }
    void End() { Check(av_write_trailer(m_format) >= 0); }

    // A null frame ends the stream.
    void Write(AVCodecContext* context, int stream, AVFrame* frame)
    {
        Check(avcodec_send_frame(context, frame) >= 0);
        AVPacket* packet = av_packet_alloc();
        // A frame may yield no packet or several. The result is also negative when the encoder
        // wants more input or is drained.
        while (avcodec_receive_packet(context, packet) >= 0) {
            packet->stream_index = stream;
            // The muxer may change the stream's time base in the header: with 1/1000, picture 3 of
            // 1/10 s moves from 3 to 300.
            av_packet_rescale_ts(packet, context->time_base, m_format->streams[stream]->time_base);
            Check(av_interleaved_write_frame(m_format, packet) >= 0);
        }
        av_packet_free(&packet);
        if (!frame) avcodec_free_context(&context);
    }

private:
    AVFormatContext* m_format = nullptr;
};

void WritePictures(ClipWriter& writer, AVCodecContext* codec)
{
    AVFrame* frame = av_frame_alloc();
    frame->format = codec->pix_fmt;
    frame->width = width;
    frame->height = height;
    av_frame_get_buffer(frame, 0);
    for (int i = 0; i < pictures; ++i) {
        // The encoder may still hold a reference to the last picture's buffer; this makes a copy
        // if so.
        av_frame_make_writable(frame);
        for (int y = 0; y < height; ++y) {
            for (int x = 0; x < width; ++x) {
                uint8_t* bgr = frame->data[0] + y * frame->linesize[0] + 4 * x;
                // Each third is 32 wide: x = 40 gives 1, the green one, which goes from 100 up to
                // 190 in picture 9.
                int third = x / (width / 3);
                bgr[0] = third == 2 ? 255 : 0;
                bgr[1] = static_cast<uint8_t>(third == 1 ? 100 + 10 * i : 0);
                bgr[2] = third == 0 ? 255 : 0;
            }
        }
        frame->pts = i;
        writer.Write(codec, 0, frame);
    }
    av_frame_free(&frame);
    writer.Write(codec, 0, nullptr);
}

void WriteSound(ClipWriter& writer, AVCodecContext* codec, int stream)
{
    AVFrame* frame = av_frame_alloc();
    frame->format = codec->sample_fmt;
    frame->ch_layout = codec->ch_layout;
    frame->sample_rate = soundRate;
    // PCM encoders take frames of any size, so one frame holds the whole second.
    frame->nb_samples = soundRate;
    av_frame_get_buffer(frame, 0);
    auto* samples = reinterpret_cast<int16_t*>(frame->data[0]);
    for (int i = 0; i < soundRate; ++i) samples[i] = 1000;
    frame->pts = 0;
    writer.Write(codec, stream, frame);
    av_frame_free(&frame);
    writer.Write(codec, stream, nullptr);
}

} // namespace

void WriteTestClip(const std::string& path)
{
    ClipWriter writer(path);
    // FFV1 is lossless, so tests can compare exact colours.
    auto* video = writer.AddStream(AV_CODEC_ID_FFV1, [](AVCodecContext& codec) {
        codec.width = width;
        codec.height = height;
        codec.pix_fmt = AV_PIX_FMT_BGR0;
        codec.time_base = {1, pictures};
        codec.framerate = {pictures, 1};
    });
    auto setUpSound = [](AVCodecContext& codec) {
        codec.sample_fmt = AV_SAMPLE_FMT_S16;
        codec.sample_rate = soundRate;
        codec.ch_layout = AV_CHANNEL_LAYOUT_MONO;
        codec.time_base = {1, soundRate};
    };
    // A braced list is evaluated from left to right, so these become streams 1 and 2, as the loop
    // below expects.
    AVCodecContext* sounds[] = {writer.AddStream(AV_CODEC_ID_PCM_S16LE, setUpSound),
                                writer.AddStream(AV_CODEC_ID_PCM_S16LE, setUpSound)};
    writer.Begin();
    WritePictures(writer, video);
    for (int i = 0; i < 2; ++i) WriteSound(writer, sounds[i], i + 1);
    writer.End();
}

} // namespace engine
