#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Leads from a replay back to the directory of stories.
class StoryBackButton : public Component
{
    FIELDS(StoryBackButton, Component, btnBack)
    ACTIONS(ClickBackBtn)
public:
    void ClickBackBtn();
    void Show(bool show) { btnBack->SetActive(show); }

protected:
    void Created() override;
    void Destroyed() override { listening.End(); }

private:
    Ref<Object> btnBack;
    Listening listening;
};

} // namespace NerioGame
