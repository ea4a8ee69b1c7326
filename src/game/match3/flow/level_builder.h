#pragma once

#include "game/match3/flow/match_game_scene.h"
#include "game/match3/obstacles/surfaces.h"
#include "game/match3/refill/combo_promotion.h"

namespace MatchGame::Scenes {

// Makes a board of a level record: whatever the play before has left goes, then come the pieces, and what lies under,
// over and around them.
class LevelBuilder : public Tracked
{
public:
    LevelBuilder(MatchGameScene& board, Surfaces& surfaces, ComboPromotion& comboPromotion)
        : board(board), surfaces(surfaces), comboPromotion(comboPromotion)
    {
    }

    void ResetLevelData(std::shared_ptr<CandyLevel> level);

private:
    void ClearBoard();
    void ReadGoals();
    void CreatePieces();
    void PlacePieces();
    void PrepareLayers();

    void CreateBackground(int x, int y);
    void CreateLayers(int index);
    void CreateElement(ElementType type, int index);
    void CreateCover(CoverType type, int index);
    void CreateMarkers(const CandyLevelTile& record, int index);
    void CreateCurtains();
    void CreateOutline();
    void CreateBigObjects();

    MatchGameScene& board;
    Surfaces& surfaces;
    ComboPromotion& comboPromotion;
};

} // namespace MatchGame::Scenes
