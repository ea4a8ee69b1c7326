/*
 * Holds the answer to a login as plain data, with the player's progress nested in it. What may be
 * absent is optional and has to be tested before it is read, while the plain numbers start at 0,
 * which can't be told from a 0 that was sent.
 */
#pragma once

#include <optional>

#include "game/player/characters_dic_item.h"

namespace NerioGame {

// A player's progress as the server keeps it.
struct LoginUserInfo
{
    FIELDS(LoginUserInfo, void, diamond, coin, ChapterID, TaskListGroupID, FinishTaskIDs, newUserGuideStatus,
           CurrentCharacterID, status, IsReachAllStroyEnd, ThreeMatchLevel, CharactersDic, StoryLineID)

    int32_t diamond = 0, coin = 0;
    int32_t ChapterID = 0, TaskListGroupID = 0;
    // No value and an empty list are different states: the one has no list at all, the other a
    // list without tasks.
    std::optional<std::vector<int32_t>> FinishTaskIDs;
    int32_t newUserGuideStatus = 0;
    int32_t CurrentCharacterID = 0;
    int32_t status = 0;
    bool IsReachAllStroyEnd = false;
    int32_t ThreeMatchLevel = 0;
    std::optional<std::vector<CharactersDicItem>> CharactersDic;
    int32_t StoryLineID = 0;
};

// The answer to a login
struct UserLoginResponse
{
    FIELDS(UserLoginResponse, void, auth_token, login_status, login_type, user_info, user_id)

    std::optional<std::string> auth_token;
    int32_t login_status = 0; // 1: a new account
    std::optional<std::string> login_type;
    std::optional<LoginUserInfo> user_info;
    std::optional<std::string> user_id;
};

} // namespace NerioGame
