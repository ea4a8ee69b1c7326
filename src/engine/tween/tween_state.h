#pragma once

#include <limits>
#include <memory>
#include <string>

#include "engine/core/action.h"
#include "engine/tween/motion.h"
#include "engine/tween/rising_curve.h"
#include "engine/tween/time_line.h"
#include "engine/tween/tween.h"

namespace engine {

// A tween or a sequence as it runs. Its time begins with its delay; a step's time is set by its sequence. A callback
// may kill or restart it, so code that has called one must compare `turn` afterwards.
class TweenState
{
public:
    static constexpr double endless = std::numeric_limits<double>::infinity();
    enum class Stage : uint8_t
    {
        Waiting,
        Running,
        Completed,
        Dead // killed, or its target is gone
    };

    bool HasBegun() const { return stage >= Stage::Running; }
    bool IsOver() const { return stage >= Stage::Completed; }
    bool IsOrphan() const { return hasOwner && !owner.Lasts(); }
    double End() const; // on its own clock
    double Span() const { return End() / speed; }
    double NextEvent() const; // the next time at which a callback may be due
    double Length() const { return line ? line->Length() : length; }

    void Advance(double to); // plays up to that time, through every event in order
    void MoveTo(double to);
    void MoveBackTo(double to);
    void Rewind();     // to its start value, without calls; it will run again
    void BeginAgain(); // the same change once more, from the value it finds then
    void Kill();
    void Complete();
    void Restart();

    Stage stage = Stage::Waiting;
    bool hasOwner = false;
    bool isStep = false; // of a sequence
    bool isRelative = false, isPaused = false, isRealTime = false;
    bool hasStart = false, repeatsChange = false, isFinishing = false;
    uint64_t handle = 0;
    uint32_t turn = 0;  // changes when it is killed, completed or restarted
    int64_t since = -1; // the frame in which it was made or set going: it counts from the next one on
    Tracked::Life owner;

    double time = 0, runStart = 0;
    double delay = 0, length = 0, speed = 1;
    int run = 0, runs = 1; // -1 = for ever
    LoopKind loopKind = LoopKind::Restart;
    engine::Ease ease = engine::Ease::Default;
    EaseCurve curve;
    std::shared_ptr<const RisingCurve> bend; // of a sequence
    std::unique_ptr<Motion> motion;
    std::unique_ptr<TimeLine> line; // of a sequence
    std::string id;
    Action<> onStart, onStep, onComplete, onKill;
    Action<float> onUpdate;

private:
    bool RunsBack() const { return loopKind == LoopKind::Yoyo && run % 2 == 1; }
    // False if the callback has changed `turn`.
    template<class... A> bool Call(const Action<A...>& action, A... arguments);
    bool Begin();
    bool Show(double inRun, bool backwards);
    void NextRun();
    void Finish();
    void Die();
};

} // namespace engine
