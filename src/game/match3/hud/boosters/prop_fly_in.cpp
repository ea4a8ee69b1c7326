/*
 * Shows won boosters or extra moves large over a dark mask and then flies them to their places.
 * Begin darkens the screen and resets the slots, a sequence built on the board's Play runs the
 * timing, and End clears the picture before the caller's `done` is called. ShowMoves flies just
 * the moves, while ShowBoosters flies the boosters themselves.
 */
#include "game/match3/hud/boosters/prop_fly_in.h"

#include <algorithm>

#include "engine/tween/tweens.h"
#include "game/match3/board/board.h"
#include "game/player/booster_inventory.h"

namespace MatchGame::UI {

REGISTER_TYPE(PropSlot);
REGISTER_TYPE(PropFlyIn);

static constexpr float darkness = 0.9f;
static constexpr float flight = 0.8f; // s

// --- One place

void PropSlot::Show(bool show)
{
    // Slots are reused, so the place and scale left by the last flight are reset even when the
    // slot is being hidden.
    Rect()->SetPosition(initPos);
    Owner().SetLocalScale(1);
    Owner().SetActive(show);
    boosterImage->Owner().SetActive(show);
    matchGiftray->SetActive(show);
    trailing->SetActive(false);
}

void PropSlot::Leave()
{
    matchGiftray->SetActive(false);
    trailing->SetActive(true);
}

// The slot's own object stays active; Show decides about that.
void PropSlot::HideParts()
{
    boosterImage->Owner().SetActive(false);
    matchGiftray->SetActive(false);
    trailing->SetActive(false);
}

// --- All of them

Ptr<Sprite> PropFlyIn::SpriteOf(BoosterType type) const
{
    // The picture for each `BoosterType`; types beyond the end look like a bomb.
    static constexpr size_t spriteIndex[] = {5, 6, 7, 8, 4, 0, 2, 1, 3}, bomb = 1;
    auto index = static_cast<size_t>(type);
    // Type 0 takes picture 5 and type 6 takes picture 2; from 9 on it is picture 1.
    return boosterSprite.at(index < std::size(spriteIndex) ? spriteIndex[index] : bomb);
}

void PropFlyIn::Darken(float alpha)
{
    maskImg->SetAlpha(alpha);
}

void PropFlyIn::Begin(float dark)
{
    // The mask swells to 1.08 and settles back within 0.3 s.
    Sequence(this).Append(ScaleTo(maskImg->Owner(), 1.08f, 0.2f)).Append(ScaleTo(maskImg->Owner(), 1, 0.1f));
    Darken(dark);
    for (auto& slot : boosterSlots) slot->Show(false);
    stepSlot->Show(false);
}

void PropFlyIn::End()
{
    Darken(0);
    for (auto& slot : boosterSlots) slot->HideParts();
    stepSlot->HideParts();
}

void PropFlyIn::ShowMoves(const Boosters& boosters, int addedMoves, Object& counter, bool darkens, Action<> done)
{
    constexpr float boostersGo = 1, leaves = 1.3f;
    auto board = Board::Instance();
    Begin(darkens ? darkness : 0);
    stepSlot->Show(true);
    stepText->SetText("+" + std::to_string(addedMoves));
    *BoosterInventory::PendingAnimatedBoosters = boosters;
    // With three slots and three boosters two are shown, though the pending list gets all three.
    // There must be at least one slot, or the subtraction wraps around.
    size_t shown = std::min(boosters.size(), boosterSlots.size() - 1); // the moves stand where the third would
    for (size_t i = 0; i < shown; ++i) {
        boosterSlots[i]->Show(true);
        boosterSlots[i]->boosterImage->SetSprite(SpriteOf(boosters[i]));
    }
    auto hideBoosters = [this] {
        for (auto& slot : boosterSlots) slot->HideParts();
    };
    auto leave = [this] {
        Darken(0);
        stepSlot->Leave();
    };
    // The board is needed to start the sequence but may be gone by now, hence the check. `done`
    // runs before the board adds its boosters.
    auto arrive = [this, board, done] {
        End();
        done();
        if (board) board->AddBoardBoosterExp();
    };
    // Boosters vanish at 1 s, the moves leave at 1.3 s and arrive at 2.1 s. The counter's position
    // is read now, so the flight doesn't follow it if it moves.
    Sequence(board->Play())
        .Call(boostersGo, Bind(this, hideBoosters))
        .Call(leaves, Bind(this, leave))
        .Insert(leaves, MoveTo(stepSlot->Owner(), counter.Position(), flight).Ease(Ease::InOutCubic))
        .Call(leaves + flight, Bind(this, arrive));
}

void PropFlyIn::ShowBoosters(const Boosters& boosters, const std::vector<Ref<Object>>& targets, float beginScale,
                             Action<> done)
{
    constexpr float leaves = 1, none = -1;
    auto board = Board::Instance();
    Begin(darkness);
    Sequence way(board->Play());
    size_t shown = std::min(boosters.size(), boosterSlots.size());
    for (size_t i = 0; i < shown; ++i) {
        PropSlot& slot = *boosterSlots[i];
        slot.Show(true);
        slot.boosterImage->SetSprite(SpriteOf(boosters[i]));
        // `targets` needs an entry for every booster shown; an empty one leaves its slot where it
        // stands.
        if (targets[i]) way.Insert(leaves, MoveTo(slot.Owner(), targets[i]->Position(), flight).Ease(Ease::InOutCubic));
        // A beginScale of -1 keeps the normal size. With 0.5 the slot starts at half size and
        // grows to 1 in flight.
        if (beginScale == none) continue;
        slot.Owner().SetLocalScale(beginScale);
        way.Insert(leaves, ScaleTo(slot.Owner(), 1, flight));
    }
    auto leave = [this, shown] {
        Darken(0);
        for (size_t i = 0; i < shown; ++i) boosterSlots[i]->Leave();
    };
    auto arrive = [this, done] {
        End();
        done();
    };
    // They leave together at 1 s and arrive at 1.8 s, so `done` is called once for the whole
    // group.
    way.Call(leaves, Bind(this, leave)).Call(leaves + flight, Bind(this, arrive));
}

} // namespace MatchGame::UI
