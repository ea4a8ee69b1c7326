#include <algorithm>

#include "app/forms.h"
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/rectangle.h"

namespace app {

using namespace engine;

void FormGroup::SetDepth(int depth)
{
    if (depth == m_depth) return;
    m_depth = depth;
    for (auto& form : m_forms) form->m_depthInGroup = 0; // so that `Refresh` tells all forms their depth again
    DepthChanged();
    Refresh();
}

std::shared_ptr<FormRecord> FormGroup::Get(std::string_view assetPath) const
{
    auto found =
        std::find_if(m_forms.begin(), m_forms.end(), [&](auto& form) { return form->m_assetPath == assetPath; });
    return found == m_forms.end() ? nullptr : *found;
}

std::shared_ptr<FormRecord> FormGroup::Current() const
{
    return m_forms.empty() ? nullptr : m_forms.front();
}

// Goes from the front to the back. A form under another one is covered. It is also paused if any form above it asks for
// that. A hook may open or close forms, which calls this function again; then the outer call stops, as the rest of what
// it knows is outdated.
void FormGroup::Refresh()
{
    const int turn = ++m_refreshes;
    auto tell = [&](FormRecord& form, bool& state, bool now, void (FormLogic::*begins)(), void (FormLogic::*ends)()) {
        if (turn != m_refreshes || state == now || !form.m_logic) return;
        state = now;
        Guarded("form hook", [&] { ((*form.m_logic).*(now ? begins : ends))(); });
    };
    int place = Count();
    bool isPaused = false, isCovered = false;
    for (auto& form : std::vector(m_forms)) {
        if (turn != m_refreshes) return;
        if (form->m_logic && form->m_depthInGroup != place) {
            form->m_depthInGroup = place;
            Guarded("OnDepthChanged", [&] { form->m_logic->OnDepthChanged(m_depth, place); });
        }
        if (form->m_isPaused && !isPaused) form->m_activeSince = Clock::Frame();
        tell(*form, form->m_isPaused, isPaused, &FormLogic::OnPause, &FormLogic::OnResume);
        tell(*form, form->m_isCovered, isCovered, &FormLogic::OnCover, &FormLogic::OnReveal);
        isCovered = true;
        isPaused = isPaused || form->m_pausesCovered;
        --place;
    }
}

void FormLogic::SetVisible(bool visible)
{
    m_visible = visible;
    Owner().SetActive(visible);
}

void FormLogic::OnOpen(const Any&)
{
    SetVisible(true);
}

void FormLogic::OnClose(bool, const Any&)
{
    SetVisible(false);
}

void FormLogic::OnPause()
{
    SetVisible(false);
}

void FormLogic::OnResume()
{
    SetVisible(true);
}

REGISTER_TYPE(FormGroup);

} // namespace app
