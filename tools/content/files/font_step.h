#pragma once

#include "../step.h"

namespace content {

// Fetches the fonts, and the dictionary for Thai line breaks, that assets/Fonts/fonts.json names.
class FontStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
