/*
 * Introduces boosters when the player reaches certain levels. OpenForLevel looks the level up in a
 * table and opens the dialog with the booster's type; OnOpen turns the type into texts and a
 * picture, and Leave starts the flight that ends in closing.
 */
#include "game/match3/hud/boosters/introduce_dialog.h"

#include "game/framework/game_entry.h"
#include "game/match3/hud/boosters/booster_words.h"
#include "game/scenes/way.h"
#include "game/ui/trails/effect_move_manager.h"
#include "game/ui/ui_extension.h"

namespace MatchGame::UI {

REGISTER_TYPE(IntroduceDialog);

void IntroduceDialog::OpenForLevel(int level)
{
    struct Introduction
    {
        BoosterType type;
        int level;
    };
    static constexpr Introduction introductions[] = {{BoosterType::MagicWand, 8},
                                                     {BoosterType::Lollipop, 9},
                                                     {BoosterType::Switch, 11},
                                                     {BoosterType::Bomb, 14},
                                                     {BoosterType::ColorBomb, 18}};
    for (auto& each : introductions) {
        // The key holds the level, not the booster, so two entries with the same level would show
        // just the first. Level 11 sets "Introduce11" and opens the card for Switch; level 10 has
        // no entry and sets nothing.
        std::string key = Format("Introduce{0}", level);
        if (each.level != level || GameEntry::Setting()->GetBool(key)) continue;
        GameEntry::Setting()->SetBool(key, true);
        UIExtension::OpenUIForm(UIFormType::IntroduceDialog, each.type);
    }
}

void IntroduceDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    auto type = userData.As<BoosterType>();
    const BoosterWords& words = WordsOf(type);
    nameText->SetText(GameEntry::Localization()->Get(words.name));
    desText->SetText(GameEntry::Localization()->Get(words.description));
    // BoardColorBomb borrows the picture of ColorBomb, just as WordsOf borrows its texts.
    bool isColorBomb = type == BoosterType::BoardColorBomb;
    image->SetSprite(sprites.at(static_cast<size_t>(isColorBomb ? BoosterType::ColorBomb : type)));
}

void IntroduceDialog::Leave()
{
    constexpr float seconds = 0.6f;
    Object& picture = image->Owner();
    Action<> landed = Bind(this, [this, way = Way()] { Close(); });
    // If no flight starts, `landed` can't be relied on to close the card, so it closes at once.
    if (!EffectMoveManager::ShowBoosterAnim(picture, seconds, picture, true, landed)) Close();
}

} // namespace MatchGame::UI
