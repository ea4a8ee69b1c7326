#pragma once

#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The lives in a screen's top bar: how many, or that they are unlimited, and the time until that changes.
class LiveCurrentCell : public Component
{
    FIELDS(LiveCurrentCell, Component, LiveIcon, LiveSprite, NoConsumeSprite, FullText, LiveText, CDText)
    ACTIONS(OnClickAddLive)
public:
    void OnClickAddLive();

protected:
    void Activated() override;
    void Deactivated() override { listening.End(); }

private:
    void Update() override;
    void OnLivesChanged();
    void OnCountDownTypeChanged();
    void ShowTime();
    Routine LayOutAroundNumber();

    Ref<Image> LiveIcon;
    Ptr<Sprite> LiveSprite, NoConsumeSprite;
    Ref<Text> FullText, LiveText, CDText;
    double refreshTimer = 0; // s
    Listening listening;
};

} // namespace NerioGame
