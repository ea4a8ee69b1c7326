/*
 * Parses an XML text once and answers lookups by asset id from it. The constructor loads the
 * document and keeps its table node only when that node and at least one entry are there. A lookup
 * tries the cache first and searches the nodes only on a miss. The kept node refers into the
 * document, so both are held together.
 */
#include "game/data/asset_table_xml_provider.h"

#include <pugixml.hpp>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/per_run.h"

namespace NerioGame {

static constexpr const char *tableNode = "AssetTable", *infoNode = "AssetInfo";

// After either error the table node stays a null node: lookups then find nothing and the count is
// 0, without further checks.
AssetTableXMLProvider::AssetTableXMLProvider(std::string_view text)
    : document(std::make_unique<pugi::xml_document>()), tableElement(std::make_unique<pugi::xml_node>())
{
    document->load_buffer(text.data(), text.size());
    pugi::xml_node table = document->child(tableNode);
    if (!table)
        Log::Error("Can not find '{0}' node in AssetTable.", tableNode);
    else if (!table.child(infoNode))
        Log::Error("Can not find '{0}' node in AssetTable.", infoNode);
    else
        *tableElement = table;
}

// Defined here because the header only declares the pugi types, and unique_ptr needs them complete
// to delete them.
AssetTableXMLProvider::~AssetTableXMLProvider() = default;

void AssetTableXMLProvider::CreateAndRegister(std::string_view text)
{
    static PerRun<bool> isRegistered;
    if (std::exchange(*isRegistered, true)) return;
    AssetTable::RegisterReadonlyProvider(std::make_shared<AssetTableXMLProvider>(text));
}

Ptr<const AssetInfo> AssetTableXMLProvider::AssetInfoByAssetID(int assetId)
{
    if (auto known = infoCache.find(assetId); known != infoCache.end()) return &known->second;
    pugi::xml_node info = tableElement->find_child_by_attribute(infoNode, "AID", std::to_string(assetId).c_str());
    if (!info) return nullptr;
    auto text = [&](const char* name) { return info.attribute(name).as_string(); };
    AssetInfo asset(assetId, text("GID"), text("NWE"), text("BDN"), text("RPA"), ReadAssetExtension(text("EXT")));
    // A std::map doesn't move its elements, so pointers handed out earlier stay valid as more
    // assets are cached.
    return &infoCache.emplace(assetId, std::move(asset)).first->second;
}

int AssetTableXMLProvider::AssetCount() const
{
    auto infos = tableElement->children(infoNode);
    return static_cast<int>(std::distance(infos.begin(), infos.end()));
}

void AssetTableXMLProvider::Refuse(std::string_view method)
{
    throw Error(Format("AssetTableXMLProvider Not Support {0} Method.", method));
}

} // namespace NerioGame
