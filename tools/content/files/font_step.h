#pragma once

#include "../step.h"

namespace content {

// Fetches the fonts that assets/Fonts/fonts.json names, `partly` with no more letters than the texts of one language
// need, and the dictionary for Thai line breaks, with the names of the cast added: no line breaks within them.
class FontStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
