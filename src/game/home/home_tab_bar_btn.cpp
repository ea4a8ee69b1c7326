/*
 * Draws a dress-up tab as chosen or not, with an icon and a label that follow the current
 * chapter's character.
 */
#include "game/home/home_tab_bar_btn.h"

#include "app/localization.h"
#include "game/data/rows/dr_characters.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(HomeTabBarBtn);

static Ptr<DRCharacters> ChaptersCharacter()
{
    // Null both when no chapter is loaded and when the table has no such character, so callers
    // must check.
    auto& chapter = DressUpManager::Instance().CurrentConfigModel;
    return chapter ? GameEntry::DataTable()->Get<DRCharacters>().Find(chapter->characterID) : nullptr;
}

Ptr<Sprite> HomeTabBarBtn::SpriteFor(bool isHuman, bool isFemale, bool isSelect) const
{
    if (!isHuman) return isSelect ? RoomOfficeSelect : RoomOfficeDeselect;
    // The man's pair is used only if both sprites are set. With one missing, both states fall back
    // to the common pair, so the two never mix styles.
    if (!isFemale && ManSelectedSprite && ManDeselectSprite) return isSelect ? ManSelectedSprite : ManDeselectSprite;
    return isSelect ? SelectedSprite : DeselectSprite;
}

void HomeTabBarBtn::Selected(bool isSelect)
{
    constexpr Color quiet{145 / 255.0f, 80 / 255.0f, 49 / 255.0f};
    Title->SetTint(isSelect ? Color::white : quiet);
    // The background is made transparent and not switched off, so its object stays active.
    BgImage->SetTint(Color::white.WithAlpha(isSelect ? 1 : 0));
    auto character = ChaptersCharacter();
    // The colours are already set by now; only icon and label keep what they had.
    if (!character) return;
    bool isHuman = character->IsHuman == 1;
    Icon->SetSprite(SpriteFor(isHuman, character->IsFemale == 1, isSelect));
    Title->SetText(GameEntry::Localization()->Get(isHuman ? HumanText : RoomText));
}

} // namespace NerioGame
