/*
 * Lists the characters that can be dressed and puts the chosen one into the wardrobe. A tap on an
 * unlocked WardrobeRole writes ShowCharcterId at once and calls OnRoleChanged; OnClickRole then
 * spawns that character, while OnClickClose puts back the id that OnOpen remembered.
 */
#include "game/dressup/wardrobe_ui/entrance/wardrobe_one_form.h"

#include "engine/core/format.h"
#include "game/data/rows/dr_characters.h"
#include "game/dressup/camera_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/ui/ui_form_type.h"

namespace NerioGame {

REGISTER_TYPE(WardrobeOneForm);

using Event = Constant::Event;

static constexpr int confirmed = 2003, chosen = 2004; // sounds

void WardrobeOneForm::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    EventManager::Instance().NotifyEvent(Event::UpdateOneWardrobe);
    openCharacterId = WardrobeManager::Instance().ShowCharcterId;
    // The cells are cloned at the first opening and kept. Later openings refresh them from their
    // own rows, since a lock may have gone in between.
    if (roles.empty()) return MakeRoles();
    for (auto& role : roles) role->UpdateData(role->dR);
}

void WardrobeOneForm::MakeRoles()
{
    for (DRCharacters* row : GameEntry::DataTable()->Get<DRCharacters>().Rows()) {
        if (row->Wardrobe != 1) continue;
        auto role = wardrobeRole->Owner().Clone(listGroup).Get<WardrobeRole>();
        // The size is read before the cell is added, so names run from roleIcon0 upwards.
        role->Owner().SetName(Format("roleIcon{0}", roles.size()));
        role->UpdateData(row);
        role->ClickAction = Bind(this, &WardrobeOneForm::OnRoleChanged);
        role->Owner().SetActive(true);
        roles.push_back(role);
    }
}

void WardrobeOneForm::OnRoleChanged()
{
    PlayUISound(chosen);
    // All of them are redrawn, because the mark must also leave the role chosen before.
    for (auto& role : roles) role->ChangeWardrobe();
}

void WardrobeOneForm::OnClickRole()
{
    PlayUISound(confirmed);
    Close();
    auto& wardrobe = WardrobeManager::Instance();
    wardrobe.curCharacter = CharacterAssetLoader::SpawnCharacter(wardrobe.ShowCharcterId);
    if (wardrobe.curCharacter) wardrobe.curCharacter->ResetLastSkins();
    if (auto camera = CameraManager::Instance())
        camera->ChangeViewPortType(CameraViewPortType::CameraWardrobeViewDressUpType, {}, {}, 0.01f);
    EventManager::Instance().NotifyEvent(Event::ChangeWardrobeRole);
    EventManager::Instance().NotifyEvent(Event::RefreshRedDot);
}

void WardrobeOneForm::OnClickClose()
{
    // The id is put back before the event goes out, so listeners that read it find the earlier
    // character.
    WardrobeManager::Instance().ShowCharcterId = openCharacterId;
    EventManager::Instance().NotifyEvent(Event::ChangeWardrobeRole);
    Close();
}

} // namespace NerioGame
