#pragma once

#include <vector>

#include "app/localization.h"
#include "engine/core/rectangle.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Lights around a title whose length differs from language to language. Where nothing is said they stay as they are.
class TrailerTitle : public Component
{
    FIELDS(TrailerTitle, Component, HighLightFx, LeftLightSpot, RightLightSpot, HighLightScaleWithLanguage,
           LeftLightSpotPosWithLanguage, RightLightSpotPosWithLanguage)
public:
    struct SetData
    {
        FIELDS(SetData, void, language, vector)

        app::Language language{};
        Vec3 vector{0};
    };

protected:
    void Started() override { ApplyLanguageLayout(); }

private:
    void ApplyLanguageLayout();

    Ref<Object> HighLightFx;
    Ref<Rectangle> LeftLightSpot, RightLightSpot;
    std::vector<SetData> HighLightScaleWithLanguage, LeftLightSpotPosWithLanguage, RightLightSpotPosWithLanguage;
};

} // namespace NerioGame
