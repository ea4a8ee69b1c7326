#pragma once

#include <algorithm>

#include "engine/core/clock.h"

namespace engine {

// The place on its time line of something that plays. It passes every moment once, however long the frame.
class PlayHead
{
public:
    // A part of the time line that was passed; a mark at its very start belongs to the part before.
    struct Stretch
    {
        double from, to;
        bool Has(double mark) const { return mark > from + dueEarly && mark <= to + dueEarly; }
    };

    PlayHead() : PlayHead(0) {}
    explicit PlayHead(double late) : m_begunAt(Clock::Now() - late) {}

    double Time() const { return m_time; }
    bool HasEnded() const { return m_hasEnded; }
    void JumpTo(double time)
    {
        m_time = time;
        m_passed = time - 2 * dueEarly;
    }

    // In the frame in which it was started it stays at the beginning. Calls `pass` for each stretch and `end` after
    // each one that reaches the end. Returns what is left of the time when it doesn't loop.
    template<class Pass, class End> double Advance(double seconds, float length, bool loops, Pass pass, End end)
    {
        if (Clock::Now() > m_begunAt) m_time += seconds;
        while (m_time + dueEarly >= length) {
            pass(Stretch{m_passed, length});
            if (loops && length == 0) return Stop(0);
            end();
            if (!loops) return Stop(length);
            m_time = std::max(0.0, m_time - length);
            m_passed = beforeBegin;
        }
        pass(Stretch{m_passed, m_time});
        m_passed = m_time;
        return 0;
    }

private:
    static constexpr double beforeBegin = -1;

    double Stop(double at)
    {
        double left = std::max(0.0, m_time - at);
        m_time = m_passed = at;
        m_hasEnded = true;
        return left;
    }

    double m_begunAt;
    double m_time = 0, m_passed = beforeBegin;
    bool m_hasEnded = false;
};

} // namespace engine
