/*
 * Puts the gift counter in its place below the bar, keeps its number up to date and lets the icon
 * bounce when asked.
 */
#include "game/events/spare/holiday_gift_info.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(HolidayGiftInfo);

void HolidayGiftInfo::Started()
{
    constexpr float belowTheBar = -483;
    Vec3 place = Owner().LocalPosition();
    // Only the height is replaced; x and z stay as they were laid out.
    Owner().SetLocalPosition({place.x, belowTheBar, place.z});
}

void HolidayGiftInfo::UpdateHolidayGiftInfo(const HolidayGift& gift)
{
    m_giftNum->SetText(std::to_string(gift.TotalCollectedGiftNum));
}

void HolidayGiftInfo::Bounce()
{
    struct Step
    {
        float scale, seconds;
        Ease ease;
    };
    // The scale swings around 0.8 by less each time (1, 0.7, 0.85, 0.77) and rests at 0.8, after
    // 0.36 s in all.
    constexpr Step steps[] = {{1, 0.06f, Ease::OutCirc},     {0.8f, 0.06f, Ease::InCirc},
                              {0.7f, 0.05f, Ease::OutCirc},  {0.8f, 0.05f, Ease::InCirc},
                              {0.85f, 0.04f, Ease::OutCirc}, {0.8f, 0.04f, Ease::InCirc},
                              {0.77f, 0.03f, Ease::OutCirc}, {0.8f, 0.03f, Ease::InOutCirc}};
    // Gifts may arrive faster than a bounce ends, and two sequences would pull at the same scale.
    scaleSequence.Kill();
    Sequence bounce(this);
    for (auto& [scale, seconds, ease] : steps) bounce.Append(ScaleTo(*TempTrans(), scale, seconds).Ease(ease));
    scaleSequence = bounce;
}

} // namespace NerioGame
