/*
 * Throws an Error that names what was missing; never returns.
 */
#include "engine/core/error.h"

#include "engine/core/ref.h"

namespace engine {

void RaiseNothingThere(std::string_view what)
{
    throw Error("nothing there: " + std::string(what));
}

} // namespace engine
