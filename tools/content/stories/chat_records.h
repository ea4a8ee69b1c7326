#pragma once

#include "story_records.h"

namespace content {

Json MakeRecord(const Chat& chat, const StoryWorld& world); // StoryMessage

} // namespace content
