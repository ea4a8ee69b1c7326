#pragma once

#include <string>
#include <vector>

#include "names.h"
#include "tables.h"

namespace content {

using Faults = std::vector<std::string>; // "file:line: error: reason"

// What a name leads to must be there.
void CheckNamesInTables(const Tables& tables, const Names& names, Faults& faults);
void CheckRewards(const Tables& tables, Faults& faults);
void CheckNamesInTemplates(const Names& names, Faults& faults);
void CheckNamesInGuides(const Names& names, Faults& faults);
void CheckGoalPictures(const Names& names, Faults& faults);
void CheckLetters(const Names& names, Faults& faults);

// A screen without a row in UIForm never opens.
void CheckScreens(const Tables& tables, const Names& names, Faults& faults);

// Nobody would ever read a part of the story that these tables don't know.
void CheckStoryParts(const Tables& tables, const Names& names, Faults& faults);

// Players must be able to go on.
void CheckCharacters(const Tables& tables, const Names& names, Faults& faults);
void CheckChapters(const Tables& tables, const Names& names, Faults& faults);

} // namespace content
