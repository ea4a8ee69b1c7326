#pragma once

#include "engine/ui/graphic.h"

namespace NerioGame {

// A rim of light round the windows of the `MultiRect` above it.
class WindowGlow : public engine::Graphic
{
    FIELDS(WindowGlow, Graphic, cornerRadius)
public:
    void BuildMesh(engine::Mesh& mesh) override;

private:
    float cornerRadius = 12;
};

} // namespace NerioGame
