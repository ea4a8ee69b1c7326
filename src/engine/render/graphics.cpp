/*
 * Draws the running cameras each frame, and single cameras, copies and screenshots out of turn. A
 * frame sorts cameras and drawables, collects batches for each camera, and then sends them to the
 * card, sparing cameras that lie under a covering one. The state of the run remembers whether
 * pictures were lacking and for how many frames in a row, which decides if the next frame may
 * leave things out or must wait. `Draw` and the copies put the card's earlier target back, so they
 * can be called while another camera is being drawn.
 */
#include "engine/render/graphics.h"

#include <chrono>
#include <deque>

#include "engine/core/frame.h"
#include "engine/core/frame_steps.h"
#include "engine/core/per_run.h"
#include "engine/render/arrivals.h"
#include "engine/render/batches.h"
#include "engine/render/camera.h"
#include "engine/render/card.h"
#include "engine/render/drawables.h"
#include "engine/render/screen.h"

namespace engine {

namespace {

const FrameHook drawing(FrameStep::Draw, &Graphics::DrawFrame);

struct State
{
    // A deque that grows at its end leaves references to its elements valid, so batches in use
    // survive when another slot is added.
    std::deque<Batches> batches; // of each camera, and of one that draws out of turn
    Graphics::Figures figures;
    Arrivals arrivals;
    bool isSomeComing = false; // something still lacks pictures
    int held = 0;              // frames in a row that weren't shown
};

PerRun<State> state;

double Seconds()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// A canvas is left out until all its pictures are there, while everything else is drawn. If something in the world
// lacks a picture, the whole frame isn't shown.
bool IsStillComing(Drawables::Entry& entry, const Camera& camera)
{
    // Once an entry has had its pictures it isn't asked again until its next activation makes a
    // new entry.
    if (!entry.isComing) return false;
    bool isInWorld = dynamic_cast<Renderer*>(entry.drawable);
    entry.isComing = !isInWorld && !state->arrivals.HasAll(*entry.drawable, camera);
    state->isSomeComing |= entry.isComing;
    return entry.isComing;
}

Batches& Collect(const Camera& camera, size_t number, bool mayLeaveOut)
{
    double began = Seconds();
    if (state->batches.size() <= number) state->batches.resize(number + 1);
    Batches& batches = state->batches[number];
    batches.Begin(camera);
    for (auto& entry : Drawables::Get().All()) {
        Drawable& drawable = *entry.drawable;
        if (!drawable.IsSeenBy(camera)) continue;
        if (mayLeaveOut && IsStillComing(entry, camera)) continue;
        batches.SetMaskMode(drawable.GetMaskMode());
        Guarded("drawing", [&] { drawable.Draw(batches); });
        while (batches.OpenMasks() > 0) batches.EndMask(); // an exception left them open
    }
    // Added to the time for sorting, which `DrawFrame` puts there first, and summed over the
    // cameras.
    state->figures.ownSeconds += Seconds() - began;
    return batches;
}

// The first running effect wins; further ones on the same object are ignored.
CameraEffect* RunningEffect(const Camera& camera)
{
    for (CameraEffect* effect : camera.Owner().GetAll<CameraEffect>()) {
        if (dynamic_cast<Component&>(*effect).IsRunning()) return effect;
    }
    return nullptr;
}

// With an effect, the camera draws into its own `Seen` texture, and the effect then brings that to
// the real target. Without one it draws there directly.
void DrawCamera(Card& card, Camera& camera, const Batches& batches)
{
    Texture* target = camera.Target().get();
    CameraEffect* effect = RunningEffect(camera);
    Texture* drawn = effect ? &camera.Seen() : target;
    // A camera that doesn't clear draws over what earlier ones left. The effect's texture needs
    // that as its ground too, or it would be missing from the result.
    if (effect && !camera.clears) Graphics::Copy(target, drawn);
    card.SetTarget(drawn);
    card.Clear(camera.clears ? &camera.background : nullptr);
    card.Draw(batches.All(), batches.Vertices(), camera.ViewProjection());
    if (effect) effect->Process(*drawn, target);
}

// Cameras are left out if a later one covers the whole screen, as a full screen does over home.
void DrawCameras(Card& card, bool mayLeaveOut)
{
    card.SetTarget(nullptr);
    card.Clear(&Color::black);
    auto& cameras = Drawables::Get().cameras;
    size_t lowest = 0; // of those that show
    for (size_t i = 0; i < cameras.size(); ++i) {
        // `Collect` stands first so that it runs for each camera, as the second loop needs all the
        // batches. A camera with a target of its own covers nothing on the screen and doesn't
        // count. If the second of three cameras hides everything, `lowest` is 1: the first is
        // hidden, the other two are drawn.
        if (Collect(*cameras[i], i, mayLeaveOut).HideAll() && !cameras[i]->Target()) lowest = i;
    }
    for (size_t i = 0; i < cameras.size(); ++i) {
        Batches& batches = state->batches[i];
        if (i < lowest)
            batches.Hide();
        else
            Guarded("a camera", [&] { DrawCamera(card, *cameras[i], batches); });
        state->isSomeComing |= batches.LackPictures();
    }
}

} // namespace

bool Graphics::IsReady()
{
    return Card::Get();
}

void Graphics::DrawFrame()
{
    Card* card = Card::Get();
    if (!card) return;
    card->BeginFrame();
    state->figures = {};
    card->drawCalls = card->triangles = 0;

    double began = Seconds();
    Drawables::Get().SortCameras();
    Drawables::Get().Sort();
    // Set rather than added, so it must come before `DrawCameras`, where `Collect` adds its share.
    state->figures.ownSeconds = Seconds() - began;

    constexpr int mostHeld = 30; // after so many frames in a row the game waits for the pictures
    state->arrivals.PutNext(*card);
    // After 30 held frames in a row `held` is 30, so the next frame is drawn without leaving
    // anything out.
    card->mayLeaveOut = state->held < mostHeld;
    // Drawing sets these to true but not back, so they start at false in each frame.
    card->leftOut = state->isSomeComing = false;
    card->texelsWaitedFor = 0;
    DrawCameras(*card, true);
    // Whatever is drawn outside of a frame waits for its pictures instead of leaving them out.
    card->mayLeaveOut = false;
    state->held = card->leftOut ? state->held + 1 : 0;
    state->figures.drawCalls = card->drawCalls;
    state->figures.triangles = card->triangles;
    card->EndFrame();
}

void Graphics::ReleaseCompiler()
{
    if (Card* card = Card::Get()) card->ReleaseCompiler();
}

void Graphics::PutAhead(Texture& texture)
{
    // Without a card no frame would empty the queue, and `IsPuttingAhead` would stay true.
    if (IsReady()) state->arrivals.Add(texture);
}

bool Graphics::IsPuttingAhead()
{
    return !state->arrivals.IsEmpty();
}

int Graphics::HeldBack()
{
    return state->held;
}

bool Graphics::LacksPictures()
{
    return state->held > 0 || state->isSomeComing;
}

void Graphics::Draw(Camera& camera)
{
    Card* card = Card::Get();
    if (!card) return;
    Texture* before = card->Target();
    Drawables::Get().Sort();
    // The slot after those of the running cameras is used, so a frame that is being drawn keeps
    // its batches. Canvases that still lack pictures are drawn as well.
    DrawCamera(*card, camera, Collect(camera, Drawables::Get().cameras.size(), false));
    card->SetTarget(before);
}

void Graphics::Copy(const Texture* from, Texture* to, const Material* material, int pass)
{
    Card* card = Card::Get();
    if (!card) return;
    Texture* before = card->Target();
    if (from) {
        card->SetTarget(to);
        card->Copy(*from, material, pass);
    } else {
        // Without a source, `to` is dereferenced and must not be null.
        card->CopyScreenTo(*to);
    }
    card->SetTarget(before);
}

void Graphics::CopyPart(const Texture& from, Box uv, Texture& to)
{
    Card* card = Card::Get();
    if (!card) return;
    Texture* before = card->Target();
    card->SetTarget(&to);
    card->Copy(from, nullptr, 0, uv);
    card->SetTarget(before);
}

std::shared_ptr<Texture> Graphics::Screenshot()
{
    Card* card = Card::Get();
    if (!card) return std::make_shared<Texture>(Screen::Width(), Screen::Height());
    // The last frame is drawn again if it was held or lacked something, this time without skipping
    // canvases that are still coming.
    if (LacksPictures()) DrawCameras(*card, false); // now with all of them
    card->SetTarget(nullptr);
    auto pixels = card->Read();
    // Each fourth byte is alpha. The pixels are premultiplied, so making them opaque leaves the
    // colours as they look over black.
    for (size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;
    return std::make_shared<Texture>(Screen::Width(), Screen::Height(), std::move(pixels), Texture::Options());
}

const Graphics::Figures& Graphics::LastFrame()
{
    return state->figures;
}

} // namespace engine
