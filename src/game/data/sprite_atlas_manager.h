/*
 * Names the picture folders by asset id and hands out single sprites from them. A caller passes
 * one of the ids with a sprite name, and the manager turns the id into a path.
 */
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/render/texture.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Asset ids of folders of pictures
struct AtlasID
{
    // The ids are keys of the asset table, so a change here needs the same change there. They have
    // a gap at 40003.
    static constexpr int AtlaMain = 40000;
    static constexpr int AtlasStore = 40001;
    static constexpr int AtlasTaskListIcon = 40002;
    static constexpr int AtlasLuckySpinIcon = 40004;
    static constexpr int AtlasFantasyPass = 40005;
    static constexpr int AtlasDirsystem = 40006;
    static constexpr int AtlasHomeUI = 40007;
    static constexpr int Notepad = 40008;
};

class SpriteAtlasManager : public Singleton<SpriteAtlasManager>
{
public:
    std::string GetSpriteAtlas(int atlasId); // the folder's path; empty when nobody knows the id
    Ptr<Sprite> GetSprite(int atlasId, std::string_view spriteName);

private:
    // By asset id; filled on demand and not emptied by the code of this class.
    std::map<int, std::string> m_SpriteAtlasMap;
};

} // namespace NerioGame
