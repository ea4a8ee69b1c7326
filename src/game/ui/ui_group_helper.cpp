/*
 * Gives a group of screens its own canvas, whose order is the group's depth times `DepthFactor`: a
 * depth of 2 gives 20000.
 */
#include "game/ui/ui_group_helper.h"

#include "engine/core/rectangle.h"

namespace NerioGame {

void UGuiGroupHelper::Created()
{
    m_CachedCanvas = Owner().GetOrAdd<Canvas>();
    DepthChanged();
}

void UGuiGroupHelper::Started()
{
    DepthChanged();
    Rect()->Stretch();
}

void UGuiGroupHelper::DepthChanged()
{
    m_CachedCanvas->SetOverridesOrder(true);
    m_CachedCanvas->SetOrder(Depth() * DepthFactor);
}

REGISTER_TYPE(UGuiGroupHelper);

} // namespace NerioGame
