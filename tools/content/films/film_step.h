#pragma once

#include "../step.h"

namespace content {

// Makes the clips that the story plays from drawings and a film.json, which says how they move.
class FilmStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
