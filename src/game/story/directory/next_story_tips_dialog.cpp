/*
 * Fills a notice from a TaskDialogRecord and hands the player's answer back through the record's
 * callbacks.
 */
#include "game/story/directory/next_story_tips_dialog.h"

#include "device/browser.h"
#include "game/services/net/net_manager.h"

namespace NerioGame {

REGISTER_TYPE(NextStoryTipsDialog);

void NextStoryTipsDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    // Kept as a member because OnConfirm and OnClose are needed long after opening.
    record = userData.As<TaskDialogRecord>();
    vipIcon->SetActive(record.ShowVipIcon);
    title->SetText(record.TitleText);
    content->SetText(record.ContentText);
    content->Owner().SetActive(!record.ContentText.empty());
    buttonText->SetText(record.ButtonText);
    button->SetActive(!record.ButtonText.empty());
    // The first picture goes with the plain announcement, the second with an update. at() throws
    // if the prefab lists fewer.
    contentImage->SetSprite(contentPictures.at(record.UseFirstPicture ? 0 : 1));
}

// Opens the store, which has the newer version.
void NextStoryTipsDialog::OnConfirmBtnCLick()
{
    device::Browser::Current().Open(NetConstant::STORE_URL);
    Close();
    record.OnConfirm();
}

void NextStoryTipsDialog::OnCloseBtnClick()
{
    // The callback comes after closing, so whatever it opens does not meet this dialog.
    Close();
    record.OnClose();
}

} // namespace NerioGame
