#pragma once

#include <cstdint>
#include <string>

#include "game/data/asset_table.h"

namespace NerioGame {

// What the path of a content file says about it: for tools that make asset tables.
class AssetFileInfo
{
public:
    explicit AssetFileInfo(std::string iPath); // anywhere below the content folder, or from "Assets/" on

    const std::string& Path() const { return mPath; }
    std::string RelativeDirectory() const; // "Assets/GameMain/ArtResources/Item"
    bool IsInResources() const;            // in a folder below one of the two resource folders
    std::string ResourcesDirectory() const;
    std::string NameWithoutExtension() const;
    std::string ExtensionName() const;    // "png"
    AssetExtension Kind() const;          // `none` for endings that no asset has
    int32_t HashNumber() const;           // 1204 in "Item#1204.png"; -1 without one
    std::string ResourceIdPrefix() const; // "Item_Bag" for a numbered file in ".../ArtResources/Item/Bag"

private:
    std::string Name() const;

    std::string mPath;
};

} // namespace NerioGame
