#pragma once

#include "engine/ui/layout.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// As large as its content asks for, up to a limit. Once it has reached it, it keeps it until it is hidden.
class MaxLayoutElement : public LayoutElement
{
    FIELDS(MaxLayoutElement, LayoutElement, m_MaxWidth, m_MaxHeight)
public:
    float PreferredSize(int axis) const override;

protected:
    void Deactivated() override;

private:
    float Greatest(int axis) const { return axis == 0 ? m_MaxWidth : m_MaxHeight; }

    float m_MaxWidth = -1, m_MaxHeight = -1; // 0 and less: no limit
};

} // namespace NerioGame
