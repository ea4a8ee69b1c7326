#pragma once

#include "game/services/analytics/currency_events.h"
#include "game/services/analytics/event_sinks.h"
#include "game/services/analytics/home_events.h"
#include "game/services/analytics/level_events.h"
#include "game/services/analytics/milestones.h"
#include "game/services/analytics/offer_events.h"
#include "game/services/analytics/start_events.h"
#include "game/services/analytics/store_events.h"
#include "game/services/analytics/story_events.h"
#include "game/services/analytics/wardrobe_events.h"

// What the game tells about how it is played: `AnalyticsRecorder` has one operation for each moment worth knowing, and
// whoever brings that moment about calls it. Each area's header lists first what is for a report, then what is only
// marked: such an operation has no effect, and its arguments say what a report could tell.
