#pragma once

#include <memory>

#include "engine/core/ordered_map.h"
#include "game/framework/hook.h"
#include "game/framework/prelude.h"
#include "game/player/character_model.h"

namespace NerioGame {

// The player: what they own, how far they came, and what their characters wear.
struct UserModel
{
    FIELDS(UserModel, void, CoinCount, SliverCoinCount, CrystalCount, DiamondCount, MoneyCount, LiveCount,
           ReadyToMinusLive, ChapterID, TaskListGroupID, FinishTaskIDs, ShownTaskCost, CharactersDic, CurrentCharacter,
           status, newUserGuideStatus, IsReachAllStroyEnd, eyebrowSkinPath, eyeShadowSkinPath, hairSkinPath,
           necklaceSkin, earringSkin, blushSkinPath, lipstickSkinPath, clothSkinPath, pantsSkinPath, shoesSkinPath,
           bagSkin, dressSkin, faceSkin, braceletSkin, hasShaveLegHair, loginUserID, loginType, IAPLockTaskItemIDList,
           CharacterModelList, StroyLineHistroy, StoryLineConfig, StoryLineID, AddStepCount)

    using Text = std::optional<std::string>;
    using Outfit = std::shared_ptr<CharacterModel>;

    // The scene that the game comes back to
    enum Status : int32_t
    {
        DressUp,
        Story
    };

    // Steps of the guides for new players. All share one number: each guide has its own decimal digits, from its
    // dimension on.
    enum NewPlayerGuideStep : int32_t
    {
        Dimen1 = 1, // two digits
        TastBtnClick = 0,
        TaskItemClick = 1,
        MatchGameEntry1 = 2,
        MatchGameEntry2 = 3,
        TaskBtnClick2 = 4,
        TaskItemClick2 = 5,
        Completed = 6,
        RidazoOfficeTask1_1 = 7,
        DazizOfficeTaskItem1 = 8,
        DazizOfficeCompleted = 9,

        Dimen2 = 100,
        BoardBoosterUnlockNotMeet = 0,
        BoardBoosterUnlock = 100,
        BoardBoosterUnlockCompleted = 200,

        Dimen3 = 1000,
        WinStreakStartGuide = 0,
        WinStreakStartGuideBox = 1000,
        WinStreakStartGuideMoveBox = 2000,
        ConsecutiveSuccessStartCompleted = 3000,

        Dimen4 = 10'000,
        CorvelleSeasonStart = 0,
        CorvelleSeasonFirstReward = 10'000,
        CorvelleSeasonBeatLevel = 20'000,
        CorvelleSeasonClickVip = 30'000,
        CorvelleSeasonCompleted = 40'000,

        Dimen5 = 100'000,
        DailyTaskGuide = 0,

        Dimen6 = 1'000'000,
        ThirtyDaySignFirstReward = 0,
        ThirtyDaySignClose = 1'000'000,
        ThirtyDaySignEntryGuide = 2'000'000,

        Dimen7 = 10'000'000,
        Wardro1 = 0,
        Wardro2 = 10'000'000,
        Wardro3 = 20'000'000,
        Wardro4 = 30'000'000,
        Wardro5 = 40'000'000,

        Dimen8 = 100'000'000,
        CollectTile = 100'000'000,

        Dimen9 = 1'000'000'000
    };

    static inline constinit Hook<int32_t()> extraLives = [] { return 0; };
    static int32_t MAX_LIVE_POINT() { return 5 + extraLives(); } // lives come back by themselves up to here

    int32_t CoinCount = 0;
    int32_t SliverCoinCount = 0;
    int32_t CrystalCount = 0;
    int32_t DiamondCount = 0;
    int32_t MoneyCount = 0;
    int32_t LiveCount = 0;         // may exceed the maximum
    bool ReadyToMinusLive = false; // a level runs that costs a life unless it is won

    int32_t ChapterID = 0;
    int32_t TaskListGroupID = 0;
    std::vector<int32_t> FinishTaskIDs;             // of the chapter, in finishing order
    OrderedMap<std::string, int32_t> ShownTaskCost; // by task: the cost that was shown once stays

    OrderedMap<std::string, Outfit> CharactersDic;                // by character
    Outfit CurrentCharacter = std::make_shared<CharacterModel>(); // the very entry of `CharactersDic`, if it has one

    int32_t status = DressUp;
    int32_t newUserGuideStatus = 0;
    bool IsReachAllStroyEnd = false;

    // The only outfit there was in early versions
    Text eyebrowSkinPath, eyeShadowSkinPath, hairSkinPath, necklaceSkin, earringSkin, blushSkinPath, lipstickSkinPath,
        clothSkinPath, pantsSkinPath, shoesSkinPath, bagSkin, dressSkin, faceSkin, braceletSkin;
    bool hasShaveLegHair = false;

    Text loginUserID, loginType;
    std::vector<int32_t> IAPLockTaskItemIDList;         // tasks behind a payment
    OrderedMap<std::string, Outfit> CharacterModelList; // by chapter: as it was worn at its end
    std::vector<int32_t> StroyLineHistroy;              // chapters played
    std::vector<int32_t> StoryLineConfig;
    int32_t StoryLineID = 0;
    int32_t AddStepCount = 0; // extra moves taken
};

} // namespace NerioGame
