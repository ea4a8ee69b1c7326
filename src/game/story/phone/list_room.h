#pragma once

#include "engine/core/object.h"

namespace NerioGame {

// How far a list has to move up within its parent until one of its rows shows whole. Lists are made for one height and
// one language; others need more.
float HiddenBelow(const engine::Object& list, const engine::Object& row);

} // namespace NerioGame
