#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The way into dress-up mode: clothes, or a room in a chapter that furnishes one.
class HomeDressEnterBtn : public Component
{
    FIELDS(HomeDressEnterBtn, Component, icon, label, ClothSprite, RoomSprite, ClothText, RoomText)
public:
    void RefreshUI();

protected:
    void Activated() override { RefreshUI(); }

private:
    Ref<Image> icon;
    Ref<Text> label;
    Ptr<Sprite> ClothSprite, RoomSprite;
    std::string ClothText, RoomText; // text keys
};

} // namespace NerioGame
