#pragma once

#include "game/framework/prelude.h"

namespace MatchGame::UI {

// The guide within a level: nobody is led yet.
class MatchGuideManager : public Component
{
    FIELDS(MatchGuideManager, Component)
public:
    static Ref<MatchGuideManager> instance() { return nullptr; }

    // `done` always comes: true when something was shown.
    void Try2ShowGuide(int /*levelNumber*/, int /*guideID*/, Action<bool> done) { done(false); }
    void NextGuide() {}
    bool inGuide() const { return false; }
    bool IsGuidingTile(int /*index*/) const { return false; }
};

} // namespace MatchGame::UI
