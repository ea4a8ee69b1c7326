#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A tab of dress-up mode. In a chapter that furnishes a room it says so.
class HomeTabBarBtn : public Component
{
    FIELDS(HomeTabBarBtn, Component, Icon, Title, BgImage, SelectedSprite, DeselectSprite, ManSelectedSprite,
           ManDeselectSprite, RoomOfficeSelect, RoomOfficeDeselect, HumanText, RoomText)
public:
    void Selected(bool isSelect);

private:
    Ptr<Sprite> SpriteFor(bool isHuman, bool isFemale, bool isSelect) const;

    Ref<Image> Icon, BgImage;
    Ref<Text> Title;
    Ptr<Sprite> SelectedSprite, DeselectSprite, ManSelectedSprite, ManDeselectSprite, RoomOfficeSelect,
        RoomOfficeDeselect;
    std::string HumanText, RoomText; // text keys
};

} // namespace NerioGame
