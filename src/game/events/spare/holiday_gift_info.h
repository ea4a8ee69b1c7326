#pragma once

#include <cstdint>

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What was collected of a holiday's gifts in this level
struct HolidayGift
{
    int32_t TotalCollectedGiftNum = 0;
};

// Their number in the level's top bar. No holiday hides gifts in levels today.
class HolidayGiftInfo : public Component
{
    FIELDS(HolidayGiftInfo, Component, m_giftNum, m_giftIcon)
public:
    void UpdateHolidayGiftInfo(const HolidayGift& gift);
    void HideAmount() { m_giftNum->SetText(""); }
    void Bounce(); // one has arrived
    Ref<Object> TempTrans() const { return m_giftIcon->Owner(); }

protected:
    void Started() override;

private:
    Ref<Text> m_giftNum;
    Ref<Image> m_giftIcon;
    Tween scaleSequence;
};

} // namespace NerioGame
