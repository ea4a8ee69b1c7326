#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/events/endless_treasure/endless_treasure_manager.h"
#include "game/framework/prelude.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

// Stands for its button on the home page.
class EndlessTreasureCell : public Component
{
    FIELDS(EndlessTreasureCell, Component)
    ACTIONS(Click)
public:
    void UpdateUI() { Owner().SetActive(EndlessTreasureManager::Instance().runs); }
    void Click() { UIExtension::OpenUIForm(UIFormType::EndlessTreasureDialog); }
};

} // namespace NerioGame
