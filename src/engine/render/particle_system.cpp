/*
 * Runs all active particle systems in two frame steps: one moves and emits, the other tells those
 * that have run out. A system is in the shared list from activation to deactivation. While
 * advancing, living particles move first, the dead are erased, and only then are new ones born,
 * each with the age it has already reached between two frames. Drawing turns what lives into quads
 * in the world and passes them on in batches of one texture.
 */
#include "engine/render/particle_system.h"

#include <cmath>
#include <random>

#include <glm/geometric.hpp>

#include "engine/core/clock.h"
#include "engine/core/fields.h"
#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "engine/core/frame_steps.h"
#include "engine/core/per_run.h"
#include "engine/core/text.h"

namespace engine {

REGISTER_TYPE(ParticleSystem);

// All running systems. No callbacks are made while they move.
class Particles
{
public:
    static void Advance()
    {
        for (ParticleSystem* system : *running) system->Advance(static_cast<float>(Clock::Delta()));
    }
    static void Tell()
    {
        // Collected first and called afterwards, since a handler may activate or deactivate
        // systems and so change `running` in the middle of its loop. Each Ref is tested again just
        // before its call because an earlier handler may have destroyed that system.
        done->clear();
        for (ParticleSystem* system : *running) {
            if (system->m_owesNotice && system->IsDone()) done->push_back(system);
        }
        for (auto& system : *done) {
            if (system) Guarded("a notice of particles", [&] { system->TellDone(); });
        }
    }

    static PerRun<std::vector<ParticleSystem*>> running;
    static PerRun<std::vector<Ref<ParticleSystem>>> done;
    // Not the game's own source of chance: what a board brings must not depend on how many sparks flew before.
    static PerRun<std::mt19937> chance;
};
PerRun<std::vector<ParticleSystem*>> Particles::running;
PerRun<std::vector<Ref<ParticleSystem>>> Particles::done;
PerRun<std::mt19937> Particles::chance;

namespace {

const FrameHook advancing(FrameStep::Particles, &Particles::Advance);
const FrameHook telling(FrameStep::ParticleNotices, &Particles::Tell);

float Chance()
{
    return std::generate_canonical<float, 24>(*Particles::chance);
}

template<class T> size_t PickOf(const std::vector<T>& items)
{
    // The product may round up to the size itself, which the minimum brings back to the last
    // index; with 3 items, 0.5 gives 1. The list mustn't be empty, as size() - 1 would wrap
    // around.
    return std::min(static_cast<size_t>(Chance() * static_cast<float>(items.size())), items.size() - 1);
}

float Among(Vec2 range)
{
    return Lerp(range.x, range.y, Chance());
}

Vec2 Turned(Vec2 way, float degrees)
{
    // Positive degrees turn to the left: {1, 0} by 90 becomes {0, 1}.
    float angle = degrees * pi / 180, s = std::sin(angle), c = std::cos(angle);
    return {way.x * c - way.y * s, way.x * s + way.y * c};
}

} // namespace

// Begin and end

void ParticleSystem::Activated()
{
    Renderer::Activated();
    Particles::running->push_back(this);
    if (playsAtStart) Play(false);
}

void ParticleSystem::Deactivated()
{
    Renderer::Deactivated();
    std::erase(*Particles::running, this);
    m_particles.clear();
    // An owed notice is dropped as well, so switching a system off in mid-play doesn't lead to
    // onDone.
    m_emits = m_owesNotice = false;
}

void ParticleSystem::Play(bool withChildren)
{
    if (withChildren) {
        for (auto* system : Owner().GetAllBelow<ParticleSystem>()) system->Play(false);
        return;
    }
    // A system that still emits keeps its time. One that has stopped starts anew beside the
    // particles still alive.
    if (m_emits || !IsRunning()) return;
    m_emits = m_owesNotice = true;
    // Nothing is emitted below zero, so a delay of 0.5 starts at -0.5. It passes at the system's
    // own pace, `speedFactor` included.
    m_time = -delay;
    m_owed = m_owedByWay = 0;
    m_lastPlace = Owner().Position();
}

void ParticleSystem::Stop(bool withChildren)
{
    // The notice stays owed, so onDone still comes after the last particle.
    m_emits = false;
    if (!withChildren) return;
    for (auto* system : Owner().GetAllBelow<ParticleSystem>(true)) system->m_emits = false;
}

void ParticleSystem::Clear(bool withChildren)
{
    Stop(withChildren);
    m_particles.clear();
    if (!withChildren) return;
    for (auto* system : Owner().GetAllBelow<ParticleSystem>(true)) system->m_particles.clear();
}

bool ParticleSystem::IsDone() const
{
    if (IsPlaying()) return false;
    auto below = Owner().GetAllBelow<ParticleSystem>();
    return std::ranges::none_of(below, &ParticleSystem::IsPlaying);
}

void ParticleSystem::TellDone()
{
    // Lowered before the call, so that a handler which plays the system again gets a new notice.
    m_owesNotice = false;
    Ref<Object> object = Owner();
    onDone();
    // The handler may have destroyed the object and this system with it, so `whenDone` may be read
    // only after this test.
    if (!object) return;
    if (whenDone == WhenDone::Deactivate) object->SetActive(false);
    if (whenDone == WhenDone::Destroy) object->Destroy();
}

// Life

void ParticleSystem::Advance(float seconds)
{
    seconds *= speedFactor;
    for (Particle& particle : m_particles) Move(particle, seconds);
    // Done before emitting, so that the dead don't take up places under `limit`.
    std::erase_if(m_particles, [](const Particle& particle) { return particle.age >= particle.life; });

    float from = m_time;
    m_time += seconds;
    if (m_emits) {
        // Without loops the window ends at `duration`: a step from 0.9 to 1.1 with duration 1
        // emits for 0.9 to 1 only.
        float end = loops ? m_time : std::min(m_time, duration);
        if (end > 0) Emit(std::max(from, 0.0f), end);
        if (!loops && m_time >= duration) m_emits = false;
    }
    // Only now, since Emit and Spawn measure the object's last step from the old place.
    m_lastPlace = Owner().Position();
}

void ParticleSystem::Emit(float from, float to)
{
    // The least length keeps the loop below from standing still when `duration` is zero.
    float length = std::max(duration, 0.01f);
    // Begins with the loop that holds `from`. With duration 1, a step from 2.9 to 3.1 tries the
    // starts 2 and 3, and a burst at 0 comes at 3.
    for (float start = std::floor(from / length) * length; start < to; start += length) {
        for (const Burst& burst : bursts.list) {
            for (int cycle = 0; cycle < burst.cycles; ++cycle) {
                float time = start + burst.time + static_cast<float>(cycle) * burst.interval;
                // The end is left out and belongs to the next step, so a burst on the border comes
                // once.
                if (time < from || time >= to) continue;
                for (int i = 0; i < burst.count; ++i) Spawn(m_time - time, 0);
            }
        }
    }

    float span = to - from;
    // The fraction is carried over to the next frame. At rate 10 a step of 0.25 owes 2.5: two are
    // born, aged 0.15 and 0.05, and 0.5 remains.
    m_owed += rate * span;
    for (; m_owed >= 1; --m_owed) Spawn(std::min(span, (m_owed - 1) / std::max(rate, 1e-3f)), 0);

    float way = glm::distance(m_lastPlace, Owner().Position()), owedBefore = m_owedByWay;
    // Counts distance instead of time: with 0.4 owed, one unit at ratePerUnit 2 makes 2.4, so two
    // are born and 0.4 is carried over.
    m_owedByWay += ratePerUnit * way;
    for (; m_owedByWay >= 1; --m_owedByWay) Spawn(0, (m_owedByWay - 1) / std::max(m_owedByWay - owedBefore, 1.0f));
}

// `wayBack` is the share of the object's last step that lies behind the place of birth.
void ParticleSystem::Spawn(float age, float wayBack)
{
    // Births beyond the limit are lost, not put off: Emit has counted them as paid.
    if (Count() >= limit) return;
    Particle particle{};
    // `arc` lies evenly about `direction`: 90 with an arc of 40 gives 70 to 110.
    float turn = direction + (Chance() - 0.5f) * arc;
    Vec2 outwards = Turned({1, 0}, turn);
    Vec2 place{0}, way = outwards;
    if (shape == Shape::Circle) {
        // The root spreads them evenly over the area; without it they would crowd at the centre.
        place = outwards * radius * (fromEdge ? 1.0f : std::sqrt(Chance()));
    } else if (shape == Shape::Box) {
        place.x = (Chance() - 0.5f) * boxSize.x;
        place.y = (Chance() - 0.5f) * boxSize.y;
        way = Turned({1, 0}, direction);
    }
    particle.position = Vec3(place, 0);
    particle.velocity = way * Among(speed);
    // AddQuad divides by the life, so it can't be zero.
    particle.life = std::max(Among(life), 0.01f);
    particle.size = Among(size);
    particle.angle = Among(angle);
    particle.spin = Among(spin);
    particle.phase = Chance() * 2 * pi;
    particle.color = colors.empty() ? Color32() : ToBytes(colors[PickOf(colors)]);
    // With a frame rate all begin at the first sprite and their age leads them on; without one the
    // pick stays for life.
    particle.sprite = frameRate > 0 || sprites.empty() ? 0 : static_cast<int>(PickOf(sprites));

    if (inWorld) {
        const Mat4& toWorld = Owner().ToWorld();
        particle.position = Vec3(toWorld * Vec4(particle.position, 1)) + (m_lastPlace - Owner().Position()) * wayBack;
        // The 0 as last component leaves out the object's position, which must not add to a
        // velocity.
        particle.velocity = Vec2(toWorld * Vec4(particle.velocity, 0, 0));
        particle.size *= glm::length(Vec3(toWorld[0]));
    }
    // Catches up on the time since birth, so that particles born within one frame don't sit in a
    // clump. One whose life is already over isn't kept.
    Move(particle, age);
    if (particle.age < particle.life) m_particles.push_back(particle);
}

void ParticleSystem::Move(Particle& particle, float seconds) const
{
    // Gravity and sway are given in object units, so particles in the world need them scaled.
    float scale = inWorld ? glm::length(Vec3(Owner().ToWorld()[0])) : 1;
    particle.age += seconds;
    particle.velocity.y -= gravity * scale * seconds;
    // The power makes the loss independent of the frame rate: with drag 0.5, two steps of half a
    // second leave 0.707 each, together one half.
    particle.velocity *= std::pow(1 - std::clamp(drag, 0.0f, 1.0f), seconds);
    // Goes into the position only; added to the velocity it would build up and turn the stretched
    // quads.
    float aside = sway * scale * std::sin(particle.phase + particle.age * 4);
    particle.position += Vec3(particle.velocity.x + aside, particle.velocity.y, 0) * seconds;
    particle.angle += particle.spin * seconds;
}

// Picture

// Whether all pictures are there. No frame waits for an effect: it is only seen once they are.
static bool AreThere(const std::vector<Ptr<Sprite>>& sprites)
{
    bool hasAll = true;
    for (auto& sprite : sprites) {
        if (!sprite || !sprite->texture) continue;
        // Called for every texture even if an earlier one isn't ready, so they needn't wait for
        // each other.
        sprite->texture->Ask();
        hasAll = hasAll && sprite->texture->IsReady();
    }
    return hasAll;
}

void ParticleSystem::Draw(DrawList& list)
{
    if (m_particles.empty() || !AreThere(sprites)) return;
    m_mesh.Clear();
    const Texture* texture = nullptr;
    auto flush = [&] {
        list.Add({.texture = texture, .material = GetMaterial().Get()}, m_mesh.vertices, m_mesh.indices);
        m_mesh.Clear();
    };
    for (const Particle& particle : m_particles) {
        static const Sprite square{};
        // The index grows without end and is wrapped below: at 10 sprites a second, age 0.35 gives
        // 3, which is the first of three again.
        int index = particle.sprite + static_cast<int>(particle.age * frameRate);
        const Sprite* sprite = sprites.empty() ? nullptr : sprites[index % sprites.size()].Get();
        if (!sprite) sprite = &square;
        // The collected quads belong to the previous texture, so they go out before `texture`
        // changes. Particles keep their order, so mixed textures make many small batches.
        if (sprite->texture.get() != texture || m_mesh.vertices.size() > 60000) flush();
        texture = sprite->texture.get();
        AddQuad(particle, *sprite);
    }
    flush();
}

void ParticleSystem::AddQuad(const Particle& particle, const Sprite& sprite)
{
    float life = particle.age / particle.life;
    float longer = std::max(sprite.size.x, sprite.size.y);
    // The longer side gets the particle's size: a sprite of 2 by 1 with size 0.2 becomes 0.2 by
    // 0.1. One without size counts as a unit square.
    float scale = particle.size * sizeOverLife.At(life) / (longer > 0 ? longer : 1);
    Box drawn = longer > 0 ? sprite.drawn : Box{0, 0, 1, 1};
    // Centred on the whole sprite, not on its drawn part, so that frames with different empty
    // margins don't jump.
    Vec2 from = drawn.Position() - (longer > 0 ? sprite.size : Vec2(1)) * 0.5f;

    Vec2 across = Turned({scale, 0}, particle.angle), up = {-across.y, across.x};
    if (stretch > 0) {
        float speedNow = glm::length(particle.velocity);
        // Stretched particles point along their way, and `angle` and `spin` have no effect on
        // them.
        up = speedNow > 0 ? particle.velocity / speedNow * scale : Vec2(0, scale);
        across = {up.y, -up.x};
        // Adds the way covered in `stretch` seconds: size 0.2, speed 2 and stretch 0.1 double the
        // length.
        up *= 1 + speedNow * stretch / std::max(particle.size, 1e-3f);
    }
    if (tumble != 0) up *= std::cos(particle.phase + particle.age * tumble * 2 * pi);

    Color color = FromBytes(particle.color) * colorOverLife.At(life) * Tint();
    color.a *= alphaOverLife.At(life);
    Color32 bytes = ToBytes(color);
    const Box& uv = sprite.uv;
    const Mat4& toWorld = Owner().ToWorld();
    constexpr Vec2 corners[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    Vertex vertices[4];
    for (int i = 0; i < 4; ++i) {
        Vec2 at = from + corners[i] * drawn.Size();
        Vec3 place = particle.position + Vec3(across * at.x + up * at.y, 0);
        vertices[i].position = inWorld ? place : Vec3(toWorld * Vec4(place, 1));
        // The y is turned round because uv.y is the upper edge while corner 0 is the lower one.
        vertices[i].uv = {uv.x + corners[i].x * uv.width, uv.y + (1 - corners[i].y) * uv.height};
        vertices[i].color = bytes;
    }
    m_mesh.AddQuad(vertices);
}

// Bursts in templates

bool ReadLiteral(std::string_view text, Bursts& bursts)
{
    // Read into a list of its own, so text that fails leaves `bursts` as it was.
    std::vector<Burst> read;
    for (std::string_view part : Split(text, ',')) {
        auto numbers = Split(Trim(part), ' ');
        Burst burst;
        // Numbers left out keep the defaults of Burst. "0.12 1 5 0.15" gives one particle at 0.12,
        // 0.27, 0.42, 0.57 and 0.72.
        bool isRight = numbers.size() >= 2 && numbers.size() <= 4 && ReadNumber(numbers[0], burst.time) &&
                       ReadNumber(numbers[1], burst.count) &&
                       (numbers.size() < 3 || ReadNumber(numbers[2], burst.cycles)) &&
                       (numbers.size() < 4 || ReadNumber(numbers[3], burst.interval));
        if (!isRight) return false;
        read.push_back(burst);
    }
    bursts.list = std::move(read);
    return true;
}

std::string WriteLiteral(const Bursts& bursts)
{
    std::vector<std::string> parts;
    for (auto& burst : bursts.list) {
        // Writes all four numbers, even where the text that was read had only two.
        parts.push_back(Format("{0} {1} {2} {3}", burst.time, burst.count, burst.cycles, burst.interval));
    }
    return Join(parts, ", ");
}

} // namespace engine
