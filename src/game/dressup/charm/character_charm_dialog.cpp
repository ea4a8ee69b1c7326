/*
 * Shows the charm levels and rewards of one character or of all together. dialogData.CharacterId
 * chooses the ladder, with 0 for all, while `her` keeps the character of the first tab when the
 * other is open. Opening, changing tabs and the UpdateWardrobeCharm event all lead to refreshView,
 * which asks WardrobeManager afresh and fills the head and the list. A claim goes from getReward
 * to a second dialog, whose callback refreshes this one.
 */
#include "game/dressup/charm/character_charm_dialog.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_charm_reward.h"
#include "game/dressup/charm/charm_gift.h"
#include "game/dressup/charm/charm_ladder.h"
#include "game/dressup/charm/charm_reward_dialog.h"
#include "game/dressup/charm/charm_tips_dialog.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe_ui/entrance/character_name.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CharacterCharmDialog);

using Event = Constant::Event;

static std::string TitleFor(int32_t characterId)
{
    // An ID without a row in the table gets the general title.
    constexpr std::string_view charm = "20214", hers = "91430";
    auto character = GameEntry::DataTable()->Get<DRCharacters>().Find(characterId);
    auto texts = GameEntry::Localization();
    return character ? texts->Get(hers, CharacterName(character)) : texts->Get(charm);
}

static float Progress(const CharacterCharmData& charm)
{
    // A goal of 0 would mean a division by zero. With 50 of 200 the result is 0.25; it isn't
    // capped here, so 250 of 200 gives 1.25.
    return charm.value > 0 ? static_cast<float>(charm.nowValue) / static_cast<float>(charm.value) : 0;
}

void CharacterCharmDialog::OnInit(const Any& userData)
{
    UGuiForm::OnInit(userData);
    cellList.Init(itemPrefab, itemParent->Owner(), false);
    scrollNevi->Init();
    for (auto& tab : {hers, all}) tab->OnChosen = Bind(this, &CharacterCharmDialog::ShowLadder);
}

void CharacterCharmDialog::OnOpen(const Any& userData)
{
    UGuiForm::OnOpen(userData);
    dialogData = userData.As<CharacterCharmDialogData>();
    AddEventListener(Event::UpdateWardrobeCharm, Bind(this, &CharacterCharmDialog::refreshView));
    // Opened for all, the dialog still needs a character for the first tab and takes the one the
    // wardrobe shows. It must be set before ShowLadder, which refreshes the tabs.
    her = dialogData.CharacterId != 0 ? dialogData.CharacterId : WardrobeManager::Instance().ShowCharcterId;
    ShowLadder(dialogData.CharacterId);
}

void CharacterCharmDialog::ShowLadder(int32_t characterId)
{
    dialogData.CharacterId = characterId;
    TitleLab->SetText(TitleFor(characterId));
    // Set before refreshView, which reads it. Only a newly chosen ladder scrolls; a refresh after
    // a claim leaves the list where the player has it.
    needScroll = true;
    refreshView();
}

void CharacterCharmDialog::refreshView()
{
    charmData = WardrobeManager::Instance().CharmLevel(dialogData.CharacterId);
    bool isAtStart = charmData.level == 0;
    bool isAtEnd = charmData.nowValue >= charmData.value;
    Level->SetText(std::to_string(charmData.level + 1));
    Level->Owner().SetActive(!isAtStart);
    initialImage->SetActive(isAtStart);
    // Levels count from 0 but are shown from 1. At level 2 the label says 3 and this text names 4
    // as the next, or 3 again when the goal is reached.
    nextTxt->SetText(GameEntry::Localization()->Get(isAtEnd ? "91432" : "91431", charmData.level + (isAtEnd ? 1 : 2)));
    progressTxt->SetText(Format("{0}/{1}", charmData.nowValue, charmData.value));
    progressSlider->SetValue(Progress(charmData));
    hers->Show(her, dialogData.CharacterId == her);
    all->Show(0, dialogData.CharacterId == 0);
    auto current = RefreshList();
    if (needScroll) StartRoutine(ScrollTo(current));
}

Ref<CharmRewardCell> CharacterCharmDialog::RefreshList()
{
    auto rows = CharmLadder(dialogData.CharacterId);
    cellList.ShowCount(static_cast<int>(rows.size()));
    Ref<CharmRewardCell> current;
    for (int i = 0; i < cellList.ShownCount(); ++i) {
        Ptr<DRCharmReward> row = rows[static_cast<size_t>(i)];
        auto cell = cellList.GetItem(i);
        // With a goal of 200 and 50 gathered, a row of 100 is reached and one of 200 isn't. Once
        // 200 are gathered, every row counts as reached.
        bool isReached = row->Charm < charmData.value || charmData.nowValue >= charmData.value;
        cell->SetData(row, isReached, dialogData.CharacterId, Progress(charmData), charmData.level);
        cell->ClickClaim = Bind(this, &CharacterCharmDialog::getReward);
        if (row->Level == charmData.level) current = cell;
    }
    return current;
}

// Waits until the list has been laid out.
Routine CharacterCharmDialog::ScrollTo(Ref<CharmRewardCell> cell)
{
    co_await Seconds(0.3f);
    // Several refreshes within the wait each start this routine. The first to wake takes the flag,
    // and the others stop here.
    if (!std::exchange(needScroll, false)) co_return;
    scrollRect->vertical = true;
    itemParent->SetPosition({0, 0});
    // If no row has the present level, the list stays at its start.
    if (cell) scrollNevi->NevigateImmediate(*cell->Rect(), true, 0);
}

void CharacterCharmDialog::getReward(Ptr<DRCharmReward> row)
{
    // A reward that can't be taken opens no dialog, but the red dots are refreshed all the same.
    if (WardrobeManager::Instance().CanGetCharmReward(*row)) {
        auto source = dialogData.CharacterId != 0 ? CharmGift::ofCharacter : CharmGift::ofAll;
        UIExtension::OpenUIForm(
            UIFormType::CharmRewardDialog,
            CharmRewardDialogData{row, Bind(this, &CharacterCharmDialog::getRewardCallback), std::string(source)});
    }
    EventManager::Instance().NotifyEvent(Event::RefreshRedDot);
}

// The level itself was recorded when its reward was taken. The dialog may show other levels by now, so all of it is
// refreshed.
void CharacterCharmDialog::getRewardCallback(int)
{
    refreshView();
}

void CharacterCharmDialog::openTipsDialog()
{
    UIExtension::OpenUIForm(UIFormType::CharmTipsDialog, CharmTipsDialogData{});
}

void CharacterCharmDialog::OnCloseClick()
{
    Close(true);
    // Claims made in here can change which red dots are due, so they are refreshed on leaving too.
    EventManager::Instance().NotifyEvent(Event::RefreshRedDot);
}

} // namespace NerioGame
