/*
 * Defaults the copying, moving and destruction of the untyped value out of line, and throws the
 * error in which a failed `As` ends.
 */
#include "engine/core/any.h"

#include "engine/core/error.h"

namespace engine {

Any::Any() = default;

Any::Any(const Any& other) = default;

Any::Any(Any&& other) noexcept = default;

Any& Any::operator=(const Any& other) = default;

Any& Any::operator=(Any&& other) noexcept = default;

Any::~Any() = default;

namespace detail {

void RaiseWrongType(std::string_view held, std::string_view wanted)
{
    throw Error("this is " + std::string(held) + ", not " + std::string(wanted));
}

} // namespace detail

} // namespace engine
