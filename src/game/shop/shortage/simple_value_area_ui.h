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
    void Show(ValueKind kind); // neither for any other value

protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<Object> CoinCurrentCell, DiamondCurrentCell;
};

// For whoever offers something that costs money: the form as long as it is wanted. When that is over before it has
// loaded, it never opens.
class ValueArea
{
public:
    void Show(ValueKind kind);
    void Hide();

private:
    std::optional<int> form;
};

} // namespace NerioGame
