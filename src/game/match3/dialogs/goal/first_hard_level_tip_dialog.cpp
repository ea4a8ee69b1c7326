/*
 * Fills the tip for a hard or super hard level and plays its entrance. A tap runs the opener's
 * callback and then closes the form.
 */
#include "game/match3/dialogs/goal/first_hard_level_tip_dialog.h"

#include "engine/tween/tweens.h"
#include "game/framework/game_entry.h"
#include "game/match3/dialogs/difficulty_look.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(FirstHardLevelTipDialog);

void FirstHardLevelTipDialog::OnOpen(const Any& userData)
{
    // Set before the base opens, since `ComeIn` brings an entrance of its own.
    NeedAnimation = false;
    BaseDialog::OnOpen(userData);
    data = userData.As<FirstHardLevelTipData>();
    ShowDifficulty();
    ComeIn();
}

void FirstHardLevelTipDialog::ShowDifficulty()
{
    // 2 and above is super hard. `DifficultyLook` clamps in the same way, so text, coins and
    // colours agree even for 3.
    bool isSuperHard = data.levelPosition > 1;
    auto look = DifficultyLook::Of(data.levelPosition);
    imgTipBg->SetSprite(look.panel);
    imgBannerTipBg->SetSprite(look.ribbon);
    txtTitle->SetOutlineColor(look.ribbonLetters);
    txtTitle->SetText(GameEntry::Localization()->Get(isSuperHard ? "30073" : "30072"));
    txtDesc->SetTint(look.text);
    hardCoin->SetActive(!isSuperHard);
    superHardCoin->SetActive(isSuperHard);
}

void FirstHardLevelTipDialog::ComeIn()
{
    constexpr float way = 500, time = 0.4f;
    // The starting state is set before the sequence, or the parts would first show in their final
    // places. The reward grows, then the banner slides from x = 500 to 0, and the hint follows
    // after 0.4 + 0.4 = 0.8 s.
    moreRewardObj->SetLocalScale(0.0f);
    tipBanner->SetLocalPosition({way, tipBanner->LocalPosition().y, 0});
    tapToContinue->SetActive(false);
    Sequence comingIn(this);
    comingIn.Append(ScaleTo(*moreRewardObj, 1, time).Ease(Ease::OutBack));
    comingIn.Append(LocalMoveXTo(*tipBanner, 0, time).Ease(Ease::OutBack));
    comingIn.Call(Bind(this, [this] { tapToContinue->SetActive(true); }));
}

void FirstHardLevelTipDialog::TapToContinue()
{
    data.closeCallBack();
    UIExtension::CloseUIForm(*this);
}

} // namespace NerioGame
