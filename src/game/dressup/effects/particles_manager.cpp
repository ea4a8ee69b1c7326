/*
 * Plays the shared particle effects of dressing up, each at a place that the caller or the
 * character's table row gives. Effects are optional: PlayIn and RestartIn skip one that is
 * missing, while callbacks still come, as they depend on time alone. The flight to the task button
 * is the longest path: a routine converts the start to the interface's world, lets the effect
 * gather, moves a spark along a curve and reports its arrival.
 */
#include "game/dressup/effects/particles_manager.h"

#include "engine/core/rectangle.h"
#include "engine/render/camera.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "game/data/rows/dr_characters.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(ParticlesManager);

namespace {

void PlayIn(Ref<ParticleSystem> effect, Vec3 place)
{
    if (!effect) return;
    effect->Owner().SetPosition(place);
    effect->Play();
}

void RestartIn(Ref<ParticleSystem> effect, Vec3 place)
{
    // Removes particles left from the last run, which would otherwise stay visible beside the new
    // ones.
    if (effect) effect->Clear();
    PlayIn(effect, place);
}

Ref<Camera> InterfaceCamera()
{
    auto canvas = GameEntry::UI() ? GameEntry::UI()->MainCanvas() : nullptr;
    return canvas ? canvas->GetCamera() : nullptr;
}

// Converts a point to the interface's world, which has a camera of its own, so that it is seen at the same pixel.
Vec3 InInterface(Vec3 world, float z)
{
    auto sees = Camera::Main(), shows = InterfaceCamera();
    // Goes through screen coordinates: the main camera gives the pixel, and the interface's camera
    // turns it into a point on the plane at z. If either camera is missing, the point comes back
    // unchanged.
    return sees && shows ? shows->ToWorldOnPlane(Vec2(sees->ToScreen(world)), z) : world;
}

bool IsOnScreen(Vec3 point)
{
    auto shows = InterfaceCamera();
    if (!shows) return true;
    float x = shows->ToScreen(point).x;
    return x >= 0 && x <= shows->TargetSize().x;
}

// An arc above the straight line, or below it if it would leave the screen above.
std::vector<Vec3> FlightPath(Vec3 from, Vec3 to)
{
    constexpr int points = 19;
    constexpr float height = 3;
    Vec3 along = to - from, up{0, 1, 0};
    float length = glm::length(along);
    // Takes from up its share along the flight, which leaves a direction at right angles to it. A
    // flight along (4, 0, 0) leaves (0, 1, 0). With no distance at all, up is used as it is, which
    // avoids a division by zero.
    Vec3 aside = length > 0 ? up - along * (along.y / (length * length)) : up;
    // A vertical flight leaves nothing aside. It isn't normalized then, and the path stays
    // straight.
    if (glm::length(aside) > 0) aside = glm::normalize(aside) * height;
    Vec3 middle = (from + to) * 0.5f;
    constexpr float summit = 0.75f; // with room for the spark
    middle += IsOnScreen(middle + aside * summit) ? aside : -aside;

    std::vector<Vec3> path;
    for (int i = 0; i < points; ++i) {
        // A quadratic Bezier curve with middle as its control point. Halfway it has gone only half
        // as far aside as middle, so 3 units bend it by 1.5. As t runs from 0/18 to 18/18, the
        // first and last points are exactly from and to.
        float t = static_cast<float>(i) / (points - 1), rest = 1 - t;
        path.push_back(from * (rest * rest) + middle * (2 * rest * t) + to * (t * t));
    }
    return path;
}

} // namespace

void ParticlesManager::Created()
{
    InScene::Created();
    // Another manager is already in charge, so this one goes and doesn't outlive its scene.
    if (Instance() != this) return Owner().Destroy();
    Owner().KeepAcrossScenes();
}

void ParticlesManager::PlayAt(Ref<ParticleSystem> effect, Place at)
{
    if (at) RestartIn(effect, at->Position());
}

void ParticlesManager::PlayDressUpStartParticle()
{
    if (auto row = ProxyManager::userProxy()->GetCurrentDRCharacter())
        RestartIn(DressUpStartParticle, row->StarParticlePos);
}

void ParticlesManager::PlayDressUpEndParticle()
{
    if (auto row = ProxyManager::userProxy()->GetCurrentDRCharacter())
        RestartIn(DressUpEndParticle, row->EndParticlePos);
}

void ParticlesManager::PlayLegHairAnimation(Vec3 at)
{
    PlayIn(LegHairAnimation, at);
}

void ParticlesManager::PlayArmHairAnimation(Vec3 at)
{
    PlayIn(ArmHairAnimation, at);
}

void ParticlesManager::PlayWashHairAnimation(Vec3 at)
{
    PlayIn(WashHairAnimation, at);
}

void ParticlesManager::PlayWashAnimation(Place at, Action<> washed)
{
    PlayIn(WashAnimation, at ? at->Position() : Vec3(-0.29f, 2.84f, 0));
    // Called after two seconds even if there is no effect to play.
    CallLater(2, std::move(washed));
}

void ParticlesManager::PlayBlowHairAniamtion(bool on)
{
    // The bobbing loops without end, so it must be stopped before the wind is switched off or
    // begins anew.
    BlowHairSequence.Kill();
    if (!BlowHairAnimation) return;
    if (!on) return BlowHairAnimation->Stop();

    constexpr Vec3 beside{1, 3.1f, -1.43f};
    constexpr float lower = 2.5f, seconds = 0.5f;
    PlayIn(BlowHairAnimation, beside);
    Object& wind = BlowHairAnimation->Owner();
    Sequence bobs(&wind);
    // Down from 3.1 to 2.5 and up again, half a second each way, until killed.
    bobs.Append(MoveYTo(wind, lower, seconds)).Append(MoveYTo(wind, beside.y, seconds)).Loops(-1);
    BlowHairSequence = bobs;
}

void ParticlesManager::PlayDressUpClickParticle(Vec2 position)
{
    // Searched by name only while no effect is held; the one found is kept for later clicks.
    if (!DressUpClickParticle) {
        auto found = Object::FindInScenes("dressupClick");
        if (found) DressUpClickParticle = found->Get<ParticleSystem>();
    }
    if (!DressUpClickParticle) return;
    DressUpClickParticle->Owner().Rect()->SetPosition(position);
    DressUpClickParticle->Stop();
    DressUpClickParticle->Play();
}

void ParticlesManager::PlayFlyTaskParticle(int kind, Vec3 start, Action<> arrived, bool right)
{
    // The callback is moved into the routine, which goes on after this call has returned.
    StartRoutine(FlyTaskRoutine(kind, start, std::move(arrived), right));
}

Routine ParticlesManager::FlyTaskRoutine(int kind, Vec3 start, Action<> arrived, bool right)
{
    constexpr float speed = 6, gathers = 0.5f, aside = 0.3f;
    Vec3 to = TaskBtnPosition + Vec3(right ? aside : 0, 0, 0);
    Vec3 from = InInterface(start, to.z);
    // Measured along the straight line: 9 units take 1.5 s. The curve is longer, so the spark
    // itself is a little faster.
    float seconds = glm::distance(from, to) / speed;

    if (kind == Normal)
        RestartIn(FlyToTaskStartNormalParticles, from);
    else
        RestartIn(kind == Face ? FlyToTaskStartFaceParticles : FlyToTaskStartWholeParticles, start);
    // Hidden while the effect gathers, or the spark would still be seen where its last flight
    // ended.
    if (FlyToTaskParticles) FlyToTaskParticles->Owner().SetActive(false);
    co_await Seconds(gathers);

    if (FlyToTaskParticles) {
        Object& spark = FlyToTaskParticles->Owner();
        spark.SetPosition(from);
        spark.SetActive(true);
        MoveAlong(spark, FlightPath(from, to), seconds, PathKind::Straight).Ease(Ease::Linear);
    }
    // The movement isn't awaited; this wait has the same length, so the closing effect and the
    // callback come as the spark lands. Without a spark they come at the same time.
    co_await Seconds(seconds);
    RestartIn(TaskBtnCompleteParticles, to);
    arrived();
}

} // namespace NerioGame
