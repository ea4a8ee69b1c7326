#pragma once

#include "../step.h"

namespace content {

// The files of Texts/, one a feature with a column per language, become one dictionary a language.
class TextStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
