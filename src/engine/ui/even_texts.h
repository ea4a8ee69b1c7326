#pragma once

#include <vector>

#include "engine/core/routine.h"
#include "engine/ui/text.h"

namespace engine {

// Gives all texts below it that shrink to fit the size of the smallest one, as for the names of buttons side by side.
class EvenTexts : public Component
{
    FIELDS(EvenTexts, Component)
protected:
    void Activated() override;

private:
    struct Member
    {
        Ref<Text> text;
        float size; // the one it had at first
    };
    void FindTexts();
    void TextChanged();
    Routine MakeEven();

    std::vector<Member> m_texts;
    bool m_isWaiting = false;
};

} // namespace engine
