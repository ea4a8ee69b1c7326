#include "game/scenes/procedure_change_scene.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/core/timer.h"
#include "game/boot/procedure_candy_scene.h"
#include "game/boot/procedure_chapter_finish_scene.h"
#include "game/boot/procedure_dress_up_scene.h"
#include "game/boot/procedure_story.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_scene.h"
#include "game/data/sound_extension.h"
#include "game/framework/game_entry.h"
#include "game/scenes/main_controller.h"

namespace NerioGame {

using namespace engine;

void ProcedureChangeScene::OnEnter(app::Procedures& owner)
{
    ProcedureBase::OnEnter(owner);
    EventManager::Instance().NotifyEvent(Constant::Event::SceneChangeUpdate, 0.0f);
    m_IsLoadSceneCompleted = false;
    Scenes::OnLoaded().Add(Bind(this, &ProcedureChangeScene::OnLoaded));
    Scenes::OnLoadFailed().Add(Bind(this, &ProcedureChangeScene::OnLoadFailed));
    Scenes::OnProgress().Add(Bind(this, &ProcedureChangeScene::OnProgress));
    Scenes::OnUnloaded().Add(Bind(this, &ProcedureChangeScene::OnUnloaded));
    Scenes::OnUnloadFailed().Add(Bind(this, &ProcedureChangeScene::OnUnloaded)); // then it is gone already
    GameEntry::Base()->ResetNormalGameSpeed();

    SetTarget(owner.GetData(Constant::ProcedureData::NextSceneId).As<int>());
    StopOtherMusic();
    UnloadScenes();
    m_UnloadSameScene = m_IsUnloadSceneCompletedMap.contains(m_TargetPath);
    if (!m_UnloadSameScene) LoadTarget();
}

void ProcedureChangeScene::OnLeave(app::Procedures& owner, bool isShutdown)
{
    Scenes::OnLoaded().Remove(Bind(this, &ProcedureChangeScene::OnLoaded));
    Scenes::OnLoadFailed().Remove(Bind(this, &ProcedureChangeScene::OnLoadFailed));
    Scenes::OnProgress().Remove(Bind(this, &ProcedureChangeScene::OnProgress));
    Scenes::OnUnloaded().Remove(Bind(this, &ProcedureChangeScene::OnUnloaded));
    Scenes::OnUnloadFailed().Remove(Bind(this, &ProcedureChangeScene::OnUnloaded));
    ProcedureBase::OnLeave(owner, isShutdown);
}

void ProcedureChangeScene::SetTarget(int sceneId)
{
    auto row = GameEntry::DataTable()->Get<DRScene>().Find(sceneId);
    TargetSceneID = sceneId;
    m_TargetPath = AssetUtility::GetSceneAsset(row->AssetName);
    m_BackgroundMusicId = row->BackgroundMusicId;
}

void ProcedureChangeScene::StopOtherMusic()
{
    if (m_BackgroundMusicId == MainController::CurrentPlayingMusicID()) return;
    GameEntry::Sound()->StopAllLoading();
    GameEntry::Sound()->StopAllLoaded();
    MainController::SetCurrentPlayingMusicID(0);
}

void ProcedureChangeScene::UnloadScenes()
{
    m_IsUnloadSceneCompletedMap.clear();
    for (const std::string& path : Scenes::Loaded()) {
        m_IsUnloadSceneCompletedMap[path] = false;
        Scenes::Unload(path);
    }
}

void ProcedureChangeScene::LoadTarget()
{
    Scenes::Load(m_TargetPath, Constant::AssetPriority::SceneAsset, Ref<ProcedureChangeScene>(this));
}

bool ProcedureChangeScene::IsOwn(const SceneNotice& notice) const
{
    return notice.userData.Or(Ref<ProcedureChangeScene>()) == this;
}

bool ProcedureChangeScene::AllUnloaded() const
{
    return std::ranges::all_of(m_IsUnloadSceneCompletedMap, [](auto& scene) { return scene.second; });
}

void ProcedureChangeScene::OnUnloaded(const SceneNotice& notice)
{
    auto scene = m_IsUnloadSceneCompletedMap.find(notice.path);
    if (scene != m_IsUnloadSceneCompletedMap.end()) scene->second = true;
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
    EventManager::Instance().NotifyEvent(Constant::Event::SceneLoadedSuccess, MainController::CurSceneType());
}

// Nobody is left behind a cover: home comes in the place of what can't be loaded, and its pages open even without it.
void ProcedureChangeScene::OnLoadFailed(const SceneNotice& notice)
{
    if (!IsOwn(notice)) return;
    Log::Error("Load scene '{0}' failure, error message '{1}'.", notice.path, notice.error);
    int home = GameEntry::Config()->GetInt(Constant::Config::DressUpScene);
    if (TargetSceneID == home) {
        m_IsLoadSceneCompleted = true;
        return;
    }
    SetTarget(home);
    LoadTarget();
}

// The procedure of each scene, by the scene's key
static constexpr struct
{
    std::string_view sceneKey;
    void (*enter)(app::Procedures& procedures);
} routes[] = {
    {Constant::Config::CandyScene, [](app::Procedures& all) { all.ChangeTo<ProcedureCandyScene>(); }},
    {Constant::Config::DressUpScene, [](app::Procedures& all) { all.ChangeTo<ProcedureDressUpScene>(); }},
    {Constant::Config::StoryScene, [](app::Procedures& all) { all.ChangeTo<ProcedureStory>(); }},
    {Constant::Config::ChapterFinishScene, [](app::Procedures& all) { all.ChangeTo<ProcedureChapterFinishScene>(); }},
};

void ProcedureChangeScene::OnUpdate(app::Procedures& owner, float, float)
{
    if (!AllUnloaded() || !m_IsLoadSceneCompleted) return;
    // A moment later, when the new scene has been drawn: it keeps the pictures that both of them show.
    Ref<app::Resources> resources = GameEntry::Resource();
    StartTimer(resources.Get(), 1, Bind(resources.Get(), &app::Resources::UnloadUnused));

    int sceneId = TargetSceneID; // the entry may begin another change
    for (auto& route : routes) {
        if (GameEntry::Config()->GetInt(route.sceneKey) != sceneId) continue;
        route.enter(owner);
        break;
    }
    MainController::SetCurSceneType(static_cast<SceneType>(sceneId));
    EventManager::Instance().NotifyEvent(Constant::Event::SceneChangeSuccess, sceneId);
}

} // namespace NerioGame
