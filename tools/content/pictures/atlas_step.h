#pragma once

#include "../step.h"

namespace content {

// Puts the drawn pictures of each atlas together into textures.
class AtlasStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
