#pragma once

#include <string_view>

namespace NerioGame {

// A part of a story that has a cake for 60 coins, and then a chat in which an answer costs 5 diamonds.
inline constexpr std::string_view dearPart = R"({"scenes": [{"talks": [
    {"name": "cafe", "foreground": {}, "dialog": {"text": "?"}, "hasSelection": true, "selections": [
        {"id": 1, "text": "Nothing"}, {"id": 2, "text": "A cake", "textLocalizationId": 106018, "coinCost": 60}]},
    {"name": "chat", "foreground": {"type": "Prefab", "prefab": "Prefabs/Story/MessageChat", "prefabData": {
        "$type": "StoryMessage", "skipReceiveMsgPart": true, "highlightTalk": {"name": "Juna"}, "talkList": [
            {"content": "Hungry?"}, {"isSelf": true, "talkContent": [
                {"id": 1, "score": 5, "content": "Always", "contentLocalizationId": 105027},
                {"id": 2, "content": "No"}]}]}}},
    {"name": "end"}]}]})";

} // namespace NerioGame
