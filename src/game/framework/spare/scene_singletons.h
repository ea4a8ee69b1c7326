#pragma once

#include "engine/core/fields.h"
#include "engine/core/per_run.h"
#include "engine/core/scene.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// A component that stands in a scene, or is made when it is first asked for. Of two, the older one stays.
template<class T> class SingletonObj : public Component
{
    FIELDS(SingletonObj, Component, IsDontDestroy, IsDestroyGameObject)
public:
    bool IsDontDestroy = false;       // outlives its scene
    bool IsDestroyGameObject = false; // a second one goes with its whole object

    static T& Instance()
    {
        if (!*s_instance) {
            std::string name = "@" + std::string(ShortTypeName<T>());
            auto holder = Object::FindInScenes(name);
            if (!holder) holder = Object::Create(name);
            *s_instance = holder->template GetOrAdd<T>();
        }
        return **s_instance;
    }

protected:
    void Created() override
    {
        auto* self = static_cast<T*>(this);
        if (!*s_instance)
            *s_instance = self;
        else if (!(*s_instance == self))
            IsDestroyGameObject ? Owner().Destroy() : Destroy();
        if (IsDontDestroy) Owner().KeepAcrossScenes();
    }

private:
    static inline PerRun<Ref<T>> s_instance;
};

template<class T> class MangerBase : public SingletonObj<T>
{
public:
    virtual void Init() {}
};

} // namespace NerioGame

namespace GameBase {

using namespace engine;

// The first component of its class in any scene, or a new one that goes with the present scene.
template<class T> class MonoSingleton : public Component
{
public:
    static T& Instance()
    {
        if (!*s_instance) *s_instance = FindInScenes();
        if (!*s_instance) *s_instance = Object::Create(std::string(TypeName<T>())).template Add<T>();
        return **s_instance;
    }

protected:
    void ApplicationQuitting() override { *s_instance = nullptr; }

private:
    static Ref<T> FindInScenes()
    {
        for (Object* root : Scenes::Roots()) {
            if (!root->IsActive()) continue;
            if (auto found = root->template GetBelow<T>()) return found;
        }
        return nullptr;
    }

    static inline PerRun<Ref<T>> s_instance;
};

} // namespace GameBase
