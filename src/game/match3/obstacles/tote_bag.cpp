#include "game/match3/obstacles/tote_bag.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/core/random.h"
#include "engine/tween/tweens.h"
#include "engine/ui/screen_points.h"
#include "game/match3/hud/game_ui.h"
#include "game/match3/hud/goal_ui_element_for_tote_bag.h"

namespace MatchGame::Common {

REGISTER_TYPE(ToteBagBlock);

// --- Between hits

void ToteBagBlock::Init()
{
    PacedBlock::Init();
    m_GuideTimer.Cancel();
    m_GuideTimer = DelayAction(3, Bind(this, &ToteBagBlock::SelectIdelAnimation));
}

void ToteBagBlock::SelectIdelAnimation()
{
    animator->Play(Random::Between(1, 10) < 5 ? "Jump" : "Idle");
    m_GuideTimer = DelayAction(6, Bind(this, &ToteBagBlock::SelectIdelAnimation));
}

// --- A dog flies over the board to its goal. It has been counted before.

static void Fly(const Ref<UI::GoalUiElementForToteBag>& dog, const Ref<UI::GoalUiElement>& goal)
{
    if (!goal) return dog->Owner().Destroy();
    Scenes::Board& board = Tile::scene();
    Object& object = dog->Owner();
    Vec3 aim = goal->Owner().Position();
    float distance = glm::distance(object.Position(), aim);
    float time = distance / 16 + Random::Between(-0.08f, 0.08f);
    board.PlaySound("xiaogou1");
    auto arrive = [&board, dog, goal] {
        if (dog) dog->Owner().Destroy();
        board.UpdateGoals();
        if (goal) goal->Bounce();
        board.PlaySound("xiaogou2");
    };
    Sequence(board.Play())
        .Append(MoveTo(object, aim, time).Ease(Ease::Linear))
        .Insert(0.95f * time, ScaleTo(object, 0.33f, 0.05f * time).Ease(Ease::InQuad))
        .Call(time, Bind(board.Play(), arrive));
}

static void SendDog(Vec3 from)
{
    Scenes::Board& board = Tile::scene();
    auto goal = board.gameUi ? board.gameUi->goalUi->GetGoalUiElement(CollectItemType::Dog) : nullptr;
    if (!goal) return;
    Vec2 screen = WorldToScreen(from, board.mainCamera);
    auto canvas = board.gameUi->GetAbove<Canvas>();
    Object& object = Assets::Load<Template>("Board/ToteBagDog")->Instantiate(board.gameUi->Owner());
    object.SetLocalPosition(Vec3(ScreenToRectangle(screen, *board.gameUi->Rect(), canvas->GetCamera()), 0));
    auto dog = object.Get<UI::GoalUiElementForToteBag>();
    dog->PlayAnimation(Bind(dog.Get(), [dog, goal] { Fly(dog, goal); }));
}

// --- Hits

void ToteBagBlock::TakeHit(const Hit&)
{
    Scenes::Board& board = scene();
    if (!board.AsksFor(CollectItemType::Dog)) return;
    UpdateGameState(board.gameState);
    animator->Play("Shake");
    Vec3 place = Owner().Position();
    board.needToteBagBlockGoalPos.push_back(place);
    DelayAction(0.2f, Bind(this, [this, place] { LetOut(place); }));
    if (board.AsksFor(CollectItemType::Dog)) return;
    SendAllDogs();
    DestroyAllSameObj();
}

void ToteBagBlock::LetOut(Vec3 place)
{
    auto& waiting = scene().needToteBagBlockGoalPos;
    if (auto found = std::ranges::find(waiting, place); found != waiting.end()) waiting.erase(found);
    SendDog(place);
}

void ToteBagBlock::SendAllDogs()
{
    auto waiting = std::exchange(scene().needToteBagBlockGoalPos, {});
    for (size_t i = waiting.size(); i-- > 0;) SendDog(waiting[i]);
}

void ToteBagBlock::DestroyAllSameObj()
{
    Scenes::Board& board = scene();
    for (auto& tile : board.tiles) {
        auto bag = As<ToteBagBlock>(tile);
        if (!bag) continue;
        bag->ShowExplosionFx(*board.fxPool);
        board.ShowFx(board.fxPool->LipstickPool, bag->Owner().Position());
        tile = nullptr;
        board.TargetAction(bag);
    }
    board.UpdateGoals();
}

} // namespace MatchGame::Common
