/*
 * Answers small questions about item rows from their columns alone, and compares two rows for
 * sorting.
 */
#pragma once

#include "game/data/rows/dr_item.h"
#include "game/data/rows/dr_item_collection.h"

namespace NerioGame {

struct DRExcelExtend
{
    static int GetItemCollectType(const DRItemCollection& row) { return row.Id; }
    static int GetItemWayType(const DRItem& row) { return row.Type; }
    static int GetItemShowStype(const DRItem& row) { return row.Style; }
    static bool HasInfiniteTag(const DRItem& row) { return row.Type == 2 && row.Id != 101; }
    // Below 0 when the first comes first.
    static int SortServerItemData(const DRItem& a, const DRItem& b)
    {
        // Priority matters only within a group: groups 1 and 3 give -2 whatever the priorities
        // are, and equal groups with priorities 5 and 2 give 3.
        return a.Group == b.Group ? a.Priority - b.Priority : a.Group - b.Group;
    }
};

} // namespace NerioGame
