/*
 * Draws a character's head with its lock, selection mark and red dot, and handles taps on it. With
 * isHead set the cell follows the character now in the wardrobe and opens the form to choose
 * another; without it a tap chooses the cell's own character. The event RefreshRedDot runs
 * ChangeWardrobe, which works the marks out anew from the wardrobe's data.
 */
#include "game/dressup/wardrobe_ui/entrance/wardrobe_role.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_characters.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe/wardrobe_proxy.h"
#include "game/dressup/wardrobe_ui/entrance/character_name.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/lists.h"
#include "game/framework/proxy_manager.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(WardrobeRole);

static const WardrobeData& Data()
{
    return ProxyManager::WardrobeProxy()->Model();
}

void WardrobeRole::Activated()
{
    // The exchange returns the old value, so a cell that is activated again doesn't subscribe
    // twice.
    if (std::exchange(isListening, true)) return;
    listening.To(Constant::Event::RefreshRedDot, Bind(this, &WardrobeRole::ChangeWardrobe));
    ChangeWardrobe();
}

void WardrobeRole::UpdateData(Ptr<DRCharacters> row)
{
    // Without a row the cell keeps the character it showed before.
    if (!row) return;
    dR = row;
    roleId = row->Id;
    role->SetSprite(Assets::Load<Sprite>("Sprites/Wardrobe/" + row->WardrobeHead));
    lockImg->SetSprite(Assets::Load<Sprite>("Sprites/Wardrobe/" + row->WardrobeHeadLock));
    lockImg->Owner().SetActive(!WardrobeManager::Instance().IsUnlockCharacters(roleId));
    if (nameTxt) nameTxt->SetText(CharacterName(row));
}

void WardrobeRole::ChangeWardrobe()
{
    auto& wardrobe = WardrobeManager::Instance();
    if (isHead) UpdateData(wardrobe.GetCurrentDRCharacter());
    if (select) select->SetActive(!isHead && roleId == wardrobe.ShowCharcterId);
    redDot->SetActive(isHead ? HasAnyNews() : HasNews());
}

bool WardrobeRole::HasNews() const
{
    auto& wardrobe = WardrobeManager::Instance();
    if (Contains(Data().redDotCharaList, roleId)) return true;
    auto* parts = Data().redDotSkinDict.Find(std::to_string(roleId));
    // New clothes count only for an unlocked character, whereas a mark on the character itself
    // counts for a locked one too. The dictionary is keyed by the id as text, hence to_string
    // above.
    if (parts && !parts->empty() && wardrobe.IsUnlockCharacters(roleId)) return true;
    return wardrobe.CheckHaveAnyCharmRewardCanGet(roleId);
}

// Charm rewards only count for players who never had new clothes. All others see them on the single heads.
bool WardrobeRole::HasAnyNews()
{
    auto& data = Data();
    if (!data.redDotCharaList.empty()) return true;
    bool hadClothes = false;
    for (auto& [character, parts] : data.redDotSkinDict) {
        if (!parts.empty()) return true;
        // An entry left empty still counts: with only 2001 listed and no parts under it, this is
        // set, and charm rewards are left out below.
        hadClothes = true;
    }
    return !hadClothes && std::ranges::any_of(data.unlockCharactersList, [](int32_t id) {
        return WardrobeManager::Instance().CheckHaveAnyCharmRewardCanGet(id);
    });
}

void WardrobeRole::OnClick()
{
    if (isHead) {
        UIExtension::OpenUIForm(UIFormType::WardrobeOneForm);
        return ChangeWardrobe();
    }
    auto& wardrobe = WardrobeManager::Instance();
    // Done before the lock is checked, so a tap that only brings the toast clears the mark as
    // well.
    wardrobe.RemoveCharaRedData(roleId);
    if (wardrobe.IsUnlockCharacters(roleId))
        Choose();
    else
        UIManager::Toast(GameEntry::Localization()->Get("20203"), CharacterName(dR));
}

void WardrobeRole::Choose()
{
    WardrobeManager::Instance().ShowCharcterId = roleId;
    // The id must be set before this call: the form's handler redraws every role by comparing with
    // it.
    ClickAction();
    Preferences::SetInt("ShowCharcterId", roleId);
}

} // namespace NerioGame
