#pragma once

#include "engine/animation/animator.h"
#include "game/match3/board/base_scene.h"

namespace MatchGame::UI {

// A small dialog on the level's own canvas
class Popup : public Component
{
    FIELDS(Popup, Component, onOpen, onClose, closesAfter)
    ACTIONS(Close)
public:
    virtual void Close(bool immediately, std::string_view animName);
    void Close() { Close(false, "Close"); }
    virtual void CloseNativeAd() { nativeAdClosed = true; }
    virtual std::string GetNativeAdName() const { return {}; }
    virtual void SpeedIUpPopup(float /*speedMult*/) {}

    Ref<BaseScene> parentScene;
    Action<> onOpen, onClose;
    float closesAfter = 0; // s; 0 waits for the player

protected:
    void Created() override;
    void Started() override;
    void Destroyed() override;
    virtual Routine DestroyPopup(); // once its closing has been seen

    Ref<Animator> animator;
    bool nativeAdClosed = false;
};

} // namespace MatchGame::UI
