/*
 * Shows the wins in a row as a sprite, a filled bar and a label, all three taken from the same
 * capped count.
 */
#include "game/match3/dialogs/lost/consecutive_success_continue.h"

#include <algorithm>

#include "engine/core/format.h"
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"

namespace NerioGame {

REGISTER_TYPE(ConsecutiveSuccessContinue);

void ConsecutiveSuccessContinue::RefreshUI()
{
    auto& successes = ConsecutiveSuccessManager::Instance();
    constexpr int greatest = ConsecutiveSuccessManager::greatestCount;
    int count = std::min(successes.GetSuccessCount(), greatest);
    rewardImg->SetSprite(successes.GetCountSprite(count));
    // The cast keeps the fraction: 2 of 5 as whole numbers would fill nothing.
    progressImg->SetFillAmount(static_cast<float>(count) / greatest);
    progressText->SetText(Format("{0}/{1}", count, greatest));
}

} // namespace NerioGame
