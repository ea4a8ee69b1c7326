#pragma once

#include "engine/ui/graphic.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A rim of light round the windows of the `MultiRect` above it.
class WindowGlow : public Graphic
{
    FIELDS(WindowGlow, Graphic, cornerRadius)
public:
    void BuildMesh(Mesh& mesh) override;

private:
    float cornerRadius = 12;
};

} // namespace NerioGame
