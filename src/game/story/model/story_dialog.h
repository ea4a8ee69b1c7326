/*
 * Describes what is said in a talk and how its box looks, as plain data whose members have
 * defaults, so that a dialog with nothing set is spoken, without delay or offset.
 */
#pragma once

#include <cstdint>
#include <string>

#include "engine/core/fields.h"
#include "engine/render/texture.h"
#include "game/framework/prelude.h"

namespace NerioGame {

enum class DialogType : int32_t
{
    Speaking,
    Thinking,
    Narrator,
    None, // no box
    // Set by hand, as counting on from None, which is 3, would give 4; that number has no name
    // here.
    PhoneCall = 5
};
ENUM_NAMES(DialogType, Speaking, Thinking, Narrator, None, PhoneCall)

enum class TapToContinueTipsType : int32_t
{
    TapToContinueTipsTypeIcon,
    TapToContinueTipsTypeText
};
ENUM_NAMES(TapToContinueTipsType, TapToContinueTipsTypeIcon, TapToContinueTipsTypeText)

// What is said in a talk, and the box around it.
struct StoryDialog
{
    // Names the members one by one, so renaming a member means changing this list as well.
    FIELDS(StoryDialog, void, text, textLocalizationId, dialogNameBgSprite, changeDialogBackground,
           dialogBackgroundSprite, delay, type, positionVerticalOffset, tapToContinueTipsType)

    std::string LocalizationText() const;

    std::string text;
    int32_t textLocalizationId = 0;
    Ptr<Sprite> dialogNameBgSprite;
    bool changeDialogBackground = false; // the two pictures replace the usual ones
    Ptr<Sprite> dialogBackgroundSprite;
    float delay = 0; // s
    DialogType type = DialogType::Speaking;
    float positionVerticalOffset = 0;
    TapToContinueTipsType tapToContinueTipsType = TapToContinueTipsType::TapToContinueTipsTypeIcon;
};

} // namespace NerioGame
