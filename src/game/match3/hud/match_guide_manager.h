#pragma once

#include "game/framework/prelude.h"

namespace MatchGame::UI {

// The guide within a level: nobody is led yet.
class MatchGuideManager : public Component
{
    FIELDS(MatchGuideManager, Component)
public:
    static Ref<MatchGuideManager> instance() { return nullptr; }
    bool IsGuidingTile(int /*index*/) const { return false; }
    void NextGuide() {}
};

} // namespace MatchGame::UI
