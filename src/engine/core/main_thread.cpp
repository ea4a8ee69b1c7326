/*
 * Carries work between the main thread and a small pool of workers. `Background` puts jobs into
 * the pool by priority; `MainThread` queues work that `RunPosted` later runs in order. A worker
 * posts its finished job back as well, so that it is destroyed there. Pool and queue have a mutex
 * each, and neither is held while a job runs, so jobs may themselves post or start work.
 */
#include "engine/core/main_thread.h"

#include <algorithm>
#include <condition_variable>
#include <map>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/core/frame.h"
#include "engine/core/per_run.h"

namespace engine {

namespace {

using JobPtr = std::unique_ptr<detail::Job>;

struct PostedJob
{
    // The run in which it was posted; `RunPosted` compares it with the current one.
    JobPtr job;
    uint32_t run;
};

struct Posted
{
    std::mutex mutex;
    std::vector<PostedJob> jobs;
};

Posted& ThePosted()
{
    static Posted posted;
    return posted;
}

// Read while statics are initialised, which happens on the thread that goes on to call `main`.
const std::thread::id mainThread = std::this_thread::get_id();

class Workers
{
public:
    Workers()
    {
        ThePosted(); // outlives the workers, whose last jobs may still answer
        // Leaves one core to the main thread: 8 cores are clamped to 5 and give 4 workers. An
        // unknown count of 0 becomes 2 and gives one.
        unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
        for (unsigned i = 0; i < count; ++i) m_threads.emplace_back([this] { Work(); });
    }

    ~Workers()
    {
        {
            std::lock_guard lock(m_mutex);
            m_ending = true;
        }
        m_changed.notify_all();
        for (auto& thread : m_threads) thread.join();
    }

    void Add(JobPtr job, int priority)
    {
        {
            std::lock_guard lock(m_mutex);
            // The map begins with its smallest key, so priority 5 is stored as -5 and comes before
            // 0. Widening first keeps the lowest `int` from overflowing when negated.
            m_waiting.emplace(-static_cast<int64_t>(priority), std::move(job));
            ++m_open;
        }
        m_changed.notify_one();
    }

    void Finish()
    {
        std::unique_lock lock(m_mutex);
        // A job must not call this: it counts as open itself and would wait for ever.
        m_idle.wait(lock, [this] { return m_open == 0; });
    }

private:
    void Work()
    {
        std::unique_lock lock(m_mutex);
        while (true) {
            m_changed.wait(lock, [this] { return m_ending || !m_waiting.empty(); });
            // Jobs that still wait at the end are not run; one in progress is finished first.
            if (m_ending) return;
            JobPtr job = std::move(m_waiting.begin()->second);
            m_waiting.erase(m_waiting.begin());
            lock.unlock();
            Guarded("background work", [&] { job->Run(); });
            // Destroys the job on the main thread, as it may hold the game's objects.
            MainThread::Post([job = std::move(job)] {});
            lock.lock();
            // Counted down after the job has run and posted its answers, so they are queued by the
            // time `Finish` returns.
            if (--m_open == 0) m_idle.notify_all();
        }
    }

    std::mutex m_mutex;
    std::condition_variable m_changed;
    std::condition_variable m_idle;
    std::multimap<int64_t, JobPtr> m_waiting; // equal priorities keep their order
    size_t m_open = 0;                        // waiting or running
    bool m_ending = false;
    std::vector<std::thread> m_threads;
};

Workers& TheWorkers()
{
    static Workers workers;
    return workers;
}

} // namespace

bool MainThread::IsCurrent()
{
    return std::this_thread::get_id() == mainThread;
}

void MainThread::PostJob(JobPtr job)
{
    Posted& posted = ThePosted();
    std::lock_guard lock(posted.mutex);
    posted.jobs.push_back({std::move(job), Run::Number()});
}

void MainThread::RunPosted()
{
    Posted& posted = ThePosted();
    std::vector<PostedJob> jobs;
    {
        std::lock_guard lock(posted.mutex);
        jobs.swap(posted.jobs); // what these post waits for the next frame
    }
    // Work from an earlier run is skipped, yet still destroyed here, on the main thread.
    for (auto& [job, run] : jobs) {
        if (run == Run::Number()) Guarded("posted work", [&job = job] { job->Run(); });
    }
}

void Background::RunJob(JobPtr job, int priority)
{
    TheWorkers().Add(std::move(job), priority);
}

void Background::Finish()
{
    TheWorkers().Finish();
}

} // namespace engine
