#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "engine/core/ordered_map.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Something to wear that a character has been offered
struct WardrobePartItem
{
    FIELDS(WardrobePartItem, void, Id, State, CharacterId, Part, Charm, Time)

    int32_t Id = 0;
    int32_t State = 0; // `UnlockPartState`
    int32_t CharacterId = 0;
    int32_t Part = 0;
    int32_t Charm = 0; // 0 when the wardrobe doesn't show it
    int64_t Time = 0;  // when it came, in Unix seconds
};

struct WardrobeBgItem
{
    FIELDS(WardrobeBgItem, void, Id, State, IsFemale, isSelect)

    int32_t Id = 0;
    int32_t State = 0; // 1: owned
    int32_t IsFemale = 0;
    int32_t isSelect = 0; // 1: the player has looked at it
};

struct CharmItemState
{
    FIELDS(CharmItemState, void, level, state)

    int32_t level = 0;
    int32_t state = 0; // 1: its reward was taken
};

struct CharmData
{
    FIELDS(CharmData, void, characterId, charmItemStates, tempCharm)

    int32_t characterId = 0; // 0: all together
    std::vector<CharmItemState> charmItemStates;
    int32_t tempCharm = 0; // besides what the parts bring
};

// How charming somebody is. It follows from the rest and isn't kept.
struct CharacterCharmData
{
    int32_t id = 0;
    int32_t level = 0;
    int32_t value = 0; // charm that the next level takes, or took the last one
    int32_t nowValue = 0;
};

// Characters and parts are keys by their numbers as texts.
struct WardrobeData
{
    FIELDS(WardrobeData, void, unlockWardrobeList, unlockCharactersList, redDotWardrobePartList, redCharactersList,
           charmDataList, redDotCharaList, redDotSkinDict, redDotWardrobeIdList, characterSkinDict, skinBuyCount,
           unlockWardrobeBg, unlockWardrobeBgRedList, SelectFemaleBgId, SelectMaleBgId, CharmUsingWardrobeBg)

    using Outfit = OrderedMap<std::string, int32_t>; // worn by part; 0: nothing any more

    std::vector<WardrobePartItem> unlockWardrobeList;
    std::vector<int32_t> unlockCharactersList;
    std::vector<int32_t> redDotWardrobePartList; // always empty
    std::vector<int32_t> redCharactersList;
    std::vector<CharmData> charmDataList;
    std::vector<int32_t> redDotCharaList;
    OrderedMap<std::string, std::vector<int32_t>> redDotSkinDict; // parts with something new
    std::vector<WardrobePartItem> redDotWardrobeIdList;
    OrderedMap<std::string, Outfit> characterSkinDict;
    OrderedMap<std::string, int32_t> skinBuyCount;
    std::vector<WardrobeBgItem> unlockWardrobeBg;
    std::vector<int32_t> unlockWardrobeBgRedList;
    int32_t SelectFemaleBgId = 2, SelectMaleBgId = 1; // until another one is chosen
    OrderedMap<std::string, int32_t> CharmUsingWardrobeBg;
};

} // namespace NerioGame
