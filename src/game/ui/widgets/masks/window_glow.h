#pragma once

#include "engine/ui/graphic.h"

namespace NerioGame {

// A rim of light round the windows of the `MultiRect` above it.
class WindowGlow : public engine::Graphic
{
    FIELDS(WindowGlow, Graphic)
public:
    void BuildMesh(engine::Mesh& mesh) override;
};

} // namespace NerioGame
