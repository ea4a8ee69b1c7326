/*
 * Describes a reward of a chapter and the component that shows it as an icon.
 */
#pragma once

#include <cstdint>
#include <string>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "game/framework/prelude.h"

namespace NerioGame {

enum class ChapterRewardKind : int32_t
{
    Coin,
    Energy,
    Skin
};

// Something that a finished chapter brings, as an icon.
struct ChapterRewardRecord
{
    std::string IconName;
    // A record for which only the icon name is set counts as a skin.
    ChapterRewardKind Kind = ChapterRewardKind::Skin;
};

class ChapterFinishSkinItem : public Component
{
    FIELDS(ChapterFinishSkinItem, Component, ContenImage)
public:
    Ref<Image> ContenImage;
    // Not listed in FIELDS; RefreshUI fills it with a copy.
    ChapterRewardRecord data;

    void RefreshUI(const ChapterRewardRecord& record);
};

} // namespace NerioGame
