#pragma once

#include <cstdint>
#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A type of character in the strip above the chapters; nameless until the player has met them.
class StoryCharacterCell : public Component
{
    FIELDS(StoryCharacterCell, Component, avatar, border, banner, characterNameTxt, lockIcon, topLight, textColors,
           spriteLocked, spriteSelected, spriteUnlocked)
    ACTIONS(Click)
public:
    void RefreshData(int32_t characterType, Action<int32_t> clickAction, bool selected);
    void UpdateSelectedState(bool selected);
    void Click() { clickAction(characterType); }

private:
    Ref<Image> avatar, banner;
    Ref<Object> border, lockIcon, topLight;
    Ref<Text> characterNameTxt;
    std::vector<Color> textColors; // of others, of the chosen one
    Ptr<Sprite> spriteLocked, spriteSelected, spriteUnlocked;

    int32_t characterType = 0;
    bool isLocked = false;
    Action<int32_t> clickAction;
};

} // namespace NerioGame
