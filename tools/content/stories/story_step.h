#pragma once

#include "../step.h"

namespace content {

// Makes the parts of the story, which writers put down as text, into what the game plays.
class StoryStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
