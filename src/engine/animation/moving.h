#pragma once

namespace engine {

// Something that moves by itself in each frame. In `FrameStep::Figures` all of them move, in order of activation. In
// `FrameStep::FigureNotices` each tells its listeners what happened on the way; one that was stopped in between does so
// once it moves again.
class Moving
{
protected:
    virtual ~Moving() = default;
    void StartMoving();
    void StopMoving();
    bool IsMoving() const { return m_isMoving; }

private:
    friend struct MovingList;
    virtual void Move() = 0;
    virtual void TellNotices() = 0; // ends early if a listener stops it

    bool m_isMoving = false;
};

} // namespace engine
