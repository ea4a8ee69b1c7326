#pragma once

#include "game/levels/records/match_game_state.h"
#include "game/match3/pieces/block.h"

namespace MatchGame::Common {

// Opens and closes with each move of the player. Only an open one can be hit; its jewel counts while a goal asks for
// it.
class JewelBoxOpenBlock : public MovableBlock
{
    FIELDS(JewelBoxOpenBlock, MovableBlock)
public:
    void Init() override;
    void UpdateGameState(MatchGameState& state) override { state.AddObstacle(CollectItemType::Jewel); }
    void OnTerminusGravityEnd(OperationType operation) override;
    bool ExtraDestroyLimit(const Hit&) override { return IsOpen(); }
    void DestroyBlockInternal(const Hit& hit) override;
    bool IsFlyTarget() const override { return IsOpen(); }
    bool FeelsBlasts() const override { return IsOpen(); }
    MovableBlockType GoalType() const override { return runtimeType; }

    void SwitchMovableBlockType();
    void JewelOpen(); // for the bonus phase

    MovableBlockType runtimeType = MovableBlockType::JewelBoxClose;

private:
    bool IsOpen() const { return runtimeType == MovableBlockType::JewelBoxOpen; }
    void Turn(MovableBlockType to);
    void ShowState();
};

} // namespace MatchGame::Common
