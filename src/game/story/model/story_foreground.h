#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/assets/template.h"
#include "engine/core/fields.h"
#include "engine/render/texture.h"
#include "game/framework/prelude.h"
#include "game/story/model/story_character.h"
#include "game/story/model/story_prefab_data.h"

namespace NerioGame {

enum class ForegroundType : int32_t
{
    Character,
    Prefab,
    CloseUp,
    Video
};
ENUM_NAMES(ForegroundType, Character, Prefab, CloseUp, Video)

enum class CloseUpEnterType : int32_t
{
    FadeIn,
    MoveIn,
    ScaleIn
};
ENUM_NAMES(CloseUpEnterType, FadeIn, MoveIn, ScaleIn)

enum class CharacterSizeType : int32_t
{
    NormalSize,
    PhoneCallSize
};
ENUM_NAMES(CharacterSizeType, NormalSize, PhoneCallSize)

// What a talk shows before its scene.
struct StoryForeground
{
    FIELDS(StoryForeground, void, type, character, characterSizeType, needUndertake, undertakeChapterId,
           backupUndertakeChapterIdList, useDefaultSkin, changeUndertakeBackground, undertakeBackground, status, prefab,
           hasDialogue, closeUp, closeUpWidth, closeUpOffset, closeUpEnterType, closeUpStartOffset, closeUpStartScale,
           hasCustomEnterTime, closeUpEnterDelay, customCloseUpEnterTime, closeUpExitAnim, closeUpLiveTime,
           closeUpOrder, prefabData, videoClipPath, delay, undertakeMaskHorizontal, undertakeMaskVertical)

    Ptr<Sprite> GetStatusSprite() const; // the picture of a character; nothing for a close-up
    bool useUndertake() const { return needUndertake && setUndertakeSucceed; }

    ForegroundType type = ForegroundType::Character;
    Ptr<StoryCharacter> character; // who is shown, for a character or a close-up
    CharacterSizeType characterSizeType = CharacterSizeType::NormalSize;

    bool needUndertake = false; // the character is shown as a dressed figure
    // In the clothes that the player chose in that chapter; below 1: in the present ones
    int32_t undertakeChapterId = 0;
    std::vector<int32_t> backupUndertakeChapterIdList;
    bool useDefaultSkin = false;
    bool setUndertakeSucceed = true; // false once it turned out that there is no such outfit
    bool changeUndertakeBackground = false;
    Ptr<Sprite> undertakeBackground;
    std::string status; // the face

    Ptr<Template> prefab;
    bool hasDialogue = false; // the talk's dialog box is shown beside the prefab

    Ptr<Sprite> closeUp;
    float closeUpWidth = 0; // negative: mirrored; 0: the picture's own size
    Vec2 closeUpOffset{0};
    CloseUpEnterType closeUpEnterType = CloseUpEnterType::FadeIn;
    Vec2 closeUpStartOffset{0};
    float closeUpStartScale = 1;
    bool hasCustomEnterTime = false;
    float closeUpEnterDelay = 0; // s
    float customCloseUpEnterTime = 0.3f;
    bool closeUpExitAnim = true;
    int32_t closeUpLiveTime = 1; // for how many talks it stays
    int32_t closeUpOrder = 0;    // 0: it comes to the front when its character speaks

    std::shared_ptr<StoryPrefabData> prefabData;
    std::string videoClipPath;
    float delay = 0; // s
    // Offsets of the left and right edge, and of the bottom and top edge
    Vec2 undertakeMaskHorizontal{0}, undertakeMaskVertical{0};
};

} // namespace NerioGame
