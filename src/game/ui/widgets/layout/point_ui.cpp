/*
 * Both calls go through their whole list and compare each place with the argument, so earlier
 * states need no undoing.
 */
#include "game/ui/widgets/layout/point_ui.h"

namespace NerioGame {

REGISTER_TYPE(PointUI);

void PointUI::UpdateNum(int count)
{
    for (int i = 0; i < static_cast<int>(mItemList.size()); ++i) mItemList[i]->SetActive(i < count);
}

void PointUI::UpdatePos(int pos)
{
    curPos = pos;
    for (int i = 0; i < static_cast<int>(mStatelist.size()); ++i) mStatelist[i]->SetActive(i == pos);
}

} // namespace NerioGame
