#pragma once

#include <memory>
#include <utility>

namespace engine {

namespace detail {

struct Job
{
    virtual ~Job() = default;
    virtual void Run() = 0;
};

template<class F> struct JobOf final : Job
{
    explicit JobOf(F f) : f(std::move(f)) {}
    void Run() override { f(); }
    F f;
};

} // namespace detail

// Work for the main thread. It runs at the start of the next frame, in the order in which it was posted, and never
// inside the call; any thread may post. Work that hasn't run when a new run of the game begins is dropped.
class MainThread
{
public:
    template<class F> static void Post(F work) { PostJob(std::make_unique<detail::JobOf<F>>(std::move(work))); }
    static bool IsCurrent();

private:
    friend class Frame;
    static void PostJob(std::unique_ptr<detail::Job> job);
    static void RunPosted();
};

// Work beside the main thread: reading, decoding, packing. It must not touch the game's objects. Work with the highest
// priority is taken first.
class Background
{
public:
    template<class F> static void Run(F work, int priority = 0)
    {
        RunJob(std::make_unique<detail::JobOf<F>>(std::move(work)), priority);
    }
    // Waits until all that was begun is done and its answers are posted: for tests and the end of the program.
    static void Finish();

private:
    static void RunJob(std::unique_ptr<detail::Job> job, int priority);
};

} // namespace engine
