/*
 * Counts candies down in two steps and then clears the curtain away. Expect lowers fakeRemainCount
 * when a candy sets off, ReduceCount lowers remainCount when it lands, so no more candies are sent
 * than are needed. The last departure takes a hold on the board's end, and the last arrival frees
 * the cells and starts DestroyCurtain, which keeps that hold until the cloth is gone and gravity
 * has been applied.
 */
#include "game/match3/obstacles/curtain.h"

#include "engine/assets/assets.h"
#include "engine/core/clock.h"
#include "engine/core/enum_names.h"
#include "engine/core/format.h"
#include "engine/render/particle_system.h"
#include "game/framework/event_center.h"
#include "game/match3/board/board.h"

namespace MatchGame::Common {

REGISTER_TYPE(Curtain);

void Curtain::SetData(const CurtainData& newData)
{
    data = newData;
    fakeRemainCount = data.curtainCollectCount;
    SetRemain(data.curtainCollectCount);
    targetCandy->SetSprite(Assets::Load<Sprite>(Format("CandyGame/{0}New", NameOf(data.curtainColor))));
    ShowCard(true);
    SetBg();
}

void Curtain::SetRemain(int count)
{
    remainCount = count;
    txtRemain->SetText(Format("{0}", count));
}

void Curtain::ShowCard(bool shown)
{
    target->Owner().SetActive(shown);
    line->Owner().SetActive(shown);
}

// --- The cloth fills the cells; rail, rolled top and hem are two rows high.

static void Place(const Ref<SpriteRenderer>& part, Vec2 size, float up)
{
    part->SetSize(size);
    part->Owner().SetLocalPosition({0, up, 0});
}

void Curtain::SetBg()
{
    float rowHeight = scene().tileH;
    float width = scene().tileW * static_cast<float>(data.width), height = rowHeight * static_cast<float>(data.height);
    // Puts the middle of a two-row strip one row inside the edge: with 5 rows of height 1 it is
    // 1.5, and the strip reaches from 0.5 to 2.5.
    float toEdge = (height - 2 * rowHeight) / 2;
    Place(bgSpriteRenderer, {width, height - 0.1f}, 0);
    Place(curtainTop, {width + 0.1f, 2 * rowHeight}, toEdge + 0.1f);
    Place(bgSmall, {width, 2 * (rowHeight + 0.1f)}, toEdge);
    Place(curtainDown, {width, 2 * (rowHeight + 0.1f)}, -toEdge);
    float cord = (height - 0.1f) / 2;
    // The cord runs from the middle of the cloth to its upper edge.
    Place(line, {line->Size().x, cord}, cord / 2);
}

// --- Candies come

void Curtain::Expect()
{
    // Call it once for each candy, and only after Wants has agreed, because zero must be hit
    // exactly for the hold to be taken.
    if (--fakeRemainCount == 0) opening = scene().HoldEnd();
}

void Curtain::ReduceCount()
{
    if (remainCount == 0) return;
    SetRemain(remainCount - 1);
    Shake();
    if (remainCount > 0) return;
    // Done before the routine's first wait, so the cells don't stay covered during the animation.
    FreeCells();
    StartRoutine(DestroyCurtain());
}

void Curtain::Shake()
{
    cardAnim->Play("shake");
    // A second shake would take a displaced position for the resting place, and the curtain would
    // end up off its spot.
    if (shaking.IsRunning()) return;
    constexpr float step = 0.08f; // s
    Vec3 place = Owner().LocalPosition();
    Sequence way(this);
    for (Vec2 aside : {Vec2(0.01f, 0.01f), Vec2(-0.01f, -0.01f), Vec2(0.01f, -0.01f), Vec2(-0.01f, 0.01f), Vec2(0)})
        way.Append(LocalMoveTo(Owner(), place + Vec3(aside, 0), step));
    shaking = way;
}

// --- It goes

void Curtain::FreeCells()
{
    for (int index : data.curtainIndex) {
        scene().tileCurtainTag[index] = 0;
        scene().LevelTile(index).topCoverType = TopCoverType::None;
    }
}

Routine Curtain::DestroyCurtain()
{
    // Moved into a local so that the hold lasts through every wait and ends with the routine, not
    // with the pooled object.
    Busy untilItFalls = std::exchange(opening, {}); // the pieces behind it fall when this ends
    co_await Seconds(0.8f);
    Board& board = scene();
    EventCenter::Instance().Dispatch(EventNames::CurtainShowEvent);
    ShowCard(false);
    board.PlaySound("CurtainDisapper");

    constexpr float rolled = 1.8f, heightsASecond = 0.1f / 0.03f;
    float full = bgSpriteRenderer->Size().y;
    // The full height would take 0.3 s, however tall the curtain is.
    float speed = board.tileH * static_cast<float>(data.height) * heightsASecond;
    for (float height = full; height > rolled;) {
        co_await NextFrame();
        height -= speed * static_cast<float>(Clock::Delta());
        RollTo(height);
    }
    Burst();
    GiveBack(*this);
    board.ApplyGravity();
}

// Its upper edge stays where it is.
void Curtain::RollTo(float height)
{
    float rolledUp = bgSpriteRenderer->Size().y - height;
    bgSpriteRenderer->SetSize({bgSpriteRenderer->Size().x, height});
    // A sprite grows and shrinks about its middle. If the cloth loses 1 in height, its middle has
    // to rise by 0.5 to keep the upper edge still, and the hem by the full 1.
    for (auto& [part, share] : {std::pair(bgSpriteRenderer, 0.5f), std::pair(curtainDown, 1.0f)}) {
        Object& object = part->Owner();
        object.SetLocalPosition(object.LocalPosition() + Vec3(0, rolledUp * share, 0));
    }
}

void Curtain::Burst()
{
    constexpr float fromMiddle = 0.35f; // of its height
    // Worked out from the data, since the cloth itself is rolled up by now.
    float height = scene().tileH * static_cast<float>(data.height) - 0.1f;
    auto effect =
        ShowEffect(scene().fxPool->CurtainExplosionPool, Owner().Position() + Vec3(0, height * fromMiddle, 0));
    if (!effect) return;
    effect->Get<ParticleSystem>()->radius = static_cast<float>(data.width) / 2;
}

} // namespace MatchGame::Common
