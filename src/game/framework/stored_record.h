#pragma once

#include <exception>
#include <string>
#include <string_view>
#include <utility>

#include "engine/core/log.h"
#include "engine/core/text.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What a feature remembers among the preferences, as JSON under a key of its own. Where there is nothing, or nothing
// that can be read, the record stays as it is; a damaged text is set aside.
template<class T> void ReadStored(std::string_view key, T& record)
{
    std::string text = Preferences::GetText(key), problems;
    if (text.empty()) return;
    try {
        T stored;
        problems = engine::Join(ReadSavedJson(text, stored, T()), ", ");
        record = std::move(stored);
    } catch (const std::exception& reason) {
        problems = reason.what();
    }
    if (problems.empty()) return;
    Preferences::SetText(Format("{0}.unreadable", key), text);
    Log::Error("{0} is damaged; its text is set aside: {1}", key, problems);
}

template<class T> void WriteStored(std::string_view key, const T& record)
{
    Preferences::SetText(key, WriteJson(record));
}

} // namespace NerioGame
