#pragma once

#include "../step.h"

namespace content {

// Looks up what tables, templates and chapters name, and whatever would be a dead end in the game. Makes nothing.
class CheckStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
