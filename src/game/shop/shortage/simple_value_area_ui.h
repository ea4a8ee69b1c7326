#pragma once

#include <cstdint>
#include <optional>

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
public:
    void Show(ValueKind kind); // any other value hides both

protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<Object> CoinCurrentCell, DiamondCurrentCell;
};

// Opens that form for a screen that sells something, and closes it again. `Hide` also works while the form still loads.
class ValueArea
{
public:
    void Show(ValueKind kind);
    void Hide();

private:
    std::optional<int> form;
};

} // namespace NerioGame
