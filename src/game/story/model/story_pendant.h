#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/assets/template.h"
#include "engine/core/fields.h"
#include "engine/render/texture.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Something that a talk opens beside itself and that may outlive it.
struct StoryPendant
{
    FIELDS(StoryPendant, void, pos, obj, delay, showTalkCount)

    virtual ~StoryPendant() = default;

    Vec2 pos{0};
    Ptr<Template> obj;
    float delay = 0;            // s
    int32_t showTalkCount = -1; // how many ends of talks it lives through; 0 or less: no such limit
};

enum class PhoneCallType : int32_t
{
    ReceiveCall,
    GiveCall
};
ENUM_NAMES(PhoneCallType, ReceiveCall, GiveCall)

struct StoryPhoneCall : StoryPendant
{
    FIELDS(StoryPhoneCall, StoryPendant, characterName, characterAvatar, phoneBg, phoneCallType, talkNum,
           firstTalkClickable)

    std::string characterName;
    Ptr<Sprite> characterAvatar, phoneBg;
    PhoneCallType phoneCallType = PhoneCallType::ReceiveCall;
    int32_t talkNum = 0;             // of the call
    bool firstTalkClickable = false; // off: taps pass through it during its first talk
};

struct StoryBulletScreen
{
    FIELDS(StoryBulletScreen, void, sender, content, contentLocalizationId)

    std::string sender, content;
    int32_t contentLocalizationId = 0;
};

// What is written under a stream during one talk.
struct StoryBullectScreenList
{
    FIELDS(StoryBullectScreenList, void, bulletList)

    std::vector<StoryBulletScreen> bulletList;
};

struct StoryLiveStreaming : StoryPendant
{
    FIELDS(StoryLiveStreaming, StoryPendant, anchorName, anchorImg, liveWatchNum, totalBullets)

    std::string anchorName;
    Ptr<Sprite> anchorImg;
    std::string liveWatchNum;
    std::vector<StoryBullectScreenList> totalBullets; // a list a talk
};

} // namespace NerioGame
