#pragma once

#include "../source.h"

namespace content {

// Every bone, slot and animation that a skeleton names is there: otherwise the game couldn't show the figure at all.
void CheckSkeleton(const Json& skeleton, const Source& blamed);

} // namespace content
