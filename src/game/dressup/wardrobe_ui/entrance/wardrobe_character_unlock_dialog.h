#pragma once

#include <string>
#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Somebody new can be dressed in the wardrobe. Opens with a `WardrobeCharacterUnlockDialogData`.
class WardrobeCharacterUnlockDialog : public BaseDialog
{
    FIELDS(WardrobeCharacterUnlockDialog, BaseDialog, bg, bgSprites, name, lanTxt, btn)
    ACTIONS(GotIt, ClickClose)
public:
    void GotIt();
    void ClickClose() { Close(); }

protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<Image> bg;
    std::vector<Ptr<Sprite>> bgSprites; // one a character
    Ref<Text> name;
    std::vector<std::string> lanTxt; // keys of their names
    Ref<Object> btn;
};

} // namespace NerioGame
