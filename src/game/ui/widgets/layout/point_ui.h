#pragma once

#include <vector>

#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A row of points, one of them marked: pages, steps.
class PointUI : public Component
{
    FIELDS(PointUI, Component, mStatelist, mItemList)
    ACTIONS(UpdateNum, UpdatePos)
public:
    void UpdateNum(int count); // shows so many points
    void UpdatePos(int pos);   // marks that one; none when there is no such
    int CurPos() const { return curPos; }

    std::vector<Ref<Object>> mStatelist; // the marks, one for each position
    std::vector<Ref<Object>> mItemList;  // the points

private:
    int curPos = 0;
};

} // namespace NerioGame
