/*
 * Reads the type sheet into two maps, fonts and styles by name, and answers lookups from them.
 * Fonts are made first, then linked to their bold partners, then the styles are read from top to
 * bottom. The font loader and the lookup of named styles at the end both go through the one sheet.
 * Mistakes in fonts and styles are mostly thrown as errors that name the sheet and the entry.
 */
#include <map>

#include <pugixml.hpp>

#include "engine/assets/assets.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/per_run.h"
#include "engine/ui/font.h"
#include "engine/ui/text_style.h"
#include "engine/ui/type/font_file.h"

namespace engine {

namespace {

constexpr const char* sheetPath = "UI/type.xml";

// The fonts and text styles that UI/type.xml names.
class TypeSheet
{
public:
    TypeSheet()
    {
        auto source = Assets::Load<BytesAsset>(sheetPath);
        if (!source) throw Error(Format("{0} is missing", sheetPath));
        pugi::xml_document document;
        auto result = document.load_buffer(source->bytes.data(), source->bytes.size());
        if (!result) throw Error(Format("{0}: {1}", sheetPath, result.description()));
        for (auto node : document.child("type").children("font")) ReadFont(node);
        // A second pass, since a font may name a bold partner that stands further down. The
        // pointer stays good because a map doesn't move its entries when others are added. A
        // partner that isn't found is passed over without an error.
        for (auto node : document.child("type").children("font")) {
            auto bold = m_fonts.find(node.attribute("bold").value());
            if (bold != m_fonts.end()) m_fonts.at(node.attribute("name").value()).SetBold(&bold->second);
        }
        for (auto node : document.child("type").children("style")) ReadStyle(node);
    }

    Font* FindFont(std::string_view name)
    {
        // The maps compare with std::less<>, so a view can be looked up without making a string of
        // it.
        auto found = m_fonts.find(name);
        return found == m_fonts.end() ? nullptr : &found->second;
    }
    const TextStyle* FindStyle(std::string_view name) const
    {
        auto found = m_styles.find(name);
        return found == m_styles.end() ? nullptr : &found->second;
    }

private:
    void ReadFont(pugi::xml_node node)
    {
        std::vector<Font::Face> faces;
        for (auto face : node.children("face")) {
            Font::Face read{.file = FileNamed(face.attribute("file").value())};
            // The value already in the face serves as the default, so a missing attribute changes
            // nothing.
            read.stroke = face.attribute("stroke").as_float(read.stroke);
            read.lineHeight = face.attribute("lineHeight").as_float(read.lineHeight);
            read.language = face.attribute("language").value();
            faces.push_back(std::move(read));
        }
        std::string name = node.attribute("name").value();
        if (faces.empty()) throw Error(Format("{0}: the font \"{1}\" has no face", sheetPath, name));
        // If two fonts share a name, the first one stays.
        m_fonts.try_emplace(std::move(name), std::move(faces));
    }

    // A style begins as a copy of the one it is like.
    void ReadStyle(pugi::xml_node node)
    {
        std::string name = node.attribute("name").value();
        TextStyle style;
        if (auto like = node.attribute("like")) {
            // Styles are entered as they are read, so the base must stand above. It is copied with
            // all it took from its own base.
            const TextStyle* base = FindStyle(like.value());
            if (!base) throw Error(Format("{0}: no style \"{1}\" above \"{2}\"", sheetPath, like.value(), name));
            style = *base;
        }
        for (auto attribute : node.attributes()) {
            std::string_view field = attribute.name();
            if (field == "name" || field == "like") continue;
            // Attributes are matched with the fields of TextStyle by name, and the field's type
            // reads the value. An unknown name and an unreadable value end in the same error.
            const Field* known = TypeOf<TextStyle>().FindField(field);
            if (!known || !known->type.FromText(known->address(&style), attribute.value())) {
                throw Error(
                    Format("{0}: style \"{1}\" can't take {2}=\"{3}\"", sheetPath, name, field, attribute.value()));
            }
        }
        // Unlike with fonts, a later style of the same name replaces the earlier one. It may even
        // be like that one, as the base is copied before.
        m_styles[name] = style;
    }

    // They stay for good: reading them anew for each run of the game would only cost time.
    static std::shared_ptr<const FontFile> FileNamed(const std::string& name)
    {
        static std::map<std::string, std::shared_ptr<const FontFile>> files;
        // Asking for a name enters an empty pointer. If loading throws, that pointer stays empty
        // and the next request tries again.
        auto& file = files[name];
        if (!file) {
            std::string path = Assets::FileOf("Fonts/" + name);
            if (path.empty()) throw Error(Format("there is no font file \"{0}\"", name));
            file = std::make_shared<FontFile>(path);
        }
        return file;
    }

    std::map<std::string, Font, std::less<>> m_fonts;
    std::map<std::string, TextStyle, std::less<>> m_styles;
};

PerRun<TypeSheet> sheet;

} // namespace

Font* AssetLoader<Font>::Load(std::string_view path)
{
    // Only what follows the last slash counts: "Fonts/Title" looks for "Title". Without a slash,
    // rfind gives npos, and adding 1 wraps to 0, which keeps the whole path. An unknown font gives
    // null, whereas an unknown style throws.
    return sheet->FindFont(path.substr(path.rfind('/') + 1));
}

const TextStyle& TextStyle::Named(std::string_view name)
{
    const TextStyle* style = sheet->FindStyle(name);
    if (!style) throw Error(Format("there is no text style \"{0}\"", name));
    // The reference points into the sheet's map and lasts no longer than the sheet does.
    return *style;
}

} // namespace engine
