/*
 * Finds copies by the original's slot; an original that is gone gives null, since its slot may
 * serve another.
 */
#include "engine/core/twins.h"

namespace engine {

Twins::Twins() = default;

Twins::~Twins() = default;

void Twins::Add(const Tracked& original, Tracked& copy)
{
    m_copies[original.CurrentLife().slot] = &copy;
}

Tracked* Twins::Of(Tracked::Life original) const
{
    auto copy = m_copies.find(original.slot);
    return copy == m_copies.end() || !original.Lasts() ? nullptr : copy->second;
}

} // namespace engine
