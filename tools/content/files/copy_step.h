#pragma once

#include "../step.h"

namespace content {

// Files that the game reads as they are written: checked for their form, then copied.
class CopyStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
