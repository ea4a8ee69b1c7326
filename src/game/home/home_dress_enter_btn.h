#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The way into dress-up mode: clothes, or a room in a chapter that furnishes one.
class HomeDressEnterBtn : public Component
{
    FIELDS(HomeDressEnterBtn, Component, icon, ClothSprite, RoomSprite)
public:
    void RefreshUI();

protected:
    void Activated() override { RefreshUI(); }

private:
    Ref<Image> icon;
    Ptr<Sprite> ClothSprite, RoomSprite;
};

} // namespace NerioGame
