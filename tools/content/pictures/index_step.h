#pragma once

#include "../step.h"

namespace content {

// Joins what the atlases hold into the one index that the game reads.
class IndexStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
