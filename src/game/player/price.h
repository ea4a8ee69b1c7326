#pragma once

#include <cstdint>

#include "game/framework/constant.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What something costs in one currency. A shop asks `IsCovered` at the tap; `Take` tests the balance again when the
// price is paid.
struct Price
{
    int32_t amount = 0;
    int32_t currency = Constant::Item::Diamond; // its item id

    bool IsCovered() const;
    int32_t Missing() const;
    bool Take() const; // all of it, or nothing and false
};

} // namespace NerioGame
