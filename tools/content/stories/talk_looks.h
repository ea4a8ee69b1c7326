#pragma once

#include <string>

#include "story.h"
#include "story_world.h"

namespace content {

// Templates of talks whose words stand in what is seen, and of chats in another hand than Mila's: each has its own.
std::string PhoneLook(const RingingPhone& phone, const StoryWorld& world);
std::string RevealLook(const Reveal& reveal, const StoryWorld& world);
std::string ChatLook(const Chat& chat);

} // namespace content
