#pragma once

#include <vector>

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/story/directory/coming_soon.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Tells that the story goes on later, or in a newer version of the game.
class NextStoryTipsDialog : public BaseDialog
{
    FIELDS(NextStoryTipsDialog, BaseDialog, title, content, button, buttonText, vipIcon, contentImage, contentPictures)
    ACTIONS(OnConfirmBtnCLick, OnCloseBtnClick)
public:
    void OnConfirmBtnCLick();
    void OnCloseBtnClick();

protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<Text> title, content, buttonText;
    Ref<Object> button, vipIcon;
    Ref<Image> contentImage;
    std::vector<Ptr<Sprite>> contentPictures; // two
    TaskDialogRecord record;
};

} // namespace NerioGame
