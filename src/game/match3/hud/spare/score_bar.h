#pragma once

#include <array>
#include <vector>

#include "engine/ui/image.h"
#include "game/framework/prelude.h"

namespace MatchGame::UI {

// How near a score is to three stars
class ProgressBar : public Component
{
    FIELDS(ProgressBar, Component, progressBarImage, starImages, litStars)
public:
    using Scores = std::array<int, 3>;

    void Fill(const Scores& wanted);               // of the stars, least first
    void UpdateProgressBar(int score, int target); // without a target the last star's score is meant
    int GetProgressValue(int value) const;         // percent of the last star's score

private:
    Ref<Image> progressBarImage;
    std::vector<Ref<Image>> starImages;
    std::vector<Ptr<Sprite>> litStars;
    Scores starScores{};
};

} // namespace MatchGame::UI
