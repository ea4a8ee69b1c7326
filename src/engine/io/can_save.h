#pragma once

namespace engine {

// Whether the disk takes the preferences. While it is full, they are written again every few seconds.
bool CanSave();

} // namespace engine
