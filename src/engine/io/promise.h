#pragma once

#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/frame.h"
#include "engine/core/main_thread.h"

namespace engine {

// A result that comes later, a value or an error. It settles once: what comes after that is ignored. Copies are the
// same promise.
template<class T> class Promise
{
public:
    // If it has settled already, the callback comes in the next frame.
    const Promise& Then(Action<const T&> action) const
    {
        if (m_state->value)
            MainThread::Post([state = m_state, action] { action(*state->value); });
        else if (!m_state->error)
            m_state->onValue.push_back(std::move(action));
        return *this;
    }
    const Promise& Catch(Action<const std::string&> action) const
    {
        if (m_state->error)
            MainThread::Post([state = m_state, action] { action(*state->error); });
        else if (!m_state->value)
            m_state->onError.push_back(std::move(action));
        return *this;
    }

    void Resolve(T value) const
    {
        if (!IsSettled()) Tell(m_state->value.emplace(std::move(value)), m_state->onValue);
    }
    void Reject(std::string error) const
    {
        if (!IsSettled()) Tell(m_state->error.emplace(std::move(error)), m_state->onError);
    }
    bool IsSettled() const { return m_state->value || m_state->error; }

private:
    struct State
    {
        std::optional<T> value;
        std::optional<std::string> error;
        std::vector<Action<const T&>> onValue;
        std::vector<Action<const std::string&>> onError;
    };

    template<class V> void Tell(const V& result, std::vector<Action<const V&>>& actions) const
    {
        auto state = m_state; // a callback may drop the last copy of the promise
        auto due = std::exchange(actions, {});
        state->onValue.clear(); // these will never be called, and may refer to the promise themselves
        state->onError.clear();
        for (auto& action : due) {
            Guarded("a promise's callback", [&] { action(result); });
        }
    }

    std::shared_ptr<State> m_state = std::make_shared<State>();
};

} // namespace engine
