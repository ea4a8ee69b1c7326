#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/core/ordered_map.h"
#include "engine/render/camera.h"
#include "engine/render/texture.h"
#include "game/framework/in_scene.h"
#include "game/story/model/story_part.h"

namespace NerioGame {

// The dressed figures of a part: characters in what the player chose, and a dressed background. They stand beside the
// story's screen, each kind on a layer and before a camera of its own.
class StoryUndertake : public InScene<StoryUndertake, Stays::Last>
{
    FIELDS(StoryUndertake, Component, UTCamera, UTBgCamera)
public:
    void Init(const std::vector<Ptr<StoryCharacter>>& characters);
    // For the first scene that asks for one
    void InitUndertakeBackground(const std::vector<std::shared_ptr<StoryScene>>& scenes,
                                 Ptr<const UndertakeTestData> test);

    void ShowByCharacterId(int32_t characterId);
    void HideAll(); // the characters
    // The one of a talk that comes soon, in what she wears then
    void ReadAhead(const StoryForeground& foreground, const std::vector<UndertakeTestData>& testData);
    Ref<Object> GetByCharacterId(int32_t characterId) const { return CharacterObjects.Get(characterId); }
    template<class T> Ref<T> GetByCharacterId(int32_t characterId) const
    {
        auto figure = GetByCharacterId(characterId);
        return figure ? figure->Get<T>() : nullptr;
    }

    // What the camera sees of the character who is shown, for the elements of the screen
    const std::shared_ptr<Texture>& CharacterPicture() const { return UTCamera->Target(); }

private:
    Ref<Object> MakeFigure(Template& prefab, int layer, Vec3 position, float scale);

    OrderedMap<int32_t, Ref<Object>> CharacterObjects;
    Ref<Object> BackgroundObject;
    Ref<Camera> UTCamera, UTBgCamera;
    OrderedMap<int32_t, int32_t> clothesAhead; // the chapter from which each was last dressed before she came
};

} // namespace NerioGame
