/*
 * Plays a video by keeping a time of its own, to which both pictures and sounds are fitted. `Open`
 * makes a `File` with a decoder that works in the background. `Update` first waits for the facts,
 * then moves the time on, shows the picture that is due and asks for more to be read. `Pause`
 * keeps the `File` and its time, `Stop` drops it.
 */
#include "engine/video/video_player.h"

#include <algorithm>
#include <cmath>

#include "engine/audio/sound.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/video/video_decoder.h"
#include "engine/video/video_file.h"

namespace engine {

REGISTER_TYPE(VideoPlayer);

namespace {

constexpr int pictureWidth = 1125, pictureHeight = 2436;
constexpr double greatestDifference = 0.2; // s, between sound and picture

} // namespace

// An open file and where it is.
struct VideoPlayer::File
{
    struct Track
    {
        std::unique_ptr<AudioClip> clip;
        int sound = 0;
    };

    // Dropping the last share in the file silences it, so `Stop` need not do so itself.
    ~File() { StopSounds(); }

    void StartSounds(const std::vector<float>& volumes)
    {
        for (size_t i = 0; i < tracks.size(); ++i) {
            // Tracks start at the time of the picture, so the same call serves the beginning,
            // going on after a pause and catching up.
            SoundOptions options{.group = "Video", .startAt = static_cast<float>(time)};
            if (i < volumes.size()) options.volume = volumes[i];
            tracks[i].sound = Audio::Play(*tracks[i].clip, options);
        }
    }
    void StopSounds()
    {
        for (Track& track : tracks) Audio::Stop(track.sound);
    }
    bool SoundsDiffer() const
    {
        return std::ranges::any_of(tracks, [this](const Track& track) {
            // Tracks that have ended don't count: one that is shorter than the video would
            // otherwise be started over and over.
            return Audio::IsPlaying(track.sound) && std::abs(Audio::Position(track.sound) - time) > greatestDifference;
        });
    }

    std::shared_ptr<VideoDecoder> decoder;
    std::shared_ptr<Texture> picture;
    std::vector<Track> tracks;
    // While `hasBegun` is false, the next `Move` starts the sounds and adds no time.
    bool isReady = false, hasBegun = false;
    double length = 0, time = 0;
    int round = 0;
};

VideoPlayer::VideoPlayer() = default;

VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::SetPicture(std::shared_ptr<Texture> picture)
{
    m_picture = m_givenPicture = std::move(picture);
}

void VideoPlayer::Open(std::string file)
{
    Stop();
    m_picture = m_givenPicture;
    if (!m_picture) {
        m_picture = std::make_shared<Texture>(pictureWidth, pictureHeight, Texture::Options{.premultiplied = true});
    }
    m_file = std::make_shared<File>();
    m_file->picture = m_picture;
    // The decoder scales to the size of the texture, so its pixels fit in `SetPixels`.
    m_file->decoder = std::make_shared<VideoDecoder>(std::move(file), m_picture->Width(), m_picture->Height());
    m_file->decoder->Open();
}

void VideoPlayer::Play()
{
    // Before the file is ready this only notes the wish; `Update` acts on it once the facts are
    // there.
    m_isPlaying = m_file && IsRunning();
}

void VideoPlayer::Pause()
{
    m_isPlaying = false;
    if (!m_file) return;
    m_file->StopSounds();
    m_file->hasBegun = false;
}

void VideoPlayer::Stop()
{
    m_file = nullptr;
    m_isPlaying = false;
}

double VideoPlayer::Time() const
{
    return m_file ? m_file->time : 0;
}

double VideoPlayer::Length() const
{
    return m_file ? m_file->length : 0;
}

void VideoPlayer::SetVolume(int track, float volume)
{
    if (track < 0) return;
    // Tracks in between get full volume: `SetVolume(2, 0.5)` on an empty list gives 1, 1, 0.5. The
    // list outlives the file and holds for the next one too.
    if (m_volumes.size() <= static_cast<size_t>(track)) m_volumes.resize(track + 1, 1);
    m_volumes[track] = volume;
    if (m_file && static_cast<size_t>(track) < m_file->tracks.size()) {
        Audio::SetVolume(m_file->tracks[track].sound, volume);
    }
}

void VideoPlayer::Update()
{
    auto file = m_file; // what is called from here may open another
    if (!file) return;
    if (!file->isReady && !TakeFacts(*file)) return;
    // Asked again because `onReady`, raised in `TakeFacts`, may have stopped this file or opened
    // another.
    bool ends = m_isPlaying && m_file == file && !Move(*file);
    // Runs without `Play` too, so a picture due at time 0 shows as soon as it is decoded.
    auto pixels = file->decoder->TakePicture(file->round, file->time);
    if (!pixels.empty()) file->picture->SetPixels(std::move(pixels));
    file->decoder->ReadAhead(loops);
    if (!ends) return;
    // Before `onEnded`, so that a handler may call `Play` or `Open` without this undoing it.
    Pause();
    onEnded();
}

// False while the file is being opened, and when it can't be.
bool VideoPlayer::TakeFacts(File& file)
{
    VideoDecoder::Facts facts;
    if (!file.decoder->TakeFacts(facts)) return false;
    if (!facts.error.empty()) {
        Log::Warning("no video: {0}", facts.error);
        // Closed before `onFailed` is raised, so a handler can open another file that then stays
        // open.
        Stop();
        onFailed(facts.error);
        return false;
    }
    for (auto& samples : facts.sounds) {
        auto clip = std::make_unique<AudioClip>();
        clip->channels = VideoFile::soundChannels;
        clip->rate = VideoFile::soundRate;
        // The samples of both channels lie in one row: 88200 values / 2 / 44100 = 1 s. This has to
        // come before the samples are moved away.
        clip->length = static_cast<float>(samples.size()) / VideoFile::soundChannels / VideoFile::soundRate;
        clip->samples = std::make_shared<const AudioClip::Samples>(std::move(samples));
        file.tracks.push_back({std::move(clip)});
    }
    file.length = facts.length;
    // Set before `onReady`, so a handler already finds the right `Length`.
    file.isReady = true;
    onReady();
    return true;
}

// False at the end.
bool VideoPlayer::Move(File& file)
{
    double passed = Clock::RealDelta();
    // A frame longer than `longestFrame` adds nothing at all, rather than making the video jump.
    if (file.hasBegun && passed <= Clock::longestFrame) file.time += passed; // it stands still through a pause
    bool isAtEnd = file.time + dueEarly >= file.length;
    if (isAtEnd && !loops) return false;
    if (isAtEnd) {
        // What goes beyond the end carries over: 10.02 s of 10 s becomes 0.02 s in the next round.
        // The end counts `dueEarly` too soon, so the difference may be negative and is held at 0.
        file.time = std::max(0.0, file.time - file.length);
        ++file.round;
    }
    if (!file.hasBegun || isAtEnd || file.SoundsDiffer()) {
        file.StopSounds();
        file.StartSounds(m_volumes);
    }
    file.hasBegun = true;
    return true;
}

void VideoPlayer::Deactivated()
{
    Pause();
}

} // namespace engine
