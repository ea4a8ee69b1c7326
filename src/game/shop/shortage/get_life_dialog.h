#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/shop/shortage/value_bar.h"
#include "game/shop/store/shop_item_cell.h"
#include "game/shop/vip/add_sliver_coin_anim.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// How many lives there are and when the next one comes. All of them come back for diamonds or an advert.
class GetLifeDialog : public BaseDialog
{
    FIELDS(GetLifeDialog, BaseDialog, panel, lifeText, lifeImg, normalLiveSprite, NoConsumeSprite, cdObj, cdText,
           descText, DiamondText, refillButton, adButton, playButton, DiamondIcon, valueArea, addSliverCoinAnim,
           adSliverCoin, adFull, refillHint, shopItemCell)
    ACTIONS(OnPlayClick, OnCloseClick, OnRefillClick, OnAdClick)
public:
    struct Data
    {
        int source_type = 0;           // for reports: 3 = a level couldn't be played
        bool playAfterWatchAd = false; // the player wants to play and has no lives: after the advert the level begins
        Action<> PlayAction, CloseAction;
    };

    void OnPlayClick();
    void OnCloseClick();
    void OnRefillClick();
    void OnAdClick();

protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;
    void OnDepthChanged(int uiGroupDepth, int depthInUIGroup) override;

private:
    void Update() override;
    void ShowLives();
    void ShowOffer();
    void ShowCountDown();
    void Play();
    void Refill();
    void PlayAfterAdvert();
    void Report(int action, int diamonds = 0) const;

    Ref<Object> panel, cdObj, refillButton, adButton, playButton, refillHint;
    Ref<Text> lifeText, cdText, descText, DiamondText;
    Ref<Image> lifeImg;
    Ptr<Sprite> normalLiveSprite, NoConsumeSprite; // the second: lives have no end
    Ref<Object> DiamondIcon;                       // on the price
    Ref<ValueBar> valueArea;
    Ref<Object> adSliverCoin, adFull; // what an advert brings, with and without silver coins
    Ref<AddSliverCoinAnim> addSliverCoinAnim;
    Ref<ShopItemCell> shopItemCell; // lives for a whole day, once a day

    Data data;
    double updateCDTime = 0; // s
};

} // namespace NerioGame
