#pragma once

// What every feature of the game uses.
#include "engine/core/action.h"
#include "engine/core/clock.h"
#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/format.h"
#include "engine/core/lease.h"
#include "engine/core/log.h"
#include "engine/core/ordered_map.h"
#include "engine/core/random.h"
#include "engine/core/rectangle.h"
#include "engine/core/routine.h"
#include "engine/core/timer.h"
#include "game/framework/constant.h"
#include "game/framework/event_manager.h"
#include "game/framework/singleton.h"

namespace NerioGame {

using namespace engine;

}

namespace MatchGame {

using namespace engine;
using namespace NerioGame;

} // namespace MatchGame
