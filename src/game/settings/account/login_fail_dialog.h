#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

struct LoginFailData
{
    int loginType = 0; // a `LoginEngineType`
};

// Signing in didn't work, and what can be done.
class LoginFailDialog : public BaseDialog
{
    FIELDS(LoginFailDialog, BaseDialog, title, icon, description, accountSprite, appleSprite)
protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<Text> title, description;
    Ref<Image> icon;
    Ptr<Sprite> accountSprite, appleSprite;
};

} // namespace NerioGame
