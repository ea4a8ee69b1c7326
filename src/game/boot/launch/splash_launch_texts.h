#pragma once

#include <string_view>

#include "app/localization.h"

namespace NerioGame {

// The launch page speaks before any dictionary is there, so it brings its own texts.
struct SplashLaunchTexts
{
    std::string_view policyText_1, policyText_2, policyText_3, policyText_4, policyText_5, loadingText, playText,
        feedback;

    static const SplashLaunchTexts* Find(app::Language language); // null for a language it doesn't speak
};

} // namespace NerioGame
