#pragma once

#include <cstdint>

#include "game/ui/ugui_form.h"

namespace NerioGame {

enum class ValueKind : int32_t
{
    Diamond = 1,
    Coin = 2
};
ENUM_NAMES(ValueKind, Diamond, Coin)

struct SimpleValueAreaOpenData
{
    ValueKind Kind = ValueKind::Coin;
};

// Shows one currency over another screen, as long as something there costs it.
class SimpleValueAreaUI : public UGuiForm
{
    FIELDS(SimpleValueAreaUI, UGuiForm, CoinCurrentCell, DiamondCurrentCell)
protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<Object> CoinCurrentCell, DiamondCurrentCell;
};

} // namespace NerioGame
