#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/core/any.h"
#include "engine/core/component.h"
#include "engine/core/ordered_map.h"

namespace app {

class Procedures;

// One state of the game as a whole: launching, loading, at home, in a level. Made once, entered many times.
class Procedure : public engine::Tracked
{
public:
    virtual void OnInit(Procedures&) {}
    virtual void OnEnter(Procedures&) {}
    virtual void OnUpdate(Procedures&, float /*seconds*/, float /*realSeconds*/) {}
    virtual void OnLeave(Procedures&, bool /*isShutdown*/) {}
    virtual void OnDestroy(Procedures&) {}
};

// `ChangeTo` acts at once: the old procedure leaves, the new one becomes the current one and enters, and only then the
// call returns to the code that made it.
class Procedures : public engine::Component
{
public:
    template<class T> void Add() { AddProcedure(std::make_unique<T>()); } // all of them, before `Start`
    template<class T> void Start() { Start(typeid(T)); }
    template<class T> void ChangeTo() { ChangeTo(typeid(T)); }
    void Start(const std::type_info& procedure);
    void ChangeTo(const std::type_info& procedure);

    std::vector<engine::Ref<Procedure>> All() const; // in the order in which they were added
    engine::Ref<Procedure> CurrentProcedure() const;
    template<class T> bool Is() const { return dynamic_cast<const T*>(CurrentProcedure().Get()); }
    template<class T> engine::Ref<T> Get() const;

    // Values that procedures hand to each other
    void SetData(std::string_view name, engine::Any value);
    engine::Any GetData(std::string_view name) const; // nothing when there is none
    bool RemoveData(std::string_view name);

    void Advance(); // once a frame, before the forms

protected:
    void Destroyed() override;

private:
    void AddProcedure(std::unique_ptr<Procedure> procedure);

    std::vector<std::unique_ptr<Procedure>> m_procedures;
    Procedure* m_current = nullptr;
    engine::OrderedMap<std::string, engine::Any> m_data;
};

template<class T> engine::Ref<T> Procedures::Get() const
{
    for (auto& procedure : m_procedures) {
        if (auto* found = dynamic_cast<T*>(procedure.get())) return found;
    }
    return nullptr;
}

} // namespace app
