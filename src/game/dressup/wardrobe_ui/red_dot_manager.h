#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

enum class RedDotType
{
    story,
    newCharacters,
    newWardrobePart,
    newCharactersId,
    newWardrobePartId,
    charmReward,
    newWardrobeId,
    newWardrobePartList,
    allcharmReward,
    newWardrobePartList2
};
ENUM_NAMES(RedDotType, story, newCharacters, newWardrobePart, newCharactersId, newWardrobePartId, charmReward,
           newWardrobeId, newWardrobePartList, allcharmReward, newWardrobePartList2)

// A mark beside a button, shown while one of its conditions holds: something new waits behind it.
class RedDotManager : public Component
{
    FIELDS(RedDotManager, Component, mReddot, mRedNew, newWord, mRedDotTypeList, wardrobePart, characterId,
           wardrobePartList)
public:
    int32_t characterId = 0; // for conditions about one character

    void OnRefreshRedDot();
    void ShowRedDot(bool show); // whatever the conditions say

protected:
    void Created() override;
    void Activated() override { OnRefreshRedDot(); }
    void Destroyed() override { listening.End(); }

private:
    bool Holds(RedDotType type) const;
    bool HasNewPart(int32_t character, int32_t part) const; // as the wardrobe marks it, or by a garment with charm
    bool HasNewBackground(int32_t part) const;

    Ref<Image> mReddot, mRedNew;
    bool newWord = false; // it shows the second one
    std::vector<RedDotType> mRedDotTypeList;
    int32_t wardrobePart = 0;
    std::vector<int32_t> wardrobePartList;
    Listening listening;
};

} // namespace NerioGame
