/*
 * Gathers once what content may name, so that the checks only have to look it up. The constructor
 * maps paths to sources, lets files of the tests take the place of the game's, then adds ids,
 * pictures and texts. Figures come last, because they are read from skeletons in the finished map.
 * The map points at the sources, so the SourceTree must outlive it.
 */
#include "names.h"

#include <limits>

#include <pugixml.hpp>

#include "../figures/figure_check.h"
#include "../tables/texts.h"
#include "engine/assets/atlas_format.h"

namespace content {

namespace {

constexpr std::string_view skeletonEnding = ".skeleton.json";
const std::string indexFile = std::string(gameFolder) + "Sprites.index";

// Cuts from the last # to the last dot: "UI/Name#10123.xml" becomes "UI/Name.xml".
std::string WithoutId(std::string path)
{
    size_t mark = path.rfind('#');
    if (mark != std::string::npos) path.erase(mark, path.rfind('.') - mark);
    return path;
}

FigureNames NamesIn(const Json& skeleton)
{
    FigureNames names{.skins = {"default"}, .animations = {}};
    for (const Json& skin : skeleton.value("skins", Json::array())) names.skins.insert(skin.get<std::string>());
    // A part that names no skin counts for "default", which is in the set anyway.
    for (const Json& part : skeleton.value("parts", Json::object())) names.skins.insert(part.value("skin", "default"));
    const Json animations = skeleton.value("animations", Json::object());
    for (const auto& [name, animation] : animations.items()) names.animations.insert(name);
    return names;
}

} // namespace

Names::Names(const SourceTree& sources, const Output& output, bool forTests)
{
    for (const Source& source : sources.Files()) {
        // Only what ships can be named by its path, but the ids of the other sources count too.
        if (source.Ships()) m_files[WithoutId(source.path)] = &source;
        if (source.Id() > 0) m_ids.insert(std::to_string(source.Id()));
    }
    if (forTests) {
        for (const Source* source : sources.In("Tests", "")) m_files[source->Place()] = source;
    }
    if (const Source* list = File("Tables/asset-ids.json")) {
        const Json ids = ReadJson(*list);
        for (const auto& [id, asset] : ids.items()) m_ids.insert(id);
    }
    // Pictures are known from the written index alone: without it HasPicture says no to each name.
    if (output.Has(indexFile)) {
        auto index = engine::AtlasIndex::Read(output.Read(indexFile));
        for (const engine::AtlasSprite& sprite : index.sprites) m_pictures.insert(sprite.name);
    }
    for (const Source* texts : TextFiles(sources)) {
        for (const TextRow& row : ReadTexts(*texts)) m_texts.insert(std::to_string(row.key));
    }
    ReadFigures(sources);
}

void Names::ReadFigures(const SourceTree& sources)
{
    for (const auto& [path, source] : m_files) {
        if (!path.ends_with(skeletonEnding)) continue;
        m_figures[path.substr(0, path.size() - skeletonEnding.size())] = NamesIn(ReadJson(*source));
    }
    FigureContent figures(sources);
    std::map<int, FigureNames*> byRow;
    for (const FigureFamily& family : figures.Families()) {
        for (const Figure& figure : family.figures) {
            // A skeleton may have made this entry already; then the names are added to it. Entries
            // of a std::map stay in place, so the pointers in byRow hold while others join.
            FigureNames& names = m_figures[figure.folder];
            if (figure.ids > 0) byRow[figure.ids] = &names;
            for (const std::string& skin : SkinsOf(figures, figure)) names.skins.insert(skin);
            for (const std::string& animation : AnimationsOf(family)) names.animations.insert(animation);
        }
    }
    // A figure's rows end where the next one's begin: first ids 1000 and 2000 give 1000 to 1999
    // for the one, and from 2000 on for the other. Figures without ids keep the full range.
    for (auto next = byRow.begin(); next != byRow.end();) {
        auto [first, names] = *next++;
        names->rows = {first, next == byRow.end() ? std::numeric_limits<int>::max() : next->first};
    }
}

const Source* Names::File(std::string_view path) const
{
    auto found = m_files.find(path);
    return found == m_files.end() ? nullptr : found->second;
}

bool Names::HasFolder(std::string_view path) const
{
    // Paths are sorted, so the first one not below "Some/" is inside the folder if there is one at
    // all. The slash keeps "Somewhere/x.xml" out.
    std::string start = std::string(path) + "/";
    auto first = m_files.lower_bound(start);
    return first != m_files.end() && first->first.starts_with(start);
}

const FigureNames* Names::FigureAt(std::string_view name) const
{
    auto found = m_figures.find(name);
    return found == m_figures.end() ? nullptr : &found->second;
}

// Tries the name as a figure, then the first node of that template whose data names one, and at
// last the template it is a variant of, in the same way.
const FigureNames* Names::FigureIn(const std::string& name) const
{
    if (const FigureNames* figure = FigureAt(name)) return figure;
    const Source* source = File(name + ".xml");
    pugi::xml_document document;
    if (!source || !document.load_buffer(source->text.data(), source->text.size())) return nullptr;
    auto shows = [this](pugi::xml_node node) { return FigureAt(node.attribute("data").value()) != nullptr; };
    if (const FigureNames* figure = FigureAt(document.find_node(shows).attribute("data").value())) return figure;
    const char* other = document.document_element().attribute("template").value(); // it may be a variant of another one
    return *other ? FigureIn(other) : nullptr;
}

} // namespace content
