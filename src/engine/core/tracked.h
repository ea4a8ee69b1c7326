#pragma once

#include <cstdint>

namespace engine {

// Something others can refer to without keeping it: `Ref`, `Lease` and `Action` all ask here whether it still lives. It
// may be made and destroyed on any thread; whether it still lives may only be asked on the main thread.
class Tracked
{
public:
    Tracked();
    Tracked(const Tracked&) : Tracked() {}
    Tracked& operator=(const Tracked&) { return *this; }
    virtual ~Tracked();

    // Numbers the uses of a pooled object, or the openings of a form. A `Lease` turns false when the number changes.
    virtual uint32_t Term() const { return m_term; }
    void EndTerm() { ++m_term; }

    struct Life
    {
        uint32_t slot = 0; // 0 = never lived
        uint32_t generation = 0;

        bool Lasts() const;
        bool operator==(const Life&) const = default;
    };
    Life CurrentLife() const { return m_life; }

protected:
    void EndLife(); // from here on, references to it are false; a second call does nothing

private:
    Life m_life;
    uint32_t m_term = 0;
};

} // namespace engine
