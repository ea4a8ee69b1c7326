/*
 * Carries out one change of scene. OnEnter reads the target, stops music that doesn't fit and asks
 * for all loaded scenes to be unloaded; the target loads meanwhile, or afterwards if it is itself
 * among them. The notices that come back are recorded in the map and the flags. OnUpdate polls
 * these and, once both sides are done, enters the procedure that belongs to the scene.
 */
#include "game/scenes/procedure_change_scene.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/core/timer.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_scene.h"
#include "game/data/sound_extension.h"
#include "game/framework/game_entry.h"
#include "game/scenes/main_controller.h"

namespace NerioGame {

void ProcedureChangeScene::OnEnter(app::Procedures& owner)
{
    ProcedureBase::OnEnter(owner);
    EventManager::Instance().NotifyEvent(Constant::Event::SceneChangeUpdate, 0.0f);
    // Left true from an earlier change, this would let OnUpdate finish before the new scene is
    // there.
    m_IsLoadSceneCompleted = false;
    // Subscribed before the first unload or load is requested, so that no notice comes too early
    // to be heard.
    listening.To(Scenes::OnLoaded(), Bind(this, &ProcedureChangeScene::OnLoaded));
    listening.To(Scenes::OnLoadFailed(), Bind(this, &ProcedureChangeScene::OnLoadFailed));
    listening.To(Scenes::OnProgress(), Bind(this, &ProcedureChangeScene::OnProgress));
    listening.To(Scenes::OnUnloaded(), Bind(this, &ProcedureChangeScene::OnUnloaded));
    listening.To(Scenes::OnUnloadFailed(), Bind(this, &ProcedureChangeScene::OnUnloaded)); // then it is gone already
    GameEntry::Base()->ResetNormalGameSpeed();

    SetTarget(owner.GetData(Constant::ProcedureData::NextSceneId).As<int>());
    // Needs the music id that SetTarget has just read.
    StopOtherMusic();
    UnloadScenes();
    // Has to follow UnloadScenes, which fills the map. From scene A to B, B loads at once; from A
    // to A, the load waits for OnUnloaded.
    m_UnloadSameScene = m_IsUnloadSceneCompletedMap.contains(targetPath);
    if (!m_UnloadSameScene) LoadTarget();
}

void ProcedureChangeScene::SetTarget(int sceneId)
{
    auto row = GameEntry::DataTable()->Get<DRScene>().Find(sceneId);
    TargetSceneID = sceneId;
    targetPath = AssetUtility::GetSceneAsset(row->AssetName);
    m_BackgroundMusicId = row->BackgroundMusicId;
}

void ProcedureChangeScene::StopOtherMusic()
{
    // Music that both scenes share plays on. Going from music 12 to 15, 12 fades out here and the
    // id becomes 0, so that OnLoaded starts 15.
    if (m_BackgroundMusicId == MainController::CurrentPlayingMusicID()) return;
    GameEntry::Sound()->StopAllLoading();
    GameEntry::Sound()->StopAllLoaded(SoundExtension::FadeVolumeDuration);
    MainController::SetCurrentPlayingMusicID(0);
}

void ProcedureChangeScene::UnloadScenes()
{
    m_IsUnloadSceneCompletedMap.clear();
    for (const std::string& path : Scenes::Loaded()) {
        // Entered before the request, so that OnUnloaded finds the path however soon its notice
        // comes.
        m_IsUnloadSceneCompletedMap[path] = false;
        Scenes::Unload(path);
    }
}

void ProcedureChangeScene::LoadTarget()
{
    // Passes itself along as user data, by which IsOwn tells this load from those started
    // elsewhere.
    Scenes::Load(targetPath, Constant::AssetPriority::SceneAsset, Ref<ProcedureChangeScene>(this));
}

bool ProcedureChangeScene::IsOwn(const SceneNotice& notice) const
{
    return notice.userData.Or(Ref<ProcedureChangeScene>()) == this;
}

bool ProcedureChangeScene::AllUnloaded() const
{
    // Also true for an empty map, when no scene was loaded.
    return std::ranges::all_of(m_IsUnloadSceneCompletedMap, [](auto& scene) { return scene.second; });
}

void ProcedureChangeScene::OnUnloaded(const SceneNotice& notice)
{
    auto scene = m_IsUnloadSceneCompletedMap.find(notice.path);
    if (scene != m_IsUnloadSceneCompletedMap.end()) scene->second = true;
    // The flag is taken back only when the last scene has gone, and at most once, so a further
    // notice can't load the target twice.
    if (AllUnloaded() && std::exchange(m_UnloadSameScene, false)) LoadTarget();
}

void ProcedureChangeScene::OnProgress(const SceneNotice& notice)
{
    if (IsOwn(notice)) EventManager::Instance().NotifyEvent(Constant::Event::SceneChangeUpdate, notice.progress);
}

void ProcedureChangeScene::OnLoaded(const SceneNotice& notice)
{
    if (!IsOwn(notice)) return;
    if (m_BackgroundMusicId > 0 && m_BackgroundMusicId != MainController::CurrentPlayingMusicID()) {
        SoundExtension::PlayMusic(m_BackgroundMusicId);
        MainController::SetCurrentPlayingMusicID(m_BackgroundMusicId);
    }
    m_IsLoadSceneCompleted = true;
    // The current type is still that of the scene being left, as ClearRes expects; OnUpdate sets
    // the new one later.
    EventManager::Instance().NotifyEvent(Constant::Event::SceneLoadedSuccess, MainController::CurSceneType());
}

// If a scene can't be loaded, the player goes home instead of staying behind the cover. If even home can't be loaded,
// its pages open without the scene.
void ProcedureChangeScene::OnLoadFailed(const SceneNotice& notice)
{
    if (!IsOwn(notice)) return;
    Log::Error("Load scene '{0}' failure, error message '{1}'.", notice.path, notice.error);
    int home = GameEntry::Config()->GetInt(Constant::Config::DressUpScene);
    if (TargetSceneID == home) {
        // Counts as completed although nothing was loaded. Otherwise OnUpdate would wait for ever,
        // and trying home again could fail without end.
        m_IsLoadSceneCompleted = true;
        return;
    }
    SetTarget(home);
    LoadTarget();
}

// Enters the procedure that belongs to a scene.
static void EnterProcedureOf(int sceneId, app::Procedures& procedures)
{
    for (auto& each : procedures.All()) {
        auto* procedure = dynamic_cast<ProcedureBase*>(each.Get());
        if (!procedure || procedure->SceneKey().empty()) continue;
        if (GameEntry::Config()->GetInt(procedure->SceneKey()) == sceneId)
            return procedures.ChangeTo(typeid(*procedure));
    }
}

void ProcedureChangeScene::OnUpdate(app::Procedures& owner, float, float)
{
    // Unloading and loading run side by side, so either may be the last to finish.
    if (!AllUnloaded() || !m_IsLoadSceneCompleted) return;
    // A second later the new scene has been drawn, so pictures that both scenes use aren't unloaded.
    Ref<app::Resources> resources = GameEntry::Resource();
    StartTimer(resources.Get(), 1, Bind(resources.Get(), &app::Resources::UnloadUnused));

    int sceneId = TargetSceneID; // the entry may begin another change
    EnterProcedureOf(sceneId, owner);
    // The cast works because a scene's id equals its enum value: 3 becomes DressUpScene.
    MainController::SetCurSceneType(static_cast<SceneType>(sceneId));
    EventManager::Instance().NotifyEvent(Constant::Event::SceneChangeSuccess, sceneId);
}

} // namespace NerioGame
