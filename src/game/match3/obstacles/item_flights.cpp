/*
 * Carries pictures of items to their goals in the interface. SendIcon lets an icon rise and
 * perhaps sway first, SendDog plays the dog's own animation, and both then hand over to Fly. Fly
 * covers the distance at a fixed speed, and on arrival removes the traveller, refreshes the goals
 * and makes the goal bounce. Goals and travellers can vanish on the way, so the callbacks test
 * them again.
 */
#include "game/match3/obstacles/item_flights.h"

#include "engine/assets/assets.h"
#include "engine/core/random.h"
#include "game/match3/hud/design_units.h"
#include "game/match3/hud/game_ui.h"
#include "game/match3/hud/goals/goal_traveller.h"
#include "game/match3/hud/goals/goal_ui_element_for_tote_bag.h"

namespace MatchGame::Common {

using Goal = Ref<UI::GoalUiElement>;

namespace {

struct Flight
{
    float speed; // world units a second
    Ease ease;
    float shrinksTo;
    std::string_view start, arrival; // sounds
};

Goal GoalOf(CollectItemType item)
{
    auto& ui = Tile::scene().gameUi;
    return ui ? ui->goalUi->GetGoalUiElement(item) : nullptr;
}

void Fly(const Ref<Object>& traveller, const Goal& goal, const Flight& flight)
{
    if (!goal) return traveller->Destroy();
    Board& board = Tile::scene();
    Vec3 aim = goal->Owner().Position();
    // A distance of 6 at speed 12 takes 0.5 s; the random part keeps items sent together from
    // landing together.
    float time = glm::distance(traveller->Position(), aim) / flight.speed + Random::Between(-0.08f, 0.08f);
    auto arrive = [&board, traveller, goal, sound = flight.arrival] {
        if (traveller) traveller->Destroy();
        board.UpdateGoals();
        if (goal) goal->Bounce();
        if (!sound.empty()) board.PlaySound(sound);
    };
    if (!flight.start.empty()) board.PlaySound(flight.start);
    Sequence(board.Play())
        .Append(MoveTo(*traveller, aim, time).Ease(flight.ease))
        .Insert(0.95f * time, ScaleTo(*traveller, flight.shrinksTo, 0.05f * time).Ease(Ease::InQuad))
        .Call(time, Bind(board.Play(), arrive));
}

} // namespace

void SendIcon(CollectItemType item, Vec3 from, const Rise& rise)
{
    // Static, because the callback uses it without a capture after this function has returned.
    static constexpr Flight flight{12, Ease::InQuad, 0.8f};
    constexpr float rising = 0.6f, swaying = 0.3f;
    Goal goal = GoalOf(item);
    if (!goal) return;
    Board& board = Tile::scene();
    auto icon = UI::MakeTraveller(goal, from);
    Object& object = icon->Owner();
    object.SetLocalScale(0.7f);
    Vec2 start = object.Rect()->Position();
    float top = start.y + board.uiTileSize + UI::Designed(rise.above);

    Sequence way(board.Play());
    way.Append(AnchorYTo(object, top, rising));
    // Starts flat and unrolls to full height while it rises. The opening has to be shorter than
    // the rise, as growing gets the rest: 0.3 of 0.6 s for a photo.
    way.Insert(0, ScaleYTo(object, 0, rise.opening).From());
    way.Insert(rise.opening, ScaleTo(object, 1.1f, rising - rise.opening));
    if (rise.aside != 0)
        way.Append(
            AnchorPositionTo(object, {start.x + UI::Designed(rise.aside), top - UI::Designed(rise.back)}, swaying));
    way.OnComplete(Bind(board.Play(), [icon = Ref<Object>(object), goal] {
        if (icon) Fly(icon, goal, flight);
    }));
}

void SendDog(Vec3 from)
{
    static constexpr Flight flight{16, Ease::Linear, 0.33f, "xiaogou1", "xiaogou2"};
    Goal goal = GoalOf(CollectItemType::Dog);
    if (!goal) return;
    Object& dog = Assets::Load<Template>("Board/ToteBagDog")->Instantiate(Tile::scene().gameUi->Owner());
    UI::PlaceOverBoard(dog, from);
    // Announced before the animation starts, so the goal knows of the dog ahead of its flight.
    goal->Expect(dog);
    dog.Get<UI::GoalUiElementForToteBag>()->PlayAnimation(
        Bind(&dog, [dog = Ref<Object>(dog), goal] { Fly(dog, goal, flight); }));
}

} // namespace MatchGame::Common
