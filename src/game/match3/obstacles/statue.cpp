#include "game/match3/obstacles/stages.h"

namespace MatchGame::Common {

// Crumbles in up to three hits, without a sound. The last one sends it to its goal.
class Statue : public StagedBlock
{
    FIELDS(Statue, StagedBlock)
public:
    bool FliesToGoal() const override { return type == SpecialBlockType::Statue; }
};

REGISTER_TYPE(Statue);

} // namespace MatchGame::Common
