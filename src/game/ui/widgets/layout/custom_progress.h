#pragma once

#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A bar whose width shows a fraction, with "3/10" on it if so wished.
class CustomProgress : public Component
{
    FIELDS(CustomProgress, Component, progressRectTransform, progressText, flipText, maxLength)
    ACTIONS(SetProgress)
public:
    void SetProgress(float fraction); // from 0 to 1; anything else changes nothing
    void SetMax(int max) { maxValue = max; }
    void SetCurrent(int current);
    void SetCurrent(float current);

    Ref<Rectangle> progressRectTransform;
    Ref<Text> progressText;
    bool flipText = false; // "10/3"
    float maxLength = 0;

private:
    void Show(float current, std::string_view number);

    int maxValue = 0;
};

} // namespace NerioGame
