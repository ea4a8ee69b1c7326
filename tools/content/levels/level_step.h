#pragma once

#include "../step.h"

namespace content {

// Turns each drawing of a level into two files: the usual one and its hard twin.
class LevelStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
