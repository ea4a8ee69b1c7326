/*
 * Fills a short queue of decoded pictures in background jobs, from which the main thread takes
 * those that are due. `Open` starts the first job, which leaves the facts and goes straight on to
 * `Read`; later jobs come from `ReadAhead`. `m_isBusy` keeps it to one job at a time, which is why
 * `m_reading` needs no lock.
 */
#include "engine/video/video_decoder.h"

#include "engine/core/clock.h"
#include "engine/core/main_thread.h"
#include "engine/video/video_file.h"

namespace engine {

namespace {

constexpr size_t readAhead = 4; // pictures; each may take 11 MB

} // namespace

struct VideoDecoder::Reading
{
    std::unique_ptr<VideoFile> file;
    int round = 0;
};

void VideoDecoder::Open()
{
    m_isBusy = true;
    // The job holds a share in the decoder, so the owner may let go of it while the job runs.
    Background::Run([self = shared_from_this()] {
        auto facts = std::make_unique<Facts>();
        try {
            self->m_reading = std::make_shared<Reading>(VideoFile::Open(self->m_path));
            facts->length = self->m_reading->file->Length();
            facts->sounds = self->m_reading->file->ReadSounds();
        } catch (const std::exception& error) {
            facts->error = error.what();
        }
        {
            std::lock_guard lock(self->m_mutex);
            // An error counts as the end, so `Read` below touches no file and only clears
            // `m_isBusy`.
            self->m_hasEnded = !facts->error.empty();
            self->m_facts = std::move(facts);
        }
        self->Read(false);
    });
}

bool VideoDecoder::TakeFacts(Facts& facts)
{
    std::lock_guard lock(m_mutex);
    if (!m_facts) return false;
    facts = std::move(*m_facts);
    m_facts.reset();
    return true;
}

void VideoDecoder::ReadAhead(bool loops)
{
    {
        std::lock_guard lock(m_mutex);
        if (m_isBusy || m_ready.size() >= readAhead || (m_hasEnded && !loops)) return;
        m_isBusy = true;
    }
    Background::Run([self = shared_from_this(), loops] { self->Read(loops); });
}

void VideoDecoder::Read(bool loops)
{
    std::unique_lock lock(m_mutex);
    while (m_ready.size() < readAhead && (!m_hasEnded || loops)) {
        Picture picture;
        bool again = std::exchange(m_hasEnded, false);
        // Decoding runs without the lock, so that `TakePicture` need not wait for it.
        lock.unlock();
        if (again) {
            m_reading->file->Rewind();
            ++m_reading->round;
        }
        bool found = m_reading->file->ReadPicture(m_width, m_height, picture.rgba, picture.time);
        picture.round = m_reading->round;
        lock.lock();
        // Not even the first picture after a rewind: without this, a looping video that yields
        // none would keep the job running forever.
        if (!found && again) loops = false; // there is nothing in it
        if (found)
            m_ready.push_back(std::move(picture));
        else
            m_hasEnded = true;
    }
    m_isBusy = false;
}

std::vector<uint8_t> VideoDecoder::TakePicture(int round, double time)
{
    std::lock_guard lock(m_mutex);
    std::vector<uint8_t> due;
    while (!m_ready.empty()) {
        Picture& next = m_ready.front();
        // Rounds go before times: a picture of round 1 waits while the player is in round 0,
        // however small its time, and one left over from round 0 is due as soon as round 1 begins.
        if (next.round > round || (next.round == round && next.time > time + dueEarly)) break;
        due = std::move(next.rgba);
        m_ready.pop_front();
    }
    return due;
}

} // namespace engine
