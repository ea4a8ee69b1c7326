#pragma once

#include "engine/ui/text.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The piggy bank's button at home, with a bubble that tells what is in it.
class PiggyBankCell : public Component
{
    FIELDS(PiggyBankCell, Component, bubble, diamondText, coinText)
    ACTIONS(ClickCell)
public:
    void UpdateUI(bool needRecordShown); // true: the page has just opened
    void ClickCell();

protected:
    void Created() override;
    void Destroyed() override { listening.End(); }

private:
    void ShowSavings();
    void SwellBubble();

    Ref<Object> bubble;
    Ref<Text> diamondText, coinText;
    Listening listening;
};

} // namespace NerioGame
