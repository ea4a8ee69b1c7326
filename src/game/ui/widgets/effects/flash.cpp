/*
 * Draws a bolt with a line renderer, in a routine that starts from Show, or from Started when
 * autoStart is set. After the delay the routine adds point after point, then lights the outline of
 * what was struck. Two phases follow that change width and alpha together, and at the end the line
 * is emptied. The handle of the routine is kept so that IsPlaying can ask it.
 */
#include "game/ui/widgets/effects/flash.h"

#include "engine/core/random.h"

#include <algorithm>
#include <cmath>

namespace NerioGame {

REGISTER_TYPE(Flash);

namespace {

constexpr float dimAlpha = 0.5f, thinWidth = 0.8f; // while it grows

// How much of a phase has passed in its step `i`; its last one ends it.
float ShareOf(int i, int count)
{
    // Of 15 steps, number 7 gives 7 / 14 = 0.5 and number 14 gives 1. A single step would divide
    // by zero, so it counts as the end at once.
    return count > 1 ? static_cast<float>(i) / static_cast<float>(count - 1) : 1;
}

} // namespace

void Flash::Show()
{
    lightning = StartRoutine(LightningRoutine());
}

void Flash::Started()
{
    if (autoStart) Show();
}

void Flash::Deactivated()
{
    if (lineRenderer) lineRenderer->SetCount(0);
}

void Flash::SetAlpha(float alpha)
{
    for (Curve::Key& key : lineRenderer->alpha.keys) key.value = std::clamp(alpha, 0.0f, 1.0f);
}

void Flash::SetEndAlpha(float alpha)
{
    lineRenderer->alpha.keys.back().value = std::clamp(alpha, 0.0f, 1.0f);
}

Routine Flash::LightningRoutine()
{
    co_await Seconds(delay);
    lineRenderer->widthFactor = thinWidth * widthMultiplier;
    SetAlpha(dimAlpha);

    const Vec3 place = Owner().Position();
    // 5 points between the ends make 6 stretches; the sixth tip is the end itself and does not
    // stray.
    const int stretches = pointNumber + 1;
    const Vec3 step = (endPos - startPos) / static_cast<float>(stretches);
    for (int i = 1; i <= stretches; ++i) {
        lineRenderer->SetCount(i + 1);
        float up = Random::Between(0.0f, 1.0f);
        float aside = Random::Between(0.0f, 1.0f);
        // Sideways this lies between -0.375 and -0.125, up and down within half of offset: 0.05
        // either way for 0.1.
        Vec3 stray((0.5f * aside - 0.75f) * 0.5f, (up - 0.5f) * offset, 0);
        Vec3 tip =
            i < stretches ? Owner().Position() + startPos + step * static_cast<float>(i) + stray : place + endPos;
        lineRenderer->SetPoint(i, tip);
        lineRenderer->SetPoint(0, place + startPos);
        SetEndAlpha(0);
        // Slow at first, the last points almost at once
        float share = std::pow(static_cast<float>(i) / static_cast<float>(stretches), 5.0f);
        // With 5 points the first wait is about 0.15 / 7 = 0.021 s, the last one 0.0001 s.
        co_await Seconds(Lerp(0.15f / static_cast<float>(pointNumber + 2), 0.0001f, share));
    }
    // Also lifts the end of the line, whose alpha the loop has held at 0.
    SetAlpha(dimAlpha);
    if (tileOutline && tileOutline->IsEnabled()) tileOutline->SetOutline(true);

    for (int i = 0; i < normalPhaseCount; ++i) {
        co_await Seconds(0.015);
        float share = ShareOf(i, normalPhaseCount);
        lineRenderer->widthFactor = Lerp(thinWidth, 1, share) * widthMultiplier;
        SetAlpha(Lerp(dimAlpha, 1, share));
    }
    for (int i = 0; i < endPhaseCount; ++i) {
        co_await Seconds(0.02);
        float share = ShareOf(i, endPhaseCount);
        lineRenderer->widthFactor = Lerp(1, 0.25f, share) * widthMultiplier;
        SetAlpha(Lerp(1, 0.2f, share));
    }
    lineRenderer->SetCount(0);
    SetAlpha(dimAlpha);
}

} // namespace NerioGame
