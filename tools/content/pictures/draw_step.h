#pragma once

#include "../step.h"

namespace content {

// Turns every SVG file into pixels.
class DrawStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

// Puts cards together from what was drawn.
class CardStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
