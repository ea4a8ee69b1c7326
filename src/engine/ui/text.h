#pragma once

#include <string>
#include <string_view>

#include "engine/ui/graphic.h"

namespace engine {

class Font;
struct TextLayout;

enum class TextAlign
{
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};
ENUM_NAMES(TextAlign, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
           LowerRight)
enum class Overflow
{
    Wrap,
    Beyond,
    Cut
}; // across; down only the last two
ENUM_NAMES(Overflow, Wrap, Beyond, Cut)

// Everything that decides how a text looks and breaks. Named styles are kept in assets/UI/styles.xml.
struct TextStyle
{
    FIELDS(TextStyle, void, font, size, color, align, lineSpacing, across, down, markup, bestFit, leastSize,
           greatestSize, outline, outlineColor, shadow, shadowColor, embolden)

    std::string font = "text"; // "title", "text", "bold"
    float size = 14;
    Color color{0.231f, 0.137f, 0.314f, 1};
    TextAlign align = TextAlign::MiddleCenter;
    float lineSpacing = 1;
    Overflow across = Overflow::Wrap, down = Overflow::Beyond;
    bool markup = true;   // <color=#RRGGBB>, <size=20>, <b>, <quad .../>
    bool bestFit = false; // the greatest size that fits the rectangle
    float leastSize = 8, greatestSize = 40;
    float outline = 0; // width in units
    Color outlineColor;
    Vec2 shadow{0};
    Color shadowColor{0, 0, 0, 0.5f};
    float embolden = 0; // share of the size
};

class Text : public Graphic
{
    FIELDS(Text, Graphic, m_text, m_styleName, m_style)
public:
    const std::string& GetText() const { return m_text; }
    void SetText(std::string_view text);
    const TextStyle& Style() const { return m_style; }
    void SetStyle(TextStyle style);
    void SetStyle(std::string_view name);
    float Size() const { return m_style.size; }
    void SetSize(float size);
    void SetAlign(TextAlign align);

    // Measuring changes nothing and equals what is drawn.
    Vec2 PreferredSize(float greatestWidth = 0) const; // 0 = unbounded
    const TextLayout& Layout() const;                  // laid out now if it has to be
    int ShownUnits() const { return m_shownUnits; }
    void SetShownUnits(int units); // for typewriters; -1 = all

    void BuildMesh(Mesh& mesh) override;
    const Texture* MainTexture() const override;
    Action<> onLaidOut;

private:
    std::string m_text, m_styleName;
    TextStyle m_style;
    int m_shownUnits = -1;
};

} // namespace engine
