/*
 * Starts and stops routines through the shared `Routines` with the record as owner; stopping by
 * name or all at once touches only its own, while a handle stops whichever routine it names.
 */
#include "engine/core/record.h"

#include "engine/core/routines.h"

namespace engine {

Record::~Record() = default;

RoutineHandle Record::StartRoutine(Routine routine, std::string_view name)
{
    return Routines::Get().Start(*this, std::move(routine), name);
}

void Record::StopRoutine(RoutineHandle routine)
{
    Routines::Get().Stop(routine);
}

void Record::StopRoutine(std::string_view name)
{
    Routines::Get().Stop(*this, name);
}

void Record::StopRoutines()
{
    Routines::Get().StopAll(*this);
}

} // namespace engine
