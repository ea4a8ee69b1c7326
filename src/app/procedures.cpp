/*
 * Runs the game's procedures as a state machine with at most one current state. They are added
 * first, then Start initialises them and enters one; from there ChangeTo switches between them and
 * the frame hook updates the current one. The data map is shared by all and outlasts each change.
 */
#include "app/procedures.h"

#include "app/framework.h"
#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/frame_steps.h"
#include "engine/core/type_name.h"

namespace app {

using namespace engine;

// Find goes through Root, so the first run of this hook makes the framework's object if nobody has
// set one.
static const FrameHook proceduresStep(FrameStep::Procedures, [] {
    if (auto procedures = Framework::Find<Procedures>()) procedures->Advance();
});

void Procedures::AddProcedure(std::unique_ptr<Procedure> procedure)
{
    m_procedures.push_back(std::move(procedure));
}

void Procedures::Start(const std::type_info& procedure)
{
    if (m_current) throw Error("the procedures run already");
    // Each one is initialised before the first is entered, so OnEnter can count on the others.
    for (auto& each : m_procedures) each->OnInit(*this);
    ChangeTo(procedure);
}

void Procedures::ChangeTo(const std::type_info& type)
{
    for (auto& procedure : m_procedures) {
        Procedure& next = *procedure;
        // The exact class has to match; a base class finds nothing here, unlike in `Get` and `Is`,
        // which cast.
        if (typeid(next) != type) continue;
        if (m_current) m_current->OnLeave(*this, false);
        // Set before OnEnter, so that a ChangeTo made inside it leaves the right procedure.
        // Changing to the current one leaves and enters it again.
        m_current = &next;
        next.OnEnter(*this);
        return;
    }
    throw Error(Format("there is no procedure {0}", TypeName(type)));
}

std::vector<Ref<Procedure>> Procedures::All() const
{
    std::vector<Ref<Procedure>> all;
    for (auto& procedure : m_procedures) all.emplace_back(procedure.get());
    return all;
}

Ref<Procedure> Procedures::CurrentProcedure() const
{
    return m_current;
}

void Procedures::Advance()
{
    // If the update changes the procedure, the new one gets its first update in the next frame.
    if (m_current)
        m_current->OnUpdate(*this, static_cast<float>(Clock::Delta()), static_cast<float>(Clock::RealDelta()));
}

void Procedures::Destroyed()
{
    if (m_current) m_current->OnLeave(*this, true);
    // Cleared first, so no procedure is current while they are destroyed.
    m_current = nullptr;
    for (auto& procedure : m_procedures) procedure->OnDestroy(*this);
}

void Procedures::SetData(std::string_view name, Any value)
{
    m_data[std::string(name)] = std::move(value);
}

Any Procedures::GetData(std::string_view name) const
{
    return m_data.Get(name);
}

bool Procedures::RemoveData(std::string_view name)
{
    return m_data.Remove(name);
}

} // namespace app
