#include "engine/core/tracked.h"

#include <vector>

namespace engine {

namespace {

// One generation for each slot; it moves on when the slot's present owner is gone. Never freed: statics that are
// destroyed at the very end still ask here.
struct Slots
{
    std::vector<uint32_t> generations{0};
    std::vector<uint32_t> free;
};

Slots& AllSlots()
{
    static Slots& slots = *new Slots;
    return slots;
}

} // namespace

Tracked::Tracked()
{
    Slots& slots = AllSlots();
    if (slots.free.empty()) {
        m_life = {static_cast<uint32_t>(slots.generations.size()), 1};
        slots.generations.push_back(1);
    } else {
        m_life.slot = slots.free.back();
        m_life.generation = slots.generations[m_life.slot];
        slots.free.pop_back();
    }
}

Tracked::~Tracked()
{
    EndLife();
}

void Tracked::EndLife()
{
    if (!m_life.Lasts()) return;
    Slots& slots = AllSlots();
    ++slots.generations[m_life.slot];
    slots.free.push_back(m_life.slot);
}

bool Tracked::Life::Lasts() const
{
    return slot != 0 && AllSlots().generations[slot] == generation;
}

} // namespace engine
