#include "engine/core/error.h"

#include "engine/core/any.h"
#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/core/ref.h"

namespace engine {

void RaiseNothingThere(std::string_view what)
{
    throw Error("nothing there: " + std::string(what));
}

void Frame::ReportException(const char* place)
{
    try {
        throw;
    } catch (const std::exception& error) {
        Log::Error("{}: {}", place, error.what());
    } catch (...) {
        Log::Error("{}: an unknown exception", place);
    }
}

namespace detail {

void RaiseWrongType(std::string_view held, std::string_view wanted)
{
    throw Error("this is " + std::string(held) + ", not " + std::string(wanted));
}

} // namespace detail

} // namespace engine
