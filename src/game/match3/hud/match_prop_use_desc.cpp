/*
 * Puts a booster's explanation on screen while the board stands out from the dark. Show copies the
 * pressed button into btnArea, sinks the root canvas below the overlay, fades the overlay in and
 * fills in the texts; Hide undoes these steps. Both work on mBtn, usualOrder and overlayFade, so
 * each Show has to be paired with a Hide before the next one.
 */
#include "game/match3/hud/match_prop_use_desc.h"

#include "engine/tween/tweens.h"
#include "game/framework/game_entry.h"
#include "game/match3/board/board.h"

namespace MatchGame::UI {

REGISTER_TYPE(MatchPropUseDesc);

static constexpr int behindBoard = -60; // the order of a canvas; the dark lies between it and the board

void MatchPropUseDesc::Show(const Ref<BuyBoosterBtn>& button)
{
    struct Words
    {
        const char *title, *description;
    };
    static constexpr Words words[] = {
        {"20206", "20102"}, {"20076", "20104"}, {"20075", "20103"}, {"20077", "20105"}, {"20074", "20101"}};

    // An explanation still open must be closed first: otherwise ChangeCanvas would save -60 as the
    // usual order, and the earlier copy would stay in btnArea.
    Hide();
    mBtn = button;
    CopyButton();
    ChangeCanvas();
    FadeInInGameBoosterOverlay();
    content->SetActive(true);
    // The booster's number is the index, so the rows must follow the order of the enum, from 0 to
    // 4.
    const Words& of = words[static_cast<size_t>(button->GetCandyBoosterType())];
    txtTitle->SetText(GameEntry::Localization()->Get(of.title));
    txtDesc->SetText(GameEntry::Localization()->Get(of.description));
    imgProp->SetSprite(button->NewBoosterSprite());
    button->ShowAmountGroup(false);
}

void MatchPropUseDesc::CopyButton()
{
    Object& copy = mBtn->Owner().Clone(btnArea);
    copy.SetPosition(mBtn->Owner().Position());
    copy.SetLocalScale(1);
    copy.Get<BuyBoosterBtn>()->ShowAmountGroup(false);
    copy.Get<BuyBoosterBtn>()->RefreshEffect(false);
}

void MatchPropUseDesc::Hide()
{
    // Also keeps mBtn from being used before the first Show, as long as the content starts
    // inactive.
    if (!content->IsActiveItself()) return;
    mBtn->ShowAmountGroup(true);
    content->SetActive(false);
    btnArea->DestroyChildren();
    RollBackCanvas();
    FadeOutInGameBoosterOverlay();
}

void MatchPropUseDesc::HideBoosterMode()
{
    Scenes::Board::Instance()->DisableBoosterMode();
}

// --- The dark

void MatchPropUseDesc::ChangeCanvas()
{
    Canvas& all = GetAbove<Canvas>()->Root();
    usualOrder = all.Order();
    all.SetOrder(behindBoard);
}

void MatchPropUseDesc::RollBackCanvas()
{
    GetAbove<Canvas>()->Root().SetOrder(usualOrder);
}

void MatchPropUseDesc::FadeInInGameBoosterOverlay()
{
    overlayFade.Kill();
    ingameBoosterPanel->SetAlpha(0);
    // The panel starts to block hits only when it is fully dark, 0.4 s after the start.
    overlayFade = FadeTo(*ingameBoosterPanel, 1, 0.4f).OnComplete(Bind(this, [this] {
        ingameBoosterPanel->SetBlocksHits(true);
    }));
}

void MatchPropUseDesc::FadeOutInGameBoosterOverlay()
{
    overlayFade.Kill();
    overlayFade = FadeTo(*ingameBoosterPanel, 0, 0.2f).OnComplete(Bind(this, [this] {
        ingameBoosterPanel->SetBlocksHits(false);
    }));
}

} // namespace MatchGame::UI
