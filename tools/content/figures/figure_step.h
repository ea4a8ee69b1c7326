#pragma once

#include "../step.h"

namespace content {

// Dresses each figure in all that it can wear: its skeleton file.
class FigureStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
