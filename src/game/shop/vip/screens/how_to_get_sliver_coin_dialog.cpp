/*
 * Fills the dialog on ways to earn silver coins, once in OnInit, from the amounts in
 * GlobalVipDataManager.
 */
#include "game/shop/vip/screens/how_to_get_sliver_coin_dialog.h"

#include <utility>

#include "game/shop/vip/global_vip_data_manager.h"

namespace NerioGame {

REGISTER_TYPE(HowToGetSliverCoinDialog);

void HowToGetSliverCoinDialog::OnInit(const Any& userData)
{
    using Clubs = GlobalVipDataManager;
    BaseDialog::OnInit(userData);
    for (auto& [text, count] : {std::pair{txtPlotTask, Clubs::TASK_SLIVER_COIN},
                                {txtChapter, Clubs::CHAPTER_REWARD_SLIVER_COIN},
                                {txtWatchAd, Clubs::AD_SLIVER_COIN},
                                {txtLuckySpin, Clubs::SPIN_SLIVER_COIN}}) {
        text->SetText(std::to_string(count));
        // A way that brings nothing is not offered: with a count of 0 the parent of the text's
        // object is hidden.
        text->Owner().Parent()->SetActive(count > 0);
    }
}

} // namespace NerioGame
