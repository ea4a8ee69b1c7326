#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/render/camera.h"
#include "engine/render/material.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Blurs all that the camera on the same object sees.
class PostProcessingBlur : public Component, public CameraEffect
{
    FIELDS(PostProcessingBlur, Component, postprocessMaterial)
public:
    void Process(const Texture& seen, Texture* target) override;

    Ptr<Material> postprocessMaterial; // of two passes

private:
    std::unique_ptr<Texture> halfway; // kept from frame to frame, as large as what is seen
};

} // namespace NerioGame
