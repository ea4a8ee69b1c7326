/*
 * Plays a timed celebration around one pooled figure. Created spawns her hidden in her default
 * skin, and the routine begun in Started shows her, turns her, starts the particles and finally
 * leaves the scene. Her new outfit is put on in the middle of the turn. The shared ReplayChapterId
 * decides both which outfit she gets and where the scene leads, so it must keep its value until
 * ChangeScene has read it.
 */
#include "game/dressup/finish/chapter_finish_skin_manager.h"

#include <utility>

#include "engine/render/particle_system.h"
#include "engine/tween/tweens.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/sound_extension.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/prefab_pool_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_directory_model.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/scenes/scene_transition.h"

namespace NerioGame {

REGISTER_TYPE(ChapterFinishSkinManager);

static constexpr int noChapter = -1;

static int ReplayedChapter()
{
    return StoryDirectoryModel::Instance().ReplayChapterId;
}

void ChapterFinishSkinManager::Created()
{
    constexpr int usualFigure = 6001;
    auto chapter = DressUpManager::LoadReplayChapterConfig();
    // Without a replayed chapter there is no config to load, and the current one names the
    // character.
    if (!chapter) chapter = DressUpManager::Instance().CurrentConfigModel;
    auto row = GameEntry::DataTable()->Get<DRCharacters>().Find(chapter->characterID);
    // A PrefabID below 1 means that the row names no figure: 0 spawns 6001, while 6005 spawns
    // 6005.
    auto figure = PrefabPoolManager::Instance().SpawnObj(row->PrefabID < 1 ? usualFigure : row->PrefabID);
    SkinMixer = dynamic_cast<MixAndMatchSkinBaseManager*>(figure.Get());
    SkinMixer->showDefaultSkin(true);
    SkinMixer->UpdataSkins();
    SkinMixer->Owner().SetActive(false);
}

void ChapterFinishSkinManager::Started()
{
    StartRoutine(PlayChangeAnimation());
}

Routine ChapterFinishSkinManager::PlayChangeAnimation()
{
    // The waits add up: she appears after 1.5 seconds, turns at 2.2 and the change of scene begins
    // at 8.1. The turn takes 0.5 of the last 5.9 seconds, which leaves 5.4 to look at her.
    co_await Seconds(1.5);
    ShowCharacter();
    co_await Seconds(0.7);
    VuroMoveAnimation();
    PlayParticle();
    co_await Seconds(5.9);
    ChangeScene();
}

void ChapterFinishSkinManager::ShowCharacter()
{
    Object& her = SkinMixer->Owner();
    her.SetActive(true);
    auto row = GameEntry::DataTable()->Get<DRCharacters>().Find(SkinMixer->characterID);
    her.SetPosition(row->ChapterFinishPosition);
    her.SetLocalScale(row->ChapterFinishScale);
}

void ChapterFinishSkinManager::VuroMoveAnimation()
{
    constexpr int turningSound = 2002;
    SoundExtension::PlaySound(turningSound);
    // A rotation by 360 degrees ends where it began, so the mode must let the tween go the whole
    // way round. On completion a fixed rotation replaces whatever the tween left.
    LocalRotateTo(SkinMixer->Owner(), {0, 360, 0}, 0.5f, RotateMode::Beyond360)
        .OnUpdate(Bind(this, &ChapterFinishSkinManager::DressWhileTurned))
        .OnComplete(Bind(this, [this] { SkinMixer->Owner().SetRotation(Quat(1, 0, 0, 0)); }));
}

void ChapterFinishSkinManager::DressWhileTurned()
{
    bool isHalfway = SkinMixer->Owner().LocalAngles().y > 180;
    // This runs on every update of the turn, but the exchange lets Dress through once: at 170
    // degrees nothing happens, at 190 she is dressed, at 200 the flag is already set.
    if (isHalfway && !std::exchange(isDressed, true)) Dress();
}

void ChapterFinishSkinManager::Dress()
{
    if (ReplayedChapter() == noChapter) {
        SkinMixer->UpdateRoleInfo();
        SkinMixer->ResetLastSkins();
    } else {
        // A replay shows the outfit kept for that chapter, not what she wears now.
        SkinMixer->RedrawWithCharacterModel(ProxyManager::userProxy()->GetCharacterModelInChapter(ReplayedChapter()));
    }
}

void ChapterFinishSkinManager::PlayParticle()
{
    for (ParticleSystem* system : ParticleObj->GetAllBelow<ParticleSystem>()) system->Play(false);
}

// Leads into the room with the chapter's reward. If the player sees an old story again, it goes on with the next part
// instead, if there is one.
void ChapterFinishSkinManager::ChangeScene()
{
    using Scene = Constant::Config;
    auto& transition = SceneTransition::Instance();
    // Read before the id is overwritten below, since the later choices still need the old value.
    int replayed = ReplayedChapter();
    // Three ways lead out. A first play goes to the dress-up scene and shows tasks. Replaying 3
    // with 4 to follow opens the story with 4. A replay with nothing after it returns to the
    // dress-up scene without tasks.
    int next = replayed == noChapter ? noChapter : StoryLineManager::Instance().GetNextStoryPartId(replayed);
    if (next == noChapter) {
        bool showsTasks = replayed == noChapter;
        transition.PerformBlackTransition(
            std::string(Scene::DressUpScene), 0,
            OnceCovered(ProcedureBase::SwitchFrom(Scene::ChapterFinishScene, showsTasks)));
    } else {
        transition.PerformTransition(std::string(Scene::StoryScene), 0,
                                     OnceCovered(ProcedureBase::SwitchFrom(Scene::DressUpScene, false, next)), next);
    }
    // This moves the replay on to the next part or, with noChapter, ends it. It comes before the
    // event, so that listeners find the new value.
    StoryDirectoryModel::Instance().ReplayChapterId = next;
    if (replayed != noChapter && next == noChapter)
        EventManager::Instance().NotifyEvent(Constant::Event::StoryDirsytemPanelShow);
}

// She is in sight until the cover hides the room.
Action<const std::string&> ChapterFinishSkinManager::OnceCovered(Action<const std::string&> leave)
{
    // `leave` is captured by value because the transition calls this after ChangeScene has
    // returned. She is despawned first, while her scene is still there.
    return Bind(this, [this, leave](const std::string& scene) {
        PrefabPoolManager::Instance().Despawn(*SkinMixer);
        leave(scene);
    });
}

} // namespace NerioGame
