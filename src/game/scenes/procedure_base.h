#pragma once

#include <string_view>

#include "app/procedures.h"
#include "game/framework/event_manager.h"
#include "game/scenes/scene_type.h"

namespace NerioGame {

// One state of the game as a whole. Features go to another scene through the current one: they start a cover and, from
// its callback, call `SwitchScene`.
class ProcedureBase : public app::Procedure
{
public:
    int LastSceneId = 0;

    static engine::Ref<ProcedureBase> Current();

    virtual bool UseNativeDialog() const { return false; }
    virtual void ClearRes(const EventArgs&) {} // another scene has loaded

    // `needFade` has no effect: covers are the caller's. -1 = no chapter is replayed.
    void SwitchScene(std::string_view sceneKey, bool needFade, bool isHome, bool autoShowTaskDialog,
                     std::string_view sourceSceneKey, int replayChapterId);

    void OnInit(app::Procedures& owner) override;
    void OnEnter(app::Procedures& owner) override;
    void OnLeave(app::Procedures& owner, bool isShutdown) override;

protected:
    virtual void OnBackKey() {}
    static void RemoveLaunchBackground(float fadeTime = 0); // it stays until the first scene is there

    engine::Ref<app::Procedures> ownerState;
};

} // namespace NerioGame
