#include "engine/core/per_run.h"

#include <atomic>
#include <utility>
#include <vector>

namespace engine {

namespace {

std::atomic<uint32_t> number = 1; // also read by other threads

std::vector<std::pair<void (*)(void*), void*>>& Values()
{
    static auto& values = *new std::vector<std::pair<void (*)(void*), void*>>;
    return values;
}

} // namespace

uint32_t Run::Number()
{
    return number;
}

void Run::BeginNew()
{
    // One that is made again while the others go must go too.
    while (!Values().empty()) {
        auto [drop, value] = Values().back();
        Values().pop_back();
        drop(value);
    }
    ++number;
}

void Run::OnEnd(void (*drop)(void*), void* value)
{
    Values().emplace_back(drop, value);
}

} // namespace engine
