#pragma once

#include "engine/io/preferences.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Stands for the store of limited offers: it never opens yet. Whether home has shown it by itself is remembered.
struct DiscountStoreDialog
{
    struct Data
    {
        int SourceType = 0;
        int CountGuideShow = 0;
    };

    static bool HasShown() { return Preferences::GetBool("discount_has_shown"); }
    static void MarkShown() { Preferences::SetBool("discount_has_shown", true); }
};

} // namespace NerioGame
