#pragma once

#include <vector>

#include "game/dressup/wardrobe_ui/entrance/wardrobe_role.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// Whom to dress: the choice counts once it is confirmed.
class WardrobeOneForm : public BaseDialog
{
    FIELDS(WardrobeOneForm, BaseDialog, listGroup, wardrobeRole)
    ACTIONS(OnClickRole, OnClickClose)
public:
    void OnClickRole();
    void OnClickClose();

protected:
    void OnOpen(const Any& userData) override;

private:
    void MakeRoles();
    void OnRoleChanged();

    Ref<Object> listGroup;
    Ref<WardrobeRole> wardrobeRole; // their template
    std::vector<Ref<WardrobeRole>> roles;
    int32_t openCharacterId = 0; // who stood there before
};

} // namespace NerioGame
