/*
 * Ties the scene to the rules of the game. The scene owns one Rules object, and the board's
 * operations are handed to its members, so those classes reach each other through the board
 * without knowing one another. Started registers the listeners and OnSceneTransition starts or
 * leaves the level. From then on Update drives the queue, the falling pieces, the extras and the
 * player's turn, in that order.
 */
#include "game/match3/flow/match_game_scene.h"

#include <algorithm>

#include "engine/render/screen.h"
#include "game/framework/event_center.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/flow/rules.h"
#include "game/match3/hud/game_ui.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/ui/ugui_form.h"

namespace MatchGame::Scenes {

REGISTER_TYPE(MatchGameScene);

// Lets UGuiForm ask about test mode without knowing this class. Without a match scene the answer
// is false.
static const Answer isLevelTested(UGuiForm::isLevelTested, [] {
    auto level = MatchGameScene::Instance();
    return level && level->TestMode;
});

// The rules get a reference to a scene that is still being constructed, so their constructors
// should store it and not call into the scene.
MatchGameScene::MatchGameScene() : rules(std::make_unique<Rules>(*this)) {}
// Defined here, where rules.h is included, because a unique_ptr can only delete a complete type.
MatchGameScene::~MatchGameScene() = default;

// Null if there is no board, or if the current board isn't a match scene.
Ref<MatchGameScene> MatchGameScene::Instance()
{
    return dynamic_cast<MatchGameScene*>(Board::Instance().Get());
}

void MatchGameScene::Started()
{
    EventCenter::Instance().AddListener(EventNames::UpdateGamePage, Bind(this, &MatchGameScene::UpdateGamePage));
    Screen::Listen(Bind(this, &MatchGameScene::AdapterUI));
    // Tools that have no player set the level themselves.
    if (!level && ProxyManager::userProxy()) OnSceneTransition(true);
}

// Undoes both registrations from Started. The callbacks are bound anew here, so they must name the
// same object and method as there to be recognised.
void MatchGameScene::Destroyed()
{
    Board::Destroyed();
    Screen::StopListening(Bind(this, &MatchGameScene::AdapterUI));
    EventCenter::Instance().RemoveListener(EventNames::UpdateGamePage, Bind(this, &MatchGameScene::UpdateGamePage));
}

void MatchGameScene::UpdateGamePage()
{
    if (gameUi) gameUi->RefreshBoosterButtons();
}

void MatchGameScene::OnSceneTransition(bool active)
{
    isActiveScene = active;
    rootObject->SetActive(active);
    if (gameUi) {
        gameUi->Owner().SetActive(active);
        // Switched off both on entering and on leaving, as the argument doesn't depend on
        // `active`.
        gameUi->ControlBottomBtnEnable(false);
    }
    // On entering, the objects above are already active and the level itself starts after this
    // frame. On leaving, open popups are closed.
    active ? rules->levelStart.DelayStartGame() : CloseAllPopup(true);
}

void MatchGameScene::ResetLevelData(std::shared_ptr<CandyLevel> newLevel)
{
    // The id must be read before the pointer is moved away on the next line.
    currentSelectLevel = newLevel->id;
    rules->levelStart.SetUp(std::move(newLevel));
    // `level` is the board's own, filled by SetUp; newLevel is empty by now. Calling Play directly
    // takes the limit as the file has it and stakes no life.
    rules->levelStart.Play(level->limit);
    AutoMatch();
}

int MatchGameScene::GetLastLevel() const
{
    // The test level has its own number in the preferences and begins at 1 if none is stored.
    return TestMode ? Preferences::GetInt("TestLevel", 1) : PuzzleMatchManager::CurrentLevel();
}

void MatchGameScene::SetLastLevel(int number)
{
    // Returns early so that testing leaves the player's real progress alone.
    if (TestMode) return Preferences::SetInt("TestLevel", number);
    PuzzleMatchManager::Instance().lastSelectedLevel = number;
    PuzzleMatchManager::SetCurrentLevel(number);
    // Failures count for one level, so they start again at zero whenever the level is set, even to
    // the same number.
    PuzzleMatchManager::SetCurrentLevelFailTime(0);
}

bool MatchGameScene::IsUnderWay() const
{
    // A paused level still counts as under way.
    return CheckProcedure(GameProcedure::Playing) || CheckProcedure(GameProcedure::Pause);
}

bool MatchGameScene::AreGoalsComplete() const
{
    // Also true for a level without goals, since all_of holds for an empty list.
    return std::ranges::all_of(level->goals, [this](auto& goal) { return goal->IsComplete(gameState); });
}

void MatchGameScene::Update()
{
    // Queued actions run before the pieces move, and the player's turn comes last, so it sees the
    // board as this frame has left it.
    rules->actions.RunFrame();
    rules->falling.UpdateTileMove();
    rules->extraProps.Update();
    rules->playersTurn.Update();
}

void MatchGameScene::AdapterUI()
{
    rules->camera.AdapterUI();
}

void MatchGameScene::AutoMatch()
{
    rules->autoPlay.AutoMatch();
}

// --- Each operation is passed on to the class that has its rules.

void MatchGameScene::ApplyGravity()
{
    rules->gravity.ApplyGravity();
}

// LevelPieces comes here for random and changeable candies, with `runtime` false, and leaves out
// the lists.
Ref<Tile> MatchGameScene::CreateTile(int x, int y, bool runtime, const std::vector<GeneratorType>& types,
                                     const std::vector<float>& weights, const std::vector<uint8_t>& ofGoals)
{
    return rules->pieceMaker.CreateTile(x, y, runtime, types, weights, ofGoals);
}

Ref<Tile> MatchGameScene::CreateTileByGenetorType(int x, int y, bool runtime, GeneratorType type)
{
    return rules->pieceMaker.CreateTileByGenetorType(x, y, runtime, type);
}

Ref<Tile> MatchGameScene::ReplaceTile(Ref<Tile> oldTile, const std::vector<GeneratorType>& types)
{
    return rules->replacement.ReplaceTile(oldTile, types);
}

// LevelPieces also uses this to give a new colour bomb its colour.
CandyColor MatchGameScene::GetRandomCandyColor()
{
    return rules->colorChoice.GetRandomCandyColor();
}

CandyColor MatchGameScene::GetRandomColor(int x, int y, CandyColor oldColor, bool runtime)
{
    return rules->colorChoice.GetRandomColor(x, y, oldColor, runtime);
}

std::vector<Ref<Candy>> MatchGameScene::GetCanReplaceCandy(int filterColorMask)
{
    return rules->replacement.GetCanReplaceCandy(filterColorMask);
}

// Returns null if the record is missing or stands for no piece.
Ref<Tile> MatchGameScene::CreateTileFromLevel(const std::shared_ptr<CandyLevelTile>& record, int x, int y)
{
    return rules->levelPieces.CreateTileFromLevel(record, x, y);
}

// Ignores a null piece and a cell outside the board. It can be used while the level is still being
// built, before the positions are known.
void MatchGameScene::OnCreateTile(Ref<Tile> tile, int x, int y)
{
    rules->levelPieces.OnCreateTile(tile, x, y);
}

// For a piece whose cell is still taken: it goes into cachedTiles, and board.tiles is left
// unchanged.
void MatchGameScene::OnCreateCachedTile(Ref<Tile> tile, int x, int y)
{
    rules->levelPieces.OnCreateCachedTile(tile, x, y);
}

void MatchGameScene::UpdateCandySprite()
{
    rules->blasts.groups.UpdateCandySprite();
}

// Called for each special candy that LevelPieces places, except while ExplodeColorBombWithBomb is
// set.
void MatchGameScene::UpdateCandySprite(Ref<Tile> tile)
{
    rules->blasts.groups.UpdateCandySprite(tile);
}

void MatchGameScene::CreateMonster(const Area& area)
{
    rules->spreading.CreateMonster(area);
}

void MatchGameScene::CreateLawn(const Area& area)
{
    rules->spreading.CreateLawn(area);
}

void MatchGameScene::CreateCotton(const Area& area)
{
    rules->spreading.CreateCotton(area);
}

void MatchGameScene::ExpandCloud()
{
    rules->spreading.ExpandCloud();
}

void MatchGameScene::ChangeChangeableCandy()
{
    rules->spreading.ChangeChangeableCandy();
}

void MatchGameScene::SpawnMultiPearlAsync(Ref<Tile> from, Action<> done)
{
    rules->spawns.SpawnMultiPearlAsync(from, done);
}

void MatchGameScene::SpawnMultiShoesAsync(Ref<Tile> box)
{
    rules->spawns.SpawnMultiShoesAsync(box);
}

bool MatchGameScene::SpawnMusicalNotes(Ref<Phonograph> from, int count)
{
    return rules->spawns.SpawnMusicalNotes(from, count);
}

void MatchGameScene::ExtendFloor(int index)
{
    rules->surfaces.ExtendFloor(index);
}

void MatchGameScene::UpdateAllBoardLotion()
{
    rules->surfaces.UpdateAllBoardLotion();
}

void MatchGameScene::UpdateAdobe()
{
    rules->surfaces.UpdateAdobe();
}

void MatchGameScene::ExplodeTiles(const ExplosionData& data)
{
    rules->blasts.explosions.ExplodeTiles(data);
}

bool MatchGameScene::CanExplodeTile(const Ref<Tile>& tile)
{
    return rules->blasts.explosions.CanExplodeTile(tile);
}

void MatchGameScene::DestroyCovers(int x, int y)
{
    rules->blasts.damage.DestroyCovers(x, y);
}

void MatchGameScene::DestroyElements(int x, int y)
{
    rules->blasts.damage.DestroyElements(x, y);
}

void MatchGameScene::TargetAction(Ref<Tile> tile, bool onlyDestroySelf)
{
    rules->blasts.flights.TargetAction(tile, onlyDestroySelf);
}

void MatchGameScene::TargetActionWithoutAnim(Ref<Tile> tile)
{
    rules->blasts.flights.TargetActionWithoutAnim(tile);
}

void MatchGameScene::ClearSuggestedMatch()
{
    rules->hints.ClearSuggestedMatch();
}

void MatchGameScene::CheckEndGame()
{
    rules->endings.CheckEndGame();
}

void MatchGameScene::GiveUp()
{
    rules->endings.GiveUp();
}

void MatchGameScene::GoalsCompleteDone()
{
    rules->endings.GoalsCompleteDone();
}

// Belongs to the moves, unlike CheckEndGame and GiveUp, which go to the endings.
void MatchGameScene::EndGame()
{
    rules->moves.EndGame();
}

void MatchGameScene::ResetMove(int moves)
{
    rules->moves.ResetMove(moves);
}

void MatchGameScene::RegenerateLevel()
{
    // Runs as a routine, so callers can't count on the new board being ready when this returns.
    StartRoutine(rules->reshuffle.RegenerateLevel());
}

void MatchGameScene::FullScreen(int lastLevel)
{
    rules->endings.FullScreen(lastLevel);
}

void MatchGameScene::CheeckAndShowExtra()
{
    rules->extraProps.CheeckAndShowExtra();
}

// Only shows the present state; the amounts of the goals change in the three methods below.
void MatchGameScene::UpdateGoals()
{
    rules->hud.UpdateGoals();
}

void MatchGameScene::UpdateCoverGoal(MovableBlockType type, int addTargetNum)
{
    rules->hud.UpdateCoverGoal(type, addTargetNum);
}

// Unlike the version for movable blocks, this also searches the board to decide whether the goal
// may be ticked off. The cover must therefore be gone from its block before the call, or it still
// counts as left.
void MatchGameScene::UpdateCoverGoal(CoverType type, int addTargetNum)
{
    rules->hud.UpdateCoverGoal(type, addTargetNum);
}

// Searches the board in the same way, this time for blocks that stand for the element.
void MatchGameScene::UpdateElementGoal(ElementType type, int addTargetNum)
{
    rules->hud.UpdateElementGoal(type, addTargetNum);
}

void MatchGameScene::BuzzRootObject(float seconds)
{
    rules->camera.BuzzRootObject(seconds);
}

bool MatchGameScene::CanPlay(int index)
{
    if (!GetFlag(Flag::OnBoosterMode)) return rules->taps.CanPlay(GetTile(index));
    // In booster mode the chosen booster decides which cells can be tapped, in place of the usual
    // rules. currentBoosterButton must be set for as long as the flag is, since it is dereferenced
    // here.
    return rules->boosterInput.CanPlay(GetTile(index), *rules->playersTurn.currentBoosterButton);
}

void MatchGameScene::PerformMove()
{
    rules->moves.PerformMove();
}

int MatchGameScene::CurrentPopUpCount()
{
    // Test mode is checked first, so the UI isn't asked for at all there. Without a UI or without
    // this group the count is 0.
    auto dialogs = TestMode || !GameEntry::UI() ? nullptr : GameEntry::UI()->Group("Dialog-0");
    return dialogs ? dialogs->Count() : 0;
}

void MatchGameScene::ActionAsync(int cost, Action<> action)
{
    // Puts the action in the queue that Update works on at the start of each frame, so its effects
    // shouldn't be expected right after the call.
    rules->actions.Enqueue(cost, std::move(action));
}

bool MatchGameScene::HasQueuedActions()
{
    // Tells whether work handed over through ActionAsync is still waiting.
    return rules->actions.Count() > 0;
}

void MatchGameScene::OnBoosterButtonPressed(Ref<UI::IBuyBoosterButton> button)
{
    rules->boosterMode.OnBoosterButtonPressed(button);
}

void MatchGameScene::EnableBoosterMode(Ref<UI::IBuyBoosterButton> button, bool fromBalloon)
{
    rules->boosterMode.EnableBoosterMode(button, fromBalloon);
}

void MatchGameScene::ConsumeBooster(Ref<UI::IBuyBoosterButton> button)
{
    rules->boosterMode.ConsumeBooster(button);
}

void MatchGameScene::DisableBoosterMode()
{
    rules->boosterMode.DisableBoosterMode();
}

void MatchGameScene::AddBoardBoosterExp()
{
    rules->extraProps.AddBoardBoosterExp();
}

void MatchGameScene::OnBackButtonClick()
{
    rules->defeat.OnBackButtonClick();
}

void MatchGameScene::Continue(int extraMoves)
{
    rules->moves.Continue(extraMoves);
}

void MatchGameScene::PlayAddStepsAndBoosterAnimation(const std::vector<BoosterType>& boosters, int moves, Action<> done,
                                                     bool darkens)
{
    // Goes to the same extraProps that Update drives each frame. `done` is moved on, so it is no
    // longer usable here afterwards.
    rules->extraProps.PlayAddStepsAndBoosterAnimation(boosters, moves, std::move(done), darkens);
}

void MatchGameScene::PlayAddBoosterAnimation(const std::vector<BoosterType>& boosters, Action<> done, float beginScale)
{
    rules->extraProps.PlayAddBoosterAnimation(boosters, std::move(done), beginScale);
}

void MatchGameScene::CheckCollectItemActivity(const std::vector<ClearedCandy>& cleared)
{
    rules->collecting.CheckCollectItemActivity(cleared);
}

void MatchGameScene::CheckCollectItemGenerateBooster(Ref<Tile> special)
{
    rules->collecting.CheckCollectItemGenerateBooster(special);
}

void MatchGameScene::PayExtraDiamonds(Ref<Tile> special)
{
    rules->extraDiamonds.PayExtraDiamonds(special);
}

} // namespace MatchGame::Scenes
