/*
 * Tracks which members of a JSON object have been asked for, and finds the place in the source
 * text to blame when something is wrong. Parsed JSON carries no positions, so a failure searches
 * the text again: first for an object with the same value, then for the key within it.
 */
#include "json_object.h"

#include <algorithm>

namespace content {

namespace {

// Past the string, object or list that begins there, or past the character
size_t EndOf(std::string_view text, size_t at)
{
    char first = text[at++];
    if (first == '"') {
        // A backslash skips the character after it, so an escaped quote doesn't end the string.
        for (; at < text.size() && text[at] != '"'; ++at) at += text[at] == '\\' ? 1 : 0;
    } else if (first == '{' || first == '[') {
        while (at < text.size() && text[at] != '}' && text[at] != ']') at = EndOf(text, at);
    } else {
        return at;
    }
    return std::min(at + 1, text.size());
}

// Of several equal ones the first is the one that is refused.
size_t BeginOf(const Json& object, std::string_view text)
{
    for (size_t at = 0; at < text.size(); at = text[at] == '"' ? EndOf(text, at) : at + 1) {
        if (text[at] != '{') continue;
        // Parsing without exceptions makes an unreadable piece compare as unequal. As the loop
        // moves on by one character, objects within objects are tried too.
        if (Json::parse(text.substr(at, EndOf(text, at) - at), nullptr, false) == object) return at;
    }
    return 0;
}

// The object's own member comes before equal words elsewhere in it.
size_t PlaceIn(std::string_view object, std::string_view word)
{
    // Starts behind the opening bracket and steps over nested values whole. In {"a": {"b": 1},
    // "b": 2} the word "b" is found at the second place; the colon tells a key from an equal
    // string value.
    for (size_t at = 1; at < object.size(); at = EndOf(object, at)) {
        if (!object.substr(at).starts_with(word)) continue;
        size_t next = object.find_first_not_of(" \t\r\n", at + word.size());
        if (next != object.npos && object[next] == ':') return at;
    }
    size_t below = object.find(word);
    return below == object.npos ? 0 : below;
}

} // namespace

JsonObject::JsonObject(const Source& source, const Json& object) : m_source(source), m_object(object)
{
    if (!object.is_object()) source.FailAt(object.dump(), "this should be an object: " + object.dump());
}

const Json* JsonObject::Find(const std::string& key)
{
    // Noted even if the member is missing.
    m_known.insert(key);
    auto found = m_object.find(key);
    return found == m_object.end() ? nullptr : &*found;
}

std::vector<std::string> JsonObject::OtherKeys() const
{
    std::vector<std::string> keys;
    for (const auto& [key, value] : m_object.items()) {
        if (!m_known.contains(key)) keys.push_back(key);
    }
    return keys;
}

// Belongs after the last `Find`, `Read` or `Need`, as a member not asked for by then counts as
// unknown.
void JsonObject::End() const
{
    for (const std::string& key : OtherKeys()) FailAt(key, "there is no setting \"" + key + "\" here");
}

void JsonObject::Fail(const std::string& reason) const
{
    // No key is at fault here, so the first member stands for the object.
    FailAt(m_object.empty() ? "" : m_object.begin().key(), reason);
}

void JsonObject::FailAt(const std::string& key, const std::string& reason) const
{
    std::string_view text = m_source.text;
    size_t begin = BeginOf(m_object, text);
    size_t place = begin + PlaceIn(text.substr(begin, EndOf(text, begin) - begin), '"' + key + '"');
    m_source.Fail(place, reason);
}

} // namespace content
