#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/action.h"

namespace engine {

// What the player's device remembers: preferences, settings and saved records, in one key space. A number read as
// another kind is converted, rounded toward zero and clamped; a text that is no number gives the fallback. To change
// the file by hand, delete the copy beside it, too: the game reads the copy if the file isn't as it wrote it.
class Preferences
{
public:
    static int32_t GetInt(std::string_view key, int32_t fallback = 0);
    static int64_t GetLong(std::string_view key, int64_t fallback = 0);
    static float GetFloat(std::string_view key, float fallback = 0);
    static double GetDouble(std::string_view key, double fallback = 0);
    static bool GetBool(std::string_view key, bool fallback = false); // kept as 0 or 1
    static std::string GetText(std::string_view key, std::string_view fallback = {});

    static void SetInt(std::string_view key, int32_t value);
    static void SetLong(std::string_view key, int64_t value);
    static void SetFloat(std::string_view key, float value);
    static void SetDouble(std::string_view key, double value);
    static void SetBool(std::string_view key, bool value);
    static void SetText(std::string_view key, std::string_view value);

    static bool Has(std::string_view key);
    static void Delete(std::string_view key);
    static void DeleteAll();
    static std::vector<std::string> Keys(); // in alphabetical order

    // Changes are saved every few seconds, when the game pauses and when it ends; always between frames, so that the
    // disk never holds half of what belongs together. `Flush` saves at the end of this frame, in the background.
    // `saved` is called once all changes of the frame are on the disk.
    static void Flush(const Action<>& saved = {});
    static void FlushAndWait(); // saves at once; only for tests, as no frame may wait for the disk
    // False while the disk refuses changes. They are tried again every few seconds.
    static bool CanSave();

    static void Open();                 // the file in the data folder; without this, the first use does
    static void Open(std::string file); // uses this file instead
    static void OpenInMemory();
};

} // namespace engine
