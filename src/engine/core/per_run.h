#pragma once

#include <cstdint>
#include <memory>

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

// A static that changes. `static PerRun<int> opened;` then `++*opened`.
template<class T> class PerRun
{
public:
    PerRun() = default;
    PerRun(const PerRun&) = delete;

    T& operator*()
    {
        if (!m_value) {
            m_value = std::make_unique<T>();
            Run::OnEnd([](void* self) { static_cast<PerRun*>(self)->m_value.reset(); }, this);
        }
        return *m_value;
    }
    T* operator->() { return &**this; }

private:
    std::unique_ptr<T> m_value;
};

} // namespace engine
