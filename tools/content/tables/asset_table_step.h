#pragma once

#include "../step.h"

namespace content {

// Lists all assets that have an id: after "#" in their file's name, or in Tables/asset-ids.json.
class AssetTableStep : public Step
{
public:
    std::vector<Job> Plan(const SourceTree& sources) override;
};

} // namespace content
