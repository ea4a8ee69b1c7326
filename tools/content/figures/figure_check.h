#pragma once

#include <set>
#include <string>

#include "figure.h"

namespace content {

// What tables, tasks and stories can name of a figure.
std::set<std::string> SkinsOf(const FigureContent& content, const Figure& figure);
std::set<std::string> AnimationsOf(const FigureFamily& family);

// Raises the first thing in the lists that names a slot, drawing, skin, animation or figure that isn't there. Rows may
// also name those of figures that wear nothing from the list, such as a pumpkin.
void CheckFigures(const FigureContent& content, const SourceTree& sources);

} // namespace content
