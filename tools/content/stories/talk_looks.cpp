/*
 * Builds small XML templates for single talks. Each has one "use" element at its root that names a
 * shared template, and attributes such as "sender.text" fill in its fields. The phone and the
 * revealed messages set sender, text and head in the same way through SetSender; the messages also
 * get a row each and lists of times and scroll positions.
 */
#include "talk_looks.h"

#include <algorithm>
#include <sstream>

#include <pugixml.hpp>

namespace content {

namespace {

constexpr float messageHeight = 84, listHeight = 420; // as the template of the messages has them
constexpr double beforeButton = 1;                    // s

// A text with a positive key goes in as that number, so key 1203 is written "1203"; otherwise the
// words themselves do.
std::string TextOf(Words words)
{
    return words->key > 0 ? std::to_string(words->key) : words->text;
}

pugi::xml_node Use(pugi::xml_node parent, const std::string& widget, const std::string& name)
{
    pugi::xml_node use = parent.append_child("use");
    // The joined string may be a temporary, since pugixml copies the values of attributes.
    use.append_attribute("template") = ("Prefabs/Story/" + widget).c_str();
    use.append_attribute("name") = name.c_str();
    return use;
}

void Set(pugi::xml_node use, const char* field, const std::string& value)
{
    use.append_attribute(field) = value.c_str();
}

void SetSender(pugi::xml_node use, const std::string& who, Words text, const StoryWorld& world)
{
    Set(use, "sender.text", std::to_string(world.KeyOfName(who)));
    Set(use, "message.text", TextOf(text));
    Set(use, "avatar.sprite", world.Head(who));
}

std::string Write(const pugi::xml_document& document)
{
    std::ostringstream text;
    document.save(text, " ", pugi::format_default | pugi::format_no_declaration);
    return text.str();
}

// Keeps numbers short: 1.5 stays "1.5", where std::to_string would write "1.500000".
std::string Number(double number)
{
    return Json(number).dump();
}

} // namespace

std::string PhoneLook(const RingingPhone& phone, const StoryWorld& world)
{
    pugi::xml_document document;
    pugi::xml_node use = Use(document, "RingingPhone", "phone");
    Set(use, "timeText.text", phone.time);
    Set(use, "dateText.text", TextOf(phone.date));
    SetSender(use, phone.who, phone.text, world);
    return Write(document);
}

std::string RevealLook(const Reveal& reveal, const StoryWorld& world)
{
    pugi::xml_document document;
    pugi::xml_node use = Use(document, "RevealedChat", "messages");
    std::string delays, scrolls, rows;
    // The widget is added here, before the objects, but its lists are set only after the loop has
    // filled them.
    pugi::xml_node widget = use.append_child("StoryMessageTalkUI"), list = use;
    // Each object goes inside the one before, so the rows end up in the innermost,
    // "ScrollContent".
    for (const char* name : {"PhoneHold", "glass", "list", "ScrollContent"}) {
        list = list.append_child("object");
        Set(list, "name", name);
    }
    for (size_t i = 0; i < reveal.messages.size(); ++i) {
        const Message& message = reveal.messages[i];
        // The comma can always follow, because the wait before the button closes the list.
        // Messages with 0.5 and 2 thus give three delays, one more than there are rows.
        delays += Number(message.after) + ",";
        float foot = static_cast<float>(i + 1) * messageHeight;
        // Scrolls just far enough to show the foot of the row. Five rows of 84 fill the 420
        // exactly and give 0; the sixth ends at 504 and gives 84.
        scrolls.append(i > 0 ? "," : "").append(Number(std::max(0.0f, foot - listHeight)));
        std::string name = "message-" + std::to_string(i + 1);
        rows.append(i > 0 ? "," : "").append(name);
        pugi::xml_node row = Use(list, "RevealedMessage", name);
        Set(row, "pos", "0 " + Number(-static_cast<float>(i) * messageHeight));
        SetSender(row, message.who, message.text, world);
    }
    Set(widget, "delayList", delays + Number(beforeButton));
    Set(widget, "scrollDownList", scrolls);
    Set(widget, "msgList", rows);
    return Write(document);
}

std::string ChatLook(const Chat& chat)
{
    pugi::xml_document document;
    pugi::xml_node use = Use(document, chat.isSocial ? "SocialChat" : "MessageChat", "chat");
    Set(use, "PhoneHold.sprite", chat.phone);
    return Write(document);
}

} // namespace content
