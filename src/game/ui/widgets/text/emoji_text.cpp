#include "game/ui/widgets/text/emoji_text.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/core/log.h"
#include "engine/core/per_run.h"
#include "engine/core/text.h"
#include "engine/io/regex.h"

namespace NerioGame {

REGISTER_TYPE(EmojiText);

namespace {

constexpr std::u16string_view placeholder = u"%%";

std::vector<Regex::Match> FindTags(std::u16string_view text)
{
    static const Regex tag(R"(\[[a-z0-9A-Z]+\])");
    return tag.FindAll(text);
}

// Draws letters from the font's texture and emojis from their own. All such texts share it.
std::shared_ptr<Material> EmojiMaterial()
{
    static PerRun<std::shared_ptr<Material>> material;
    if (!*material) {
        *material = std::make_shared<Material>("emoji");
        auto picture = Assets::Load<Texture>("Material/Emoji/atlas");
        (*material)->SetTexture("_SecondTexture", {std::shared_ptr<void>(), picture.Get()}); // the asset store owns it
    }
    return *material;
}

} // namespace

// Index

const EmojiText::EmojiIndex& EmojiText::Index()
{
    struct Known
    {
        EmojiIndex index = ReadIndex();
    };
    static PerRun<Known> known;
    return known->index;
}

// A line for each below the heading, its columns split by tabs: the second is the tag, the fourth to sixth its square.
EmojiText::EmojiIndex EmojiText::ReadIndex()
{
    EmojiIndex index;
    auto file = Assets::Load<BytesAsset>("Material/Emoji/emoji");
    if (!file) return index;
    std::string text = file->Text();
    auto lines = Split(text, '\n');
    for (size_t i = 1; i < lines.size(); ++i) {
        if (lines[i].empty()) continue;
        auto columns = Split(lines[i], '\t');
        EmojiIndexEntry entry;
        bool isWhole = columns.size() >= 6 && ReadNumber(columns[3], entry.x) && ReadNumber(columns[4], entry.y) &&
                       ReadNumber(columns[5], entry.size);
        if (isWhole)
            index[std::string(columns[1])] = entry;
        else
            Log::Error("Line {0} of the emoji index makes no sense.", i + 1);
    }
    return index;
}

// Text

void EmojiText::Created()
{
    Text::Created();
    if (!GetMaterial()) SetMaterial(EmojiMaterial());
}

std::string EmojiText::emojiText() const
{
    std::u16string text = ToUnits(GetText()), shown;
    size_t from = 0;
    for (auto& tag : FindTags(text)) {
        shown.append(text, from, tag[0].begin - from).append(placeholder);
        from = tag[0].End();
    }
    return ToUtf8(shown.append(text, from));
}

void EmojiText::FindEmojis()
{
    emojis.clear();
    if (!Style().markup) return;
    size_t gone = 0; // how many more units the earlier tags had than the letters that replace them
    for (auto& tag : FindTags(ToUnits(GetText()))) {
        if (auto* entry = Index().Find(ToUtf8(tag[0].text))) {
            emojis.push_back({static_cast<int>(tag[0].begin - gone), *entry});
        }
        gone += tag[0].text.size() - placeholder.size();
    }
}

bool EmojiText::HasBacking(int unit) const
{
    return std::ranges::none_of(emojis, [unit](auto& emoji) { return unit == emoji.unit || unit == emoji.unit + 1; });
}

void EmojiText::BuildMesh(Mesh& mesh)
{
    FindEmojis();
    Text::BuildMesh(mesh);
    auto laidOut = static_cast<int>(mesh.vertices.size() / 4);
    std::erase_if(emojis, [laidOut](auto& emoji) { return emoji.unit + 1 >= laidOut; }); // cut off
    for (auto& emoji : emojis) PlaceEmoji(&mesh.vertices[4 * static_cast<size_t>(emoji.unit)], emoji.entry);

    // Removes the second letter of each emoji. It begins with the last one, so that the places of the others stay
    // right.
    for (size_t i = emojis.size(); i-- > 0;) {
        auto second = mesh.vertices.begin() + 4 * (emojis[i].unit + 1);
        mesh.vertices.erase(second, second + 4);
    }
    mesh.indices.resize(mesh.vertices.size() / 4 * 6);
}

// The first letter's quad turns into the square that both make room for. Its corners come in the opposite order.
void EmojiText::PlaceEmoji(Vertex* quad, const EmojiIndexEntry& emoji)
{
    float width = quad[1].position.x - quad[0].position.x, height = quad[1].position.y - quad[2].position.y;
    float side = 2 * width * 0.7f;
    float left = 0.3f * side, right = 1.3f * side - width, grown = (side - height) * 0.5f;
    float margin = emoji.size * 0.03125f * 0.5f; // keeps neighbouring emojis out
    float low = margin, high = emoji.size - margin;
    auto move = [&](Vertex corner, float x, float y, float u, float v) {
        corner.position += Vec3(x, y, 0);
        corner.uv1 = {emoji.x + u, 1 - (emoji.y + v)}; // textures begin at the top
        return corner;
    };
    const Vertex square[] = {
        move(quad[3], left, -grown, low, low),
        move(quad[2], right, -grown, high, low),
        move(quad[1], right, grown, high, high),
        move(quad[0], left, grown, low, high),
    };
    std::ranges::copy(square, quad);
}

} // namespace NerioGame
