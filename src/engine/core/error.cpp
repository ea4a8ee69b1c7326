#include "engine/core/error.h"

#include "engine/core/any.h"
#include "engine/core/ref.h"

namespace engine {

void RaiseNothingThere(std::string_view what)
{
    throw Error("nothing there: " + std::string(what));
}

namespace detail {

void RaiseWrongType(std::string_view held, std::string_view wanted)
{
    throw Error("this is " + std::string(held) + ", not " + std::string(wanted));
}

} // namespace detail

} // namespace engine
