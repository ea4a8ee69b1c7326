/*
 * Demangles a runtime type's name, keeping the raw name on failure; the demangler's buffer must be
 * freed here.
 */
#include "engine/core/type_name.h"

#include <cxxabi.h>

#include <cstdlib>

namespace engine {

std::string TypeName(const std::type_info& type)
{
    char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
    std::string name = readable ? readable : type.name();
    std::free(readable);
    return name;
}

} // namespace engine
