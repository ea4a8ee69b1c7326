#pragma once

#include <string_view>

#include "engine/core/ref.h"
#include "game/framework/base_proxy.h"
#include "game/framework/event_id.h"
#include "game/framework/prelude.h"
#include "game/player/outfit_types.h"
#include "game/player/user_model.h"

namespace NerioGame {

struct DRCharacters;
struct LoginUserInfo;
struct UserLoginResponse;

// The player's record. Everybody reads it through `Model` and changes it through these operations, which save it whole.
// Who changes one of its lists directly calls `Save`.
class UserProxy : public ProxyOf<UserModel>
{
public:
    explicit UserProxy(std::string_view proxyName);
    using ProxyOf::Save;

    // Balances never fall below 0; who spends asks first whether there is enough. `notify` is false when the caller
    // tells of the change later, after a flight of coins.
    void AddCoin(int32_t count, bool notify);
    void AddSliverCoin(int32_t count, bool notify);
    void AddCrystal(int32_t count, bool notify);
    void AddDiamond(int32_t count, bool notify);
    void AddMoney(int32_t count, bool notify);
    void AddLive(int32_t count); // no limits
    void SetReadyToMinusLive(bool ready);

    void SetChapterID(int32_t chapterId);
    void SetTaskListGroupID(int32_t groupId);
    void ResetGroupID();
    void ResetChapterData();
    void AddFinishTask(int32_t taskId);
    void AddShownTask(std::string_view taskId, int32_t cost); // the first cost stays
    void RemoveShownTask(std::string_view taskId);
    void AddIAPLockID(int32_t taskId);
    void RemoveIAPLockID(int32_t taskId);
    void SetSceneStatus(int32_t status);
    void SetAddStepCount(); // one more
    int32_t GetActiveDay(); // 1 on the first day

    void SetStoryLineId(int32_t storyLineId);
    void AddStoryLineHistory(int32_t storyPartId);
    void ReplaceStoryLineHistory(std::vector<int32_t> storyPartIds);
    void AddStoryLineConfig(int32_t storyLineId);
    void ClearStoryLineConfig();
    void SetIsReachAllStroyEnd(bool reached);

    // `status` is a step of a guide, the other two are the guide's dimension and the next one.
    bool CheckNewUserGuideStatus(int32_t status, int32_t currrentDimen, int32_t nextDimen) const;
    bool CheckNewUserGuideStatusAtLeast(int32_t status, int32_t currrentDimen, int32_t nextDimen) const;
    void CompleteNewUserGuide(int32_t status, int32_t currrentDimen, int32_t nextDimen); // on to the next step
    void SetNewUserGuideStatus(int32_t status);                                          // all digits

    // Characters come into being when they are first asked for.
    UserModel::Outfit GetCharacter(int32_t characterId);
    void SetCharacter(int32_t characterId, UserModel::Outfit outfit);
    void SwitchCharacter(int32_t characterId);
    Ptr<DRCharacters> GetCurrentDRCharacter() const;
    UserModel::Outfit GetCharacterModelInChapter(int32_t chapterId) const;
    void AddCharacterInChapter(int32_t chapterId, const CharacterModel& outfit); // keeps a copy

    // `type` is a slot of the section, such as `DressUpTypeShirt`. Some can be written and not read back.
    void SetSkinPath(int32_t characterId, int32_t section, int32_t type, std::string_view skinPath);
    std::string GetSkinPath(int32_t characterId, int32_t section, int32_t type, UserModel::Outfit outfit = nullptr);
    void SetNeedToRemoveSkin(int32_t characterId, std::vector<std::string> skins);
    void SetEquipSkin(int32_t characterId, std::vector<std::string> skins);
    void SetIsInMasking(int32_t characterId, bool isInMasking);
    void ClearSkinData(int32_t characterId);
    void ClearEquipmentSkinData(int32_t characterId);
    void ClearFaceSkinData(int32_t characterId);
    void ClearRachaelExtraSkin(int32_t characterId);
    void ResetModel(int32_t) {} // a character was unlocked

    // Of the current character
    void SetDinnerSkinPath(int32_t process, std::string_view skinPath);
    std::string GetDinnerSkinPath(int32_t process) const;
    void SetRestaurantType(int32_t type);
    void SetPumpkinSkinPath(int32_t process, std::string_view skinPath);
    void SetPumkinShapeType(int32_t type);
    void SetChooseDressType(int32_t type);
    void SetDyeDressType(int32_t type);
    void SetFabricType(int32_t type);
    void SetBackgroundName(std::string_view name);
    void AddSpecialSpineSkin(std::string_view skin);
    void RemoveSpecialSpineSkin(std::string_view skin);
    void AddSpecialClickSpineSkin(std::string_view skin);
    void RemoveSpecialClickSpineSkin(std::string_view skin);
    void AddNeedToRemoveUnderTakeType(int32_t type);
    void AddNeedToRemoveUnderTakeMakeUpType(int32_t type);

    bool IsLoginUser() const;
    void SaveUserId(std::string_view userId, std::string_view loginType);
    void ClearLoginData();
    void SaveLoginData(const UserLoginResponse& answer); // the server's progress takes the place of the player's

private:
    void UpgradeUserData();
    void JoinOutfits();
    void TakeOver(const LoginUserInfo& info);
    void ChangeBalance(int32_t& balance, int32_t count, EventId<> event, bool notify);
    void ConvertDinnerBackground();
};

} // namespace NerioGame
