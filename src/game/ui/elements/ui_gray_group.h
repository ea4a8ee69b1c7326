#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace engine {
class Text;
}

namespace NerioGame {

class Outline8;
class UIGray;

// Takes the colours out of a whole card: its pictures and the outlines of its texts, as they were when it was made.
class UIGrayGroup : public Component
{
    FIELDS(UIGrayGroup, Component, isGray)
public:
    void SetGray(bool gray);

protected:
    void Created() override;

private:
    struct Outlined
    {
        Ref<Outline8> outline;
        Color color;
    };

    bool isGray = false;
    std::vector<Ref<UIGray>> grays;
    std::vector<Ref<Text>> texts;
    std::vector<Outlined> outlines;
};

} // namespace NerioGame
