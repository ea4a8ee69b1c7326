#pragma once

#include <cstdint>
#include <utility>

namespace engine {

// Runs of the game inside one program: a test begins a new one. Values that belong to the old run are destroyed,
// the youngest first, and made anew when they are next asked for.
class Run
{
public:
    static uint32_t Number();
    static void BeginNew();

private:
    template<class> friend class PerRun;
    static void OnEnd(void (*drop)(void*), void* value);
};

// A static that changes. `static PerRun<int> opened;` then `++*opened`. When the program ends, the last run's values
// aren't destroyed, because other statics that they need may be gone already.
template<class T> class PerRun
{
public:
    PerRun() = default;
    PerRun(const PerRun&) = delete;

    T& operator*()
    {
        if (!m_value) {
            m_value = new T();
            Run::OnEnd([](void* self) { delete std::exchange(static_cast<PerRun*>(self)->m_value, nullptr); }, this);
        }
        return *m_value;
    }
    T* operator->() { return &**this; }

private:
    T* m_value = nullptr;
};

} // namespace engine
