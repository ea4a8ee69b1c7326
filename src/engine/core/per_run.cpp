#include "engine/core/per_run.h"

#include <atomic>
#include <mutex>
#include <utility>
#include <vector>

namespace engine {

namespace {

std::atomic<uint32_t> number = 1; // also read by other threads

using Value = std::pair<void (*)(void*), void*>;

std::vector<Value>& Values()
{
    static auto& values = *new std::vector<Value>;
    return values;
}

std::mutex lock; // other threads may be the first to ask for a value

Value TakeYoungest()
{
    std::scoped_lock held(lock);
    if (Values().empty()) return {};
    Value youngest = Values().back();
    Values().pop_back();
    return youngest;
}

} // namespace

uint32_t Run::Number()
{
    return number;
}

void Run::BeginNew()
{
    // Destroying one value may make another one anew. That one must be destroyed, too.
    for (Value value = TakeYoungest(); value.first; value = TakeYoungest()) value.first(value.second);
    ++number;
}

void Run::OnEnd(void (*drop)(void*), void* value)
{
    std::scoped_lock held(lock);
    Values().emplace_back(drop, value);
}

} // namespace engine
