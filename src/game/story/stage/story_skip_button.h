/*
 * Declares the component behind a button in the story: the handlers for showing and hiding both go
 * through Show, and what it listens to ends when the component is destroyed.
 */
#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Ends the rest of a part.
class StorySkipButton : public Component
{
    FIELDS(StorySkipButton, Component)
    ACTIONS(OnClickButton)
public:
    void OnClickButton();
    void Show(bool show);

protected:
    void Created() override;
    void Destroyed() override { listening.End(); }

private:
    void OnSkipButtonShow() { Show(true); }
    void OnSkipButtonHide() { Show(false); }

    Listening listening;
};

} // namespace NerioGame
