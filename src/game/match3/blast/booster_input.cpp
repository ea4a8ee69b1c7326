/*
 * Turns a tap into the use of the armed booster. `HandleBoosterInput` finds the cell under the
 * tap, `Judge` decides whether the booster may act there, and `Use` applies it to the piece that
 * the board holds in that cell. `CanPlay` puts a piece through the same `Judge` but changes
 * nothing.
 */
#include "game/match3/blast/booster_input.h"

#include <algorithm>

#include "engine/core/input.h"
#include "game/match3/blast/boosters.h"
#include "game/match3/hud/guides/match_guide_manager.h"
#include "game/match3/pieces/layers.h"

namespace MatchGame::Scenes {

using UI::MatchGuideManager;

void BoosterInput::HandleBoosterInput(const Ref<UI::IBuyBoosterButton>& button)
{
    if (board.GetFlag(Flag::FlyShoe) || board.GetFlag(Flag::FlyMusicalNote) || !Input::WentDown()) return;
    auto hit = taps.GetRaycastTile();
    int index = CellOf(hit);
    switch (Judge(hit, index, button->GetCandyBoosterType())) {
    case Answer::StaysArmed: return;
    case Answer::DisarmsIfUnguided:
        if (!board.GetFlag(Flag::OnCandyGuide)) board.DisableBoosterMode();
        return;
    case Answer::Disarms: break;
    case Answer::Accepts: Use(board.tiles[index], button); break;
    }
    board.DisableBoosterMode();
}

bool BoosterInput::CanPlay(const Ref<Tile>& tile, const UI::IBuyBoosterButton& button) const
{
    return Judge(tile, board.IndexOf(tile), button.GetCandyBoosterType()) == Answer::Accepts;
}

// Background tiles stand in `blanks` at the index of their cell. A hit found in neither list gives
// -1, which `Judge` answers with `StaysArmed`.
int BoosterInput::CellOf(const Ref<Tile>& hit) const
{
    int index = board.IndexOf(hit);
    if (index >= 0 || !hit) return index;
    auto blank = std::ranges::find(board.blanks, hit);
    return blank == board.blanks.end() ? -1 : static_cast<int>(blank - board.blanks.begin());
}

// The order of the checks decides the answer: a collectable under a curtain gives
// `DisarmsIfUnguided`, since it is tested before the curtain.
BoosterInput::Answer BoosterInput::Judge(const Ref<Tile>& hit, int index, BoosterType type) const
{
    if (!hit) return Answer::DisarmsIfUnguided;
    if (index < 0) return Answer::StaysArmed;
    auto& cell = board.level->tiles[index];
    if (cell && cell->IsHole()) return Answer::StaysArmed;
    const Ref<Tile>& tile = board.tiles[index];
    if (Is<Collectable>(tile)) return Answer::DisarmsIfUnguided;
    if (board.IsTileCoverCurtain(index)) return Answer::Disarms;
    bool isBlock = Is<SpecialBlock>(tile) || Is<MovableBlock>(tile);
    if (isBlock && (!tile->destructable || type == BoosterType::ColorBomb)) return Answer::DisarmsIfUnguided;
    // A covered cell remains a target for the wand even when its piece feels no blasts.
    if (type == BoosterType::MagicWand && tile && !tile->FeelsBlasts() && !board.IsCoveredTile(index))
        return Answer::DisarmsIfUnguided;
    if (type == BoosterType::ColorBomb && board.IsCoveredTile(index)) return Answer::StaysArmed;
    auto guide = MatchGuideManager::Instance();
    if (board.GetFlag(Flag::OnCandyGuide) && guide && !guide->IsGuidingTile(index)) return Answer::StaysArmed;
    return JudgePiece(tile, type);
}

// Where a booster would have no effect, it is disarmed instead of spent.
BoosterInput::Answer BoosterInput::JudgePiece(const Ref<Tile>& tile, BoosterType type) const
{
    // The tap may have hit the background of an empty cell. Refusing it here is what lets `Use`
    // and the boosters dereference the piece.
    if (!tile) return Answer::Disarms;
    auto candy = As<Candy>(tile);
    if (type == BoosterType::ColorBomb && (!candy || !candy->CanHorizontalOrVerticalMatch())) return Answer::Disarms;
    return Answer::Accepts;
}

void BoosterInput::Use(const Ref<Tile>& tile, const Ref<UI::IBuyBoosterButton>& button)
{
    BoosterType type = button->GetCandyBoosterType();
    auto booster = CandyBooster::Make(blasts, type);
    // Nothing is consumed in this case, though the caller still ends booster mode.
    if (!booster) return;
    booster->Resolve(tile);
    board.operaType = OperationType::Booster;
    // Depends on the order of `BoosterType`: kinds after `MagicWand` are applied but not consumed
    // here.
    if (type <= BoosterType::MagicWand) board.ConsumeBooster(button);
    auto guide = MatchGuideManager::Instance();
    if (board.GetFlag(Flag::OnCandyGuide) && guide) guide->NextGuide();
}

} // namespace MatchGame::Scenes
