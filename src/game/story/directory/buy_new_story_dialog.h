#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/core/routine.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// A chapter whose first task is locked. Texts and picture are "-1.0" when there is none.
struct NewStoryData
{
    int32_t Id = 0; // of the task
    Action<> UnlockSuccess;
    std::string Title, Content, BgName;
    int32_t DiamondCount = 0;
};

// Opens a new story for diamonds or an advert.
class BuyNewStoryDialog : public BaseDialog
{
    FIELDS(BuyNewStoryDialog, BaseDialog, background, title, introduction, spacer, price, adButton, noAdMask, noAdText,
           diamondIcon, targetIcon)
    ACTIONS(OnClickDiamondBtn, OnClickAdBtn, OnClickClose)
public:
    void OnClickDiamondBtn();
    void OnClickAdBtn();
    void OnClickClose();

protected:
    void OnOpen(const Any& userData) override;

private:
    // What is on offer can outlive the dialog: an advert may be rewarded late.
    struct Offer : Record
    {
        NewStoryData data;
        bool isUnlocked = false;

        void Unlock(std::string_view way, int diamonds);
    };
    void ShowAdButton(bool hasAdvert);
    void PayDiamond();

    Ref<Image> background;
    Ref<Text> title, introduction, price;
    Ref<Object> spacer, noAdMask, noAdText, diamondIcon, targetIcon;
    Ref<Button> adButton;

    std::shared_ptr<Offer> offer;
};

} // namespace NerioGame
