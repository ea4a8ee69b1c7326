#pragma once

namespace engine {

// The parts of a frame that other folders provide, in the order in which they run.
enum class FrameStep
{
    Input, // sample it, send interface events
    Procedures,
    Forms,
    Tweens,  // with their callbacks
    Figures, // skeletons and animators
    Particles,
    FigureNotices, // listeners are told what happened, once everything has moved
    ParticleNotices,
    Layout, // of what changed; runs twice a frame
    Sound,  // what is heard follows what moved
    Draw,
    SavePreferences, // between frames, also on a pause and at the end
};

// Registers a folder's function for a step: `static const FrameHook tweens(FrameStep::Tweens, &AdvanceTweens);`
struct FrameHook
{
    FrameHook(FrameStep step, void (*run)());
};

} // namespace engine
