#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/skeleton.h"
#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/routine.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What a small game plays with. Its skin is put together anew at every change, from skins by name of which the later
// one lies on top. A name that it lacks puts on nothing, and "-1.0" is none.
class MiniTaskFigure : public Component
{
    FIELDS(MiniTaskFigure, Component)
public:
    Action<> SpineAniamtionCompletionAction; // what ends the game has played, or there was nothing to play

    void ShowSpineObj(bool show);

protected:
    void Begin(); // at every opening: nothing goes on from the last one
    void Combine(std::string name, const std::vector<std::string>& skins);
    void Wear(std::string_view skin); // on top of what was combined last
    void PlayOnce(std::string_view animation);
    void PlayLast(std::string_view animation); // the game ends with it
    bool IsPlayingOnce() const { return isPlayingOnce; }

    virtual void OnSpineAnimationComplete(const SkeletonPlayer::Notice& notice);
    virtual void BeforeEnd() {}

    Ref<SkeletonGraphic> skeletonGraphic;
    std::shared_ptr<Skin> combinedSkin;
    std::string restAnimation = "idle"; // whenever it does nothing else

private:
    void End();
    Routine EndSoon();

    bool isPlayingOnce = false, isEnding = false;
};

} // namespace NerioGame
