#pragma once

#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Tells of the event's current task, complete as it will be: "Collect red hearts!"
class GatherItemPreviewCell : public Component
{
    FIELDS(GatherItemPreviewCell, Component, m_item, m_gift, m_processText, m_desc, m_slider)
public:
    void UpdateUI();

private:
    Ref<Image> m_item, m_gift;
    Ref<Text> m_processText, m_desc;
    Ref<Slider> m_slider;
};

} // namespace NerioGame
