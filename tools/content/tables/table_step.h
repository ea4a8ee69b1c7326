#pragma once

#include "../step.h"

namespace content {

// The files of Tables/: data tables become binary, configurations stay as they are.
class TableStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
