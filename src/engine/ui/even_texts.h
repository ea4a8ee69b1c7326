#pragma once

#include <vector>

#include "engine/core/routine.h"
#include "engine/ui/text.h"

namespace engine {

// The texts below that shrink to fit are all as small as the smallest of them: the names of buttons side by side.
class EvenTexts : public Component
{
    FIELDS(EvenTexts, Component)
protected:
    void Activated() override;

private:
    struct Member
    {
        Ref<Text> text;
        float size; // that it was made in
    };
    void FindTexts();
    void TextChanged();
    Routine MakeEven();

    std::vector<Member> m_texts;
    bool m_isWaiting = false;
};

} // namespace engine
