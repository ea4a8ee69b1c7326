#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct DRItem;

// A gift as rewards and offers carry it: so many of an item, or of one that is drawn from several.
struct OldItemData
{
    FIELDS(OldItemData, void, id, num, random_ids)
public:
    static constexpr int32_t RandomId = 999;

    OldItemData() = default;
    OldItemData(int32_t id, int32_t num) : id(id), num(num) {}

    // The item. If it is a random one, the first call draws it, for all copies of this gift.
    int32_t RealId() const; // -1 when there is nothing to draw from
    Ptr<NerioGame::DRItem> DRItem() const;

    int32_t id = 0;
    int32_t num = 0;
    std::vector<int32_t> random_ids; // for `RandomId`

private:
    std::shared_ptr<int32_t> _cachedId = std::make_shared<int32_t>(-1);
};

} // namespace NerioGame
