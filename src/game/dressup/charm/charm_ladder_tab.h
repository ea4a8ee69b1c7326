#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "game/dressup/wardrobe_ui/red_dot_manager.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Chooses whose levels of charm are listed: hers, or those that count for all together.
class CharmLadderTab : public Component
{
    FIELDS(CharmLadderTab, Component, chosen, icon, dot)
    ACTIONS(OnClick)
public:
    void Show(int32_t character, bool isChosen); // 0: all together; they have an icon of their own
    void OnClick() { OnChosen(characterId); }

    Action<int32_t> OnChosen;

private:
    Ref<Object> chosen;
    Ref<Image> icon;
    Ref<RedDotManager> dot;
    int32_t characterId = 0;
};

} // namespace NerioGame
