#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <utility>

#include "engine/core/tracked.h"
#include "engine/core/twins.h"
#include "engine/core/type_name.h"

namespace engine {

namespace detail {

template<class R, class... A> struct CallbackBody
{
    virtual ~CallbackBody() = default;
    virtual R Call(A... arguments) const = 0;
    virtual bool OwnerIsGone() const { return false; }
    virtual bool Equals(const CallbackBody& other) const { return this == &other; }
    virtual std::shared_ptr<const CallbackBody> CopyFor(const Twins& twins,
                                                        const std::shared_ptr<const CallbackBody>& self) const = 0;
};

template<class Owner, class Method> struct BoundMethod
{
    Owner* owner;
    Method method;

    template<class... A>
    requires std::invocable<Method, Owner*, A...>
    decltype(auto) operator()(A&&... a) const { return std::invoke(method, owner, std::forward<A>(a)...); }
    bool operator==(const BoundMethod&) const = default;
    BoundMethod CopyFor(const Twins& twins) const
    {
        auto* twin = dynamic_cast<Owner*>(twins.Of(owner->CurrentLife()));
        return {twin ? twin : owner, method};
    }
};

// Calls with all arguments, or with none when the callee wants none.
template<class F, class... A>
concept Callable = std::invocable<const F&, A...> || std::invocable<const F&>;

template<class R, class F, class... A> R CallFitting(const F& f, A... arguments)
{
    if constexpr (std::invocable<const F&, A...>) {
        if constexpr (std::is_void_v<R>)
            f(std::forward<A>(arguments)...);
        else
            return f(std::forward<A>(arguments)...);
    } else {
        if constexpr (std::is_void_v<R>)
            f();
        else
            return f();
    }
}

template<class R, class F, class... A> struct CallbackTo final : CallbackBody<R, A...>
{
    CallbackTo(F f, Tracked::Life owner, bool owned) : f(std::move(f)), owner(owner), owned(owned) {}

    R Call(A... a) const override { return CallFitting<R, F, A...>(f, std::forward<A>(a)...); }
    bool OwnerIsGone() const override { return owned && !owner.Lasts(); }
    bool Equals(const CallbackBody<R, A...>& other) const override
    {
        if (this == &other) return true;
        if constexpr (std::equality_comparable<F>) {
            auto* same = dynamic_cast<const CallbackTo*>(&other);
            return same && same->owner == owner && same->f == f;
        } else {
            return false;
        }
    }
    std::shared_ptr<const CallbackBody<R, A...>>
    CopyFor(const Twins& twins, const std::shared_ptr<const CallbackBody<R, A...>>& self) const override
    {
        Tracked* twin = owned ? twins.Of(owner) : nullptr;
        if constexpr (requires { f.CopyFor(twins); })
            return std::make_shared<CallbackTo>(f.CopyFor(twins), twin ? twin->CurrentLife() : owner, owned);
        else
            return twin ? nullptr : self;
    }

    F f;
    Tracked::Life owner;
    bool owned;
};

} // namespace detail

// What `Bind` makes; it turns into any callback whose arguments it can take.
template<class F> struct Bound
{
    F f;
    Tracked::Life owner;
};

template<class R, class... A> class Callback
{
public:
    Callback() = default;
    Callback(std::nullptr_t) {}
    template<class F>
    requires(!std::derived_from<F, Callback> && detail::Callable<F, A...>) Callback(F f)
        : m_body(std::make_shared<detail::CallbackTo<R, F, A...>>(std::move(f), Tracked::Life{}, false))
    {
        static_assert(std::is_empty_v<F> || std::is_function_v<std::remove_pointer_t<F>>,
                      "what captures something needs an owner: write `Bind(this, [...] { ... })`");
    }
    template<class F>
    requires detail::Callable<F, A...> Callback(Bound<F> bound)
        : m_body(std::make_shared<detail::CallbackTo<R, F, A...>>(std::move(bound.f), bound.owner, true))
    {
    }

    // Does nothing if it is empty or its owner is gone; a result is then the type's default value.
    R operator()(A... arguments) const
    {
        auto body = m_body; // it may be replaced while it runs
        if (!body || body->OwnerIsGone()) return R();
        return body->Call(std::forward<A>(arguments)...);
    }

    explicit operator bool() const { return m_body && !m_body->OwnerIsGone(); }
    std::string Describe() const { return m_body ? TypeName(typeid(*m_body)) : "nothing"; } // for the log
    bool operator==(const Callback& other) const
    {
        return m_body == other.m_body || (m_body && other.m_body && m_body->Equals(*other.m_body));
    }

    // For the copy of a tree. A method bound to something in the tree is bound to its copy. A closure that belongs to
    // something in the tree is left out, because what it captured can't be copied; the copy's own hooks make a new one.
    Callback CopyFor(const Twins& twins) const
    {
        Callback copy;
        if (m_body) copy.m_body = m_body->CopyFor(twins, m_body);
        return copy;
    }

private:
    std::shared_ptr<const detail::CallbackBody<R, A...>> m_body;
};

// The usual callback. `Bind` makes one that does nothing once its owner is gone. Two made from the same owner and
// method are equal.
template<class... A> class Action : public Callback<void, A...>
{
public:
    using Callback<void, A...>::Callback;
    Action() = default;
    Action(Callback<void, A...> other) : Callback<void, A...>(std::move(other)) {}
};

template<class R, class... A> using Func = Callback<R, A...>;

template<class Owner, class Base, class Method>
requires std::derived_from<Owner, Base> && std::is_member_function_pointer_v<Method Base::*>
auto Bind(Owner* owner, Method Base::*method)
{
    // It is typed by the class that declares the method, so a subclass can remove a callback that its base has
    // registered.
    return Bound<detail::BoundMethod<Base, Method Base::*>>{{owner, method}, owner->CurrentLife()};
}

template<class Owner, class F>
requires(!std::is_member_pointer_v<F>) auto Bind(Owner* owner, F f)
{
    return Bound<F>{std::move(f), owner->CurrentLife()};
}

} // namespace engine
