#pragma once

#include "../step.h"

namespace content {

// Fetches the fonts that assets/Fonts/fonts.json names from where the system keeps them.
class FontStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
