#pragma once

#include <string>
#include <string_view>

#include "engine/core/object.h"
#include "engine/core/ordered_map.h"

namespace engine {

// Notes something that has happened. `TakeNotes` returns all notes in their order, joined by blanks, and forgets them.
void Note(std::string_view what);
std::string TakeNotes();

// Notes each hook that is called, as "object.Created", and does what the test wants there:
//     Watch(object).on["Activated"] = Bind(&object, &Object::Destroy);
class Recorder : public Component
{
public:
    OrderedMap<std::string, Action<>> on;

protected:
    void Created() override { Hook("Created"); }
    void Activated() override { Hook("Activated"); }
    void Started() override { Hook("Started"); }
    void Deactivated() override { Hook("Deactivated"); }
    void Destroyed() override { Hook("Destroyed"); }
    void ApplicationPaused(bool paused) override { Hook(paused ? "Paused" : "Resumed"); }
    void ApplicationFocused(bool focused) override { Hook(focused ? "Focused" : "Unfocused"); }
    void ApplicationQuitting() override { Hook("Quitting"); }

    void Hook(std::string_view name);
};

// Notes updates, too.
class FrameRecorder : public Recorder
{
protected:
    void Update() override { Hook("Update"); }
    void LateUpdate() override { Hook("LateUpdate"); }
};

inline Recorder& Watch(Object& object)
{
    return *object.Add<Recorder>();
}
inline Recorder& WatchFrames(Object& object)
{
    return *object.Add<FrameRecorder>();
}

} // namespace engine
