#pragma once

#include <map>
#include <string>

#include "engine/core/scene.h"
#include "game/framework/prelude.h"
#include "game/scenes/procedure_base.h"

namespace NerioGame {

// On the way from one scene to the next, behind whatever cover the caller started: the old one is unloaded, the new one
// loaded, the music changed, and the procedure of the new scene entered.
class ProcedureChangeScene : public ProcedureBase
{
public:
    void OnEnter(app::Procedures& owner) override;
    void OnUpdate(app::Procedures& owner, float seconds, float realSeconds) override;

private:
    void SetTarget(int sceneId);
    void StopOtherMusic();
    void UnloadScenes();
    void LoadTarget();
    void OnLoaded(const SceneNotice& notice);
    void OnProgress(const SceneNotice& notice);
    void OnLoadFailed(const SceneNotice& notice);
    void OnUnloaded(const SceneNotice& notice);
    bool AllUnloaded() const;
    bool IsOwn(const SceneNotice& notice) const;

    int TargetSceneID = 0;
    std::string targetPath;
    int m_BackgroundMusicId = 0;
    bool m_IsLoadSceneCompleted = false;
    bool m_UnloadSameScene = false; // loaded again once everything is unloaded
    std::map<std::string, bool> m_IsUnloadSceneCompletedMap;
};

} // namespace NerioGame
