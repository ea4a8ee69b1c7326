#pragma once

#include "../step.h"

namespace content {

// Plays the recipes in assets/Sound and assets/Music into OGG files, and lists how each wants to be played.
class SoundStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
