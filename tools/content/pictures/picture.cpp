#include "picture.h"

#include <algorithm>
#include <array>
#include <memory>

#include "../json_object.h"
#include "../output.h"
#include "../step.h"
#include "engine/assets/atlas_format.h"

namespace content {

namespace {

constexpr std::string_view drawVersion = "draw 1";
constexpr std::string_view atlasVersion = "atlas 2";
constexpr float density = 3; // texels for one unit of the screen

struct Colours
{
    std::vector<std::string> of, from;
    std::map<std::string, std::vector<std::string>> to;
};

// What a pictures.json says, for a whole folder or for one drawing.
struct Look
{
    std::string atlas;
    float drawn = 1, shown = 1, density = 1;
    std::array<float, 4> border = {};
    std::array<float, 2> pivot = {0.5f, 0.5f};
};

class Settings
{
public:
    explicit Settings(const Source& source) : m_source(source), m_json(ReadJson(source))
    {
        JsonObject settings(source, m_json);
        m_look.atlas = source.Folder();
        ReadLook(settings, m_look);
        settings.Read("pictures", m_pictures);
        if (const Json* colours = settings.Find("colours")) ReadColours(JsonObject(source, *colours));
        settings.End();
    }

    Look LookOf(const std::string& drawing) const
    {
        Look look = m_look;
        for (const auto& [name, settings] : m_pictures.items()) {
            if (!IsMeant(drawing, name)) continue;
            JsonObject own(m_source, settings);
            ReadLook(own, look);
            own.End();
        }
        return look;
    }

    // A setting for a drawing that is not there is a spelling mistake or a leftover.
    void CheckPictures(const SourceTree& sources) const
    {
        std::vector<const Source*> drawings = sources.In(m_source.Folder(), ".svg");
        for (const auto& [name, settings] : m_pictures.items()) {
            bool isThere = std::ranges::any_of(drawings, [&](const Source* s) { return IsMeant(s->Stem(), name); });
            if (!isThere) m_source.FailAt('"' + name + '"', "there is no drawing " + name + ".svg");
        }
    }

    Colours colours;

private:
    static bool IsMeant(const std::string& drawing, const std::string& name)
    {
        return name.ends_with('*') ? drawing.starts_with(name.substr(0, name.size() - 1)) : drawing == name;
    }

    static void ReadLook(JsonObject& json, Look& look)
    {
        json.Read("atlas", look.atlas);
        json.Read("border", look.border);
        json.Read("pivot", look.pivot);
        for (auto [key, value] :
             {std::pair("drawn", &look.drawn), {"shown", &look.shown}, {"density", &look.density}}) {
            json.Read(key, *value);
            if (!(*value > 0)) json.FailAt(key, std::string("\"") + key + "\" must be above 0");
        }
    }

    void ReadColours(JsonObject json)
    {
        json.Need("of", colours.of);
        json.Need("from", colours.from);
        json.Need("to", colours.to);
        json.End();
        for (const auto& [name, set] : colours.to) {
            bool same = std::ranges::equal(set, colours.from, {}, &std::string::size, &std::string::size);
            if (!same) json.FailAt(name, "\"" + name + "\" needs as many colours as \"from\"");
        }
    }

    const Source& m_source;
    Json m_json;
    Json m_pictures = Json::object();
    Look m_look;
};

using SettingsByFolder = std::map<std::string, std::unique_ptr<Settings>>;

const Settings* SettingsFor(const SettingsByFolder& all, std::string folder)
{
    while (true) {
        if (auto found = all.find(folder); found != all.end()) return found->second.get();
        if (folder.empty()) return nullptr;
        size_t slash = folder.rfind('/');
        folder = slash == std::string::npos ? "" : folder.substr(0, slash);
    }
}

// All at once, so that a colour which is both an old and a new one isn't swapped twice.
std::string Recoloured(const std::string& svg, const Colours& colours, const std::vector<std::string>& set)
{
    std::string result = svg;
    for (size_t i = 0; i < colours.from.size(); ++i) {
        for (size_t at = svg.find(colours.from[i]); at != std::string::npos; at = svg.find(colours.from[i], at + 1)) {
            result.replace(at, set[i].size(), set[i]);
        }
    }
    return result;
}

std::string Text(float value)
{
    return std::to_string(value);
}

} // namespace

std::string Picture::DrawingKey() const
{
    return KeyOf({drawVersion, svg, Text(scale)});
}

std::string Picture::Key() const
{
    return KeyOf({DrawingKey(), name, atlas, Text(pixelsPerUnit), Text(border.left), Text(border.top),
                  Text(border.right), Text(border.bottom), Text(pivot.x), Text(pivot.y), Text(unitsPerWorld)});
}

std::string Picture::DrawingFile() const
{
    return std::string(partsFolder) + "pictures/" + name;
}

std::vector<Picture> FindPictures(const SourceTree& sources)
{
    SettingsByFolder settings;
    for (const Source* source : sources.In("", "pictures.json")) {
        auto& read = settings[source->Folder()] = std::make_unique<Settings>(*source);
        read->CheckPictures(sources);
    }

    std::vector<Picture> pictures;
    for (const Source* source : sources.In("", ".svg")) {
        const Settings* folder = SettingsFor(settings, source->Folder());
        if (!folder) source->Fail(0, "no pictures.json states the scale of this folder");
        Look look = folder->LookOf(source->Stem());

        Picture picture;
        picture.source = source;
        picture.name = source->Name();
        picture.atlas = look.atlas;
        picture.svg = source->text;
        picture.pixelsPerUnit = density * look.density;
        picture.scale = picture.pixelsPerUnit * look.shown / look.drawn;
        picture.unitsPerWorld = 100 * look.shown / look.drawn;
        picture.border = {look.border[0], look.border[1], look.border[2], look.border[3]};
        picture.pivot = {look.pivot[0], look.pivot[1]};
        pictures.push_back(picture);

        for (const std::string& start : folder->colours.of) {
            if (!source->Stem().starts_with(start)) continue;
            for (const auto& [colour, set] : folder->colours.to) {
                picture.name = source->Name() + "-" + colour;
                picture.svg = Recoloured(source->text, folder->colours, set);
                pictures.push_back(picture);
            }
        }
    }
    return pictures;
}

Atlases FindAtlases(const SourceTree& sources)
{
    Atlases atlases;
    for (const Picture& picture : FindPictures(sources)) atlases[picture.atlas].push_back(picture);
    return atlases;
}

std::string AtlasKey(const std::vector<Picture>& pictures)
{
    std::string keys;
    for (const Picture& picture : pictures) keys += picture.Key();
    return KeyOf({atlasVersion, engine::atlasFormat, keys});
}

std::string AtlasIndexFile(const std::string& atlas)
{
    return std::string(partsFolder) + "atlases/" + atlas + ".index";
}

} // namespace content
