/*
 * Offers a way out of a replay: a tap ends the story, goes to the dress-up scene behind a black
 * transition and asks for the story directory. The button stays hidden until StoryPartUI's event
 * says that a chapter is replayed.
 */
#include "game/story/stage/story_back_button.h"

#include "game/framework/event_manager.h"
#include "game/player/story_directory_model.h"
#include "game/scenes/scene_transition.h"
#include "game/story/procedure_story.h"

namespace NerioGame {

REGISTER_TYPE(StoryBackButton);

using SceneKey = Constant::Config;

void StoryBackButton::Created()
{
    Show(false);
    listening.To(Constant::Event::StoryBackButtonShow, Bind(this, &StoryBackButton::Show));
}

void StoryBackButton::ClickBackBtn()
{
    auto* story = dynamic_cast<ProcedureStory*>(ProcedureBase::Current().Get());
    // Only the first caller of TakeEnd may lead on, so a second tap, or one just after the story
    // has ended, starts no second transition.
    if (!story || !story->TakeEnd()) return;
    auto change = [story](const std::string& key) {
        story->SwitchScene(key, true, false, false, SceneKey::StoryScene, -1);
    };
    SceneTransition::Instance().PerformBlackTransition(std::string(SceneKey::DressUpScene), 0, Bind(story, change));
    StoryDirectoryModel::Instance().ReplayChapterId = -1;
    EventManager::Instance().NotifyEvent(Constant::Event::StoryDirsytemPanelShow);
}

} // namespace NerioGame
