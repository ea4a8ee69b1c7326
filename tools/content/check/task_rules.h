#pragma once

#include "chapters.h"
#include "check.h"

namespace content {

// Each task of a chapter can be done, and what comes after it is reached.
void CheckTasks(const Chapter& chapter, const Tables& tables, const Names& names, Faults& faults);

} // namespace content
