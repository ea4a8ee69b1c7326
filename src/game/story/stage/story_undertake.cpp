/*
 * Builds the dressed figures of a part and switches them on and off. Init makes the characters
 * hidden from a list, keyed by ID, and InitUndertakeBackground adds at most one background; both
 * build through MakeFigure. Later calls look a character up by ID and do nothing if there is none.
 * Init must come first, as it turns the background's camera off and the other method turns it on.
 */
#include "game/story/stage/story_undertake.h"

#include <algorithm>

#include "game/story/stage/dressed_figure.h"
#include "game/story/story_play_settings.h"
#include "game/story/talk/undertake_look.h"
#include "game/ui/widgets/effects/post_processing_blur.h"

namespace NerioGame {

REGISTER_TYPE(StoryUndertake);

static constexpr int characterLayer = 9, backgroundLayer = 11;

Ref<Object> StoryUndertake::MakeFigure(Template& prefab, int layer, Vec3 position, float scale)
{
    Object& figure = prefab.Instantiate(Owner(), false);
    figure.SetLayerBelow(layer);
    figure.SetLocalPosition(position);
    figure.SetLocalScale({scale, scale, 1});
    StandStill(figure);
    return figure;
}

// Characters without a prefab get no figure, so lookups by their ID have to cope with an empty
// result.
void StoryUndertake::Init(const std::vector<Ptr<StoryCharacter>>& characters)
{
    CharacterObjects.Clear();
    clothesAhead.Clear();
    for (auto& character : characters) {
        if (!character || !character->undertakePrefab) continue;
        auto figure = MakeFigure(*character->undertakePrefab, characterLayer, character->undertalePrefabOffset,
                                 character->undertakeScale);
        CharacterObjects[character->characterID] = figure;
        Dress(*figure, {});
    }
    bool hasCharacters = !CharacterObjects.IsEmpty();
    // A target that is already there is kept, so a further Init makes no second texture.
    if (hasCharacters && !UTCamera->Target()) {
        constexpr int side = 1536; // pixels; a bust takes half of it and most of the screen's width
        UTCamera->SetTarget(std::make_shared<Texture>(side, side, Texture::Options{.keepsPixels = false}));
    }
    UTCamera->Owner().SetActive(hasCharacters);
    UTBgCamera->Owner().SetActive(false);
}

void StoryUndertake::InitUndertakeBackground(const std::vector<std::shared_ptr<StoryScene>>& scenes,
                                             Ptr<const UndertakeTestData> test)
{
    // A scene counts only if it wants a background, of type Object2D, and has a prefab for it. The
    // first match wins; later scenes have no say.
    auto found = std::ranges::find_if(scenes, [](auto& scene) {
        return scene && scene->needUndertakeBackground && scene->undertakeBgType == UndertakeBgType::Object2D &&
               scene->undertakeBgPrefab;
    });
    if (found == scenes.end()) return;
    Ptr<StoryScene> scene = found->get();
    UTBgCamera->Owner().SetActive(true);
    if (auto blur = UTBgCamera->Get<PostProcessingBlur>()) blur->SetEnabled(scene->blurBackground);
    BackgroundObject = MakeFigure(*scene->undertakeBgPrefab, backgroundLayer,
                                  Vec3(scene->backgroundCoordinatePosition, 0), scene->backgroundScale);
    StoryLook look{.replaced = scene->undertakeBgReplaceSkins, .additional = scene->undertakeBgAdditionalSkins};
    // The test data's outfit and skin apply in preview mode only; the skins of the scene are used
    // either way.
    if (test && StoryPlaySettings::Instance().PreviewMode) {
        look.outfit = test->characterModel;
        look.baseSkin = test->defaultSkin;
    }
    Dress(*BackgroundObject, look);
    BackgroundObject->SetActive(true);
    StandStill(*BackgroundObject);
}

void StoryUndertake::ReadAhead(const StoryForeground& foreground, const std::vector<UndertakeTestData>& testData)
{
    auto character = foreground.needUndertake ? foreground.character : nullptr;
    auto figure = character ? GetByCharacterId(character->characterID) : nullptr;
    if (!figure) return;
    // A reference into the map, so the assignment below is remembered for the next call.
    int32_t& clothes = clothesAhead[character->characterID];
    // If she was last dressed for chapter 3 and the talk is of chapter 4, a hidden figure is
    // dressed now and 4 is noted; the next call for 4 skips this. While she is visible nothing is
    // noted, so a later call tries again.
    if (clothes != foreground.undertakeChapterId && !figure->IsActive()) { // nobody sees her change
        clothes = foreground.undertakeChapterId;
        if (auto look = UndertakeLook(foreground, testData)) Dress(*figure, *look);
    }
    NerioGame::ReadAhead(*figure, character->GetStatus(foreground.status));
}

void StoryUndertake::ShowByCharacterId(int32_t characterId)
{
    auto figure = GetByCharacterId(characterId);
    if (!figure) return;
    figure->SetActive(true);
    StandStill(*figure);
}

void StoryUndertake::HideAll()
{
    // The figures stay in the map and can be shown again; the background isn't touched.
    for (auto& [id, figure] : CharacterObjects) figure->SetActive(false);
}

} // namespace NerioGame
