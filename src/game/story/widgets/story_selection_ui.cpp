/*
 * Handles one answer from tap to report. HandleClick asks `acceptAction`, for a priced answer by
 * way of Pay, and stops there if the result is false. A free answer is reported at once; one with
 * a price first shows its effect, and OnExploded reports it.
 */
#include "game/story/widgets/story_selection_ui.h"

#include <string>
#include <utility>

#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/store/shop_dialog.h"
#include "game/story/paid_answers.h"
#include "game/story/widgets/fades.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(StorySelectionUI);

static constexpr int fromStoryChoice = 107; // where players come from, for the shop

void StorySelectionUI::SetSelection(StorySelection& selection, Func<bool> accept,
                                    Action<Ptr<StorySelection>, bool> click)
{
    storySelection = &selection;
    acceptAction = std::move(accept);
    clickAction = std::move(click);
    text->SetAlign(selection.textAnchor);
    text->SetText(selection.LocalizationText());
    // A width of 0 keeps the one the button has.
    if (selection.width != 0) button->Rect()->SetWidth(selection.width);
    if (useCostFunction) ShowPrice();
}

int32_t StorySelectionUI::Price() const
{
    return PaidAnswers::PriceOf(storySelection->textLocalizationId, storySelection->coinCost);
}

void StorySelectionUI::ShowPrice()
{
    // `testMode` is read here, so it must be set before SetSelection for the price to show in
    // diamonds.
    bool isInDiamonds = testMode && storySelection->diamondCost >= 1;
    costImg->SetSprite(isInDiamonds ? diamondCostSprite : coinCostSprite);
    costImg->SetNativeSize();
    costTxt->SetText(std::to_string(isInDiamonds ? storySelection->diamondCost : Price()));
}

void StorySelectionUI::HandleClick()
{
    // In test mode a priced answer skips Pay but keeps the effect, and is still reported as one
    // with a price.
    bool isPaid = useCostFunction && !testMode;
    if (!(isPaid ? Pay() : acceptAction())) return;
    if (useCostFunction)
        ShowClickExplosion();
    else
        clickAction(storySelection, false);
}

// Without enough coins the shop opens, and the choice stays.
bool StorySelectionUI::Pay()
{
    auto player = ProxyManager::userProxy();
    int32_t price = Price();
    // With 20 coins and a price of 30, this returns before `acceptAction` is asked, so the talk
    // isn't touched.
    if (player->Model().CoinCount < price) {
        UIExtension::OpenUIForm(UIFormType::ShopDialog, ShopDialog::Data{.SourceType = fromStoryChoice});
        AnalyticsRecorder::RecordStorySelection("click", "coin", 2, 0);
        return false;
    }
    if (!acceptAction()) return false;
    // A price of 0 counts as accepted, but no coins move and nothing is recorded.
    if (price == 0) return true;
    player->AddCoin(-price, true);
    PaidAnswers::Add(storySelection->textLocalizationId);
    AnalyticsRecorder::RecordStorySelection("click", "coin", 1, price);
    AnalyticsRecorder::RecordCoinSpend("talk_choice", price);
    AnalyticsRecorder::RecordCoinUse("talk_choice", price);
    return true;
}

void StorySelectionUI::ShowClickExplosion()
{
    effectClick->SetActive(true);
    // The report waits until the effect is over, `clickExplodeTime` seconds later.
    CallLater(clickExplodeTime, Bind(this, &StorySelectionUI::OnExploded));
}

void StorySelectionUI::OnExploded()
{
    effectClick->SetActive(false);
    clickAction(storySelection, true);
}

void StorySelectionUI::Hide()
{
    FadeOut(this, Drawn(Owner()), 0.2f, Ease::InOutCubic);
}

} // namespace NerioGame
