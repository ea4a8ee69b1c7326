#pragma once

namespace engine {

// What moves by itself in the figures' turn of a frame, in order of activation: first all move, then each tells what
// happened on the way. Whoever was stopped in between keeps that to itself until it moves again.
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
    virtual void TellNotices() = 0; // to be left as soon as it is stopped

    bool m_isMoving = false;
};

} // namespace engine
