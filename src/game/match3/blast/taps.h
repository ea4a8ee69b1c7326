#pragma once

#include "game/match3/blast/blasts.h"

namespace MatchGame::Scenes {

// What a finger on the board does
class Taps : public Tracked
{
public:
    explicit Taps(Blasts& blasts) : blasts(blasts), board(blasts.board) {}

    void HandleInput();                        // once a frame
    void HandleInputClick(Ref<Tile> tapped);   // a tap on that piece
    Ref<Tile> GetRaycastTile() const;          // under the pointer
    bool CanPlay(const Ref<Tile>& tile) const; // a special, or one of a group

private:
    bool MayTap(const Ref<Tile>& tile) const;
    void BeginMove();
    void TapGroup(const Ref<Tile>& tapped);
    void TapSpecial(const Ref<Tile>& tapped);
    void Combine(const Ref<Tile>& tapped, const Match& match);
    void ShowIcon(const Ref<Tile>& tapped, const Match& match);
    void MakeSpecial(const Match& match);
    void CommitCachedTiles();
    void AdvanceGuide();

    Blasts& blasts;
    Board& board;
};

} // namespace MatchGame::Scenes
