#pragma once

#include <string>
#include <vector>

#include "../source.h"

namespace content {

// Colours of a drawing and what becomes of them, one for one, each as in "#FFC857".
struct Paint
{
    std::vector<std::string> from, to;
    std::string Over(const std::string& svg) const;
};

std::vector<std::string> ReadHues(const Source& source, const std::string& text); // "FFC857 D98E22"

} // namespace content
