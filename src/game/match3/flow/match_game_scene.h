#pragma once

#include "engine/core/listeners.h"
#include "game/match3/board/board.h"
#include "game/player/booster_type.h"

namespace MatchGame::Scenes {

struct Rules;

// The level being played, as the rest of the game knows it. What it does stands in the families of rules; here each
// operation leads there.
class MatchGameScene : public Board
{
    FIELDS(MatchGameScene, Board)
public:
    MatchGameScene();
    ~MatchGameScene() override;
    static Ref<MatchGameScene> Instance();
    bool IsActiveScene() const override { return isActiveScene; }

    // Shows the scene and begins the player's next level, or hides it.
    void OnSceneTransition(bool active);
    // Sets this level up from nothing and plays it, whatever the player has reached: for tools and tests.
    void ResetLevelData(std::shared_ptr<CandyLevel> level);
    void AdapterUI(); // the camera shows the whole board
    void AutoMatch(); // begins or ends to play by itself, as `AutoMatchState` says

    int GetLastLevel() const; // the number of the level to play
    void SetLastLevel(int level);
    Listeners<> OnGameDataInit; // a level is there, and nobody has played yet

    // --- The end of a level
    bool IsUnderWay() const;                          // begun, and neither won nor lost
    static constexpr float endGamePopupDelay = 0.75f; // s
    bool AreGoalsComplete() const;
    void GoalsCompleteDone();
    void EndGame();
    bool Test_NoEndGame = false; // the level never ends

    // --- For developers
    void RegenerateLevel(); // replaces all candies by new ones
    // A step of playing by itself up to this level; call it again while `Test_Loop` is set
    void FullScreen(int lastLevel);
    bool Test_Loop = true;

    void ApplyGravity() override;
    Ref<Tile> CreateTile(int x, int y, bool runtime, const std::vector<GeneratorType>& types,
                         const std::vector<float>& weights, const std::vector<uint8_t>& ofGoals) override;
    Ref<Tile> CreateTileByGenetorType(int x, int y, bool runtime, GeneratorType type) override;
    Ref<Tile> ReplaceTile(Ref<Tile> oldTile, const std::vector<GeneratorType>& types) override;
    CandyColor GetRandomCandyColor() override;
    CandyColor GetRandomColor(int x, int y, CandyColor oldColor, bool runtime) override;
    std::vector<Ref<Candy>> GetCanReplaceCandy(int filterColorMask) override;
    Ref<Tile> CreateTileFromLevel(const std::shared_ptr<CandyLevelTile>& record, int x, int y);
    void OnCreateTile(Ref<Tile> tile, int x, int y) override;
    void OnCreateCachedTile(Ref<Tile> tile, int x, int y) override;
    void UpdateCandySprite() override;
    void UpdateCandySprite(Ref<Tile> tile) override;

    void CreateMonster(const Area& area) override;
    void CreateLawn(const Area& area) override;
    void CreateCotton(const Area& area) override;
    void ExpandCloud() override;
    void ChangeChangeableCandy() override;
    void SpawnMultiPearlAsync(Ref<Tile> from, Action<> done) override;
    void SpawnMultiShoesAsync(Ref<Tile> box) override;
    bool SpawnMusicalNotes(Ref<Phonograph> from, int count) override;
    void ExtendFloor(int index) override;
    void UpdateAllBoardLotion() override;
    void UpdateAdobe() override;

    void ExplodeTiles(const ExplosionData& data) override;
    bool CanExplodeTile(const Ref<Tile>& tile) override;
    void DestroyCovers(int x, int y) override;
    void DestroyElements(int x, int y) override;
    void TargetAction(Ref<Tile> tile, bool onlyDestroySelf) override;
    void TargetActionWithoutAnim(Ref<Tile> tile) override;
    void ClearSuggestedMatch() override;

    void CheckEndGame() override;
    void GiveUp() override;
    void CheeckAndShowExtra() override;
    void UpdateGoals() override;
    void UpdateCoverGoal(MovableBlockType type, int addTargetNum) override;
    void UpdateCoverGoal(CoverType type, int addTargetNum) override;
    void UpdateElementGoal(ElementType type, int addTargetNum) override;
    void BuzzRootObject(float seconds) override;
    void PerformMove() override;
    bool CanPlay(int index) override;
    int CurrentPopUpCount() override;
    bool HasQueuedActions() override;
    void OnBoosterButtonPressed(Ref<UI::IBuyBoosterButton> button) override;
    void EnableBoosterMode(Ref<UI::IBuyBoosterButton> button, bool fromBalloon) override;
    void ConsumeBooster(Ref<UI::IBuyBoosterButton> button) override;
    void DisableBoosterMode() override;
    void AddBoardBoosterExp() override;
    void OnBackButtonClick() override;

    // For the dialogs over a level
    void Continue(int extraMoves); // more moves; a level against the clock gets its whole time again
    void ResetMove(int moves);     // sets how many moves or seconds are left
    void PlayAddStepsAndBoosterAnimation(const std::vector<BoosterType>& boosters, int moves, Action<> done,
                                         bool darkens);
    void PlayAddBoosterAnimation(const std::vector<BoosterType>& boosters, Action<> done, float beginScale);

    void CheckCollectItemActivity(const std::vector<ClearedCandy>& cleared) override;
    void CheckCollectItemGenerateBooster(Ref<Tile> special) override;
    void PayExtraDiamonds(Ref<Tile> special) override;

    void ActionAsync(int cost, Action<> action); // work that can wait for a frame with less to do

private:
    void Started() override;
    void Destroyed() override;
    void Update() override;
    void UpdateGamePage();

    bool isActiveScene = false;
    std::unique_ptr<Rules> rules;
};

} // namespace MatchGame::Scenes
