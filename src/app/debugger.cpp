/*
 * Keeps the latest log lines and writes them into a window that is made from its template when it
 * is first switched on. Lines are collected while it is hidden too, so it opens with what came
 * before.
 */
#include "app/debugger.h"

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/ui/text.h"

namespace app {

using namespace engine;

static constexpr size_t mostLines = 20;

void Debugger::Created()
{
    Log::Listen(Bind(this, &Debugger::Add));
}

void Debugger::SetActiveWindow(bool active)
{
    if (active && !m_window) {
        auto window = Assets::Load<Template>("UI/DebuggerWindow");
        if (!window) return;
        m_window = window->Instantiate(Owner());
    }
    if (m_window) m_window->SetActive(active);
    Show();
}

void Debugger::Add(const LogLine& line)
{
    m_lines.push_back(line.text);
    // The 21st line pushes out the oldest.
    if (m_lines.size() > mostLines) m_lines.pop_front();
    Show();
}

void Debugger::Show() const
{
    if (!ActiveWindow()) return;
    std::string text;
    for (const std::string& line : m_lines) text += line + "\n";
    m_window->GetBelow<Text>()->SetText(text);
}

REGISTER_TYPE(Debugger);

} // namespace app
