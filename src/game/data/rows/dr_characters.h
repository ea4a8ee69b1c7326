/*
 * Holds the settings of one dressable figure or room as plain data: its pictures and skins, and
 * the scales and positions for figure, cameras and particles. The row has no logic of its own and
 * is registered in rows.cpp.
 */
#pragma once

#include "app/data_table.h"
#include "engine/core/math.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Somebody, or a room, that can be dressed.
struct DRCharacters : app::DataRow
{
    // Names each member declared below, in the same order. A new column needs both, spelled alike,
    // as with DressUpCamreraPos.
    FIELDS(DRCharacters, DataRow, PrefabID, Wardrobe, WardrobeHead, WardrobeHeadLock, PrefabPath, BasePutUpHandSkin,
           BaseEmptySkin, HomeBgSprite, IsFemale, SceneType, IsHuman, HasOwnFinishAnimation, CharacDirSysIcon,
           CharacDirSysName, PrefabScale, PrefabPos, ChapterFinishPosition, ChapterFinishScale, DressUpCamreraPos,
           MakeUpCameraPos, DressUpBgScale, MakeUpBgScale, StarParticlePos, EndParticlePos, WardrobeCamreraPos,
           OutlinePicture)

    int32_t PrefabID = 0; // the pooled figure
    int32_t Wardrobe = 0; // 1: has a wardrobe
    std::string WardrobeHead;
    std::string WardrobeHeadLock;
    std::string PrefabPath;
    std::string BasePutUpHandSkin;
    std::string BaseEmptySkin;
    std::string HomeBgSprite;
    int32_t IsFemale = 0;
    int32_t SceneType = 0; // 0: placed as below; 2: in the origin
    int32_t IsHuman = 0;
    int32_t HasOwnFinishAnimation = 0;
    std::string CharacDirSysIcon;
    std::string CharacDirSysName;
    Vec3 PrefabScale{};
    Vec3 PrefabPos{};
    Vec3 ChapterFinishPosition{};
    Vec3 ChapterFinishScale{};
    Vec3 DressUpCamreraPos{};
    Vec3 MakeUpCameraPos{};
    // Both background scales start at 0, not 1, so code that builds a row by hand has to set them.
    float DressUpBgScale = 0;
    float MakeUpBgScale = 0;
    Vec3 StarParticlePos{};
    Vec3 EndParticlePos{};
    Vec3 WardrobeCamreraPos{};
    std::string OutlinePicture;
};

} // namespace NerioGame
