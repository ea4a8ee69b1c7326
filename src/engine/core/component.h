#pragma once

#include <string_view>
#include <type_traits>

#include "engine/core/action.h"
#include "engine/core/component_cast.h"
#include "engine/core/object.h"
#include "engine/core/routine.h"

namespace engine {

// A part of an object's behaviour. A subclass overrides the hooks it needs; the others cost nothing.
class Component : public Tracked
{
public:
    ~Component() override;

    Object& Owner() const { return *m_owner; }
    uint32_t Term() const override { return m_owner ? m_owner->Term() : Tracked::Term(); }
    bool IsEnabled() const { return m_enabled; }
    void SetEnabled(bool enabled);               // runs the activated or deactivated hook
    bool IsRunning() const { return m_running; } // enabled, on an active object
    void Destroy();                              // this component alone
    bool IsGone() const { return m_stage == Stage::Gone; }

    // Shortcuts to the object it sits on
    const std::string& Name() const { return m_owner->Name(); }
    Ref<Rectangle> Rect() const { return m_owner->Rect(); }
    Ref<Object> Find(std::string_view path) const { return m_owner->Find(path); }
    template<class T> Ref<T> Get() const { return m_owner->Get<T>(); }
    template<class T> Ref<T> GetAbove() const { return m_owner->GetAbove<T>(); }
    template<class T> Ref<T> GetBelow(bool includeInactive = false) const
    {
        return m_owner->GetBelow<T>(includeInactive);
    }

    // The routine runs inside this call up to its first wait. On an inactive object it isn't started at all.
    RoutineHandle StartRoutine(Routine routine, std::string_view name = {});
    void StopRoutine(RoutineHandle routine);
    void StopRoutine(std::string_view name);
    void StopRoutines();

    // Delayed calls also come while the object is inactive. To cancel one, pass an action that equals it.
    void CallLater(float seconds, Action<> action);
    void CallRepeatedly(float firstAfter, float every, Action<> action);
    void CancelCalls(const Action<>& action);
    void CancelCalls();
    bool HasCalls(const Action<>& action) const;

protected:
    Component() = default;

    virtual void Created() {}   // once, also on inactive objects, parents first
    virtual void Activated() {} // each time it begins to run
    virtual void Started() {}   // once, before the first update
    virtual void Deactivated() {}
    virtual void Destroyed() {}
    virtual void ApplicationPaused(bool) {}
    virtual void ApplicationFocused(bool) {}
    virtual void ApplicationQuitting() {}
    virtual void SizeChanged() {}     // the rectangle of its object
    virtual void ParentChanged() {}   // of its object or of one above; also its order among its siblings
    virtual void ChildrenChanged() {} // of its object: one came, went, was switched on or off, or changed its order

private:
    // `Update` runs each frame, from the one after the activation on. `LateUpdate` runs after all updates, and already
    // in the frame of the activation. These two versions only note that the component doesn't override them, so that
    // they aren't called again; they are private so that no override can call them.
    virtual void Update() { m_hooks &= ~hookUpdate; }
    virtual void LateUpdate() { m_hooks &= ~hookLateUpdate; }

    friend class Object;
    friend class Rectangle;
    friend class World;
    friend class TemplateBuilder;

    enum class Stage : uint8_t
    {
        Built,
        Creating,
        Created,
        Leaving,
        Gone
    };
    static constexpr uint8_t hookUpdate = 1, hookLateUpdate = 2;

    template<class... A>
    static void CallHook(Component& component, const char* name, void (Component::*hook)(A...), A... arguments);
    static void ReportFailedHook(const Component& component, const char* name);
    void Create();         // runs the created hook, unless it has
    void RefreshRunning(); // runs the activated or deactivated hook when the flags say so
    void Leave();          // runs the last hooks
    void End();            // from here on, references to it are false

    Object* m_owner = nullptr;
    Stage m_stage = Stage::Built;
    bool m_enabled = true;
    bool m_running = false;
    bool m_started = false;
    bool m_hasRoutines = false;
    uint8_t m_hooks = hookUpdate | hookLateUpdate;
    uint64_t m_activation = 0; // counts all activations of the run; 0 = not running
    int64_t m_activeSince = 0; // frame
};

template<class... A>
void Component::CallHook(Component& component, const char* name, void (Component::*hook)(A...), A... arguments)
{
    try {
        (component.*hook)(arguments...);
    } catch (...) {
        ReportFailedHook(component, name);
    }
}

template<class T> Ref<T> Object::Get() const
{
    for (auto& component : m_components) {
        if (auto* found = CastTo<T>(*component); found && !component->IsGone()) return {found, component.get()};
    }
    return nullptr;
}

template<class T> Ref<T> Object::GetAbove(bool includeSelf) const
{
    for (const Object* at = includeSelf ? this : m_parent; at; at = at->m_parent) {
        if (auto found = at->Get<T>()) return found;
    }
    return nullptr;
}

template<class T> std::vector<T*> Object::GetAll() const
{
    std::vector<T*> found;
    for (auto& component : m_components) {
        if (auto* one = CastTo<T>(*component); one && !component->IsGone()) found.push_back(one);
    }
    return found;
}

template<class T> std::vector<T*> Object::GetAllBelow(bool includeInactive) const
{
    std::vector<Component*> all;
    Collect(all, includeInactive);
    std::vector<T*> found;
    for (Component* component : all) {
        if (auto* one = CastTo<T>(*component)) found.push_back(one);
    }
    return found;
}

template<class T> Ref<T> Object::GetBelow(bool includeInactive) const
{
    std::vector<Component*> all;
    Collect(all, includeInactive);
    for (Component* component : all) {
        if (auto* found = CastTo<T>(*component)) return {found, component};
    }
    return nullptr;
}

template<class T> std::vector<T*> Object::GetAllAbove() const
{
    std::vector<T*> found;
    for (const Object* at = this; at; at = at->m_parent) {
        for (T* one : at->GetAll<T>()) found.push_back(one);
    }
    return found;
}

template<class T> Ref<T> Object::Add()
{
    static_assert(std::is_base_of_v<Component, T>);
    Component& added = Attach(std::make_unique<T>());
    return added.IsGone() ? nullptr : Ref<T>(static_cast<T*>(&added)); // its created hook may have destroyed it
}

template<class T> Ref<T> Object::GetOrAdd() const
{
    if (auto found = Get<T>()) return found;
    return const_cast<Object*>(this)->Add<T>();
}

} // namespace engine
