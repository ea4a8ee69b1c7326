/*
 * Gives the game's procedures their common behaviour: hearing the back key while they are entered,
 * and passing on to another scene. SwitchScene checks the destination, leaves it in the
 * procedures' shared data and changes to ProcedureChangeScene, which takes it from there.
 * SwitchFrom wraps that call as a callback for a cover. The launch background is removed here too,
 * at once or with a fade.
 */
#include "game/scenes/procedure_base.h"

#include "engine/core/log.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "game/data/rows/dr_scene.h"
#include "game/framework/game_entry.h"
#include "game/framework/input_manager.h"
#include "game/scenes/procedure_change_scene.h"
#include "game/scenes/scene_transition.h"

namespace NerioGame {

Ref<ProcedureBase> ProcedureBase::Current()
{
    auto procedures = GameEntry::Procedure();
    // Null before there are procedures, and also when the current one doesn't derive from
    // ProcedureBase.
    return procedures ? dynamic_cast<ProcedureBase*>(procedures->CurrentProcedure().Get()) : nullptr;
}

void ProcedureBase::OnInit(app::Procedures&)
{
    // Not part of `listening`: the event is raised while ProcedureChangeScene is current, when the
    // procedure that was left has already ended its listening.
    EventManager::Instance().AddEventListener(Constant::Event::SceneLoadedSuccess,
                                              Bind(this, &ProcedureBase::ClearRes));
}

void ProcedureBase::OnEnter(app::Procedures& owner)
{
    ownerState = owner;
    listening.To(InputManager::Instance().escapeClick, Bind(this, &ProcedureBase::OnBackKey));
}

void ProcedureBase::OnLeave(app::Procedures&, bool isShutdown)
{
    if (!isShutdown) listening.End();
}

void ProcedureBase::SwitchScene(std::string_view sceneKey, bool, bool isHome, bool autoShowTaskDialog,
                                std::string_view sourceSceneKey, int replayChapterId)
{
    auto procedures = GameEntry::Procedure();
    if (procedures->Is<ProcedureChangeScene>()) return; // one change at a time
    int sceneId = GameEntry::Config()->GetInt(sceneKey);
    // Checked before anything is stored, because ProcedureChangeScene::SetTarget uses the row
    // without looking. With an unknown scene the player stays where he is and the slots keep their
    // values.
    if (!GameEntry::DataTable()->Get<DRScene>().Find(sceneId)) {
        Log::Error("There is no scene \"{0}\" to go to.", sceneKey);
        return;
    }
    using Slot = Constant::ProcedureData;
    // The slots must be filled before the change, since ProcedureChangeScene::OnEnter reads
    // NextSceneId.
    procedures->SetData(Slot::NextSceneId, sceneId);
    procedures->SetData(Slot::IsHomePage, isHome);
    procedures->SetData(Slot::AutoShowTaskDialog, autoShowTaskDialog);
    procedures->SetData(Slot::LastSceneId, GameEntry::Config()->GetInt(sourceSceneKey));
    procedures->SetData(Slot::ReplayChapterId, replayChapterId);
    procedures->ChangeTo<ProcedureChangeScene>();
}

Action<const std::string&> ProcedureBase::SwitchFrom(std::string_view sourceSceneKey, bool autoShowTaskDialog,
                                                     int replayChapterId)
{
    // The source key is copied into a string, because the text behind the view may be gone when
    // the cover calls back. The current procedure is looked up at that time too.
    auto go = [=, source = std::string(sourceSceneKey)](const std::string& scene) {
        Current()->SwitchScene(scene, true, false, autoShowTaskDialog, source, replayChapterId);
    };
    return Bind(Current().Get(), go);
}

// The first pages open behind it and get their pictures.
static Routine FadeAway(Ref<CanvasGroup> background, float fadeTime)
{
    constexpr float opening = 0.25f;
    co_await Seconds(opening);
    auto pictures = background->StartRoutine(SceneTransition::PicturesAreThere());
    co_await pictures;
    background->SetBlocksHits(false); // home can be seen from here on
    FadeTo(*background, 0, fadeTime).OnComplete(Bind(&background->Owner(), &Object::Destroy));
}

// With a fade time of 0.5 the background goes after at least 0.75 s: 0.25 s for the pages to open,
// then the wait for pictures, which gives up after about 5 s, then the fade.
void ProcedureBase::RemoveLaunchBackground(float fadeTime)
{
    auto background = GameEntry::UI()->MainCanvas()->Find("LaunchCanvas");
    if (!background) return;
    if (fadeTime == 0) return background->Destroy();
    constexpr int overAllForms = 30000;
    auto canvas = background->GetOrAdd<Canvas>();
    canvas->SetOverridesOrder(true);
    canvas->SetOrder(overAllForms);
    auto group = background->GetOrAdd<CanvasGroup>();
    group->StartRoutine(FadeAway(group, fadeTime));
}

} // namespace NerioGame
