/*
 * A base component prints one integer balance of the player's model, and small subclasses choose
 * which one by handing a member pointer and its change event to the protected constructor. The
 * base owns the subscription and the drawing, so a new currency needs only that pair and, if it
 * can be tapped, an action.
 */
#pragma once

#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/framework/event_id.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"
#include "game/player/user_model.h"

namespace NerioGame {

// Shows how much of a currency the player has.
class CurrencyCell : public Component
{
    FIELDS(CurrencyCell, Component, Txt, PurchaseSuccessDialogEnterMutexQueue)
protected:
    CurrencyCell(int32_t UserModel::*balance, EventId<> changed) : balance(balance), changed(changed) {}
    void Activated() override;
    // Pairs with Activated, which subscribes anew each time the cell is shown.
    void Deactivated() override { listening.End(); }
    void OpenShop(int source) const;

private:
    void Refresh();

    // Points to a field and not to a value, so each refresh reads the current number.
    int32_t UserModel::*const balance;
    const EventId<> changed;
    Ref<Text> Txt;
    bool PurchaseSuccessDialogEnterMutexQueue = true; // of what the shop opens after a purchase
    Listening listening;
};

class CoinCurrentCell : public CurrencyCell
{
    FIELDS(CoinCurrentCell, CurrencyCell)
    ACTIONS(ClickAddCoinBtn)
public:
    CoinCurrentCell();
    void ClickAddCoinBtn();
};

class DiamondCurrentCell : public CurrencyCell
{
    FIELDS(DiamondCurrentCell, CurrencyCell)
    ACTIONS(OnClickAddDiamond)
public:
    DiamondCurrentCell();
    void OnClickAddDiamond();
};

class CrystalCurrentCell : public CurrencyCell
{
    FIELDS(CrystalCurrentCell, CurrencyCell)
public:
    CrystalCurrentCell();
};

// The wardrobe's currency
class MoneyCurrentCell : public CurrencyCell
{
    FIELDS(MoneyCurrentCell, CurrencyCell)
    ACTIONS(OnClickAddMoney)
public:
    MoneyCurrentCell();
    void OnClickAddMoney();
};

} // namespace NerioGame
