/*
 * Writes the table that leads from the id of an asset to its name, folder and extension. Ids come
 * from a list, which names sounds and folders of pictures, and from the sources that carry their
 * own. Both go into one map by id, which shows up ids used twice and puts the table in order. The
 * sounds are looked up in the output when the job runs, so their index must be written by then.
 */
#include "asset_table_step.h"

#include <filesystem>
#include <map>
#include <sstream>

#include <pugixml.hpp>

#include "../output.h"
#include "lines.h"

namespace content {

namespace {

constexpr std::string_view assetTableVersion = "asset table 1";
constexpr std::string_view idFile = "Tables/asset-ids.json";

struct Asset
{
    std::string name; // "UI/coin"
    std::string extension;
};

// As the code writes it: templates and drawings have the endings of what they are made into.
std::string ExtensionOf(const Source& source)
{
    static const std::map<std::string, std::string> made = {{".xml", "prefab"}, {".svg", "png"}};
    std::string ending = std::filesystem::path(source.path).extension();
    auto found = made.find(ending);
    // Other endings only lose their dot, so ".csv" becomes "csv".
    return found == made.end() ? ending.substr(1) : found->second;
}

// The files of deleted sounds are still there: leftovers go after the last step.
Json SoundsIn(const Output& output)
{
    std::string index = std::string(gameFolder) + "Sounds.json";
    // Without an index no name counts as a sound through it, and AddListed has just the sources to
    // go by.
    return output.Has(index) ? Json::parse(output.Read(index)) : Json::object();
}

void AddListed(std::map<int, Asset>& assets, const Output& output, const SourceTree& sources, const Source& list)
{
    const Json ids = ReadJson(list), sounds = SoundsIn(output);
    for (auto& [id, path] : ids.items()) {
        auto name = path.get<std::string>();
        bool isSound = sounds.contains(name) || sources.Find(name + ".json"); // music isn't in the index
        if (!isSound && sources.In(name, ".svg").empty())
            list.FailAt("\"" + id + "\"", "there is neither a sound nor a folder of pictures \"" + name + "\"");
        // Ids are keys in JSON and so arrive as text; std::stoi throws if one doesn't begin with a
        // number. A folder of pictures gets no extension.
        assets[std::stoi(id)] = {name, isSound ? "ogg" : ""};
    }
}

void MakeAssetTable(Output& output, const SourceTree& sources)
{
    std::map<int, Asset> assets;
    // The list goes in first, so when a source has an id from the list, the source is blamed.
    if (const Source* list = sources.Find(idFile)) AddListed(assets, output, sources, *list);
    for (const Source& source : sources.Files()) {
        int id = source.Id();
        // An id of 0 means that the source has none and stays out of the table.
        if (id == 0) continue;
        auto [other, isNew] = assets.emplace(id, Asset{source.Name(), ExtensionOf(source)});
        if (!isNew) source.Fail(0, "the id " + std::to_string(id) + " belongs to " + other->second.name);
    }

    pugi::xml_document document;
    pugi::xml_node table = document.append_child("AssetTable");
    for (auto& [id, asset] : assets) {
        // For "UI/coin" the path is "Assets/UI/coin", which gives NWE "coin", RPA "Assets/UI" and
        // BDN "UI". GID is cut from a key of the name alone, so it stays the same while the name
        // does, even if the id changes.
        std::filesystem::path path = "Assets/" + asset.name;
        pugi::xml_node info = table.append_child("AssetInfo");
        info.append_attribute("AID") = id;
        info.append_attribute("NWE") = path.filename().c_str();
        info.append_attribute("GID") = KeyOf({asset.name}).substr(0, 32).c_str();
        info.append_attribute("BDN") = std::filesystem::path(asset.name).parent_path().c_str();
        info.append_attribute("RPA") = path.parent_path().c_str();
        info.append_attribute("EXT") = asset.extension.c_str();
    }
    std::ostringstream text;
    document.save(text, " ");
    output.Write(std::string(gameFolder).append(tableFolder) + "AssetTable.xml", text.str());
}

} // namespace

std::vector<Job> AssetTableStep::Plan(const SourceTree& sources)
{
    const Source* list = sources.Find(idFile);
    std::string names = list ? list->text : "";
    for (const Source& source : sources.Files()) {
        // With a list, the paths of all sources count, because its names are looked up among them;
        // without one, only sources with an id matter.
        if (list || source.Id() > 0) names += source.path + "\n";
    }
    if (names.empty()) return {};
    // The job holds the tree by reference, so the tree must still be there when it runs.
    return {{"asset table", KeyOf({assetTableVersion, names}),
             [&sources](Output& output) { MakeAssetTable(output, sources); }}};
}

} // namespace content
