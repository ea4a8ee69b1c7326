#include "chat_records.h"

#include <algorithm>
#include <cmath>

#include "engine/core/text.h"

namespace content {

namespace {

// How the game lays messages out, nearly: it decides when the list moves up.
constexpr float chatHeight = 400, lineHeight = 20, besideLines = 32;
constexpr float pictureWidth = 212, pictureHeight = 130;
constexpr float lettersInLine = 20; // of English, with room for longer languages

constexpr int readButton = 91501, putAwayButton = 91505;
constexpr double pause = 0.4; // s, after a picture

float HeightOf(const Message& message)
{
    if (!message.picture.empty()) return pictureHeight + besideLines;
    size_t letters = message.text->text.size();
    if (message.other) letters = std::max(letters, message.other->text.size());
    return std::ceil(static_cast<float>(letters) / lettersInLine) * lineHeight + besideLines;
}

// "Adrian (new)" is @adrian.new.
std::string AccountOf(std::string_view name)
{
    std::string account = "@" + engine::Replace(FileName(name), "-", ".");
    std::erase_if(account, [](char sign) { return sign == '(' || sign == ')'; });
    return account;
}

class ChatRecord
{
public:
    ChatRecord(const Chat& chat, const StoryWorld& world) : m_chat(chat), m_world(world) {}

    Json Make()
    {
        Json record = {{"$type", "StoryMessage"},
                       {"date", Inline(m_chat.date)},
                       {"time", m_chat.time},
                       {"phoneBackgroundImg", "UI/Talk/screen-lit"},
                       {"highlightTalk", MakeMessage(m_chat.messages[0])},
                       {"receiveMsgBtnTextLocalizationId", readButton},
                       {"showReceiveMsgButton", true},
                       {"shakePhone", m_chat.shakes},
                       {"buttonTextLocalizationId", putAwayButton}};
        // Only what follows a message that is played can be offered as a choice.
        bool choosesAtOnce = m_chat.messages.size() > 1 && m_chat.messages[1].isChoice;
        record["defaultShownMsgNum"] = choosesAtOnce ? 0 : 1;
        Json& list = record["talkList"] = Json::array();
        for (const Message& message : m_chat.messages) {
            list.push_back(MakeMessage(message));
            Scroll(message, list.back());
        }
        return record;
    }

private:
    Json MakeMessage(const Message& message) const
    {
        bool isSelf = message.who == m_chat.self;
        Json record = {{"name", message.who},
                       {"nameLocalizationId", m_world.KeyOfName(message.who)},
                       {"avatar", m_world.Head(message.who)},
                       {"isSelf", isSelf},
                       {"account", AccountOf(message.who)},
                       {"targetName", AccountOf(m_chat.self).substr(1)}};
        if (!message.picture.empty()) {
            record["image"] = message.picture;
            record["contentWidth"] = pictureWidth;
            record["contentHeight"] = pictureHeight;
            record["interval"] = pause;
            return record;
        }
        // What follows a choice is the second answer's, unless the first was taken.
        const Wording& text = message.other && !message.isChoice ? *message.other : *message.text;
        record["content"] = text.text;
        record["contentLocalizationId"] = text.key;
        if (!message.other) return record;
        record["talkContent"] = {MakeAnswer(1, message.diamonds, message.text)};
        if (message.isChoice) record["talkContent"].push_back(MakeAnswer(2, 0, message.other));
        return record;
    }

    static Json MakeAnswer(int id, int diamonds, Words words)
    {
        return {{"id", id}, {"score", diamonds}, {"content", words->text}, {"contentLocalizationId", words->key}};
    }

    // The list moves before a message that would lie below; a choice leaves that to the next one.
    void Scroll(const Message& message, Json& record)
    {
        m_height += HeightOf(message);
        float hidden = m_height - chatHeight - m_scrolled;
        if (hidden <= 0 || message.isChoice) return;
        record["scrollOffset"] = hidden;
        m_scrolled += hidden;
    }

    const Chat& m_chat;
    const StoryWorld& m_world;
    float m_height = 0, m_scrolled = 0;
};

} // namespace

Json MakeRecord(const Chat& chat, const StoryWorld& world)
{
    return ChatRecord(chat, world).Make();
}

} // namespace content
