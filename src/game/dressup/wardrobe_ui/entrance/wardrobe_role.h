#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct DRCharacters;

// A head among those who can be dressed, or the one that shows who stands in the wardrobe and opens the others.
class WardrobeRole : public Component
{
    FIELDS(WardrobeRole, Component, role, select, isHead, lockImg, redDot, nameTxt)
    ACTIONS(OnClick)
public:
    void UpdateData(Ptr<DRCharacters> row);
    void ChangeWardrobe(); // who is shown, and whether there is news
    void OnClick();

    Ptr<DRCharacters> dR;
    Action<> ClickAction; // she was chosen

protected:
    void Activated() override;
    void Destroyed() override { listening.End(); }

private:
    bool HasNews() const;
    static bool HasAnyNews();
    void Choose();

    Ref<Image> role, lockImg;
    Ref<Object> select, redDot;
    Ref<Text> nameTxt;
    bool isHead = false;
    int32_t roleId = 0;
    Listening listening;
    bool isListening = false;
};

} // namespace NerioGame
