#include "game/events/endless_treasure/endless_treasure_cell.h"
#include "game/events/piggy_bank/piggy_bank_cell.h"
#include "game/events/piggy_bank/piggy_bank_continue_cell.h"
#include "game/events/piggy_bank/piggy_bank_success_cell.h"
#include "game/events/tile_collect/collect_progress_bar.h"

// Components of events that are still to come: templates know them already.
namespace NerioGame {

REGISTER_TYPE(PiggyBankCell);
REGISTER_TYPE(EndlessTreasureCell);
REGISTER_TYPE(PiggyBankSuccessCell);
REGISTER_TYPE(CollectProgressBar);
REGISTER_TYPE(PiggyBankContinueCell);

} // namespace NerioGame
