#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/render/texture.h"

namespace engine {

// On a camera's object: makes another picture of what the camera has drawn.
class CameraEffect
{
public:
    virtual ~CameraEffect() = default;
    virtual void Process(const Texture& seen, Texture* target) = 0; // `Graphics::Copy` does the work
};

// Some of the 32 layers that objects lie on. Written "5 6" or, for all others, "not 5 6".
struct Layers
{
    uint32_t bits = ~0u;
    bool Has(int layer) const { return bits >> layer & 1; }
};
bool ReadLiteral(std::string_view text, Layers& layers);
std::string WriteLiteral(const Layers& layers);

// Sees some layers and draws them; several draw in the order of `depth`. It looks along +z.
class Camera : public Component
{
    FIELDS(Camera, Component, isPerspective, viewSize, fieldOfView, nearPlane, farPlane, layers, depth, background,
           clears)
public:
    static std::vector<Camera*> All(); // running ones, in order of depth
    static Ref<Camera> Main();         // tagged "MainCamera"

    // Pixels have their origin at the lower left of the screen.
    Vec3 ToScreen(Vec3 world) const;
    Vec3 ToWorld(Vec3 screen) const;                 // z: distance from the camera
    Vec3 ToWorldOnPlane(Vec2 screen, float z) const; // where the ray meets the plane of that world z
    Mat4 ViewProjection() const;
    Vec2 TargetSize() const;                         // pixels
    void SetTarget(std::shared_ptr<Texture> target); // null = the screen
    const std::shared_ptr<Texture>& Target() const { return m_target; }
    Texture& Seen(); // what its effect works on; as large as the target
    void DrawNow();  // outside the frame's order, into its target; also while it is switched off

    bool isPerspective = false;
    float viewSize = 5;     // half the height, world units
    float fieldOfView = 60; // vertical, degrees
    float nearPlane = 0.1f, farPlane = 1000;
    Layers layers;
    int depth = 0;
    Color background{0, 0, 0, 1};
    bool clears = true; // the colour, before it draws

protected:
    void Activated() override;
    void Deactivated() override;

private:
    std::shared_ptr<Texture> m_target;
    std::shared_ptr<Texture> m_seen;
};

} // namespace engine
