/*
 * Loads a story part, has the StoryManager of the scene play it, and leads back into the game. The
 * first OnUpdate after OnEnter starts the load, and its callback hands the asset to the manager. A
 * finished story, a skip and a failure all arrive at StoryEnd, where TakeEnd lets just the first
 * of them through. From there a replay and a regular part go different ways, and both change the
 * scene through GoTo.
 */
#include "game/story/procedure_story.h"

#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/tween/tweens.h"
#include "game/data/asset_load_helper.h"
#include "game/data/asset_utility.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/prefab_pool_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/story_directory_model.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/scene_transition.h"
#include "game/services/analytics/story_context.h"
#include "game/shop/ads/interstitial_ad_controller.h"
#include "game/story/gift/story_gift_manager.h"
#include "game/story/paid_answers.h"
#include "game/story/stage/story_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

using SceneKey = Constant::Config;

void ProcedureStory::OnEnter(app::Procedures& owner)
{
    ProcedureBase::OnEnter(owner);
    UIExtension::CloseUIForm(UIFormType::MainPageUI);
    // Without a chapter to replay the id is -1, and the player's current part is played.
    replayChapterId = owner.GetData(Constant::ProcedureData::ReplayChapterId).Or(-1);
    hasBegun = hasEnded = false;
    RemoveLaunchBackground();
    // A replay leaves the player's scene status alone and needs no figures for the parts to come.
    if (IsReplay()) return;
    for (auto& part : StoryLineManager::Instance().UpcomingStoryParts)
        PrefabPoolManager::Instance().BuildFigureAhead(part->Id);
    ProxyManager::userProxy()->SetSceneStatus(UserModel::Story);
}

void ProcedureStory::OnUpdate(app::Procedures& owner, float seconds, float realSeconds)
{
    ProcedureBase::OnUpdate(owner, seconds, realSeconds);
    // The exchange makes this happen once per entry. A story that has ended before its first
    // update isn't loaded at all.
    if (!hasEnded && !std::exchange(hasBegun, true)) LoadStoryPart();
}

// --- Playing

static const Answer preloadStory(SceneTransition::preloadStory, &ProcedureStory::PreloadStoryPartAsset);

void ProcedureStory::PreloadStoryPartAsset(int ChapterID, const Action<Ptr<StoryPart>>& loaded)
{
    auto chapter = StoryLineManager::GetStoryPart(ChapterID);
    // Each way out calls loaded, with null if the chapter is unknown, has no story or can't be
    // loaded, so the caller is not left waiting.
    if (!chapter || !chapter->HasStory()) return loaded(nullptr);
    auto& loader = AssetLoadHelper::Instance();
    loader.LoadAssetAsync<StoryPart>(AssetUtility::GetAsset(chapter->StoryAssetsPath), loaded,
                                     Bind(&loader, [loaded] { loaded(nullptr); }));
}

void ProcedureStory::LoadStoryPart()
{
    auto part =
        IsReplay() ? StoryLineManager::GetStoryPart(replayChapterId) : StoryLineManager::Instance().CurrentStoryPart;
    if (!part) return HandBack("there is no such part");
    if (!part->HasStory()) return HandBack("the part has no story");
    std::string path = AssetUtility::GetAsset(part->StoryAssetsPath);
    if (!Assets::Exists(path)) return HandBack(path + " is missing");
    // Remembered only after the checks, just before the load. If one of them fails, the path stays
    // empty and UnloadStoryAsset has nothing to unload.
    _storyAssetPath = path;
    AssetLoadHelper::Instance().LoadAssetAsync<StoryPart>(
        path, Bind(this, &ProcedureStory::LoadStoryPartCallback),
        Bind(this, [this] { HandBack(_storyAssetPath + " can't be read"); }));
}

void ProcedureStory::LoadStoryPartCallback(Ptr<StoryPart> storyPart)
{
    // The story may have been skipped while the asset was loading. Playing it now would start a
    // story that has already been left.
    if (hasEnded) return;
    auto scene = Scenes::Find(AssetUtility::GetSceneAsset("StoryScene"));
    auto root = scene ? scene->Root("StoryManager") : nullptr;
    auto manager = root ? root->Get<StoryManager>() : nullptr;
    if (!manager) return HandBack("the scene has no player for it");
    manager->storyPart = storyPart;
    FillContext();
    Assets::ReleaseUnused(); // what the launch page or home has shown
    manager->Play(false, Bind(this, &ProcedureStory::StoryEnd));
}

void ProcedureStory::FillContext()
{
    auto& context = StoryContext::Instance();
    const UserModel& player = ProxyManager::userProxy()->Model();
    context.ChapterId = player.ChapterID;
    context.ChapterNumber = static_cast<int32_t>(player.StroyLineHistroy.size());
    if (auto row = StoryLineManager::GetStoryPart(player.ChapterID)) {
        context.LineId = row->LineID;
        context.LineSequence = row->LineSequence;
    }
    context.StoryId = StoryLineManager::Instance().BuildStoryIdText();
}

void ProcedureStory::HandBack(std::string_view reason)
{
    Log::Error("The story can't be played: {0}.", reason);
    // A story that can't be played takes the same way out as a finished one, so the player isn't
    // stuck in the story scene.
    StoryEnd();
}

// --- Back into the game

bool ProcedureStory::TakeEnd()
{
    // The flag is set before Stop, so a further StoryEnd that came out of it would return at once.
    // False tells the caller that the end has already been dealt with.
    if (std::exchange(hasEnded, true)) return false;
    if (auto manager = StoryManager::Instance()) manager->Stop();
    UnloadStoryAsset();
    return true;
}

Ref<ProcedureStory> ProcedureStory::Present()
{
    // Null while another procedure is running, so SkipPresent does nothing then and IsReplaying is
    // false.
    return dynamic_cast<ProcedureStory*>(ProcedureBase::Current().Get());
}

void ProcedureStory::SkipPresent()
{
    if (auto story = Present()) story->StoryEnd();
}

bool ProcedureStory::IsReplaying()
{
    auto story = Present();
    return story && story->IsReplay();
}

void ProcedureStory::StoryEnd()
{
    if (!TakeEnd()) return;
    if (IsReplay())
        EndReplay();
    else
        EndPart();
    // Comes after EndPart or EndReplay, so it reads the chapter as they leave it.
    InterstitialAdController::Instance().CheckInterAdConfig(MatchGame::Common::PuzzleMatchManager::CurrentLevel(),
                                                            ProxyManager::userProxy()->Model().ChapterID);
}

void ProcedureStory::EndPart()
{
    auto& line = StoryLineManager::Instance();
    auto user = ProxyManager::userProxy();
    // Both are asked before SwitchChapterOrTaskGroup, since the answers are about the part that
    // has just been played.
    bool isLast = line.IsLastStoryPart(), isSecond = line.IsSecondStoryPart();
    if (isLast) user->SetIsReachAllStroyEnd(true);
    PaidAnswers::Forget();
    DressUpManager::Instance().SwitchChapterOrTaskGroup(true, isLast);
    user->SetSceneStatus(UserModel::DressUp);
    if (isSecond) line.ShowTaskArrow = true;
    CharacterAssetLoader::ReadHomeAhead();
    GoTo(SceneKey::DressUpScene, SceneKey::StoryScene, true);
}

// Every other chapter has a finish scene. The replay of such a chapter ends there.
void ProcedureStory::EndReplay()
{
    int index = StoryLineManager::GetStoryLineIndex(replayChapterId);
    // Indexes 0, 2 and 4 have a finish scene, 1 and 3 have none. A negative index counts as none.
    bool hasFinishScene = index >= 0 && index % 2 == 0;
    // The id is kept only for the finish scene. Otherwise -1 clears what an earlier replay may
    // have left.
    StoryDirectoryModel::Instance().ReplayChapterId = hasFinishScene ? replayChapterId : -1;
    if (hasFinishScene) return GoTo(SceneKey::ChapterFinishScene, SceneKey::DressUpScene);
    GoTo(SceneKey::DressUpScene, SceneKey::StoryScene);
    EventManager::Instance().NotifyEvent(Constant::Event::StoryDirsytemPanelShow);
}

void ProcedureStory::GoTo(std::string_view sceneKey, std::string_view sourceSceneKey, bool offersGift)
{
    // Runs later, as part of the transition, and reads the chapter only then. The target key is
    // copied into a string, but sourceSceneKey stays a view, so callers must pass text that lives
    // on, such as the constants used here.
    auto change = [this, sourceSceneKey, offersGift](const std::string& key) {
        int chapter = ProxyManager::userProxy()->Model().ChapterID;
        if (offersGift && !StoryDirectoryModel::Instance().IsDirectoryChapter(chapter))
            StoryGiftManager::Instance().CheckOpenStoryGift();
        SwitchScene(key, true, false, false, sourceSceneKey, -1);
    };
    SceneTransition::Instance().PerformBlackTransition(std::string(sceneKey), 0, Bind(this, change));
}

// Unloads the story a little later, unless it is being played again by then.
void ProcedureStory::UnloadStoryAsset()
{
    // The path is taken out at once and compared when the delay is over. If the same story has
    // been started again by then, _storyAssetPath equals it and the asset stays; if another one
    // has, the old asset is unloaded.
    auto unload = [this, path = std::exchange(_storyAssetPath, {})] {
        if (!path.empty() && path != _storyAssetPath) AssetLoadHelper::Instance().UnloadAsset(path);
    };
    DelayedCall(this, 3, Bind(this, unload));
}

} // namespace NerioGame
