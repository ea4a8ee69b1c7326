#pragma once

#include <memory>
#include <string_view>

#include "engine/core/routine.h"
#include "engine/core/tracked.h"

namespace engine {

// A plain thing that is shared or runs timed code: a combo, a path, the player's outfit. Held by `shared_ptr`.
class Record : public Tracked, public std::enable_shared_from_this<Record>
{
public:
    ~Record() override;

protected:
    // The routine goes on when the scene changes. To end it with a scene, start it on a component of that scene:
    // `board.StartRoutine(Explode())`. Both keep the record alive until they end.
    RoutineHandle StartRoutine(Routine routine, std::string_view name = {});
    void StopRoutine(RoutineHandle routine);
    void StopRoutine(std::string_view name);
    void StopRoutines();

    template<class T> static std::shared_ptr<T> Shared(T* self)
    {
        return std::static_pointer_cast<T>(self->shared_from_this());
    }
};

} // namespace engine
