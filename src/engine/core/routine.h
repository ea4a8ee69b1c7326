#pragma once

#include <coroutine>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <exception>
#include <memory>
#include <new>
#include <string_view>
#include <type_traits>

#include "engine/core/tracked.h"

namespace engine {

// Names a routine that was started; it may have ended since.
struct RoutineHandle
{
    uint64_t id = 0;

    explicit operator bool() const { return IsRunning(); }
    bool IsRunning() const;
    bool operator==(const RoutineHandle&) const = default;
};

// What a routine waits for. Trivially copyable, because the compiler destroys some temporaries of a `co_await` twice.
struct Wait
{
    enum class Kind : uint8_t
    {
        Frames,
        Seconds,
        RealSeconds,
        FixedStep,
        EndOfFrame,
        Condition,
        Routine
    };

    Kind kind = Kind::Frames;
    int frames = 1;
    double seconds = 0;
    RoutineHandle routine;
    bool (*test)(const std::byte*) = nullptr;
    alignas(8) std::byte state[40] = {};
};

Wait Seconds(double seconds); // game time; at least one frame, also for 0 and less
Wait RealSeconds(double seconds);
inline Wait Frames(int count)
{
    return {.kind = Wait::Kind::Frames, .frames = count < 1 ? 1 : count};
}
inline Wait NextFrame()
{
    return Frames(1);
}
// Waits for the next fixed step. A frame may have none, one or several of them.
inline Wait FixedStep()
{
    return {.kind = Wait::Kind::FixedStep};
}
// After layout, before drawing.
inline Wait EndOfFrame()
{
    return {.kind = Wait::Kind::EndOfFrame};
}

// The condition is first tested at the routines' next turn, so this waits even if it is true already.
template<class Condition> Wait Until(Condition condition)
{
    static_assert(std::is_trivially_copyable_v<Condition>, "give what the condition needs a name above, and capture "
                                                           "`this`, a Ref or a number");
    static_assert(sizeof(Condition) <= sizeof(Wait::state), "the condition captures too much");
    Wait wait{.kind = Wait::Kind::Condition};
    std::memcpy(wait.state, &condition, sizeof condition);
    wait.test = [](const std::byte* state) {
        return static_cast<bool>((*std::launder(reinterpret_cast<const Condition*>(state)))());
    };
    return wait;
}

// Timed code: a coroutine that a component or a record starts. Its parameters are values or Refs. A method of a record
// keeps the record alive while it runs. A method of a component stops once the component is gone. Both hold wherever
// the routine was started.
class Routine
{
public:
    struct promise_type
    {
        promise_type() = default;
        template<class Host, class... P> explicit promise_type(Host& host, P&...)
        {
            if constexpr (std::is_base_of_v<Tracked, std::remove_reference_t<Host>>) hostLife = host.CurrentLife();
            if constexpr (requires { host.shared_from_this(); }) keeper = host.shared_from_this();
        }
        bool HostIsGone() const { return hostLife != Tracked::Life() && !hostLife.Lasts(); }

        Wait wait;
        std::exception_ptr failure; // logged when the routine has ended by it
        Tracked::Life hostLife;
        std::shared_ptr<const void> keeper;

        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { failure = std::current_exception(); }

        std::suspend_always await_transform(const Wait& next) { return wait = next, std::suspend_always(); }
        std::suspend_always await_transform(const RoutineHandle& other)
        {
            return await_transform(Wait{.kind = Wait::Kind::Routine, .routine = other});
        }
        std::suspend_always await_transform(const RoutineHandle&&) = delete; // give the handle a name first
        std::suspend_always await_transform(Routine&&) = delete;             // start it first
    };
    using Frame = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : m_frame(other.Release()) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine()
    {
        if (m_frame) m_frame.destroy();
    }

    Frame Release()
    {
        Frame frame = m_frame;
        m_frame = nullptr;
        return frame;
    }

private:
    explicit Routine(Frame frame) : m_frame(frame) {}

    Frame m_frame;
};

namespace detail {

// The object whose method the coroutine is. Closures are refused, because they are destroyed before their coroutine
// ends.
template<class T>
concept RoutineHost = std::is_lvalue_reference_v<T> && std::is_base_of_v<Tracked, std::remove_cvref_t<T>>;

template<class T>
concept RoutineParameter = !std::is_reference_v<T> && !std::is_pointer_v<T>;

template<class... P> constexpr bool ParametersLast = (RoutineParameter<P> && ...);
template<class First, class... P>
constexpr bool ParametersLast<First, P...> = (RoutineHost<First> ||
                                              RoutineParameter<First>)&&(RoutineParameter<P>&&...);

} // namespace detail

} // namespace engine

template<class... P> struct std::coroutine_traits<engine::Routine, P...>
{
    static_assert(engine::detail::ParametersLast<P...>, "a routine outlives its call: take values and Refs, "
                                                        "no references, pointers or closures");
    using promise_type = engine::Routine::promise_type;
};
