#pragma once

#include <optional>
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

// Takes the colours out of a whole card, its pictures and the outlines of its texts, and gives them back.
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
    struct GreyText
    {
        Ref<Text> text;
        std::optional<Color> outline; // its own, if it has one beside its style's
    };

    void GreyTexts(bool gray);

    bool isGray = false;
    std::vector<Ref<UIGray>> grays;
    std::vector<GreyText> greyTexts;
    std::vector<Outlined> outlines;
};

} // namespace NerioGame
