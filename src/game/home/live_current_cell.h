#pragma once

#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace NerioGame {

// The lives in a screen's top bar: how many, or that they are unlimited, and the time until that changes.
class LiveCurrentCell : public engine::Component
{
    FIELDS(LiveCurrentCell, Component, LiveIcon, LiveSprite, NoConsumeSprite, FullText, LiveText, CDText)
    ACTIONS(OnClickAddLive)
public:
    void OnClickAddLive();

protected:
    void Activated() override;
    void Deactivated() override;

private:
    void Update() override;
    void OnLivesChanged();
    void OnCountDownTypeChanged();
    void ShowTime();
    engine::Routine LayOutAroundNumber();

    engine::Ref<engine::Image> LiveIcon;
    engine::Ptr<engine::Sprite> LiveSprite, NoConsumeSprite;
    engine::Ref<engine::Text> FullText, LiveText, CDText;
    double refreshTimer = 0; // s
};

} // namespace NerioGame
