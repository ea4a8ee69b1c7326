#pragma once

#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "game/dressup/wardrobe/wardrobe_part.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A part of the wardrobe, such as shoes, in the row of tabs. It shows while its `WardrobeType` is open and there is
// something in it.
class WardrobeTabItem : public Component
{
    FIELDS(WardrobeTabItem, Component, IsSexualRelevant, MaleIcon, FemaleIcon, ButtonType, bgImg, iconImg)
    ACTIONS(OnClickWardrobeTab)
public:
    void OnClickWardrobeTab();

protected:
    void Created() override;
    void Destroyed() override { listening.End(); }

private:
    void OnWardrobeTab();
    void OnChangeWardrobe();

    bool IsSexualRelevant = false; // men have another icon
    Ptr<Sprite> MaleIcon, FemaleIcon;
    WardrobePart ButtonType{};
    Ref<Image> bgImg, iconImg;
    Listening listening;
};

} // namespace NerioGame
