/*
 * Fills a bar by score and sets the stars along it. Fill has to come first, since the stars'
 * places, and the filled part when there is no target, are measured against the last star's score.
 */
#include "game/match3/hud/spare/score_bar.h"

#include "engine/core/rectangle.h"

namespace MatchGame::UI {

REGISTER_TYPE(ProgressBar);

void ProgressBar::Fill(const Scores& wanted)
{
    starScores = wanted;
    UpdateProgressBar(0, 0);
}

void ProgressBar::UpdateProgressBar(int score, int target)
{
    constexpr float halfAStar = 10;
    Vec3 left = progressBarImage->Owner().LocalPosition();
    float width = progressBarImage->Rect()->Width();
    auto part = [this](int value) { return static_cast<float>(GetProgressValue(value)) / 100; };
    progressBarImage->SetFillAmount(target != 0 ? static_cast<float>(score) / static_cast<float>(target) : part(score));
    for (size_t i = 0; i < starScores.size(); ++i) {
        if (score >= starScores[i]) starImages[i]->SetSprite(litStars[i]);
        // With a last score of 1000, a star at 250 on a bar 400 wide stands at 400 * 0.25 - 10 =
        // 90 from the bar's position.
        starImages[i]->Owner().SetLocalPosition(left + Vec3(width * part(starScores[i]) - halfAStar, 0, 0));
    }
}

int ProgressBar::GetProgressValue(int value) const
{
    // Whole percent, rounded towards zero; the test for 0 avoids a division by zero before Fill.
    return starScores.back() == 0 ? 0 : value * 100 / starScores.back();
}

} // namespace MatchGame::UI
