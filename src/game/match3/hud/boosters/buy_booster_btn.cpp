/*
 * Shows how many of a booster are stored, or a sign for more if there are none, and draws
 * attention with hops, a shine and a speech bubble. While active, the button follows the event for
 * changed booster numbers; a press goes on to the board, which decides what happens. The resting
 * height taken in Created is the base of the hops and the place StopAnimation returns to.
 */
#include "game/match3/hud/boosters/buy_booster_btn.h"

#include <array>

#include "engine/io/preferences.h"
#include "engine/tween/tweens.h"
#include "engine/ui/button.h"
#include "game/framework/game_entry.h"
#include "game/match3/board/board.h"
#include "game/match3/hud/design_units.h"
#include "game/player/booster_inventory.h"

namespace MatchGame::UI {

REGISTER_TYPE(BuyBoosterBtn);

static constexpr const char* MAGI_WAND_TEXT_INDEX = "MAGI_WAND_TEXT_INDEX"; // how many words were shown so far
static constexpr std::array MAGI_WAND_TEXT_LIST{"91000", "91001", "91002"};

void BuyBoosterBtn::Created()
{
    LocalY = Owner().LocalPosition().y;
}

void BuyBoosterBtn::Activated()
{
    boosterIcon->SetSprite(newBoosterSprite);
    listening.To(Constant::Event::CandyBoosterNumUpdate, Bind(this, &BuyBoosterBtn::RefreshAmount));
}

void BuyBoosterBtn::Deactivated()
{
    listening.End();
}

void BuyBoosterBtn::Press()
{
    HideMagicWandBubble();
    if (auto board = Board::Instance()) board->OnBoosterButtonPressed(Ref<BuyBoosterBtn>(this));
}

Ref<BuyBoosterBtn> BuyBoosterBtn::CopyFor(Object& parent) const
{
    Object& copy = Owner().Clone(parent);
    // Without its Button component the copy takes no presses.
    copy.Get<Button>()->Destroy();
    auto button = copy.Get<BuyBoosterBtn>();
    // This also sets the copy's height to its own LocalY, so callers place the copy after this
    // method returns.
    button->StopAnimation();
    button->RefreshEffect(false);
    return button;
}

// --- How many there are

int BuyBoosterBtn::StoredCount() const
{
    return BoosterInventory::StoredCount(candyBoosterType);
}

void BuyBoosterBtn::UpdateAmount(int amount)
{
    amountText->SetText(std::to_string(amount));
    amountGroup->SetActive(amount != 0);
    moreGroup->SetActive(amount == 0);
}

void BuyBoosterBtn::RefreshAmount()
{
    UpdateAmount(StoredCount());
}

// Hiding switches off both groups; showing picks one by the stored count, so a count of 0 brings
// back the sign for more.
void BuyBoosterBtn::ShowAmountGroup(bool show)
{
    int count = StoredCount();
    amountGroup->SetActive(show && count > 0);
    moreGroup->SetActive(show && count < 1);
}

void BuyBoosterBtn::SetBg(int difficulty)
{
    bg->SetSprite(bgSprites.at(difficulty));
}

// --- It draws attention

void BuyBoosterBtn::RefreshEffect(bool shines)
{
    effect->SetActive(shines);
}

void BuyBoosterBtn::StartAnimation()
{
    constexpr float high = Designed(39), low = Designed(30), leap = 0.25f, rest = 0.5f;
    // A second call while it hops would otherwise start a rival sequence on the same height.
    if (queue.IsRunning()) return;
    auto to = [this](float height) { return LocalMoveYTo(Owner(), LocalY + height, leap); };
    Sequence hops(this);
    // One round takes 1.5 s: four leaps of 0.25 s and a rest of 0.5 s.
    hops.Append(to(high)).Append(to(0)).Append(to(low)).Append(to(0)).Wait(rest).Loops(-1);
    queue = hops;
}

void BuyBoosterBtn::StopAnimation()
{
    queue.Kill();
    // The hop may have been cut off in mid-air, so the height is reset while x and z stay.
    Vec3 place = Owner().LocalPosition();
    Owner().SetLocalPosition({place.x, LocalY, place.z});
}

void BuyBoosterBtn::ShowMagicWandBubble()
{
    constexpr float fadeIn = 0.3f, stays = 5;
    int index = Preferences::GetInt(MAGI_WAND_TEXT_INDEX);
    Preferences::SetInt(MAGI_WAND_TEXT_INDEX, index + 1);
    // The stored index keeps growing and the remainder picks the text: 4 gives "91001", and 5 is
    // stored for next time.
    boosterBubbleText->SetText(GameEntry::Localization()->Get(MAGI_WAND_TEXT_LIST[index % MAGI_WAND_TEXT_LIST.size()]));
    boosterBubble->Owner().SetActive(true);
    boosterBubble->SetAlpha(0);
    boosterBubbleText->SetAlpha(0);
    FadeTo(*boosterBubble, 1, fadeIn);
    FadeTo(*boosterBubbleText, 1, fadeIn);
    CallLater(fadeIn + stays, Bind(this, &BuyBoosterBtn::HideMagicWandBubble));
}

void BuyBoosterBtn::HideMagicWandBubble()
{
    // Drops the waiting timer, so that after an early press it can't close a bubble shown later.
    CancelCalls(Bind(this, &BuyBoosterBtn::HideMagicWandBubble));
    boosterBubble->Owner().SetActive(false);
}

} // namespace MatchGame::UI
