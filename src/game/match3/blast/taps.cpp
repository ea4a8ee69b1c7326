#include "game/match3/blast/taps.h"

#include "engine/core/input.h"
#include "engine/core/log.h"
#include "engine/ui/collider.h"
#include "engine/ui/events.h"
#include "game/match3/blast/combos/combo.h"
#include "game/match3/hud/events/match_floating_icon_manager.h"
#include "game/match3/hud/guides/match_guide_manager.h"
#include "game/match3/pieces/layers.h"

namespace MatchGame::Scenes {

using UI::MatchGuideManager;

// --- The finger

void Taps::HandleInput()
{
    if (board.GetFlags(BlockUserInputFlags) || EventSystem::Selected() || !Input::WentDown()) return;
    auto tile = GetRaycastTile();
    if (tile && MayTap(tile)) HandleInputClick(tile);
}

// Ignores pieces that fly over the board.
Ref<Tile> Taps::GetRaycastTile() const
{
    Ref<Tile> best;
    for (Collider2D* hit : Collider2D::HitsAt(Input::Pointer(), *board.mainCamera)) {
        auto tile = hit->Owner().GetAbove<Tile>();
        if (!tile || hit->Owner().Tag() != "Tile") continue;
        if (!Is<Blank>(tile) && board.GetTile(tile->x, tile->y) != tile) continue;
        if (!best || tile->HitPriority() > best->HitPriority()) best = tile;
    }
    return best;
}

// No for pieces under a curtain, and for a special that has fired in this move but was kept on the board by its cover.
bool Taps::MayTap(const Ref<Tile>& tile) const
{
    if (Is<SpecialBlock>(tile) || board.IsTileCoverCurtain(tile->x, tile->y)) return false;
    if (auto special = As<SpecialCandy>(tile); special && special->exploded) return false;
    auto guide = MatchGuideManager::Instance();
    return !board.GetFlag(Flag::OnCandyGuide) || !guide || guide->IsGuidingTile(board.IndexOf(tile));
}

bool Taps::CanPlay(const Ref<Tile>& tile) const
{
    return tile && MayTap(tile) && (IsSpecialCandy(tile) || !blasts.groups.GetMatches(tile).tiles.empty());
}

void Taps::HandleInputClick(Ref<Tile> tapped)
{
    if (board.currentLimit == 0) return;
    if (IsSpecialCandy(tapped))
        TapSpecial(tapped);
    else
        TapGroup(tapped);
}

void Taps::AdvanceGuide()
{
    if (!board.GetFlag(Flag::OnCandyGuide)) return;
    if (auto guide = MatchGuideManager::Instance()) guide->NextGuide();
}

// Sets the operation only for taps that are moves: pieces of the last move may still be falling, and ask for it.
void Taps::BeginMove()
{
    board.operaType = OperationType::Click;
    board.PerformMove();
}

// --- A group of candies

void Taps::TapGroup(const Ref<Tile>& tapped)
{
    Busy tapping = board.Unsettled(Flag::SwapTile);
    Match match = blasts.groups.GetMatches(tapped);
    bool isGroup = !match.tiles.empty();
    ExplosionData data{.explosionType = ExplosionType::Match};
    for (auto& tile : match.tiles) {
        data.tilesPos.push_back(tile->pos());
        data.floorAffect |= board.HasFloor(tile);
    }
    if (isGroup) {
        BeginMove();
        ShowIcon(tapped, match);
        MakeSpecial(match);
    } else if (tapped->animator) {
        tapped->animator->SetTrigger("Falling");
    }
    board.ExplodeTiles(data);
    CommitCachedTiles();
    if (isGroup) AdvanceGuide();
}

// Shows an icon over the group if an event collects such candies.
void Taps::ShowIcon(const Ref<Tile>& tapped, const Match& match)
{
    CandyColor color = As<Candy>(tapped)->color;
    if (color == CandyColor::Green)
        MatchFloatingIconManager::ShowFloatingIcon(tapped, TileCollectType::GreenTile, match.tiles);
    else if (color == CandyColor::Red)
        MatchFloatingIconManager::ShowFloatingIcon(tapped, TileCollectType::RedTile, match.tiles);
}

// The special takes the cell of the tapped candy or, if that one stays, of the next one that leaves. It is kept beside
// the board until that cell is free.
void Taps::MakeSpecial(const Match& match)
{
    if (!blasts.groups.MakesSpecial(match)) return;
    Match leaving = blasts.groups.Leaving(match);
    auto home = As<Candy>(leaving.tiles.front());
    auto special = blasts.specials.CreateForGroup(match.tiles.size(), home->color);
    board.PlaySound("daojuhecheng");
    board.OnCreateCachedTile(special, home->x, home->y);
    blasts.specials.TellMade(special);

    Busy growing = board.Hold(Flag::MatchTileCreatingBooster);
    blasts.specials.TileSpawnAnimation(special, leaving, Bind(board.Play(), [growing] { growing.End(); }));
}

void Taps::CommitCachedTiles()
{
    for (size_t i = 0; i < board.cachedTiles.size(); ++i) {
        auto special = std::exchange(board.cachedTiles[i], nullptr);
        if (!special) continue;
        if (board.tiles[i]) { // its candy lies under a vine
            Log::Error("HandleMatches Error {0}_{1}", special->x, special->y);
            board.ReturnObject(special);
            continue;
        }
        board.tiles[i] = special;
        special->newCandyProtected = true;
    }
}

// --- A special candy

void Taps::TapSpecial(const Ref<Tile>& tapped)
{
    BeginMove();
    Match match = blasts.groups.GetBoosterMatches(tapped);
    if (!match.tiles.empty()) return Combine(tapped, match);
    if (board.TestMode && Is<CandyColorBomb>(tapped)) return;
    blasts.specials.FireAlone(tapped);
    AdvanceGuide();
    board.BuzzRootObject(0.2f);
}

void Taps::Combine(const Ref<Tile>& tapped, const Match& match)
{
    auto pair = blasts.groups.GetBoosterMatchesCenter(match);
    board.PlaySound("daojuzuhe");
    auto combo = ComboDetector::GetCombo(blasts, pair.at(0), pair.at(1));
    if (!combo) return;
    Busy melting = board.Unsettled(Flag::SwapTile);
    blasts.surfaces.ExtendFloorWhenSwappingTile(pair[0], pair[1]);

    // The two partners combine; the other specials of the group just leave the board.
    auto finish = [this, combo, members = match.tiles, melting] {
        for (auto& member : members) {
            if (member != combo->tileA && member != combo->tileB) board.TakeOff(member);
        }
        if (board.gameUi) board.gameUi->PlayDog(UI::DogState::gaoxing);
        combo->Resolve();
        melting.End();
    };
    blasts.specials.TileMergeAnimation(tapped, match, Bind(board.Play(), finish));
    AdvanceGuide();
}

} // namespace MatchGame::Scenes
