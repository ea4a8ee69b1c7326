#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/assets/picture_user.h"
#include "engine/audio/audio_clip.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"
#include "game/story/model/story_dialog.h"
#include "game/story/model/story_foreground.h"
#include "game/story/model/story_pendant.h"
#include "game/story/model/story_selection.h"

namespace NerioGame {

struct StoryScene;

enum class TalkPosition : int32_t
{
    Left,
    Right
};
ENUM_NAMES(TalkPosition, Left, Right)

enum class TalkBackgroundPosition : int32_t
{
    Follow, // the side on which the speaker stands
    Left,
    Right,
    Middle
};
ENUM_NAMES(TalkBackgroundPosition, Follow, Left, Right, Middle)

// The one button of a talk.
struct StoryButton
{
    FIELDS(StoryButton, void, show, buttonText, btnTextLocalizationId, buttonWidth, buttonTextSize, buttonOffsetY,
           showDelay)

    std::string ButtonLocalizationText() const;

    bool show = false;
    std::string buttonText;
    int32_t btnTextLocalizationId = 0;
    float buttonWidth = 312;
    int32_t buttonTextSize = 20;
    float buttonOffsetY = -245;
    float showDelay = 0; // s
};

enum class RegionalLookAnimType : int32_t
{
    AlwaysExist,
    ExpandShrink
};
ENUM_NAMES(RegionalLookAnimType, AlwaysExist, ExpandShrink)

// Darkens the screen except for a horizontal band.
struct StoryRegionalLook
{
    FIELDS(StoryRegionalLook, void, showRegionalLook, enterType, height, verticalOffset, exitType)

    static constexpr float ENTER_TIME = 0.6f, EXIT_TIME = 0.6f; // s

    bool showRegionalLook = false;
    RegionalLookAnimType enterType = RegionalLookAnimType::AlwaysExist;
    float height = 0, verticalOffset = 0;
    RegionalLookAnimType exitType = RegionalLookAnimType::AlwaysExist;
};

// One step of the story: what is shown until the next tap.
struct StoryTalk : PictureUser
{
    FIELDS(StoryTalk, void, name, foreground, position, dialog, pendantList, hasSelection, selections,
           selectionsOffsetY, regionalLook, backgroundPosition, backgroundOffsetRatio, backgroundScale, backgroundPivot,
           hasCustomBackgroundMoveDuration, backgroundMoveDuration, backgroundMoveDelay, button, voice, voiceDelayTime,
           isAutoEnd, autoEndTime, nextTalk, isPreviewForNewStory)

    void WantPictures() const override; // all that it shows except the dialog box
    bool HasChoices() const { return hasSelection && !selections.empty(); }

    std::string name; // other talks of the part lead to it by this name
    std::optional<StoryForeground> foreground;
    TalkPosition position = TalkPosition::Left; // where the speaker stands
    std::optional<StoryDialog> dialog;
    std::vector<std::shared_ptr<StoryPendant>> pendantList;
    bool hasSelection = false;
    std::vector<StorySelection> selections;
    float selectionsOffsetY = 0;
    std::optional<StoryRegionalLook> regionalLook;

    // Where the background moves, as in `StoryScene`
    TalkBackgroundPosition backgroundPosition = TalkBackgroundPosition::Follow;
    float backgroundOffsetRatio = 1, backgroundScale = 1;
    Vec2 backgroundPivot{0.5f};
    bool hasCustomBackgroundMoveDuration = false;
    float backgroundMoveDuration = 0.2f, backgroundMoveDelay = 0; // s

    std::optional<StoryButton> button;
    Ptr<AudioClip> voice;
    float voiceDelayTime = 0; // s
    bool isAutoEnd = false;
    float autoEndTime = 0;   // s
    Ptr<StoryTalk> nextTalk; // if set, follows instead of the next one in the list; may be in another scene of the part
    bool isPreviewForNewStory = false;

    // Only used while it is played
    Ptr<StoryScene> TheScene; // the scene that lists it, or the last of several
    bool Replay = false;
};

} // namespace NerioGame
