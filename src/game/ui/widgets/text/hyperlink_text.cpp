/*
 * Turns link tags into coloured letters and lays pictures over the room that quad tags leave. A
 * change of the wording first rewrites the text into `parsedText`, which is what gets laid out,
 * and notes for links and pictures where their vertices will be. `BuildMesh` later looks up these
 * places in the finished mesh to move the pictures, measure the links and underline them. A click
 * uses the boxes measured there, so the notes and the mesh must come from the same wording.
 */
#include "game/ui/widgets/text/hyperlink_text.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/core/text.h"
#include "engine/io/regex.h"
#include "engine/ui/screen_points.h"
#include "game/ui/widgets/text/bar.h"

namespace NerioGame {

REGISTER_TYPE(HyperlinkText);

PerRun<Func<Ptr<Sprite>, const std::string&>> HyperlinkText::funLoadSprite;

namespace {

// The same colour twice, as bytes for the bars and as markup for the letters: both have to change
// together.
constexpr Color32 linkColor{0xF3, 0x54, 0x54};
constexpr std::u16string_view linkBegin = u"<color=#F35454>", linkEnd = u"</color>";

void Include(Box& box, Vec2 point)
{
    Vec2 least = glm::min(box.Position(), point), most = glm::max(Vec2(box.Right(), box.Top()), point);
    box = {least.x, least.y, most.x - least.x, most.y - least.y};
}

} // namespace

// Markup

void HyperlinkText::Created()
{
    Text::Created();
    UpdateQuadImage();
}

void HyperlinkText::WordingChanged()
{
    // Comes before the base class hears of the change, because `Wording` returns the `parsedText`
    // that is made here.
    UpdateQuadImage();
    Text::WordingChanged();
}

std::string HyperlinkText::BuildLinkText(const std::string& text)
{
    static const Regex link(R"(<a href=([^>\n\s]+)>(.*?)(</a>))");
    links.clear();
    std::u16string units = ToUnits(text), built;
    size_t from = 0;
    for (auto& match : link.FindAll(units)) {
        built.append(units, from, match[0].begin - from).append(linkBegin);
        size_t first = built.size();
        built += match[2].text;
        // Every unit counts for four vertices, those of the markup too. In "a <a href=shop>b</a>"
        // the "b" follows 2 letters and the 15 units of the colour tag, so it is unit 17 with the
        // vertices 68 to 71.
        links.push_back({.firstVertex = static_cast<int>(4 * first),
                         .lastVertex = static_cast<int>(4 * built.size()) - 1,
                         .target = ToUtf8(match[1].text),
                         .hitRects = {}});
        built += linkEnd;
        from = match[0].End();
    }
    return ToUtf8(built.append(units, from));
}

void HyperlinkText::UpdateQuadImage()
{
    static const Regex quad(R"(<quad name=(.+?) size=(\d*\.?\d+%?) width=(\d*\.?\d+%?) />)");
    parsedText = BuildLinkText(GetText());
    quadVertexIndices.clear();
    for (auto& match : quad.FindAll(ToUnits(parsedText))) {
        Ref<Image> image = QuadImage(quadVertexIndices.size());
        // The fourth corner of the tag's first unit: a tag that begins at unit 10 gives 43.
        quadVertexIndices.push_back(static_cast<int>(4 * match[0].begin) + 3);
        std::string name = ToUtf8(match[1].text);
        if (!image->GetSprite() || image->GetSprite()->name != name) image->SetSprite(LoadSprite(name));
        float size = 0;
        ReadNumber(ToUtf8(match[2].text), size);
        image->Rect()->SetSize(Vec2(size));
        image->SetEnabled(true);
    }
    // Pictures that this wording doesn't need are only switched off, so that a later one can take
    // them again.
    for (size_t i = quadVertexIndices.size(); i < quadImages.size(); ++i) {
        if (quadImages[i]) quadImages[i]->SetEnabled(false);
    }
}

// Images are reused, beginning with those from the template.
Ref<Image> HyperlinkText::QuadImage(size_t index)
{
    // Empty references go first, so that an index below the size finds an image. The caller asks
    // for 0, 1, 2 and so on, so one new image at the end is enough when none is left.
    std::erase(quadImages, nullptr);
    if (quadImages.empty()) {
        for (Image* image : Owner().GetAllBelow<Image>()) quadImages.emplace_back(image);
    }
    if (index < quadImages.size()) return quadImages[index];
    Object& object = Owner().AddChild("Image");
    object.SetLayer(Owner().Layer());
    return quadImages.emplace_back(object.Add<Image>());
}

Ptr<Sprite> HyperlinkText::LoadSprite(const std::string& name)
{
    return *funLoadSprite ? (*funLoadSprite)(name) : Assets::Load<Sprite>(name);
}

// Drawing

void HyperlinkText::BuildMesh(Mesh& mesh)
{
    SignOf(u'_'); // a letter that comes later may move all others in their texture
    Text::BuildMesh(mesh);
    // Before the links are measured, so that a picture's letter inside a link already counts as a
    // point there.
    PlaceQuads(mesh);
    for (HyperlinkSpan& link : links) MeasureLink(link, mesh);
    Box underline = SignOf(u'_').uv;
    underline = {underline.Centre().x, underline.y, 0, underline.height}; // drawn out, its ends would fade
    for (const HyperlinkSpan& link : links) {
        // Each line is a copy: the bar gets a fifth of the font size as its height, 4 at size 20,
        // while the box for clicks stays as high as the letters.
        for (Box line : link.hitRects) {
            line.height = 0.2f * Style().size;
            AddBar(mesh, line, underline, linkColor);
        }
    }
}

// Each image comes where the text left room; the letter there shrinks to a point.
void HyperlinkText::PlaceQuads(Mesh& mesh) const
{
    for (size_t i = 0; i < quadVertexIndices.size(); ++i) {
        auto corner = static_cast<size_t>(quadVertexIndices[i]);
        if (corner >= mesh.vertices.size() || !quadImages[i]) continue;
        Vertex* quad = &mesh.vertices[corner - 3];
        Vec2 size = quadImages[i]->Rect()->Size();
        // From the lower left corner, half the size leads to the middle of the picture.
        quadImages[i]->Owner().SetLocalPosition(quad[3].position + Vec3(size / 2.0f, 0));
        for (int other : {1, 2, 3}) quad[other].position = quad[0].position;
    }
}

void HyperlinkText::MeasureLink(HyperlinkSpan& link, const Mesh& mesh) const
{
    link.hitRects.clear();
    int end = std::min(link.lastVertex, static_cast<int>(mesh.vertices.size()));
    for (int i = link.firstVertex; i < end; ++i) {
        Vec2 point = mesh.vertices[static_cast<size_t>(i)].position;
        // Only the first corner of a letter can begin a line. If a link covers the units 17 to 20
        // and a line begins with 19, vertex 76 opens a second box, so the gap between the two
        // lines isn't part of the link.
        bool beginsLine = i % 4 == 0 && std::ranges::count(LaidOut().Lines(), i / 4, &TextLine::firstUnit) > 0;
        if (link.hitRects.empty() || beginsLine)
            link.hitRects.push_back({point.x, point.y, 0, 0});
        else
            Include(link.hitRects.back(), point);
    }
}

void HyperlinkText::OnPointerClick(const PointerEvent& event)
{
    Mesh mesh;
    BuildMesh(mesh); // the text may be newer than the last drawing
    Vec2 point = ScreenToRectangle(event.position, *Rect(), event.camera);
    for (const HyperlinkSpan& link : links) {
        if (std::ranges::none_of(link.hitRects, [point](const Box& line) { return line.Contains(point); })) continue;
        std::string target = link.target; // a listener may change the text
        onHrefClick.Tell(target);
        // Has to leave the loop here, since a listener that changes the text refills `links`.
        return;
    }
}

} // namespace NerioGame
