#pragma once

#include <map>
#include <memory>
#include <string_view>

#include "game/data/asset_table.h"
#include "game/framework/prelude.h"

namespace pugi {

class xml_document;
class xml_node;

} // namespace pugi

namespace NerioGame {

// The assets that the build listed, read-only. One is looked up when it is first asked for.
class AssetTableXMLProvider : public IAssetTableProvider
{
public:
    explicit AssetTableXMLProvider(std::string_view text);
    ~AssetTableXMLProvider() override;

    static void CreateAndRegister(std::string_view text); // once; later calls do nothing

    Ptr<const AssetInfo> AssetInfoByAssetID(int assetId) override;
    int AssetCount() const override;
    void Reload() override {}
    std::string ToString() const override { return "AssetTableXMLProvider"; }

    // What only a writable provider can do; each of these raises.
    [[noreturn]] void AddAssetInfo(const AssetInfo&) { Refuse("Add AssetInfo"); }
    [[noreturn]] void UpdateAssetInfo(const AssetInfo&) { Refuse("Update AssetInfo"); }
    [[noreturn]] void DeleteAssetInfo(int /*assetId*/) { Refuse("Delete AssetInfo"); }
    [[noreturn]] void ClearAll() { Refuse("Clear All"); }
    [[noreturn]] void QueryAssetInfo(std::string_view /*keyword*/) { Refuse("Keyword Query AssetInfo"); }
    [[noreturn]] void QueryAssetInfo(int /*firstId*/, int /*lastId*/) { Refuse("Range Query AssetInfo"); }
    [[noreturn]] void Save() { Refuse("Save"); }
    [[noreturn]] void DelaySave() { Refuse("Delay Save"); }

private:
    [[noreturn]] static void Refuse(std::string_view method);

    std::unique_ptr<pugi::xml_document> document;
    std::unique_ptr<pugi::xml_node> tableElement; // holds nothing when the text has no assets
    std::map<int, AssetInfo> infoCache;
};

} // namespace NerioGame
