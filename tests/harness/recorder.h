#pragma once

#include <string>
#include <string_view>

#include "engine/core/object.h"
#include "engine/core/ordered_map.h"

namespace engine {

// Notes something that happened; `TakeNotes` gives them all in order, joined by blanks, and starts anew.
void Note(std::string_view what);
std::string TakeNotes();

// Notes its hooks as "object.Created", and does what a test wants there:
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

// Its updates too.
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
