#pragma once

namespace engine {

// The parts of a frame that other rooms fill in, in the order in which they come.
enum class FrameStep
{
    Input, // sample it, send interface events
    Procedures,
    Forms,
    Tweens,  // with their callbacks
    Figures, // skeletons and animators
    Particles,
    FigureNotices, // once everything has moved
    ParticleNotices,
    Layout, // of what changed; twice a frame
    Sound,  // what is heard follows what moved
    Draw,
    SavePreferences, // between frames, also on a pause and at the end
};

// A room gives its function once: `static const FrameHook tweens(FrameStep::Tweens, &AdvanceTweens);`
struct FrameHook
{
    FrameHook(FrameStep step, void (*run)());
};

} // namespace engine
