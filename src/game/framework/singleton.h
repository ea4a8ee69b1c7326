#pragma once

#include <memory>
#include <mutex>
#include <string>
#include <type_traits>

#include "engine/core/component.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/per_run.h"
#include "game/framework/per_player.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// One of its kind, made when it is first asked for. Main thread only. When the account is closed it is forgotten and
// comes back as new, unless it says that it outlives the player.
template<class T> class Singleton : public Tracked
{
public:
    static constexpr bool outlivesPlayer = false;

    static T& Instance()
    {
        CreateInstance();
        return **s_instance;
    }
    static void CreateInstance()
    {
        if (*s_instance) return;
        *s_instance = std::make_unique<T>();
        if (!T::outlivesPlayer) PlayersMemory::Add([](void*) { DestroyInstance(); });
    }
    static void DestroyInstance() { s_instance->reset(); }
    static bool HasInstance() { return static_cast<bool>(*s_instance); }

protected:
    Singleton() = default;

private:
    static inline PerRun<std::unique_ptr<T>> s_instance;
};

// The same as a component, on an object of its own that outlives every scene. When that object is destroyed, the next
// call makes a fresh one. A copy that stands in a scene is not the instance.
template<class T> class MonoSingleton : public Component
{
public:
    static constexpr bool outlivesPlayer = false;

    static T& Instance()
    {
        if (!only->holder) {
            DestoryInstance();
            CreateInstance();
        }
        return Made();
    }
    static T& CreateInstance()
    {
        if (!only->instance) {
            only->holder = Object::Create(std::string(ShortTypeName<T>()));
            only->holder->KeepAcrossScenes();
            only->isCreating = true;
            only->holder->template Add<T>();
            if (!T::outlivesPlayer) PlayersMemory::Add([](void*) { DestoryInstance(); });
        }
        return Made();
    }
    static void DestoryInstance()
    {
        auto holder = std::exchange(only->holder, nullptr);
        only->instance = nullptr;
        if (holder) holder->Destroy();
    }
    static bool HasInstance() { return static_cast<bool>(only->instance); }

protected:
    // Known before its created hook runs, which may ask for it.
    MonoSingleton()
    {
        if (std::exchange(only->isCreating, false)) only->instance = this;
    }

private:
    static T& Made() { return static_cast<T&>(*only->instance); }

    struct State
    {
        Ref<Object> holder;
        Ref<MonoSingleton> instance;
        bool isCreating = false;
    };
    static inline PerRun<State> only;
};

// What can only be made by one class, once, whichever thread asks first.
template<class T> class LockedInstance
{
public:
    template<class Make> static T& Get(Make make)
    {
        std::scoped_lock held(lock);
        if (!*s_instance) s_instance->reset(make());
        return **s_instance;
    }

private:
    static inline std::recursive_mutex lock; // its constructor may ask for others, and they for it
    static inline PerRun<std::unique_ptr<T>> s_instance;
};

// Made through a constructor that only it can reach: the class names `LazySingleton` its friend. Safe from any thread.
template<class T> class LazySingleton : public Tracked
{
public:
    static T& Instance() { return LockedInstance<T>::Get(&Make); }

private:
    static T* Make()
    {
        if constexpr (std::is_default_constructible_v<T>) {
            throw Error(Format("{0} has at least one accesible ctor making it impossible to enforce "
                               "singleton behaviour",
                               ShortTypeName<T>()));
        } else {
            return new T();
        }
    }
};

// The same for classes that promise no more than a private constructor.
template<class T> class ReflectiveSingleton : public Tracked
{
public:
    static T& Instance() { return LockedInstance<T>::Get(&Make); }

private:
    static T* Make()
    {
        if constexpr (std::is_default_constructible_v<T>)
            throw Error("class must contain a private constructor");
        else
            return new T();
    }
};

// What looks after a part of the game from an object in the scene
class Manager : public Component
{
};

} // namespace NerioGame
