/*
 * Collects the notes of a run in one string; a recorder's hook is noted first, then the test's
 * action for it runs.
 */
#include "tests/harness/recorder.h"

#include <utility>

#include "engine/core/per_run.h"

namespace engine {

namespace {

PerRun<std::string> notes;

} // namespace

void Note(std::string_view what)
{
    if (!notes->empty()) *notes += ' ';
    *notes += what;
}

std::string TakeNotes()
{
    return std::exchange(*notes, {});
}

void Recorder::Hook(std::string_view name)
{
    Note(Name() + "." + std::string(name));
    if (auto* action = on.Find(name)) (*action)();
}

} // namespace engine
