#include "engine/render/graphics.h"

#include <algorithm>
#include <chrono>
#include <utility>

#include "engine/core/frame.h"
#include "engine/core/frame_steps.h"
#include "engine/core/per_run.h"
#include "engine/render/camera.h"
#include "engine/render/card.h"
#include "engine/render/drawables.h"
#include "engine/render/particle_system.h"
#include "engine/render/screen.h"

namespace engine {

namespace {

const FrameHook drawing(FrameStep::Draw, &Graphics::DrawFrame);

struct State
{
    Batches batches;
    Graphics::Figures figures;
    std::vector<Ref<Texture>> ahead; // pictures that soon are needed
    bool isSomeComing = false;       // that lacks pictures still
};

PerRun<State> state;

double Seconds()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Looks for pictures that aren't on the card yet, and sees to it that they soon are.
class PictureCheck final : public DrawList
{
public:
    explicit PictureCheck(const Camera& camera) : m_camera(camera) {}
    const Camera& SeenBy() const override { return m_camera; }
    void Add(const Look& look, std::span<const Vertex>, std::span<const uint16_t>) override
    {
        Check(look.texture);
        if (look.softMask) Check(look.softMask->texture);
    }
    void BeginMask(const Look& look, std::span<const Vertex>, std::span<const uint16_t>, bool) override
    {
        Check(look.texture);
    }
    void EndMask() override {}

    bool lacksSome = false;

private:
    void Check(const Texture* texture)
    {
        if (!texture || !texture->ask || Card::Get()->IsWhole(*texture)) return;
        texture->Ask();
        auto& ahead = state->ahead;
        auto next = std::ranges::find_if(ahead, [texture](auto& other) { return other == texture; });
        if (next != ahead.end()) std::rotate(ahead.begin(), next, next + 1);
        if (next != ahead.end() || !texture->IsReady()) lacksSome = true;
    }

    const Camera& m_camera;
};

// A canvas that has just come shows itself in one piece, once all its pictures are there, and so does an effect.
// Nothing else waits for them.
bool IsStillComing(Drawables::Entry& entry, const Camera& camera)
{
    if (!entry.isComing) return false;
    bool isInWorld = dynamic_cast<Renderer*>(entry.drawable) && !dynamic_cast<ParticleSystem*>(entry.drawable);
    PictureCheck check(camera);
    if (!isInWorld) Guarded("drawing", [&] { entry.drawable->Draw(check); });
    entry.isComing = check.lacksSome;
    state->isSomeComing |= check.lacksSome;
    return check.lacksSome;
}

void Collect(const Camera& camera, Batches& batches, bool mayLeaveOut)
{
    batches.Begin(camera);
    for (auto& entry : Drawables::Get().All()) {
        Drawable& drawable = *entry.drawable;
        if (!drawable.IsSeenBy(camera)) continue;
        if (mayLeaveOut && IsStillComing(entry, camera)) continue;
        batches.SetMaskMode(drawable.GetMaskMode());
        Guarded("drawing", [&] { drawable.Draw(batches); });
        while (batches.OpenMasks() > 0) batches.EndMask(); // an exception left them open
    }
}

CameraEffect* RunningEffect(const Camera& camera)
{
    for (CameraEffect* effect : camera.Owner().GetAll<CameraEffect>()) {
        if (dynamic_cast<Component&>(*effect).IsRunning()) return effect;
    }
    return nullptr;
}

void DrawCamera(Card& card, Camera& camera)
{
    double began = Seconds();
    Batches& batches = state->batches;
    Collect(camera, batches, card.mayLeaveOut);
    state->figures.ownSeconds += Seconds() - began;

    Texture* target = camera.Target().get();
    CameraEffect* effect = RunningEffect(camera);
    Texture* drawn = effect ? &camera.Seen() : target;
    if (effect && !camera.clears) Graphics::Copy(target, drawn);
    card.SetTarget(drawn);
    card.Clear(camera.clears ? &camera.background : nullptr);
    card.Draw(batches.All(), batches.Vertices(), camera.ViewProjection());
    if (effect) effect->Process(*drawn, target);
}

void DrawCameras(Card& card)
{
    card.SetTarget(nullptr);
    card.Clear(&Color::black);
    auto& cameras = Drawables::Get().cameras;
    for (size_t i = 0; i < cameras.size(); ++i) Guarded("a camera", [&] { DrawCamera(card, *cameras[i]); });
}

void PutNextAhead(Card& card)
{
    while (!state->ahead.empty()) {
        Ref<Texture> next = state->ahead.front();
        if (next && card.PutAhead(*next)) return;
        state->ahead.erase(state->ahead.begin());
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
    state->figures = {};
    card->drawCalls = card->triangles = 0;

    double began = Seconds();
    Drawables::Get().SortCameras();
    Drawables::Get().Sort();
    state->figures.ownSeconds = Seconds() - began;

    PutNextAhead(*card);
    card->mayLeaveOut = true;
    card->leftOut = state->isSomeComing = false;
    card->texelsWaitedFor = 0;
    DrawCameras(*card);
    card->mayLeaveOut = false;
    state->figures.drawCalls = card->drawCalls;
    state->figures.triangles = card->triangles;
    card->EndFrame();
}

void Graphics::PutAhead(Texture& texture)
{
    if (IsReady()) state->ahead.push_back(texture);
}

bool Graphics::IsPuttingAhead()
{
    return !state->ahead.empty();
}

bool Graphics::LacksPictures()
{
    return IsReady() && Card::Get()->leftOut;
}

void Graphics::Draw(Camera& camera)
{
    Card* card = Card::Get();
    if (!card) return;
    Texture* before = card->Target();
    Drawables::Get().Sort();
    DrawCamera(*card, camera);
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
    if (card->leftOut || state->isSomeComing) DrawCameras(*card); // now with all pictures
    card->SetTarget(nullptr);
    auto pixels = card->Read();
    for (size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;
    return std::make_shared<Texture>(Screen::Width(), Screen::Height(), std::move(pixels), Texture::Options());
}

const Graphics::Figures& Graphics::LastFrame()
{
    return state->figures;
}

} // namespace engine
