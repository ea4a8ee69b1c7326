#include "joined_drawing.h"

#include <algorithm>
#include <limits>
#include <sstream>
#include <string_view>

namespace content {

namespace {

// Empty when the mark isn't there: a broken drawing is reported where it is drawn by itself.
std::string After(const std::string& text, std::string_view mark)
{
    size_t found = text.find(mark);
    return found == std::string::npos ? "" : text.substr(found + mark.size());
}

struct Area
{
    float left = std::numeric_limits<float>::max(), top = left, right = -left, bottom = -left;

    void Add(const std::string& drawing)
    {
        float x = 0, y = 0, width = 0, height = 0;
        std::istringstream(After(drawing, "viewBox=\"")) >> x >> y >> width >> height;
        left = std::min(left, x);
        top = std::min(top, y);
        right = std::max(right, x + width);
        bottom = std::max(bottom, y + height);
    }
};

// Without its outer element, and with a number before each id, so that no two drawings share one.
std::string Inside(const std::string& drawing, size_t number)
{
    std::string inside = After(After(drawing, "<svg"), ">");
    inside.resize(std::min(inside.size(), inside.rfind("</svg>")));
    for (std::string_view mark : {" id=\"", "url(#", "href=\"#"}) {
        for (size_t at = inside.find(mark); at != std::string::npos; at = inside.find(mark, at + mark.size())) {
            inside.insert(at + mark.size(), std::to_string(number) + "-");
        }
    }
    return inside;
}

} // namespace

std::string JoinDrawings(const std::vector<std::string>& drawings)
{
    Area area;
    for (const std::string& drawing : drawings) area.Add(drawing);
    std::ostringstream joined;
    joined << "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"" << area.left << ' ' << area.top << ' '
           << area.right - area.left << ' ' << area.bottom - area.top << "\">";
    for (size_t i = 0; i < drawings.size(); ++i) joined << "<g>" << Inside(drawings[i], i) << "</g>";
    joined << "</svg>";
    return joined.str();
}

} // namespace content
