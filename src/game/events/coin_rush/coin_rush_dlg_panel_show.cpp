#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/tween/tweens.h"
#include "game/data/sound_extension.h"
#include "game/events/coin_rush/coin_rush_dlg_panel.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/ui/effects/count_to.h"

// What a won or a lost level does to the board.
namespace NerioGame {

namespace {

enum Sound
{
    hop = 3003,
    splash = 3004,
    number = 3005,
    melting = 3006
};

constexpr float standing = 0.3f; // a doll's middle above the platform's, in the world

} // namespace

// --- Won: the player hops first, six follow, three don't make it.

Routine CoinRushDlgPanel::DoJumpAnim()
{
    // Moments count from the start of the show: each single wait ends up to a frame late, and that would add up.
    auto until = [start = Clock::Now()](double moment) { return Seconds(start + moment - Clock::Now()); };
    Ref<Object> platform = levelPos[data.Stage];
    co_await until(0.3);
    avatars.back()->HopTo(platform->Position() + Vec3(0, standing, 0), 0.35f);
    SoundExtension::PlaySound(hop);
    co_await until(0.65);
    Follow(*platform, {3, 5, 7}, {4, 6, 8});
    co_await until(1.45);
    for (size_t rival : {0, 1, 2}) Fall(rival, rival);
    SoundExtension::PlaySound(splash);
    co_await until(1.7);
    if (data.Stage > 1) Sink(*levelPos[data.Stage - 1]);
    co_await until(2.5);
    ShowWin();
}

// Lets others hop after the player, one by one, to both sides of her place. Returns the time until the last one sets
// off.
float CoinRushDlgPanel::Follow(const Object& platform, std::initializer_list<size_t> toTheLeft,
                               std::initializer_list<size_t> toTheRight)
{
    constexpr float between = 0.05f, farthest = 0.3f;
    float delay = 0;
    auto send = [&](size_t rival, float leftmost, float rightmost) {
        float x = Random::Between(leftmost, rightmost);
        float y = Random::Between(0.03f, 0.2f);
        Tween way = avatars[rival]->HopTo(platform.Position() + Vec3(x, standing + y, 0), 0.3f).Delay(delay);
        if (data.IsFail) way.OnStart([] { SoundExtension::PlaySound(hop); });
        delay += between;
    };
    for (size_t rival : toTheLeft) send(rival, -farthest, 0);
    for (size_t rival : toTheRight) send(rival, 0, farthest);
    return delay;
}

void CoinRushDlgPanel::Fall(size_t avatar, size_t ring)
{
    constexpr int lastNearStart = 4;
    auto water = data.Stage > lastNearStart ? leftTopArea : rightBottomArea;
    float x = Random::Between(-0.7f, 0.7f);
    float y = Random::Between(-0.6f, 0.6f);
    avatars[avatar]->FallTo(water->Position() + Vec3(x, y, 0), playerRingEffects[ring], data.IsFail ? 2 : 1);
}

void CoinRushDlgPanel::Sink(Object& platform)
{
    PlaceAt(*ringSinkEffect, platform, 0.1488498f, 0.20297699f);
    ringSinkEffect->SetActive(true);
    SoundExtension::PlaySound(melting);
    platform.SetActive(false);
}

Routine CoinRushDlgPanel::ShowWinSoon()
{
    co_await Seconds(0.8f);
    ShowWin();
}

static void Swell(const Text& text, float scale)
{
    ScaleTo(text.Owner(), scale, 0.2f);
}

Routine CoinRushDlgPanel::UpdateTopInfo()
{
    constexpr float swollen = 1.2f, step = 0.2f, counting = 0.8f;
    co_await Seconds(2.5f);
    Swell(*txtLevel, swollen);
    co_await Seconds(step);
    RevealText(*txtLevel, Format(CoinRushManager::ofAllStages, data.Stage), step);
    co_await Seconds(step);
    SoundExtension::PlaySound(number);
    Swell(*txtLevel, 1);
    levelEffect->SetActive(true);
    co_await Seconds(step);

    Swell(*txtPlayer, swollen);
    co_await Seconds(step);
    CountTo(*txtPlayer, CoinRushManager::ofAllPlayers, data.PreviousPlayerCount, data.PlayerCount, counting);
    co_await Seconds(counting);
    SoundExtension::PlaySound(number);
    Swell(*txtPlayer, 1);
    playerEffect->SetActive(true);
    continueMask->SetActive(true);
}

// --- Lost: all but the player hop on.

Routine CoinRushDlgPanel::DoFailJump()
{
    int last = static_cast<int>(levelPos.size()) - 1;
    Ref<Object> next = levelPos[std::min(data.Stage + 1, last)];
    co_await Seconds(0.3f);
    float setOff = Follow(*next, {0, 2, 4, 6, 8}, {1, 3, 5, 7});
    co_await Seconds(setOff);
    co_await Seconds(0.3f);
    Fall(avatars.size() - 1, 0);
    SoundExtension::PlaySound(splash);
    playerParents->SetParent(next);
    next->SetAsLastSibling();
    co_await Seconds(0.25f);
    if (data.Stage > 0 && data.Stage < last) Sink(*levelPos[data.Stage]);
    continueMask->SetActive(true);
}

} // namespace NerioGame
