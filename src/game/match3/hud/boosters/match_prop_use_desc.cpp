/*
 * Explains an armed booster while the rest of the interface is pushed behind the board. Show
 * copies the button into its own area, lowers the root canvas and fades in the dark; Hide takes
 * these steps back. Both rely on mBtn and usualOrder, so a new Show first ends the previous one.
 */
#include "game/match3/hud/boosters/match_prop_use_desc.h"

#include "engine/tween/tweens.h"
#include "game/framework/game_entry.h"
#include "game/match3/board/board.h"
#include "game/match3/hud/boosters/booster_words.h"

namespace MatchGame::UI {

REGISTER_TYPE(MatchPropUseDesc);

static constexpr int behindBoard = -60; // the order of a canvas; the dark lies between it and the board

void MatchPropUseDesc::Show(const Ref<BuyBoosterBtn>& button)
{
    // Must run while mBtn is still the old button, to give it back its amount. It also restores
    // the canvas order; otherwise ChangeCanvas would save -60 as the usual one.
    Hide();
    mBtn = button;
    CopyButton();
    ChangeCanvas();
    FadeInInGameBoosterOverlay();
    content->SetActive(true);
    const BoosterWords& words = WordsOf(button->GetCandyBoosterType());
    txtTitle->SetText(GameEntry::Localization()->Get(words.title));
    txtDesc->SetText(GameEntry::Localization()->Get(words.description));
    imgProp->SetSprite(button->NewBoosterSprite());
    button->ShowAmountGroup(false);
}

void MatchPropUseDesc::CopyButton()
{
    auto copy = mBtn->CopyFor(*btnArea);
    copy->ShowAmountGroup(false);
    FollowButton();
}

void MatchPropUseDesc::FollowButton()
{
    // Uses world positions, since copy and button have different parents. Without a copy, mBtn
    // isn't touched.
    for (Object* copy : btnArea->Children()) copy->SetPosition(mBtn->Owner().Position());
}

void MatchPropUseDesc::Hide()
{
    // Before the first Show there is no button and no saved order to restore.
    if (!content->IsActiveItself()) return;
    mBtn->ShowAmountGroup(true);
    content->SetActive(false);
    btnArea->DestroyChildren();
    RollBackCanvas();
    FadeOutInGameBoosterOverlay();
}

// Just tells the board to leave booster mode; the description isn't hidden here.
void MatchPropUseDesc::HideBoosterMode()
{
    Board::Instance()->DisableBoosterMode();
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
    // Ends a fade-out that Hide may have begun a moment ago, so the two don't pull at the same
    // alpha. Hits are blocked once the 0.4 s are over.
    overlayFade.Kill();
    ingameBoosterPanel->SetAlpha(0);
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
