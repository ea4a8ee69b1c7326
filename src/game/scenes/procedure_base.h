#pragma once

#include <string_view>

#include "app/procedures.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"
#include "game/scenes/scene_type.h"

namespace NerioGame {

// One state of the game as a whole. Features go to another scene through the current one: they start a cover and, from
// its callback, call `SwitchScene`.
class ProcedureBase : public app::Procedure
{
public:
    int LastSceneId = 0;

    static Ref<ProcedureBase> Current(); // nothing before there is one

    virtual std::string_view SceneKey() const { return {}; } // the scene that leads to it; none for the others
    virtual bool UseNativeDialog() const { return false; }
    virtual bool HasCounters() const { return true; } // of what the player owns, to which rewards fly
    virtual void ClearRes(SceneType /*left*/) {}      // another scene has loaded

    // `needFade` has no effect: covers are the caller's. -1 = no chapter is replayed.
    void SwitchScene(std::string_view sceneKey, bool needFade, bool isHome, bool autoShowTaskDialog,
                     std::string_view sourceSceneKey, int replayChapterId);

    // What a cover does that changes scenes
    static Action<const std::string&> SwitchFrom(std::string_view sourceSceneKey, bool autoShowTaskDialog = false,
                                                 int replayChapterId = -1);

    void OnInit(app::Procedures& owner) override;
    void OnEnter(app::Procedures& owner) override;
    void OnLeave(app::Procedures& owner, bool isShutdown) override;

protected:
    virtual void OnBackKey() {}
    static void RemoveLaunchBackground(float fadeTime = 0); // it stays until the first scene is there

    Ref<app::Procedures> ownerState;
    Listening listening; // from the entry until the next procedure
};

} // namespace NerioGame
