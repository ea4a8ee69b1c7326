#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/assets/picture_user.h"
#include "engine/assets/template.h"
#include "engine/audio/audio_clip.h"
#include "engine/core/fields.h"
#include "engine/render/texture.h"
#include "game/framework/prelude.h"
#include "game/story/model/replace_skin.h"
#include "game/story/model/story_talk.h"

namespace NerioGame {

enum class StorySceneTransition : int32_t
{
    None,
    BlackFade,
    WhiteFade
};
ENUM_NAMES(StorySceneTransition, None, BlackFade, WhiteFade)

enum class UndertakeBgType : int32_t
{
    Ugui,    // an element of the interface
    Object2D // a figure behind a mask
};
ENUM_NAMES(UndertakeBgType, Ugui, Object2D)

enum class SceneBackgroundPosition : int32_t
{
    Left = 1,
    Right,
    Middle
};
ENUM_NAMES(SceneBackgroundPosition, Left, Right, Middle)

// A place with its music, and the talks there.
struct StoryScene : PictureUser
{
    FIELDS(StoryScene, void, name, background, backgroundColor, bgm, transition, talks, hasCustomFirstTalkDelay,
           customFirstTalkDelay, needUndertakeBackground, undertakeBgType, undertakeBgPrefab, backgroundPosition,
           backgroundOffsetRatio, backgroundScale, backgroundCoordinatePosition, backgroundPivot, isPreviewForNewStory,
           undertakeBgReplaceSkins, undertakeBgAdditionalSkins, blurBackground)

    static constexpr float BLACK_FADE_TIME = 0.6f, WHITE_FADE_TIME = 0.6f; // s; half of it into the colour

    void WantPictures() const override; // with which it begins
    Ptr<StoryTalk> First() const { return talks.empty() ? nullptr : talks.front().get(); }
    bool Fades() const { return transition != StorySceneTransition::None; }

    std::string name; // for the log
    Ptr<Sprite> background;
    Color backgroundColor{1, 1, 1, 1};
    Ptr<AudioClip> bgm;
    StorySceneTransition transition = StorySceneTransition::None; // before it begins
    std::vector<std::shared_ptr<StoryTalk>> talks;
    bool hasCustomFirstTalkDelay = false;
    float customFirstTalkDelay = 0; // s

    // A picture that is wider than the screen moves by this share of what stands out on each side. A zoom of 2 draws it
    // at half its size; the pivot, a fraction of the picture, stays in place.
    SceneBackgroundPosition backgroundPosition = SceneBackgroundPosition::Middle;
    float backgroundOffsetRatio = 1, backgroundScale = 1;
    Vec2 backgroundPivot{0.5f};

    bool isPreviewForNewStory = false; // never played: the part ends here

    // A dressed background in place of the picture
    bool needUndertakeBackground = false;
    UndertakeBgType undertakeBgType = UndertakeBgType::Ugui;
    Ptr<Template> undertakeBgPrefab;
    Vec2 backgroundCoordinatePosition{0};
    std::vector<UndertakeBgReplaceSkin> undertakeBgReplaceSkins;
    std::vector<std::string> undertakeBgAdditionalSkins;
    bool blurBackground = false;
};

} // namespace NerioGame
