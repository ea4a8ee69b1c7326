/*
 * Fits root canvases to the screen that their camera shows, and settles in which order canvases
 * are drawn and asked for hits. Active canvases stand in a list that lasts for the run; the layout
 * step fits them first and lays out their contents after that. A nested canvas takes its camera
 * and scale from the root, and its order from the nearest canvas that overrides it. Changes in the
 * tree only mark gathered elements as stale, so that several changes in a row cost one gathering,
 * at the next draw or hit test.
 */
#include "engine/ui/canvas.h"

#include <algorithm>
#include <cmath>

#include <glm/gtc/quaternion.hpp>
#include <glm/trigonometric.hpp>

#include "engine/core/fields.h"
#include "engine/core/frame_steps.h"
#include "engine/core/per_run.h"
#include "engine/core/rectangle.h"
#include "engine/render/screen.h"
#include "engine/ui/canvas_elements.h"
#include "engine/ui/layout.h"

namespace engine {

REGISTER_TYPE(Canvas);
REGISTER_TYPE(CanvasScaler);
REGISTER_TYPE(CanvasGroup);

namespace {

constexpr float planeDistance = 10; // from the camera to its canvases, so that they share one plane

PerRun<std::vector<Canvas*>> running;
PerRun<Ref<Camera>> pixelCamera;

// Shows canvases that have no camera: a world unit is a pixel, the lower left corner is the origin.
Camera& PixelCamera()
{
    // A reference to the slot itself, so that the camera made below is still there at the next
    // call.
    auto& camera = *pixelCamera;
    if (!camera) {
        Object& object = Object::Create("PixelCamera");
        object.KeepAcrossScenes();
        camera = object.Add<Camera>();
        camera->layers = {0};
        camera->depth = 1000;
        camera->clears = false;
    }
    // The view size is half of the height seen. On a screen of 800 by 600 the middle is (400,
    // 300): a view size of 300 shows 600 units, and the lower left corner falls on (0, 0).
    Vec2 middle = Screen::Size() / 2.0f;
    if (camera->viewSize != middle.y) camera->viewSize = middle.y;
    Vec3 place(middle, -planeDistance);
    if (camera->Owner().LocalPosition() != place) camera->Owner().SetLocalPosition(place);
    return *camera;
}

} // namespace

const FrameHook Canvas::hook(FrameStep::Layout, &Canvas::LayOutAll);

void Canvas::LayOutAll()
{
    // Roots get this frame's size before the layout runs. An index stays usable if the list grows
    // during the loop; an iterator would not.
    for (size_t i = 0; i < running->size(); ++i) (*running)[i]->FillScreen();
    Layout::Now();
}

Canvas::Canvas() : m_elements(std::make_unique<CanvasElements>(*this)) {}

Canvas::~Canvas() = default;

// The canvas whose order decides where this one is drawn.
const Canvas& Canvas::Ordered() const
{
    const Canvas* canvas = this;
    // Ends at the first canvas that overrides the order, or at the root. For a plain canvas inside
    // an overriding one of order 5, under a root of order 0, it finds the 5.
    while (!canvas->m_overridesOrder) {
        auto above = canvas->Owner().GetAbove<Canvas>(false);
        if (!above) break;
        canvas = above.Get();
    }
    return *canvas;
}

int Canvas::SortingLayer() const
{
    return Ordered().m_sortingLayer;
}

int Canvas::Order() const
{
    return Ordered().m_order;
}

void Canvas::SetOrder(int order)
{
    m_order = order;
}

void Canvas::SetOverridesOrder(bool overrides)
{
    if (overrides == m_overridesOrder) return;
    m_overridesOrder = overrides;
    // The elements change hands: this canvas begins or ceases to draw them itself, and the one
    // above loses or gains them. Both lists are stale.
    PartsChanged();
    if (auto parent = Owner().Parent()) PartsChanged(*parent);
}

Canvas& Canvas::Root() const
{
    auto* root = const_cast<Canvas*>(this);
    while (auto above = root->Owner().GetAbove<Canvas>(false)) root = above.Get();
    return *root;
}

Ref<Camera> Canvas::GetCamera() const
{
    return Root().m_camera;
}

void Canvas::SetCamera(Ref<Camera> camera)
{
    // Only the root's camera is ever read, so a call on a nested canvas changes it for the whole
    // tree.
    Root().m_camera = camera;
    Root().FillScreen();
}

Camera& Canvas::DrawnBy() const
{
    auto camera = GetCamera();
    return camera ? *camera : PixelCamera();
}

float Canvas::ScaleFactor() const
{
    return Root().m_scaleFactor;
}

Box Canvas::PixelRect() const
{
    Vec2 size = DrawnBy().TargetSize();
    return {0, 0, size.x, size.y};
}

void Canvas::SetInWorld(bool inWorld)
{
    m_isInWorld = inWorld;
    FillScreen();
}

void Canvas::FillScreen()
{
    if (m_isInWorld || !IsRoot()) return;
    Camera& camera = DrawnBy();
    Vec2 pixels = camera.TargetSize();
    // A size of zero would be divided by further down, where the scale is worked out.
    if (pixels.x <= 0 || pixels.y <= 0) return;
    auto scaler = Get<CanvasScaler>();
    m_scaleFactor = scaler && scaler->IsRunning() ? scaler->Factor() : 1;

    Rectangle& rectangle = *Rect();
    Vec2 middle(0.5f), size = pixels / m_scaleFactor;
    // This runs in every layout step, so values are written only where they differ.
    if (rectangle.AnchorMin() != middle || rectangle.AnchorMax() != middle) rectangle.SetAnchors(middle, middle);
    if (rectangle.Pivot() != middle) rectangle.SetPivot(middle);
    if (rectangle.Size() != size) rectangle.SetSize(size);

    // The height that the camera sees at the canvas's distance. With a field of view of 90 degrees
    // it is 2 * 10 * tan(45°) = 20 world units, so a canvas 800 units high gets a scale of 0.025.
    float seenHeight =
        2 * (camera.isPerspective ? planeDistance * std::tan(glm::radians(camera.fieldOfView) / 2) : camera.viewSize);
    Object &object = Owner(), &eye = camera.Owner();
    auto parent = object.Parent();
    // The parent's scale is divided out, because it is multiplied in again with the local one.
    Vec3 scale = Vec3(seenHeight / size.y) / (parent ? parent->WorldScale() : Vec3(1));
    Vec3 place = eye.Position() + eye.Rotation() * Vec3(0, 0, planeDistance);
    if (object.LocalScale() != scale) object.SetLocalScale(scale);
    if (object.Position() != place) object.SetPosition(place);
    if (object.Rotation() != eye.Rotation()) object.SetRotation(eye.Rotation());
}

void Canvas::Draw(DrawList& list)
{
    m_elements->Draw(list);
}

bool Canvas::IsSeenBy(const Camera& camera) const
{
    // A nested canvas that doesn't override the order is drawn among the elements of one above;
    // drawing it here too would show it twice.
    if (!DrawsItself()) return false;
    const Canvas& root = Root();
    if (!root.m_isInWorld && &camera != &root.DrawnBy()) return false;
    // Without a camera of its own the root is left to the pixel camera, and the general test of a
    // drawable is passed over.
    return (!root.m_isInWorld && !root.m_camera) || Drawable::IsSeenBy(camera);
}

void Canvas::Created()
{
    if (!Rect()) Owner().Add<Rectangle>();
}

void Canvas::Activated()
{
    Drawable::Activated();
    running->push_back(this);
    PartsChanged();
    if (auto parent = Owner().Parent()) PartsChanged(*parent);
    FillScreen();
}

void Canvas::Deactivated()
{
    Drawable::Deactivated();
    std::erase(*running, this);
    if (auto parent = Owner().Parent()) PartsChanged(*parent);
}

void Canvas::ParentChanged()
{
    PartsChanged(); // other groups fade it now
    FillScreen();
}

void Canvas::PartsChanged()
{
    m_elements->Changed();
}

void Canvas::PartsChanged(Object& at)
{
    // Canvases that don't draw themselves hold no elements that count, so the search goes on to
    // the one that draws them.
    auto canvas = at.GetAbove<Canvas>();
    while (canvas && !canvas->DrawsItself()) canvas = canvas->Owner().GetAbove<Canvas>(false);
    if (canvas) canvas->PartsChanged();
}

void Canvas::AddHits(Vec2 screen, std::vector<PointerHit>& hits)
{
    // Shared by all calls to keep its memory, so nothing that the last loop runs may call this
    // again.
    static std::vector<Canvas*> drawn;
    drawn.clear();
    for (Canvas* canvas : *running) {
        if (canvas->DrawsItself()) drawn.push_back(canvas);
    }
    // In front means a camera of greater depth, then a higher place in the drawing order. Canvases
    // on the pixel camera, with its depth of 1000, come before those on a camera of depth 0.
    std::ranges::sort(drawn, [](const Canvas* a, const Canvas* b) {
        int depthA = a->DrawnBy().depth, depthB = b->DrawnBy().depth;
        if (depthA != depthB) return depthA > depthB;
        return a->Place() > b->Place();
    });
    for (Canvas* canvas : drawn) canvas->m_elements->AddHits(screen, hits);
}

// Scaler

void CanvasScaler::SetReference(Vec2 resolution)
{
    m_reference = resolution;
    Apply();
}

void CanvasScaler::SetMatch(float match)
{
    m_match = std::clamp(match, 0.0f, 1.0f);
    Apply();
}

float CanvasScaler::Factor() const
{
    auto canvas = Get<Canvas>();
    Vec2 fits = (canvas ? canvas->PixelRect().Size() : Screen::Size()) / m_reference;
    // A mean of the two ratios, weighted by the match. With a reference of 375 by 812 and a screen
    // of 750 by 812 they are 2 and 1: a match of 0 gives 2, of 1 gives 1, and of 0.5 about 1.41.
    return std::pow(fits.x, 1 - m_match) * std::pow(fits.y, m_match);
}

void CanvasScaler::Apply()
{
    if (auto canvas = Get<Canvas>(); canvas && canvas->IsRunning()) canvas->FillScreen();
}

void CanvasScaler::Activated()
{
    Apply();
}

// Group

static void GroupChanged(Object& object)
{
    // Groups reach into canvases below that override the order, so those gather again as well. A
    // new alpha needs no call: it is read at each draw.
    Canvas::PartsChanged(object);
    for (Canvas* below : object.GetAllBelow<Canvas>()) below->PartsChanged();
}

void CanvasGroup::Activated()
{
    GroupChanged(Owner());
}

void CanvasGroup::Deactivated()
{
    GroupChanged(Owner());
}

} // namespace engine
