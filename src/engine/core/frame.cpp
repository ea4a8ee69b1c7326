/*
 * Runs the steps of a frame in a fixed order and keeps the paused and quitting state. Other code
 * plugs its functions into a table through FrameHook, and Frame::Step calls them between the
 * world, the routines and the timers. Quitting during a frame waits for its end.
 */
#include "engine/core/frame.h"

#include <array>

#include "engine/core/clock.h"
#include "engine/core/frame_steps.h"
#include "engine/core/input.h"
#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/core/per_run.h"
#include "engine/core/routines.h"
#include "engine/core/scene.h"
#include "engine/core/timers.h"
#include "engine/core/world.h"

namespace engine {

namespace {

struct State
{
    bool isInside = false, isPaused = false, isQuitting = false, draws = true;
};

PerRun<State> state;

struct RoomStep
{
    const char* name;
    void (*run)();
};

// Indexed by FrameStep, so the order must match that enum. constinit has the table ready before
// any FrameHook built at startup writes to it.
constinit std::array<RoomStep, 12> roomSteps{{
    {"input"},
    {"procedures"},
    {"forms"},
    {"tweens"},
    {"figures"},
    {"particles"},
    {"notices of figures"},
    {"notices of particles"},
    {"layout"},
    {"sound"},
    {"drawing"},
    {"saving the preferences"},
}};

void RunRoom(FrameStep step)
{
    RoomStep& room = roomSteps[static_cast<size_t>(step)];
    if (room.run) Guarded(room.name, room.run);
}

void SayGoodbye()
{
    // Both callers get here outside a frame, so pausing already saves the preferences. They are
    // saved again below, for what changes during TellQuitting.
    Frame::Pause(true);
    World::Get().TellQuitting();
    RunRoom(FrameStep::SavePreferences);
}

} // namespace

FrameHook::FrameHook(FrameStep step, void (*run)())
{
    // A second hook for the same step replaces the first.
    roomSteps[static_cast<size_t>(step)].run = run;
}

void Frame::Step(double realSeconds)
{
    World& world = World::Get();
    state->isInside = true;

    Clock::Advance(realSeconds);
    RunRoom(FrameStep::Input);

    MainThread::RunPosted();
    Scenes::RunRequests();

    world.RunStarted();
    RunRoom(FrameStep::Procedures);
    RunRoom(FrameStep::Forms);
    world.RunUpdates();

    Routines::Get().RunWaiting();

    Timers::Get().Run();

    RunRoom(FrameStep::Tweens);

    RunRoom(FrameStep::Figures);
    RunRoom(FrameStep::Particles);
    RunRoom(FrameStep::FigureNotices);
    RunRoom(FrameStep::ParticleNotices);

    // Called again here and before the layout, to pick up what earlier steps have added.
    world.RunStarted();
    world.RunLateUpdates();

    world.RunStarted();
    RunRoom(FrameStep::Layout);
    Routines::Get().RunEndOfFrame();
    // Once more before drawing, as the end-of-frame routines may have changed something.
    RunRoom(FrameStep::Layout);

    RunRoom(FrameStep::Sound);
    if (state->draws) RunRoom(FrameStep::Draw);

    world.FreeDestroyed();

    RunRoom(FrameStep::SavePreferences);
    // Cleared first, or the pause in SayGoodbye would leave saving to a frame.
    state->isInside = false;
    if (state->isQuitting) SayGoodbye();
}

void Frame::Pause(bool paused)
{
    if (state->isPaused == paused) return;
    state->isPaused = paused;
    if (paused) Input::Forget();
    World::Get().TellPaused(paused);
    // Inside a frame, its last step saves anyway.
    if (paused && !state->isInside) RunRoom(FrameStep::SavePreferences);
    RunRoom(FrameStep::Sound); // no frame may come for a while; last, as the sound device may hang
}

bool Frame::IsPaused()
{
    return state->isPaused;
}

void Frame::Focus(bool focused)
{
    World::Get().TellFocused(focused);
}

void Frame::Quit()
{
    if (state->isQuitting) return;
    // Set before the goodbye, so another Quit from within it returns at once.
    state->isQuitting = true;
    if (!state->isInside) SayGoodbye();
}

bool Frame::IsQuitting()
{
    return state->isQuitting;
}

void Frame::SetDrawing(bool drawing)
{
    state->draws = drawing;
}

void Frame::ReportException(std::string_view place)
{
    try {
        // Rethrows the current exception, so this must be called from a catch block; elsewhere it
        // ends the program.
        throw;
    } catch (const std::exception& exception) {
        Log::Fatal("{}: {}", place, exception.what());
    } catch (...) {
        Log::Fatal("{}: an unknown exception", place);
    }
}

} // namespace engine
