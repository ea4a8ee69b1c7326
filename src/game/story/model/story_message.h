#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "engine/render/texture.h"
#include "game/framework/prelude.h"
#include "game/story/model/story_prefab_data.h"

namespace NerioGame {

// An answer that the player may choose, or a message that follows such an answer.
struct StoryMessageTalkContent
{
    FIELDS(StoryMessageTalkContent, void, id, score, content, contentLocalizationId)

    std::string LocalizationContent() const;

    int32_t id = 0;    // a message that follows an answer has the answer's id
    int32_t score = 0; // diamonds that it costs; only the first answer has a price
    std::string content;
    int32_t contentLocalizationId = 0;
};

enum class MessageStatus : int32_t
{
    None,
    Read,
    SendFailed,
    NotDelivered
};
ENUM_NAMES(MessageStatus, None, Read, SendFailed, NotDelivered)

// One message of a chat.
struct StoryMessageTalk
{
    FIELDS(StoryMessageTalk, void, name, nameLocalizationId, avatar, isSelf, content, contentLocalizationId, account,
           targetName, image, readHeightandWidth, contentHeight, contentWidth, scrollOffset, interval, status,
           talkContent)

    std::string LocalizationName() const;
    std::string LocalizationContent() const;

    std::string name;
    int32_t nameLocalizationId = 0;
    Ptr<Sprite> avatar;
    bool isSelf = false; // the player's own
    std::string content;
    int32_t contentLocalizationId = 0;
    std::string account, targetName; // handles
    Ptr<Sprite> image;               // in place of a text
    bool readHeightandWidth = false; // the size below holds; otherwise it is measured and kept here
    float contentHeight = 60, contentWidth = 186;
    float scrollOffset = 0; // how far the chat moves up before it
    float interval = 0;     // s; the pause after it
    MessageStatus status = MessageStatus::None;
    std::vector<StoryMessageTalkContent> talkContent;
};

// A chat on a phone, from its lock screen to its last message.
struct StoryMessage : StoryPrefabData
{
    FIELDS(StoryMessage, StoryPrefabData, date, time, phoneHoldImg, phoneBackgroundImg, highlightTalk,
           receiveMessageButtonText, receiveMsgBtnTextLocalizationId, showReceiveMsgButton, shakePhone,
           skipReceiveMsgPart, talkList, defaultShownMsgNum, showButton, buttonText, buttonTextLocalizationId)

    std::string ReceiveMsgLocalizationBtnText() const;
    std::string LocalizationButtonText() const;

    std::string date, time;
    Ptr<Sprite> phoneHoldImg, phoneBackgroundImg;
    std::optional<StoryMessageTalk> highlightTalk; // the notice on the lock screen; it also heads the chat
    std::string receiveMessageButtonText;
    int32_t receiveMsgBtnTextLocalizationId = 0;
    bool showReceiveMsgButton = false; // off: the chat opens by itself
    bool shakePhone = false;
    bool skipReceiveMsgPart = false; // opens right in the chat
    std::vector<StoryMessageTalk> talkList;
    int32_t defaultShownMsgNum = 0; // how many messages are there from the start
    bool showButton = true;         // off: it ends by itself after the last message
    std::string buttonText;
    int32_t buttonTextLocalizationId = 0;
};

} // namespace NerioGame
