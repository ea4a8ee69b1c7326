#pragma once

#include <cstdint>

namespace engine {

int64_t Allocations(); // made with `new` by this thread so far

} // namespace engine
