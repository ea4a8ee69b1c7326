#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/framework/prelude.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

// Stands for its button on the home page.
class CoinRushCell : public Component
{
    FIELDS(CoinRushCell, Component)
    ACTIONS(Click)
public:
    void UpdateUI() { Owner().SetActive(CoinRushManager::Instance().runs); }
    void Click() { UIExtension::OpenUIForm(UIFormType::CoinRushStartDialog); }
};

} // namespace NerioGame
