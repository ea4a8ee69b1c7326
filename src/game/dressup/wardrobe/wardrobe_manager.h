#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/ordered_map.h"
#include "engine/core/ref.h"
#include "game/dressup/wardrobe/dress_item_record.h"
#include "game/dressup/wardrobe/wardrobe_data.h"
#include "game/dressup/wardrobe/wardrobe_part.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

struct DRCharacters;
struct DRCharmReward;
struct DRWardrobe;
struct DRWardrobeBackground;
class MixAndMatchSkinBaseManager;

// What hangs in the wardrobe, who may be dressed in it and what they wear, which rooms they stand in, how charming all
// that makes them, and what of it is new. Screens ask here, and hear of changes by events.
class WardrobeManager : public Singleton<WardrobeManager>
{
public:
    // --- Parts: listed for a character, and then owned
    void UnlockPart(const std::vector<int32_t>& unlockList, UnlockPartState state);
    void LockPart(int32_t id);
    void UpdatePartOwnState(int32_t id); // it was bought
    bool HasWardrobeId(int32_t id) const;
    int32_t GetUnlockPartState(int32_t id) const;
    int64_t GetWardrodeTime(int32_t id) const;
    std::vector<Ptr<DRWardrobe>> GetPartByWardrobeType(int32_t characterId, int32_t part) const;
    bool GetUnlockPart(int32_t part) const; // whether the tab of that part has something to show

    Ptr<DRWardrobe> DefaultPartSkin(int32_t characterId, int32_t part) const; // worn where nothing else is
    std::vector<Ptr<DRWardrobe>> DefaultSkin(int32_t characterId) const;
    std::vector<Ptr<DRWardrobe>> ShadowSkin(int32_t characterId) const;
    const std::vector<int32_t>* ExclusivePart(int32_t part); // what can't be worn with it; null: anything can

    // --- Characters
    void UnlockCharacters(int32_t id);
    bool IsUnlockCharacters(int32_t id) const;
    void CheckAddSkins(); // call it at the start: lists clothes that came with an update
    Ptr<DRCharacters> GetCurrentDRCharacter() const;

    // --- Outfits, as they are recorded
    void RecordCharacterSkin(int32_t charaID, int32_t partID, int32_t skinID);
    std::vector<int32_t> ExclusivePartBylock(int32_t charaID, int32_t partID, int32_t skinID);
    std::vector<int32_t> GetChartacterSkinList(int32_t charaID) const; // 0 for a slot that was emptied
    bool ShowSelcet(int32_t id) const;                                 // whether the character in the wardrobe wears it

    // --- Purchases: the character may say something about it
    void PurchaseSkin(const DRWardrobe& data);
    void OnBubble();

    // --- Rooms
    std::vector<Ptr<DRWardrobeBackground>> GetDRWardrobeBackgrounds(); // the rooms for the character in the wardrobe
    int32_t GetWardrobeBgId();
    void UpdateBgState(int32_t id); // it was bought
    int32_t GetUnlockBgState(int32_t id) const;
    void UpdateSelectBg(int32_t bgId);

    // --- What is new
    void AddCharaRedData(int32_t charaID);
    void RemoveCharaRedData(int32_t charaID);
    void CharacterRedDot(int32_t id, bool add);
    void AddSkinRedData(int32_t charaID, int32_t partID);
    void RemoveSkinRedData(int32_t partID);
    void RecordWardrobePartInfo(const WardrobePartItem& item);
    void RemoveWardrobePartInfo(int32_t id);
    bool GetRedDotWardrobeId(int32_t id) const;
    bool GetRedDotWardrobePart(int32_t id, int32_t part) const;
    bool ShowBgRed(int32_t id) const;
    void ClickBgItem(int32_t id);

    // --- Charm. Character 0 stands for all of them together.
    void InitCharmData();
    Ptr<CharmData> GetCharmDatas(int32_t characterId);
    int32_t GetCharacterCharm(int32_t characterId);
    void AddTempCharm(int32_t id, int32_t charm);
    CharacterCharmData CharmLevel(int32_t characterId);
    void RecordCharmReward(int32_t characterId, int32_t level);
    bool CheckCharmRewardIsHaveGot(int32_t characterId, int32_t level);
    bool CanGetCharmReward(const DRCharmReward& reward); // its level is reached, and it wasn't taken yet
    bool CheckHaveAnyCharmRewardCanGet(int32_t characterId);

    void OpenDialogAfterLoadAsset(int32_t characterId); // closes the wardrobe's doors, loads, and opens the wardrobe

    static constexpr std::array CharmCharacterId = {0, 2003, 2001, 2002, 2004, 2005, 2006};

    bool fromWardrobe = false;     // home opens after a visit to the wardrobe
    int32_t OpenTapType = 0;       // the open tab, a `WardrobeType`
    int32_t ShowCharcterId = 2001; // the character in the wardrobe
    int32_t ShowTabId = 0;         // the open tab within it, a `WardrobePart`
    bool Closet = false;           // only what is owned shows
    Ref<MixAndMatchSkinBaseManager> curCharacter;
    DressItemRecord dressItemData; // being bought, or bought last
    Ptr<DRWardrobe> dressdRWardrobe;
    bool IsPaying = false; // a purchase is under way; the next one must wait

private:
    static WardrobeData& Data();
    static void Save();
    void List(const DRWardrobe& row, UnlockPartState state);
    void RecordCharmChange(int32_t characterId);
    std::vector<std::string> SlotsAgainst(int32_t charaID, int32_t partID);
    void RefreshBackgroundRecords();
    void ForgetRoomsOfOthers();

    OrderedMap<int32_t, std::vector<int32_t>> ExclusivePartDict; // by part, once it was asked for
    bool hasExclusivePartDict = false;
};

} // namespace NerioGame
