#include "game/home/tasks/home_task_cell.h"

#include "engine/core/format.h"
#include "engine/core/rectangle.h"
#include "engine/ui/layout.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_tasks.h"

namespace NerioGame {

REGISTER_TYPE(HomeTaskCell);

void HomeTaskCell::RefreshUI(const DressUpTaskItem& item)
{
    if (cellData.Task != item.Task) ContenImg->SetEnabled(false); // until its own picture is there
    cellData = item;
    auto show = [this, task = item.Task](Ptr<Sprite> picture, const AssetAnswer&) {
        if (!picture || cellData.Task != task) return;
        ContenImg->SetSprite(picture);
        ContenImg->SetEnabled(true);
    };
    AssetUtility::LoadSpriteAsset(Format("DressUp/Common/MainUITaskIcon/{0}", item.Task->SpriteName), Bind(this, show));

    // Cells on the left half point the other way.
    Vec2 place(item.Task->SpritePosition);
    float side = place.x < 0 ? -1.0f : 1.0f;
    Owner().Rect()->SetPosition(place);
    Layout::Changed(*Owner().Rect()); // in a list it goes back into its row
    bg->SetLocalScale({side, 1, 1});
    ContenImg->Owner().Rect()->SetPosition({side * 2.5f, 0});
}

} // namespace NerioGame
