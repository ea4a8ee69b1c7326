#pragma once

#include <string>
#include <string_view>

#include "game/framework/prelude.h"
#include "game/scenes/procedure_base.h"
#include "game/story/model/story_part.h"

namespace NerioGame {

// In the story: plays the player's current part, or a chapter again, and leads back. What can't be played counts as
// ended, so nobody stays here.
class ProcedureStory : public ProcedureBase
{
public:
    std::string_view SceneKey() const override { return Constant::Config::StoryScene; }
    bool HasCounters() const override { return false; }
    void OnEnter(app::Procedures& owner) override;
    void OnUpdate(app::Procedures& owner, float seconds, float realSeconds) override;
    // A play ends once, however many ask for it: true for the first, who leads on from here. The players stand still
    // then.
    bool TakeEnd();
    void StoryEnd();
    // For the next scene, ahead. A chapter without a story answers, too: a cover stays over the screen until then.
    static void PreloadStoryPartAsset(int ChapterID, const Action<Ptr<StoryPart>>& loaded);
    static void SkipPresent(); // when the game is in the story
    static bool IsReplaying();

private:
    static Ref<ProcedureStory> Present();
    bool IsReplay() const { return replayChapterId != -1; }
    void LoadStoryPart();
    void LoadStoryPartCallback(Ptr<StoryPart> storyPart);
    void FillContext();
    void HandBack(std::string_view reason);
    void EndPart();
    void EndReplay();
    void GoTo(std::string_view sceneKey, std::string_view sourceSceneKey, bool offersGift = false);
    void UnloadStoryAsset();

    int replayChapterId = -1; // -1 = the story goes on
    bool hasBegun = false, hasEnded = false;
    std::string _storyAssetPath; // of the part that is held
};

} // namespace NerioGame
