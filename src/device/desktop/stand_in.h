#pragma once

#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "device/service.h"
#include "engine/core/format.h"
#include "engine/core/main_thread.h"
#include "engine/core/timer.h"

namespace device {

// Answers that a test gives in place of the player or of a server, the first one first.
template<class Answer> class Answers
{
public:
    struct Given
    {
        Answer answer;
        float seconds; // how late it comes
    };
    void Add(Answer answer, float seconds = 0) { m_given.push_back({std::move(answer), seconds}); }
    std::optional<Given> Take()
    {
        if (m_given.empty()) return std::nullopt;
        Given first = std::move(m_given.front());
        m_given.pop_front();
        return first;
    }

private:
    std::deque<Given> m_given;
};

// What the desktop's services have in common.
template<class Self, class Interface> class StandIn : public Interface
{
public:
    static Self& Current() { return dynamic_cast<Self&>(Interface::Current()); }

    std::vector<std::string> calls; // "Load RewardVideo tu_lucky_spin_r"; the latest thousand

protected:
    template<class... A> void Note(std::string_view format, const A&... arguments)
    {
        if (calls.size() == 1000) calls.erase(calls.begin());
        calls.push_back(engine::Format(format, arguments...));
    }

    // In a later frame, so many real seconds from now.
    template<class F> void Later(F answer, float seconds = 0)
    {
        engine::Action<> call = engine::Bind(this, std::move(answer));
        auto post = [call] { engine::MainThread::Post([call] { call(); }); };
        if (seconds > 0)
            engine::StartTimer(this, seconds, engine::Bind(this, post), {.realTime = true});
        else
            post();
    }
};

} // namespace device
