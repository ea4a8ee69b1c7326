#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/routine.h"
#include "engine/render/particle_system.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A bar that shows how far the chapter is.
class TaskProgressBase : public Component
{
    FIELDS(TaskProgressBase, Component, imgProgress, ProgressText, ProgressBarParticle, GiftParticlesObj)
public:
    // Counts anew. `completion` hears whether the chapter is full, a second after a bar that has grown to its end;
    // after the last story it never comes.
    void RefreshUI(bool Animation, Action<bool> completion = {});
    void UpdateProgress(int32_t hasFinishCount, Action<bool> completionBlock = {});
    void UpdateProgressWithoutAnimation(int32_t hasFinishCount, Action<bool> completion = {});

protected:
    void Started() override;
    void Show(float progress);

private:
    struct Reached
    {
        float progress = 0; // 0 to 1
        bool isFull = false;
    };
    Reached ReachedWith(int32_t hasFinishCount) const;
    void EndAnimation(bool isFull, const Action<bool>& completion);
    Routine CompleteAfterDelay(Action<bool> completion);

    Ref<Image> imgProgress;
    Ref<Text> ProgressText;
    Ref<Object> ProgressBarParticle; // on the end of the bar while it grows
    Ref<Object> GiftParticlesObj;    // may be missing
    std::vector<Ref<ParticleSystem>> GiftParticles;
    int32_t TotalTaskCount = 0, LastChapterTaskCount = 0;
};

class TaskProgress : public TaskProgressBase
{
    FIELDS(TaskProgress, TaskProgressBase)
};

// On the cell of a chapter
class TaskProgressSmall : public TaskProgressBase
{
    FIELDS(TaskProgressSmall, TaskProgressBase)
public:
    void ShowCompletedUI() { Show(1); }
    void ShowStartOf(int32_t nextPart); // for a part of the story whose tasks haven't begun
};

} // namespace NerioGame
