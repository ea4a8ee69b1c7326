#pragma once

#include <deque>

#include "engine/core/fields.h"
#include "engine/core/log.h"

namespace app {

// A window over the game that shows the latest lines of the log, for developers. Touches go through it.
class Debugger : public engine::Component
{
    FIELDS(Debugger, Component)
public:
    bool ActiveWindow() const { return m_window && m_window->IsActive(); }
    void SetActiveWindow(bool active);

protected:
    void Created() override;

private:
    void Add(const engine::LogLine& line);
    void Show() const;

    std::deque<std::string> m_lines;
    engine::Ref<engine::Object> m_window;
};

} // namespace app
