#pragma once

#include "game/dressup/minitasks/mini_task_figure.h"

namespace NerioGame {

struct DRSkins;
struct DRTasks;

// A pumpkin on its way to a lantern, as far as the current character has come with it.
class PumpkinSpineManager : public MiniTaskFigure
{
    FIELDS(PumpkinSpineManager, MiniTaskFigure, skeletonGraphic, isStoryMode)
public:
    void UpdateSkin(int32_t process, Ptr<DRSkins> skin, Ptr<DRTasks> task); // a choice, which is kept at once
    void UpdateSkin(std::string_view animationSkin = {});
    void StartAnimation(); // of the last choice
    void EndStep();        // what is left when it has played, or wasn't waited for
    void ResetLastSkin();  // as the current character has it
    void Rest();

protected:
    void Started() override;
    void BeforeEnd() override { EndStep(); }

private:
    void MarkDirtRemoved();

    bool isStoryMode = false; // it keeps what it was given before it starts
    int32_t currentType = 0;  // `PumkinProcessType`, 0 before any choice
    Ptr<DRTasks> currentTask;
    Ptr<DRSkins> currentSkinRow;
    std::string shapeSkin, lightSkin;
    std::vector<std::string> removedSkins;
};

} // namespace NerioGame
