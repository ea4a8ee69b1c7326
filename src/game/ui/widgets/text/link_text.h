#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/events.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Underlines each line of the text on the same object with a bar that fades while it is pressed. The text's object has
// no other children.
class LinkText : public Component, public PointerDownHandler, public PointerUpHandler
{
    FIELDS(LinkText, Component)
public:
    void OnPointerDown(const PointerEvent&) override { PaintBars(0.7f); }
    void OnPointerUp(const PointerEvent&) override { PaintBars(1); }

protected:
    void Started() override;

private:
    struct LinkSpan
    {
        Color barColor;
        Vec2 position{0};
        float width = 0, thickness = 1;
        Vec2 pivot{0};
    };
    void Update() override;
    int MeasureTextWidth() const;
    std::vector<LinkSpan> BuildLineSpans() const;
    void BuildUnderlineImages(const std::vector<LinkSpan>& spans);
    void PaintBars(float alpha) const;

    struct Bar
    {
        Ref<Image> image;
        std::shared_ptr<Texture> texture;
        Color color;
    };
    Ref<Text> textComponent;
    int builtCharCount = -1; // not yet
    std::vector<Bar> underlineImages;
    int textWidth = 0;
};

} // namespace NerioGame
