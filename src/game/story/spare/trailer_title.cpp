/*
 * Sets the scale of a highlight and the positions of two light spots to suit the language in use,
 * once when the component starts.
 */
#include "game/story/spare/trailer_title.h"

#include <algorithm>

#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(TrailerTitle);

void TrailerTitle::ApplyLanguageLayout()
{
    auto language = GameEntry::Localization()->CurrentLanguage();
    // The pointer leads into the component's own list. The first entry for the language wins, and
    // null leaves that light unchanged.
    auto find = [=](const std::vector<SetData>& values) -> const Vec3* {
        auto found = std::ranges::find(values, language, &SetData::language);
        return found == values.end() ? nullptr : &found->vector;
    };
    if (auto* scale = find(HighLightScaleWithLanguage)) HighLightFx->SetLocalScale(*scale);
    if (auto* place = find(LeftLightSpotPosWithLanguage)) LeftLightSpot->SetPosition(Vec2(*place));
    if (auto* place = find(RightLightSpotPosWithLanguage)) RightLightSpot->SetPosition(Vec2(*place));
}

} // namespace NerioGame
