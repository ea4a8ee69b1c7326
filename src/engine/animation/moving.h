#pragma once

namespace engine {

// What moves by itself in the figures' turn of a frame, in order of activation: first all move, then each tells what
// happened on the way. Whoever was stopped in between tells it once it moves again.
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
    virtual void TellNotices() = 0; // no further ones once a listener stops it

    bool m_isMoving = false;
};

} // namespace engine
