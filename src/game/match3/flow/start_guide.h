#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// What the player is shown before the first move: the goals, a word about the first hard levels, the level's guide.
// Whatever of it is missing is passed over.
class StartGuide : public Tracked
{
public:
    explicit StartGuide(Board& board) : board(board) {}

    void Try2GuidePlay();

private:
    Routine OnceSeen(Action<> show);
    void ShowBanner();
    void OnBannerClosed();
    void ShowGuide();
    void OnGuidePlayEnd();

    Board& board;
};

} // namespace MatchGame::Scenes
