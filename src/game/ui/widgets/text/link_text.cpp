/*
 * Draws a bar under each laid out line, as a child image with a texture of its own. `Update` waits
 * for the number of laid out units to change, then measures the lines, replaces all bars and gives
 * them a common width. Presses only repaint the textures that are there.
 */
#include "game/ui/widgets/text/link_text.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/text.h"

namespace NerioGame {

REGISTER_TYPE(LinkText);

void LinkText::Started()
{
    textComponent = Get<Text>();
    textComponent->takesHits = true;
    textWidth = MeasureTextWidth();
}

int LinkText::MeasureTextWidth() const
{
    float width = 0;
    for (char16_t unit : ToUnits(textComponent->GetText())) width += textComponent->SignOf(unit).advance;
    return static_cast<int>(width);
}

void LinkText::Update()
{
    int charCount = static_cast<int>(textComponent->LaidOut().Units().size());
    // The count starts at -1, so the first update builds the bars even for an empty text.
    if (charCount == builtCharCount) return;
    builtCharCount = charCount;
    BuildUnderlineImages(BuildLineSpans());
    int width = textWidth / static_cast<int>(underlineImages.size());
    for (const Bar& bar : underlineImages) bar.image->Rect()->SetWidth(static_cast<float>(width));
}

std::vector<LinkText::LinkSpan> LinkText::BuildLineSpans() const
{
    const TextStyle& style = textComponent->Style();
    auto align = static_cast<int>(style.align);
    // Reads the alignment as a cell in a grid of three columns, counted row by row from the top
    // left. The value 5 is column 2 in row 1, which gives the pivot (1, 0.5). The division by 3
    // must stay one of integers.
    Vec2 pivot(static_cast<float>(align % 3) / 2, 1 - static_cast<float>(align / 3) / 2);
    // A tenth of the font size in whole pixels: 2 at size 24, and at least 1, as it becomes the
    // texture's height.
    auto thickness = static_cast<float>(std::max(static_cast<int>(style.size) / 10, 1));
    std::vector<LinkSpan> spans;
    for (const TextLine& line : textComponent->LaidOut().Lines()) {
        spans.push_back({style.color, {line.left, line.top - line.height}, line.width, thickness, pivot});
    }
    return spans;
}

void LinkText::BuildUnderlineImages(const std::vector<LinkSpan>& spans)
{
    Object& parent = textComponent->Owner();
    parent.DestroyChildren();
    underlineImages.clear();
    for (const LinkSpan& span : spans) {
        Object& object = parent.AddChild(Format("underline{0}", underlineImages.size()));
        auto texture =
            std::make_shared<Texture>(std::max(static_cast<int>(span.width), 1), static_cast<int>(span.thickness));
        auto sprite = Sprite::FromTexture(texture);
        sprite->pivot = Vec2(0);
        auto image = object.Add<Image>();
        image->SetSprite(std::move(sprite));
        image->SetNativeSize();
        object.Rect()->SetPivot(span.pivot);
        // The position is that of the pivot, so it moves right by the pivot's share of the width:
        // a line from 10 with width 80 and pivot 0.5 is placed at 50.
        object.SetLocalPosition({span.position.x + span.width * span.pivot.x, span.position.y, 0});
        underlineImages.push_back({image, std::move(texture), span.barColor});
    }
    PaintBars(1);
}

void LinkText::PaintBars(float alpha) const
{
    for (const Bar& bar : underlineImages) {
        // Starts from the stored colour, not from the painted one, so repeated presses don't fade
        // the bar further.
        Color32 color = ToBytes(bar.color.WithAlpha(bar.color.a * alpha));
        for (int y = 0; y < bar.texture->Height(); ++y) {
            for (int x = 0; x < bar.texture->Width(); ++x) bar.texture->SetPixel(x, y, color);
        }
        bar.texture->Apply();
    }
}

} // namespace NerioGame
