/*
 * Plans a single job that joins the indexes of all atlases into Sprites.index, sorted by name. Its
 * key is made of the atlases' keys, and the index files it reads have to be written before it
 * runs.
 */
#include "index_step.h"

#include <algorithm>

#include "../output.h"
#include "engine/assets/atlas_format.h"
#include "picture.h"

namespace content {

std::vector<Job> IndexStep::Plan(const SourceTree& sources)
{
    std::string keys;
    std::vector<std::string> files;
    for (const auto& [name, pictures] : FindAtlases(sources)) {
        keys += AtlasKey(pictures);
        files.push_back(AtlasIndexFile(name));
    }
    auto join = [files](Output& output) {
        engine::AtlasIndex all;
        for (const std::string& file : files) {
            engine::AtlasIndex part = engine::AtlasIndex::Read(output.Read(file));
            for (engine::AtlasSprite& sprite : part.sprites) {
                // With 3 textures joined so far, texture 1 of this part becomes 4. So the part's
                // own textures may be added only afterwards.
                sprite.texture += static_cast<int>(all.textures.size());
                all.sprites.push_back(std::move(sprite));
            }
            all.textures.insert(all.textures.end(), part.textures.begin(), part.textures.end());
        }
        std::ranges::sort(all.sprites, {}, &engine::AtlasSprite::name);
        output.Write(std::string(gameFolder) + "Sprites.index", all.Write());
    };
    return {{"index of sprites", KeyOf({keys}), join}};
}

} // namespace content
