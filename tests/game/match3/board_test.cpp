/*
 * Loads the real board prefab for a test, feeds it levels and taps, and reads its state back as
 * text. `Play` leaves the level paused, `Tap` lets it play just for the tap, and `Settle` then
 * steps frames until `IsAtRest` has held for a while. Bursts are collected on the way through an
 * event, so `exploded` grows over the whole test, across several calls of `Play`.
 */
#include "tests/game/match3/board_test.h"

#include <algorithm>

#include "app/framework.h"
#include "app/settings.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/audio/audio_source.h"
#include "game/framework/constant.h"
#include "game/framework/event_manager.h"
#include "game/levels/records/level_file.h"
#include "game/match3/board/sound_manager.h"
#include "game/match3/board/tile_path.h"

namespace MatchGame::Tests {

BoardTest::BoardTest()
{
    app::Framework::Add<app::Settings>()->SetBool(Constant::Setting::SoundMuted, false);
    EventManager::Instance().AddEventListener(Constant::Event::ExplosionSingleTile, Bind(this, &BoardTest::OnExploded));
    board = Assets::Load<Template>("GameMain/Resources/Prefabs/Board/Board")->Instantiate<MatchGameScene>();
    board->Test_NoEndGame = true;
    for (auto* pool : board->Owner().GetAllBelow<ObjectPool>()) pool->initialSize = 0; // small levels need few pieces
}

void BoardTest::Play(std::shared_ptr<CandyLevel> level)
{
    board->ResetLevelData(std::move(level));
    board->SwitchProcedure(GameProcedure::Pause);
}

void BoardTest::PlayJson(std::string_view json)
{
    Play(ReadLevel(json));
}

void BoardTest::Tap(int x, int y)
{
    board->SwitchProcedure(GameProcedure::Playing);
    TapAt(board->mainCamera->ToScreen(board->PositionOf(x, y)));
    board->SwitchProcedure(GameProcedure::Pause);
}

bool BoardTest::IsAtRest() const
{
    using enum Flag;
    static constexpr FlagList busy{MatchCandy,
                                   DropTile,
                                   PendingDropTile,
                                   SwapTile,
                                   FlyShoe,
                                   StartFlyTile,
                                   FlyMusicalNote,
                                   ExpandCloud,
                                   ExplodeColorBombWithBomb,
                                   ExplodeColorBombWithCandy,
                                   StripedBombExplode,
                                   FlyCandyFlying,
                                   RegeneratingBoard,
                                   MatchTileCreatingBooster,
                                   TwoColorBombExplode};
    for (auto& [tile, path] : board->tilePathDic) {
        // A piece on an unfinished path keeps the board busy even when no flag is up.
        if (path && !path->isFinish) return false;
    }
    return !board->GetFlags(busy);
}

// A step may be asked for only in the frame after the last one, so the board must rest for several frames.
void BoardTest::Settle(double longest)
{
    constexpr int quietFrames = 3;
    double end = Clock::RealNow() + longest;
    // One busy frame sets the count back to 0. Rest is looked at only after a step, so at least
    // three frames pass even on a board that is still.
    for (int quiet = 0; quiet < quietFrames; quiet = IsAtRest() ? quiet + 1 : 0) {
        if (Clock::RealNow() > end) {
            // Marks the test as failed but doesn't end it: the caller goes on with a board in
            // motion.
            ADD_FAILURE() << "the board doesn't come to rest within " << longest << " s";
            return;
        }
        Step();
    }
}

Rows BoardTest::Shown() const
{
    Rows rows;
    for (int y = 0; y < board->Height(); ++y) {
        std::string& row = rows.emplace_back();
        // With one-letter cells, column x stands at character 2 * x; longer names such as `Snow2`
        // shift what follows.
        for (int x = 0; x < board->Width(); ++x) row += (x > 0 ? " " : "") + TextOf(At(x, y));
    }
    return rows;
}

int BoardTest::Count(std::string_view piece) const
{
    return static_cast<int>(std::ranges::count_if(board->tiles, [=](auto& tile) { return TextOf(tile) == piece; }));
}

std::vector<std::string> BoardTest::Sounds() const
{
    std::vector<std::string> names;
    // Only the part after the last slash is kept. Without one `rfind` gives `npos`, and `npos + 1`
    // wraps to 0, which keeps the whole name.
    for (auto* source : SoundManager::Instance().Owner().GetAllBelow<AudioSource>())
        names.push_back(source->Clip()->name.substr(source->Clip()->name.rfind('/') + 1));
    return names;
}

} // namespace MatchGame::Tests
