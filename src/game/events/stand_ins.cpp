#include "game/events/tile_collect/collect_progress_bar.h"

// Components of events that are still to come: templates know them already.
namespace NerioGame {

REGISTER_TYPE(CollectProgressBar);

} // namespace NerioGame
