/*
 * Shows the button while the treasure is active and counts its seconds down by itself, taking the
 * time from the manager in `UpdateUI`.
 */
#include "game/events/endless_treasure/endless_treasure_cell.h"

#include "game/events/endless_treasure/endless_treasure_manager.h"
#include "game/framework/countdown_text.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(EndlessTreasureCell);

void EndlessTreasureCell::UpdateUI()
{
    auto& treasure = EndlessTreasureManager::Instance();
    Owner().SetActive(treasure.IsActive());
    if (!treasure.IsActive()) return;
    secondsLeft = treasure.GetLeftTime();
    redDot->SetActive(treasure.HasRedDot());
    SetCountDown(secondsLeft);
}

void EndlessTreasureCell::SetCountDown(int seconds)
{
    if (seconds < 1)
        Owner().SetActive(false);
    else
        txtCountDown->SetText(TimeLeft(seconds));
}

void EndlessTreasureCell::Update()
{
    // Both -1, before the first `UpdateUI`, and 0, after the end, stop the count.
    if (secondsLeft > 0 && second.HasPassed()) SetCountDown(--secondsLeft);
}

void EndlessTreasureCell::Click()
{
    // Asks the manager again, because the button's own count may lag behind the real end.
    if (EndlessTreasureManager::Instance().IsActive()) UIExtension::OpenUIForm(UIFormType::EndlessTreasureDialog);
}

} // namespace NerioGame
