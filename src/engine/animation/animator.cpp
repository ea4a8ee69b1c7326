/*
 * Runs an object through named states, each of which moves properties along keys and calls
 * operations at set times. `Activated` builds a `Playing`, which binds the moves of all states
 * once, and starts it at the first state. Each `Move` looks for a way to another state, advances
 * the time, follows `then` when a state ends, and writes the values. Operations that fall due are
 * only queued there; `TellNotices` calls them.
 */
#include "engine/animation/animator.h"

#include <algorithm>
#include <deque>

#include "engine/animation/animated_property.h"
#include "engine/animation/animator_content.h"
#include "engine/animation/play_head.h"
#include "engine/core/frame.h"
#include "engine/core/log.h"

namespace engine {

REGISTER_TYPE(Animator);

namespace {

constexpr int mostStatesAFrame = 16; // states without length may lead round in a circle

} // namespace

// The states as one object goes through them.
class Animator::Playing
{
public:
    // All states are bound before any is shown, so the rest values are those from before this
    // `Playing` moved anything. An empty path means the owner; a path that leads to no object is
    // skipped.
    Playing(const AnimatorData::Content& data, Object& owner) : m_data(data)
    {
        for (auto& [name, state] : data.states) {
            for (auto& [path, moves] : state.moves) {
                Ref<Object> target = path.empty() ? Ref<Object>(owner) : owner.Find(path);
                for (auto& [property, keys] : moves) {
                    if (target) Bind(state, *target, property, keys);
                }
            }
        }
    }

    void Start()
    {
        // Earlier orders are forgotten, but `m_state` is kept, so that `Enter` can restore what
        // the earlier state moved.
        m_values.Clear();
        m_triggers.clear();
        m_held.assign(m_data.enter.Size(), false);
        if (!m_data.states.IsEmpty()) Enter(m_data.states.At(0).first);
    }

    void Enter(std::string_view name, double late = 0)
    {
        const AnimatorState* state = m_data.states.Find(name);
        if (!state) return;
        for (const Line& line : m_lines) {
            // Puts back what only the old state moved; the rest is left for the new one to write.
            // On the first entry `m_state` is null, matches no line, and nothing is restored.
            if (line.state == m_state && !Moves(*state, line.property)) m_properties[line.property].Restore();
        }
        m_state = state;
        m_stateName = name;
        m_head = PlayHead(late);
        // Differs from the time at the start, so the next `Show` writes everything, texts
        // included.
        m_shownAt = -1;
    }
    void JumpTo(float fraction)
    {
        if (m_state && fraction > 0) m_head.JumpTo(fraction * m_state->length);
    }

    void Move(double seconds)
    {
        if (!m_state) return;
        if (auto next = TakeWay()) Enter(*next);
        for (int i = 0; i < mostStatesAFrame && !m_head.HasEnded(); ++i) {
            seconds = Advance(seconds);
            if (m_head.HasEnded() && !m_state->then.empty()) Enter(m_state->then, seconds);
        }
        Show();
    }

    void SetValue(std::string_view name, float value) { m_values[std::string(name)] = value; }
    void SetTrigger(std::string_view name)
    {
        // A trigger is kept once however often it is set. It waits until a way that tests it is
        // taken, it is reset, or the states start over.
        if (!IsTriggered(name)) m_triggers.emplace_back(name);
    }
    void ResetTrigger(std::string_view name) { std::erase(m_triggers, name); }
    const std::string& State() const { return m_stateName; }
    bool HasEnded() const { return !m_state || m_head.HasEnded(); }

    std::deque<const std::string*> calls; // operations that are due

private:
    struct Line
    {
        const AnimatorState* state;
        size_t property;
        AnimatedProperty::Keys keys;
    };

    void Bind(const AnimatorState& state, Object& target, const std::string& name, const std::string& text)
    {
        // States that move the same property share one entry and so its rest value. The index is
        // taken before `emplace_back` can invalidate `known`; for a new property it is the old
        // size, where the new entry lands.
        auto known = std::ranges::find_if(m_properties, [&](auto& property) { return property.Is(target, name); });
        size_t index = known - m_properties.begin();
        if (known == m_properties.end()) m_properties.emplace_back(target, name);
        if (!m_properties[index].Exists()) return;
        if (auto keys = m_properties[index].ReadKeys(text))
            m_lines.push_back({&state, index, *std::move(keys)});
        else
            Log::Warning("an animator can't move \"{0}\" of {1} by \"{2}\"", name, target.Name(), text);
    }

    bool Moves(const AnimatorState& state, size_t property) const
    {
        return std::ranges::any_of(m_lines,
                                   [&](auto& line) { return line.state == &state && line.property == property; });
    }

    double Advance(double seconds)
    {
        auto pass = [&](const PlayHead::Stretch& passed) {
            for (auto& [operation, times] : m_state->calls) {
                for (float time : times) {
                    if (passed.Has(time)) calls.push_back(&operation);
                }
            }
        };
        return m_head.Advance(seconds, m_state->length, m_state->loops, pass, [] {});
    }

    void Show()
    {
        if (m_head.Time() == m_shownAt) return; // it stands still, so others may move the same things now
        // The time is noted before anything is written, so that a state entered during the writes
        // keeps its -1.
        double before = std::exchange(m_shownAt, m_head.Time());
        const AnimatorState* shown = m_state; // what it switches on or off may lead to another
        for (size_t i = 0; i < m_lines.size() && m_state == shown; ++i) {
            const Line& line = m_lines[i];
            if (line.state == shown) m_properties[line.property].Show(line.keys, m_shownAt, before);
        }
    }

    // An "enter" condition only counts when it becomes true: a value that stays doesn't lead to the state again.
    const std::string* TakeWay()
    {
        const std::string* next = nullptr;
        for (auto& [to, condition] : m_state->leave) {
            if (!next && Holds(condition)) next = Take(to, condition);
        }
        for (size_t i = 0; i < m_data.enter.Size(); ++i) {
            auto& [to, condition] = m_data.enter.At(i);
            if (!next && !m_held[i] && Holds(condition)) next = Take(to, condition);
            // Runs even when a way was already found, so that `m_held` keeps up. It asks after
            // `Take`, when a used trigger no longer holds and can count again once set. With a
            // test for more than 1, a value that stays at 2 leads here once, and again only after
            // a frame at 1 or less.
            m_held[i] = Holds(condition);
        }
        return next;
    }
    const std::string* Take(const std::string& to, const AnimatorCondition& condition)
    {
        for (auto& test : condition.tests) ResetTrigger(test.parameter);
        return &to;
    }

    bool Holds(const AnimatorCondition& condition) const
    {
        // A condition without tests always holds. A test without one of the four signs asks for a
        // value other than 0 or a waiting trigger.
        return std::ranges::all_of(condition.tests, [&](const AnimatorCondition::Test& test) {
            float value = m_values.Get(test.parameter);
            switch (test.sign) {
            case '=': return value == test.value;
            case '!': return value != test.value;
            case '<': return value < test.value;
            case '>': return value > test.value;
            default: break;
            }
            return value != 0 || IsTriggered(test.parameter);
        });
    }
    bool IsTriggered(std::string_view name) const { return std::ranges::find(m_triggers, name) != m_triggers.end(); }

    const AnimatorData::Content& m_data;
    std::vector<AnimatedProperty> m_properties;
    std::vector<Line> m_lines;
    OrderedMap<std::string, float> m_values;
    std::vector<std::string> m_triggers;
    std::vector<bool> m_held; // whether each "enter" condition was true before
    const AnimatorState* m_state = nullptr;
    std::string m_stateName;
    PlayHead m_head;
    double m_shownAt = -1;
};

Animator::Animator() = default;

Animator::~Animator() = default;

void Animator::SetData(Ptr<AnimatorData> data)
{
    m_data = data;
    m_playing = nullptr;
    if (IsRunning()) Activated();
}

void Animator::Activated()
{
    if (!m_data) return;
    // Must be worked out before `m_playsIn` changes. With the same version the states go on where
    // they stood. With another they start over, but in the same `Playing`, since a new one would
    // take animated values for its rest values.
    bool goesOn = m_playing && m_playsIn == Owner().ActivityVersion();
    if (!m_playing) m_playing = std::make_shared<Playing>(*m_data->content, Owner());
    if (!goesOn) m_playing->Start();
    m_playsIn = Owner().ActivityVersion();
    StartMoving();
}

void Animator::Deactivated()
{
    StopMoving();
}

void Animator::SetTrigger(std::string_view name)
{
    if (TakesOrders()) m_playing->SetTrigger(name);
}

void Animator::ResetTrigger(std::string_view name)
{
    if (m_playing) m_playing->ResetTrigger(name);
}

void Animator::SetFloat(std::string_view name, float value)
{
    if (TakesOrders()) m_playing->SetValue(name, value);
}

void Animator::Play(std::string_view state, float fraction)
{
    if (!TakesOrders() || !m_data->content->states.Contains(state)) return;
    m_playing->Enter(state);
    m_playing->JumpTo(fraction);
}

std::string Animator::State() const
{
    return m_playing ? m_playing->State() : std::string();
}

bool Animator::IsPlaying() const
{
    return IsMoving() && m_playing && !m_playing->HasEnded();
}

bool Animator::TakesOrders() const
{
    // Once the activity version has changed, orders are dropped until `Activated` has run, as its
    // `Start` would clear them anyway.
    return m_playing && m_playsIn == Owner().ActivityVersion();
}

void Animator::Move()
{
    if (auto playing = m_playing) playing->Move(Clock::Delta() * speed); // what it moves may replace the data
}

void Animator::TellNotices()
{
    while (m_playing && !m_playing->calls.empty()) {
        // Refers to the name in the data, not to the queue's entry, so the pop doesn't end it.
        const std::string& operation = *m_playing->calls.front();
        m_playing->calls.pop_front();
        for (Component* component : Owner().Components()) {
            const TypeInfo* type = TypeInfo::Find(typeid(*component));
            const Operation* found = type ? type->FindOperation(operation) : nullptr;
            if (!found) continue;
            Guarded(operation, [&] { found->call(type->fromComponent(*component), {}); });
            // Only the first component that has the operation gets it. Leaving the loop also
            // matters because the call could change the owner's components.
            break;
        }
        // An operation that stops the animator also drops those still queued behind it.
        if (m_playing && !IsMoving()) m_playing->calls.clear();
    }
}

} // namespace engine
