#include "game/events/home_cells.h"
#include "game/events/level_cells.h"
#include "game/events/vip/add_sliver_coin_anim.h"

// Components of events that are still to come: templates know them already.
namespace NerioGame {

REGISTER_TYPE(AddSliverCoinAnim);
REGISTER_TYPE(PiggyBankCell);
REGISTER_TYPE(CoinRushCell);
REGISTER_TYPE(EndlessTreasureCell);
REGISTER_TYPE(PiggyBankSuccessCell);
REGISTER_TYPE(WinStreakSuccessCell);
REGISTER_TYPE(CorvelleSeasonLevelSuccessCell);
REGISTER_TYPE(CollectProgressBar);
REGISTER_TYPE(LevelRewardProcessBar);
REGISTER_TYPE(PiggyBankContinueCell);
REGISTER_TYPE(CorvelleSeasonContinueCell);

} // namespace NerioGame
