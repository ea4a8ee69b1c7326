#pragma once

#include "game/dressup/minitasks/mini_task_figure.h"

namespace NerioGame {

// The current character's hand, with her nails as they are painted.
class ManicureSpineManager : public MiniTaskFigure
{
    FIELDS(ManicureSpineManager, MiniTaskFigure, skeletonGraphic, isStoryMode)
public:
    void ResetLastSkin(); // as the current character has them
    void UpdateSkin();
    void UpdateSkin(const std::string& path); // another design, which is kept at once
    void Paint(std::string_view animation) { PlayOnce(animation); }
    void Admire() { PlayOnce("admire"); }
    void Rest() { Begin(); }

protected:
    void Started() override;

private:
    std::string Hand() const;

    bool isStoryMode = false; // it keeps what it was given before it starts
    std::string nailSkinName;
};

} // namespace NerioGame
