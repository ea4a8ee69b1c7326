/*
 * Dresses the match button for a level: caption, tip and colours follow from the level's position
 * in the strategy, and a bonus level overrides that.
 */
#include "game/home/click_match_button.h"

#include "game/framework/game_entry.h"
#include "game/levels/level_config_manager.h"
#include "game/levels/level_strategy_manager.h"
#include "game/match3/dialogs/difficulty_look.h"

namespace NerioGame {

REGISTER_TYPE(ClickMatchButton);

void ClickMatchButton::UpdateUI(int levelNumber, MatchGame::Common::LevelType type)
{
    auto texts = GameEntry::Localization();
    bool isBonusLevel = type == MatchGame::Common::LevelType::Bonus;
    int position = LevelStrategyManager::Instance().GetPosition(LevelConfigManager::GetMapLevel(levelNumber));
    // A bonus level at position 2 gets no tip, and DifficultyLook::Of receives 0 for it, as for a
    // level without a position.
    bool isHard = position > 0 && !isBonusLevel;

    levelWord->Owner().SetActive(!isBonusLevel);
    Title->SetText(isBonusLevel ? texts->Get("30070") : std::to_string(levelNumber));
    hardTips->SetActive(isHard);
    hardTipsText->SetText(texts->Get(position > 1 ? "30073" : "30072"));
    auto look = DifficultyLook::Of(isHard ? position : 0);
    Background->SetSprite(look.button);
    for (auto& text : {levelWord, Title}) text->SetOutlineColor(look.buttonLetters);
}

} // namespace NerioGame
