/*
 * Loads a content file in two steps: a background job reads it, then a closure posted to the main
 * thread parses the data and reports the outcome as an event. The closures own their strings,
 * since the caller's views may be gone by then. The owner is held by a Ref, and if it has gone in
 * the meantime, neither parsing nor an event follows.
 */
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "app/events.h"
#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/main_thread.h"
#include "engine/io/files.h"

namespace app {

// Reads a content file in the background and passes it to `parse`, on the main thread, in a later frame. Then it fires
// one event: `Loaded`, or `Failed` whatever went wrong.
template<class Loaded, class Failed, class Self, class Parse>
void LoadContent(Self& self, std::string_view name, std::string_view path, int priority, engine::Any userData,
                 Parse parse)
{
    // One closure serves both outcomes, as Loaded and Failed share these three fields.
    auto tell = [name = std::string(name), path = std::string(path), userData = std::move(userData)](auto args) {
        args->name = name;
        args->path = path;
        args->userData = userData;
        if (auto events = Framework::Find<Events>()) events->FireNow(*args);
    };
    // The captures are evaluated during this call, so `begun` counts the wait in the queue too:
    // begun at 12.0 and parsed at 12.5 gives 0.5 seconds.
    engine::Background::Run(
        [owner = engine::Ref<Self>(self), path = std::string(path), file = engine::Assets::FileOf(path),
         begun = engine::Clock::RealNow(), parse, tell] {
            auto data = engine::Files::Read(file);
            engine::MainThread::Post([owner, path, begun, parse, tell, data = std::move(data)] {
                if (!owner) return;
                std::string error;
                try {
                    if (!data)
                        error = "there is no such file";
                    else if (!parse(*owner, path, *data))
                        error = "the file can't be read";
                } catch (const std::exception& reason) {
                    error = reason.what();
                }
                // An empty `error` chooses the Loaded event.
                if (error.empty()) {
                    auto loaded = std::make_unique<Loaded>();
                    loaded->seconds = static_cast<float>(engine::Clock::RealNow() - begun);
                    tell(std::move(loaded));
                } else {
                    auto failed = std::make_unique<Failed>();
                    failed->error = error;
                    tell(std::move(failed));
                }
            });
        },
        priority);
}

} // namespace app
