/*
 * Reads the levels below CandyLevels/ and blames a goal, at its place in the file, when its
 * picture isn't known; without CandyGame/pictures.json it checks nothing.
 */
#include "../levels/level.h"
#include "check.h"

namespace content {

void CheckGoalPictures(const Names& names, Faults& faults)
{
    if (!names.HasFile("CandyGame/pictures.json")) return;
    for (const auto& [path, source] : names.Files()) {
        if (!path.starts_with("CandyLevels/") || !path.ends_with(".txt")) continue;
        for (const Goal& goal : ReadLevel(*source).goals) {
            if (names.HasPicture(goal.picture)) continue;
            faults.push_back(source->Blame(goal.offset, "a goal has no picture \"" + goal.picture + "\""));
        }
    }
}

} // namespace content
