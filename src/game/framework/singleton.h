#pragma once

#include <memory>
#include <mutex>
#include <string>
#include <type_traits>

#include "engine/core/component.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/per_run.h"

namespace NerioGame {

// One of its kind, made when it is first asked for. Main thread only.
template<class T> class Singleton : public engine::Tracked
{
public:
    static T& Instance()
    {
        CreateInstance();
        return **s_instance;
    }
    static void CreateInstance()
    {
        if (!*s_instance) *s_instance = std::make_unique<T>();
    }
    static void DestroyInstance() { s_instance->reset(); }
    static bool HasInstance() { return static_cast<bool>(*s_instance); }

protected:
    Singleton() = default;

private:
    static inline engine::PerRun<std::unique_ptr<T>> s_instance;
};

// A component on an object of its own that outlives every scene. When that object is destroyed, the next call makes a
// fresh one. A copy that stands in a scene is not the instance.
template<class T> class MonoSingleton : public engine::Component
{
public:
    static T& Instance()
    {
        if (!s_state->holder) {
            DestoryInstance();
            CreateInstance();
        }
        return Made();
    }
    static T& CreateInstance()
    {
        if (!s_state->instance) {
            s_state->holder = engine::Object::Create(std::string(engine::ShortTypeName<T>()));
            s_state->holder->KeepAcrossScenes();
            s_state->isCreating = true;
            s_state->holder->template Add<T>();
        }
        return Made();
    }
    static void DestoryInstance()
    {
        auto holder = std::exchange(s_state->holder, nullptr);
        s_state->instance = nullptr;
        if (holder) holder->Destroy();
    }
    static bool HasInstance() { return static_cast<bool>(s_state->instance); }

protected:
    // Known before its created hook runs, which may ask for it.
    MonoSingleton()
    {
        if (std::exchange(s_state->isCreating, false)) s_state->instance = this;
    }

private:
    static T& Made() { return static_cast<T&>(*s_state->instance); }

    struct State
    {
        engine::Ref<engine::Object> holder;
        engine::Ref<MonoSingleton> instance;
        bool isCreating = false;
    };
    static inline engine::PerRun<State> s_state;
};

// What can only be made by one class, once, whichever thread asks first.
template<class T> class LockedInstance
{
public:
    template<class Make> static T& Get(Make make)
    {
        std::scoped_lock held(s_lock);
        if (!*s_instance) s_instance->reset(make());
        return **s_instance;
    }

private:
    static inline std::recursive_mutex s_lock; // its constructor may ask for others, and they for it
    static inline engine::PerRun<std::unique_ptr<T>> s_instance;
};

// Made through a constructor that only it can reach: the class names `LazySingleton` its friend. Safe from any thread.
template<class T> class LazySingleton : public engine::Tracked
{
public:
    static T& Instance() { return LockedInstance<T>::Get(&Make); }

private:
    static T* Make()
    {
        if constexpr (std::is_default_constructible_v<T>) {
            throw engine::Error(engine::Format("{0} has at least one accesible ctor making it impossible to enforce "
                                               "singleton behaviour",
                                               engine::ShortTypeName<T>()));
        } else {
            return new T();
        }
    }
};

// The same for classes that promise no more than a private constructor.
template<class T> class ReflectiveSingleton : public engine::Tracked
{
public:
    static T& Instance() { return LockedInstance<T>::Get(&Make); }

private:
    static T* Make()
    {
        if constexpr (std::is_default_constructible_v<T>)
            throw engine::Error("class must contain a private constructor");
        else
            return new T();
    }
};

} // namespace NerioGame
