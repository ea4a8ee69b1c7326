#include "game/match3/obstacles/stages.h"

namespace MatchGame::Common {

// One to three layers. Each hit counts for all of them that are left.
class Snow : public StagedBlock
{
    FIELDS(Snow, StagedBlock)
public:
    void UpdateGameState(MatchGameState& state) override
    {
        for (std::optional layer = type; layer; layer = KindOf(*layer).next) state.AddSpecialBlock(*layer);
    }
    bool FliesToGoal() const override { return false; }
};

REGISTER_TYPE(Snow);

} // namespace MatchGame::Common
