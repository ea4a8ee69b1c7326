#pragma once

#include <string>

#include "game/framework/prelude.h"
#include "game/ui/widgets/masks/mask_view.h"

namespace MatchGame::UI {

// Points at one element through a `MaskView` beside it, and closes by itself.
class GuideTip : public Component
{
    FIELDS(GuideTip, Component, highlightArea, fingerTrans, highlightTarget, closeAllowed, isAutoClose, maskCloseSlow,
           fingerOnHighlightCenter, type, onOpen, onClose)
    ACTIONS(CloseGuide)
public:
    void CloseGuide();

protected:
    void Started() override;

private:
    void CutHole();

    Ref<Object> highlightArea, fingerTrans, highlightTarget;
    bool closeAllowed = false; // after half a second in any case
    bool isAutoClose = true;
    bool maskCloseSlow = true;
    bool fingerOnHighlightCenter = true;
    std::string type; // of the hole: "goal", "play"...
    Action<> onOpen, onClose;
    Ref<MaskView> maskView;
};

} // namespace MatchGame::UI
