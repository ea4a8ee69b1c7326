/*
 * Flies copies of pieces and single things to a target and cleans them up afterwards. A show of
 * several pieces keeps its state in a shared `Flock`: `ShowMultiObj` rolls the spreads, `Send`
 * lays out one timeline per piece, `Flight` gives its path and `Arrive` handles the landing. A
 * single thing travels as a shared `Carried` from `Carry` to `Push`, which bounces the target and
 * destroys the copies. Both kinds meet in `Raise` and `Lower`, which count in `raised` how many
 * shows hold a target in front, so the two must be called in pairs.
 */
#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/core/rectangle.h"
#include "engine/render/particle_system.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "game/data/sound_extension.h"
#include "game/framework/constant.h"
#include "game/ui/trails/bezier_path.h"
#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_depth.h"

namespace NerioGame {

static constexpr int raisedOrder = 202;
static constexpr int overAllForms = 30000;
static constexpr float burstTime = 1;

// --- Several pieces

struct TrailPlayUI::Flock
{
    Place origin, boom, to;
    Vec3 from, target;
    float time;
    AnimationType type;
    Done done;
    bool sound;
    Reached reached;
    float offset;

    struct Piece
    {
        Place body, burst;
        Vec2 spread; // always downwards
    };
    std::vector<Piece> pieces;
    int arrived = 0;
};

static int PiecesOf(TrailPlayUI::AnimationType type)
{
    switch (type) {
    case TrailPlayUI::AnimationType::NotConsume: return TrailPlayUI::piecesGained;
    case TrailPlayUI::AnimationType::ExtraCoin: return 3;
    default: return TrailPlayUI::piecesSpent;
    }
}

void TrailPlayUI::ShowMultiObj(Place origin, Place boom, Vec3 from, Place to, float time, AnimationType animationType,
                               Done completionBlock, bool sound, Reached ReachTargetBlock, float moveOffest)
{
    Vec3 target(to->Position().x, to->Position().y, origin->Position().z);
    auto flock = std::make_shared<Flock>(Flock{origin, boom, to, from, target, time, animationType, completionBlock,
                                               sound, ReachTargetBlock, moveOffest});
    for (int i = 0; i < PiecesOf(animationType); ++i) {
        Vec2 spread = Random::InsideUnitCircle();
        float depth = animationType == AnimationType::ExtraCoin ? 1.2f : 0.8f;
        // The minus before the absolute value keeps y between -depth and 0: a rolled y of 0.5 or
        // -0.5 gives -0.6 for ExtraCoin and -0.4 for the others.
        flock->pieces.push_back({.spread = {spread.x, -depth * std::abs(spread.y)}});
    }
    Sequence all(this);
    for (size_t i = 0; i < flock->pieces.size(); ++i) Send(flock, all, static_cast<int>(i));
    // Comes when the longest timeline ends. With six pieces of 0.7 s the fifth starts at 0.6 s,
    // lands at 1.3 s and waits 1 s, so `done` comes at 2.3 s.
    all.OnComplete(Bind(this, [flock] { flock->done(); }));
}

// Seconds before a piece sets off. Six gained pieces start from 0 to 0.75 s, four spent ones from
// 0 to 0.3 s; for ExtraCoin a spread.x from -1 to 1 gives 0 to 0.4 s.
static float DelayOf(TrailPlayUI::AnimationType type, int index, Vec2 spread)
{
    switch (type) {
    case TrailPlayUI::AnimationType::NotConsume: return static_cast<float>(index) * 0.15f;
    case TrailPlayUI::AnimationType::ExtraCoin: return (spread.x + 1) * 0.2f; // in any order
    default: return static_cast<float>(index) * 0.1f;
    }
}

void TrailPlayUI::Send(const std::shared_ptr<Flock>& flock, Sequence& all, int index)
{
    auto& piece = flock->pieces[static_cast<size_t>(index)];
    auto copy = [&](Place original) {
        Object& made = original->Clone(original->Parent());
        made.SetActive(false);
        made.SetPosition(flock->from);
        return Place(made);
    };
    piece.body = copy(flock->origin);
    if (flock->boom) piece.burst = copy(flock->boom);

    bool isLast = index + 1 == static_cast<int>(flock->pieces.size());
    Sequence way(this);
    way.Wait(DelayOf(flock->type, index, piece.spread));
    way.Call(Bind(this, [body = piece.body, type = flock->type] {
        body->SetActive(true);
        if (auto effect = body->Find("Effect")) effect->SetActive(type == AnimationType::NotConsume);
    }));
    way.Append(Flight(*flock, *piece.body, piece.spread));
    way.Call(Bind(this, [this, flock, index] { Arrive(*flock, index); }));
    way.Wait(isLast ? 0 : burstTime);
    way.Call(Bind(this, [this, flock, index, burst = piece.burst] {
        // Piece 0 raised the target in `Arrive` and lowers it here, so the counts match. With
        // steps of 0.15 s the last of six lands 0.75 s after piece 0, within the 1 s that the
        // target stays raised.
        if (index == 0) Lower(flock->to);
        if (burst) burst->Destroy();
    }));
    // Inserted at 0 so that the pieces overlap instead of waiting for each other.
    all.Insert(0, way);
}

Sequence TrailPlayUI::Flight(const Flock& flock, Object& piece, Vec2 spread) const
{
    Sequence flight(const_cast<TrailPlayUI*>(this));
    switch (flock.type) {
    case AnimationType::Consume: flight.Append(MoveTo(piece, flock.target, flock.time).Ease(Ease::Linear)); break;
    case AnimationType::NotConsume: {
        Vec3 bend = BezierPath::GetControlPoint(flock.from, flock.target, flock.offset);
        auto path = BezierPath::GetQuadraticPoints(flock.from, bend, flock.target, 18);
        flight.Append(MoveAlong(piece, std::move(path), flock.time, PathKind::Straight).Ease(Ease::Linear));
        break;
    }
    case AnimationType::ExtraCoin: {
        constexpr float drop = 0.3f, height = 0.5f, hop = 0.2f, fall = 0.8f;
        // First a hop to a point 0.3 to 1.5 below the start, then the pull to the target. The
        // shares 0.2 and 0.8 add up to the given time: 1.2 s gives 0.24 s and 0.96 s.
        Vec3 landing(flock.from.x + spread.x, flock.from.y + spread.y - drop, flock.target.z);
        flight.Append(JumpTo(piece, landing, height, 1, hop * flock.time).Ease(Ease::OutCubic));
        flight.Append(MoveTo(piece, flock.target, fall * flock.time).Ease(Ease::InCubic));
        flight.Join(ScaleTo(piece, 1, fall * flock.time));
    }
    }
    return flight;
}

// Compares the template itself. Whatever is in neither list, such as trailGotMoney, gets the
// general sound.
int TrailPlayUI::ArrivalSoundOf(Place origin) const
{
    constexpr int anything = 2004, coins = 2006, diamonds = 2007;
    auto isOneOf = [origin](auto&... kinds) { return ((origin == kinds) || ...); };
    if (isOneOf(trailGotCoin, trailGotCrystalCoin, trailGotSliverCoin, TrailCoinObj)) return coins;
    return isOneOf(trailGotDiamond, TrailDiamondObj) ? diamonds : anything;
}

void TrailPlayUI::Arrive(Flock& flock, int index)
{
    auto& piece = flock.pieces[static_cast<size_t>(index)];
    if (flock.sound) SoundExtension::PlaySound(ArrivalSoundOf(flock.origin));
    piece.body->Destroy();
    // The callback gets 0 for the first landing and 1 for the next, whatever the index: ExtraCoin
    // pieces may land out of order.
    flock.reached(flock.arrived++);
    if (index == 0) Raise(flock.to);
    if (!piece.burst) return;
    piece.burst->SetPosition(flock.to ? flock.to->Position() : flock.target);
    piece.burst->SetActive(true);
}

// --- One thing

struct TrailPlayUI::Carried
{
    Place trail, burst, picture; // each may be missing
    Place to, pushed;
    Done done;
    float push = 1.3f;
    float endSize = 1;
};

Object& TrailPlayUI::CopyHere(Place original, Vec3 at)
{
    Object& copy = original->Clone(Owner());
    copy.SetActive(false);
    copy.SetPosition(at);
    return copy;
}

// The copy is as large as the original, whatever its parent is.
static Object& CopyPicture(Object& picture, Object& parent)
{
    // Both anchors go to the centre before the size is set, because with stretched anchors the
    // size would follow the parent.
    Object& copy = picture.Clone(parent);
    if (copy.Rect()) {
        copy.Rect()->SetAnchors(Vec2(0.5f), Vec2(0.5f));
        copy.Rect()->SetSize(picture.Rect()->Size());
    }
    copy.SetLocalPosition(Vec3(0));
    copy.SetActive(true);
    return copy;
}

static void PutInFront(Object& picture)
{
    auto depth = picture.GetOrAdd<UIDepth>();
    depth->order = overAllForms;
    depth->Refresh();
}

// The burst is placed on the target now but stays hidden until `Push`. The picture hangs in the
// trail, so moving the trail carries both. Without an image only the trail flies.
void TrailPlayUI::ShowBooster(Place from, Place to, Place image, float duration, Done completionBlock)
{
    auto carried = std::make_shared<Carried>(
        Carried{.trail = CopyHere(trailBooster, from->Position()), .to = to, .pushed = to, .done = completionBlock});
    carried->burst = CopyHere(boomBooster, to->Position());
    if (image) {
        carried->picture = CopyPicture(*image, *carried->trail);
        PutInFront(*carried->picture);
        carried->endSize = 0.5f;
    }
    carried->trail->SetActive(true);
    Carry(carried, carried->trail, duration);
}

void TrailPlayUI::ShowBombTrail(Place from, Place to, float duration, Done completionBlock)
{
    ShowBooster(from, to, nullptr, duration, completionBlock);
}

void TrailPlayUI::ShowSingleObj(Place image, Place from, Place to, float duration, Place endScaleTarget,
                                Done completionBlock)
{
    auto carried = std::make_shared<Carried>(Carried{
        .trail = CopyHere(StarTrail, from->Position()), .to = to, .pushed = endScaleTarget, .done = completionBlock});
    carried->burst = CopyHere(StarBurst, to->Position());
    carried->picture = CopyPicture(*image, *carried->trail);
    PutInFront(*carried->picture);
    carried->trail->SetActive(true);
    Carry(carried, carried->trail, duration);
}

void TrailPlayUI::ShowBooster4PurchaseSucceed(Place from, Place to, Place image, float duration, Done completionBlock)
{
    Object& picture = CopyPicture(*image, Owner());
    picture.SetPosition(from->Position());
    if (auto depth = picture.Get<UIDepth>()) depth->SetEnabled(false);
    auto canvas = picture.GetOrAdd<Canvas>();
    canvas->SetOverridesOrder(true);
    canvas->SetOrder(overAllForms);
    picture.SetLayerBelow(Constant::Layer::BaseUILayerId);
    auto carried = std::make_shared<Carried>(
        Carried{.picture = picture, .to = to, .pushed = to, .done = completionBlock, .push = 1.05f});
    Carry(carried, picture, duration);
}

void TrailPlayUI::Carry(const std::shared_ptr<Carried>& carried, Place moved, float duration)
{
    if (carried->endSize != 1) ScaleTo(*carried->picture, carried->endSize, duration).Ease(Ease::InOutCubic);
    MoveTo(*moved, carried->to->Position(), duration).Ease(Ease::InOutCubic).OnComplete(Bind(this, [this, carried] {
        Push(carried);
    }));
}

// A trail without particles is hidden at once. One with particles stays active until `Push`
// destroys it about a second later, which is why the picture is hidden separately.
static void StopParticles(Object& trail)
{
    auto particles = trail.GetAllBelow<ParticleSystem>();
    if (particles.empty()) trail.SetActive(false);
    for (ParticleSystem* each : particles) each->Stop(false);
}

// A target is pushed by one thing at a time: the one before ends at once.
void TrailPlayUI::Push(const std::shared_ptr<Carried>& carried)
{
    // Raised before the earlier push is ended below: if that one's `Lower` runs then, the count
    // goes from 2 to 1 and the target stays in front.
    Raise(carried->to);
    if (carried->trail) StopParticles(*carried->trail);
    if (carried->picture) carried->picture->SetActive(false);
    if (carried->burst) carried->burst->SetActive(true);

    auto life = carried->pushed.CurrentLife();
    // Slot and generation name one target: slot 7 in generation 2 gives `push 7.2`. A later object
    // in the same slot gets another id.
    std::string id = Format("push {0}.{1}", life.slot, life.generation);
    CompleteTweens(id);
    Sequence push(this);
    push.Id(id);
    if (carried->pushed) {
        push.Append(ScaleTo(*carried->pushed, carried->push, 0.1f));
        push.Append(ScaleTo(*carried->pushed, 1, 0.1f));
    }
    push.Call(Bind(this, [this, to = carried->to] { Lower(to); }));
    push.Wait(0.8f);
    push.OnComplete(Bind(this, [carried] {
        // Comes 1 s after the landing if something is pushed: 0.1 + 0.1 + 0.8. The picture may
        // hang in the trail, so it is destroyed before it.
        for (auto& copy : {carried->picture, carried->trail, carried->burst}) {
            if (copy) copy->Destroy();
        }
        carried->done();
    }));
}

// --- Targets

// Several shows may hit one target: the first raises it, the last puts it back.
void TrailPlayUI::Raise(Place target)
{
    auto depth = target ? target->Get<UIDepth>() : nullptr;
    if (!depth) return;
    auto known = std::ranges::find(raised, depth, &Raised::depth);
    if (known != raised.end()) {
        ++known->count;
        return;
    }
    // The order is kept only at the first raise; a second show would read 202 and lose the
    // target's own.
    raised.push_back({depth, depth->order, 1});
    depth->order = raisedOrder;
    depth->Refresh();
}

// Puts the order back when the last show is done. For a target of order 5 hit by two shows, the
// first `Lower` takes the count to 1 and leaves 202, the second takes it to 0 and restores 5.
// Entries whose target is gone are dropped first, as they can no longer be found by it.
void TrailPlayUI::Lower(Place target)
{
    std::erase_if(raised, [](Raised& each) { return !each.depth; });
    auto depth = target ? target->Get<UIDepth>() : nullptr;
    auto known = std::ranges::find(raised, depth, &Raised::depth);
    if (!depth || known == raised.end() || --known->count > 0) return;
    depth->order = known->order;
    depth->Refresh();
    raised.erase(known);
}

} // namespace NerioGame
