#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A finished task in the bar of dress-up mode: a tap opens its choice again.
class HomeTaskCell : public Component
{
    FIELDS(HomeTaskCell, Component, bg, ContenImg)
    ACTIONS(Click)
public:
    Action<const DressUpTaskItem&> ClickAction;

    void RefreshUI(const DressUpTaskItem& item);
    void Click() { ClickAction(cellData); }

private:
    Ref<Object> bg;
    Ref<Image> ContenImg;
    DressUpTaskItem cellData;
};

} // namespace NerioGame
