#include "engine/core/tracked.h"

#include <array>
#include <atomic>
#include <mutex>
#include <vector>

namespace engine {

namespace {

// One generation for each slot; it moves on when the slot's owner is gone. Pages never move, so that a look takes no
// lock, and are never freed: statics that are destroyed at the very end still ask here.
class Slots
{
public:
    std::atomic<uint32_t>& Generation(uint32_t slot) { return m_pages[slot / pageSize][slot % pageSize]; }

    uint32_t Take()
    {
        std::lock_guard lock(m_mutex);
        if (!m_free.empty()) {
            uint32_t slot = m_free.back();
            m_free.pop_back();
            return slot;
        }
        if (m_count % pageSize == 0) m_pages.at(m_count / pageSize) = new std::atomic<uint32_t>[pageSize]();
        return m_count++;
    }

    void GiveBack(uint32_t slot)
    {
        std::lock_guard lock(m_mutex);
        m_free.push_back(slot);
    }

private:
    static constexpr uint32_t pageSize = 1 << 14;

    std::mutex m_mutex;
    std::array<std::atomic<uint32_t>*, 1 << 12> m_pages{new std::atomic<uint32_t>[pageSize]()};
    std::vector<uint32_t> m_free;
    uint32_t m_count = 1; // slot 0 belongs to nobody
};

Slots& AllSlots()
{
    static Slots& slots = *new Slots;
    return slots;
}

} // namespace

Tracked::Tracked()
{
    m_life.slot = AllSlots().Take();
    m_life.generation = AllSlots().Generation(m_life.slot);
}

Tracked::~Tracked()
{
    EndLife();
}

void Tracked::EndLife()
{
    if (!m_life.Lasts()) return;
    ++AllSlots().Generation(m_life.slot);
    AllSlots().GiveBack(m_life.slot);
}

bool Tracked::Life::Lasts() const
{
    return slot != 0 && AllSlots().Generation(slot).load(std::memory_order_relaxed) == generation;
}

} // namespace engine
