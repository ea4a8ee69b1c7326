#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/effect.h"
#include "engine/render/curve.h"
#include "engine/render/drawable.h"

namespace engine {

// `count` particles at `time`, again after every `interval` until it came `cycles` times. Written "0 12" or
// "0.12 1 5 0.15", several with commas between them.
struct Burst
{
    float time = 0;
    int count = 10;
    int cycles = 1;
    float interval = 0.1f;
};
struct Bursts
{
    std::vector<Burst> list;
};
bool ReadLiteral(std::string_view text, Bursts& bursts);
std::string WriteLiteral(const Bursts& bursts);

// Many short-lived copies of a sprite. Pairs of numbers are the least and the greatest of a random value; lengths are
// world units before the object's scale; "over life" values are factors from birth to death.
class ParticleSystem : public Renderer, public EffectPart
{
    FIELDS(ParticleSystem, Renderer, sprites, duration, loops, delay, playsAtStart, speedFactor, limit, inWorld,
           whenDone, rate, ratePerUnit, bursts, shape, radius, boxSize, arc, fromEdge, direction, life, speed, size,
           angle, spin, colors, gravity, drag, sway, tumble, sizeOverLife, colorOverLife, alphaOverLife, stretch,
           frameRate)
public:
    enum class Shape
    {
        Point,  // along `direction`, within `arc`
        Circle, // outwards, within `arc` around `direction`
        Box     // along `direction`
    };
    enum class WhenDone
    {
        Nothing,
        Deactivate,
        Destroy
    };

    // All of these take in the systems below the object, unless told otherwise.
    void Play(bool withChildren = true);
    void Stop(bool withChildren = true);  // no new ones; those that live go on to their end
    void Clear(bool withChildren = true); // they are gone at once
    void Restart(bool withChildren = true)
    {
        Clear(withChildren);
        Play(withChildren);
    }

    bool IsPlaying() const override { return m_emits || !m_particles.empty(); }
    bool IsEmitting() const { return m_emits; }
    float Time() const { return std::max(m_time, 0.0f); } // seconds played, all loops together
    int Count() const { return static_cast<int>(m_particles.size()); }
    void Draw(DrawList& list) override;

    // After the last particle has gone, also of the systems below; sent once all have moved.
    Action<> onDone;

    std::vector<Ptr<Sprite>> sprites; // one by chance for each, or one after the other with `frameRate`
    float duration = 1;
    bool loops = false;
    float delay = 0;
    bool playsAtStart = true; // each time the object becomes active
    float speedFactor = 1;
    int limit = 200;
    bool inWorld = false; // particles stay behind when the object moves
    WhenDone whenDone = WhenDone::Nothing;

    float rate = 0;        // a second
    float ratePerUnit = 0; // of the way the object moves
    Bursts bursts;

    Shape shape = Shape::Circle;
    float radius = 0.1f;
    Vec2 boxSize{1};
    float arc = 360; // degrees
    bool fromEdge = false;
    float direction = 90; // degrees, 0 = right, 90 = up

    Vec2 life{1};              // seconds
    Vec2 speed{1};             // units a second
    Vec2 size{0.2f};           // the longer side
    Vec2 angle{0};             // degrees
    Vec2 spin{0};              // degrees a second
    std::vector<Color> colors; // one by chance; none = white
    float gravity = 0;         // units a second, each second, downwards
    float drag = 0;            // share of the speed lost in a second
    float sway = 0;            // units a second to the sides, to and fro
    float tumble = 0;          // turns a second about their own width, like falling paper
    Curve sizeOverLife{1};
    ColorCurve colorOverLife;
    Curve alphaOverLife{1};
    float stretch = 0;   // along their way: seconds of it
    float frameRate = 0; // sprites a second

protected:
    void Activated() override;
    void Deactivated() override;

private:
    friend class Particles;

    // In units of the object, or of the world.
    struct Particle
    {
        Vec3 position;
        Vec2 velocity;
        float age, life, size, angle, spin, phase;
        Color32 color;
        int sprite;
    };

    void Advance(float seconds);
    void Emit(float from, float to);
    void Spawn(float age, float wayBack);
    void Move(Particle& particle, float seconds) const;
    void AddQuad(const Particle& particle, const Sprite& sprite);
    bool IsDone() const; // with all below
    void TellDone();

    std::vector<Particle> m_particles;
    Mesh m_mesh;
    bool m_emits = false, m_owesNotice = false;
    float m_time = 0, m_owed = 0, m_owedByWay = 0;
    Vec3 m_lastPlace{0};
};
ENUM_NAMES(ParticleSystem::Shape, Point, Circle, Box)
ENUM_NAMES(ParticleSystem::WhenDone, Nothing, Deactivate, Destroy)

} // namespace engine
