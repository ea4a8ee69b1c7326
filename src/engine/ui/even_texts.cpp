#include "engine/ui/even_texts.h"

#include <algorithm>

#include "engine/core/fields.h"

namespace engine {

REGISTER_TYPE(EvenTexts);

void EvenTexts::Activated()
{
    if (m_texts.empty()) FindTexts();
    m_isWaiting = false;
    TextChanged();
}

void EvenTexts::FindTexts()
{
    for (Text* text : Owner().GetAllBelow<Text>(true)) {
        if (!text->Style().bestFit) continue;
        m_texts.push_back({text, text->Style().size});
        text->onChanged = Bind(this, &EvenTexts::TextChanged);
    }
}

void EvenTexts::TextChanged()
{
    if (m_isWaiting) return;
    m_isWaiting = true;
    StartRoutine(MakeEven());
}

Routine EvenTexts::MakeEven()
{
    co_await EndOfFrame(); // the texts have their final boxes by then
    std::erase_if(m_texts, [](const Member& member) { return !member.text; });
    for (auto& [text, size] : m_texts) text->SetSize(size);
    Layout::Now(); // a row may have given them only the room that smaller letters needed
    float scale = 1;
    for (auto& [text, size] : m_texts) {
        if (text->Owner().IsActive()) scale = std::min(scale, text->LaidOut().Scale());
    }
    for (auto& [text, size] : m_texts) text->SetSize(size * scale);
    Layout::Now(); // while it still waits, so that the boxes' changes don't begin this anew
    m_isWaiting = false;
}

} // namespace engine
