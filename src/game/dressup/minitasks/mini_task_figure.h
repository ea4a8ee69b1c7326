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

// The figure of a small game: a face, a bowl, a bag. Each change puts its skin together anew from a list of named
// skins, the last one on top. Unknown names and "-1.0" are skipped.
class MiniTaskFigure : public Component
{
    FIELDS(MiniTaskFigure, Component)
public:
    Action<> SpineAniamtionCompletionAction; // comes after `PlayLast`, even if the figure has no such animation

    void ShowSpineObj(bool show);

protected:
    void Begin(); // at every opening: stops what the last one has left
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
