#pragma once

#include <string>
#include <string_view>

#include "game/framework/prelude.h"
#include "game/scenes/procedure_base.h"
#include "game/story/model/story_part.h"

namespace NerioGame {

// The state of the game in which the story is played: the player's current part, or an old chapter again. A part that
// can't be played counts as ended, so that the player never gets stuck here.
class ProcedureStory : public ProcedureBase
{
public:
    std::string_view SceneKey() const override { return Constant::Config::StoryScene; }
    bool HasCounters() const override { return false; }
    void OnEnter(app::Procedures& owner) override;
    void OnUpdate(app::Procedures& owner, float seconds, float realSeconds) override;
    // Several things may end the story. True for the first caller, who must then lead on; the screen is frozen from
    // here on.
    bool TakeEnd();
    void StoryEnd();
    // Loads a chapter's story before its scene opens. `loaded` also comes if the chapter has none, because a cover
    // hides the screen until then.
    static void PreloadStoryPartAsset(int ChapterID, const Action<Ptr<StoryPart>>& loaded);
    static void SkipPresent(); // skips the rest of the story, if one is played now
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
    std::string _storyAssetPath; // the path of the part that is kept in memory
};

} // namespace NerioGame
