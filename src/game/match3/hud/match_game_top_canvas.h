#pragma once

#include "engine/core/fields.h"
#include "engine/core/rectangle.h"
#include "engine/ui/events.h"
#include "game/framework/prelude.h"

namespace MatchGame::UI {

// The level's own menu: music, sound, the way home. It waits while boosters come to the board.
class MatchGameTopCanvas : public Component, public HitFilter
{
    FIELDS(MatchGameTopCanvas, Component, settingPage, soundClose, musicClose, settingBtnRect, btnListsRect)
    ACTIONS(OnSettingBtnClick, OnMusicClick, OnSoundClick, OnBackButtonClick)
public:
    void OnSettingBtnClick();
    void OnMusicClick();
    void OnSoundClick();
    void OnBackButtonClick();
    void CloseSettingPage() { settingPage->SetActive(false); }
    bool TakeTap(Vec2 screen); // the open menu takes every tap, and one beside it closes it
    bool TakesHit(Vec2 screen) const override;
    void UpdateUIPos(); // above the banner

protected:
    void Started() override;

private:
    Ref<Object> settingPage, soundClose, musicClose;
    Ref<Rectangle> settingBtnRect, btnListsRect;
};

} // namespace MatchGame::UI
