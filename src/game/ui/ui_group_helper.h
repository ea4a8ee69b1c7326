#pragma once

#include "app/forms.h"
#include "engine/ui/canvas.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// One layer of screens, as wide as its parent, with a canvas of its own.
class UGuiGroupHelper : public app::FormGroup
{
    FIELDS(UGuiGroupHelper, app::FormGroup)
public:
    static constexpr int DepthFactor = 10000;

protected:
    void Created() override;
    void Started() override;
    void DepthChanged() override;

private:
    Ref<Canvas> m_CachedCanvas;
};

} // namespace NerioGame
