/*
 * Reads JSON-like text with a state machine, ScanState, that takes one UTF-16 unit at a time and
 * tells whether it is structure or text, and whether it is wrong there. CheckJson, SplitObjects
 * and MeasureValue each run such a scan. When an object or list begins as the value of a key,
 * childStart is set: MeasureValue measures it with a fresh state, and the outer loop jumps past
 * its end. SplitArrayItems goes without the state, cutting at commas and joining pieces until
 * their quotes are even.
 */
#include "game/framework/spare/json_split.h"

#include <algorithm>
#include <utility>

#include "engine/core/error.h"

namespace Common {

using namespace engine;

namespace {

bool IsLetter(char16_t c)
{
    return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z');
}

bool IsDigit(char16_t c)
{
    return c >= '0' && c <= '9';
}

// Whether a key or a value is being read, and in which quotes.
enum Quote
{
    // The order counts: below Bare nothing is being read, above Reset a text is open, and from
    // Single upward it stands in quotes, where commas and colons are plain text.
    Closed = -2,
    None = -1,
    Reset = 0, // after a colon or a comma
    Bare = 1,
    Single = 2,
    Double = 3
};

enum Phase
{
    Outside = -1,
    Key = 0,
    Value = 1
};

struct ScanState
{
    // This and inArray can both be true: an object that is an item of a list is scanned in the
    // list's own state.
    bool inObject = false;
    bool inArray = false;    // and in no object
    bool pairDone = false;   // a pair has just ended
    bool childStart = false; // an object or a list begins as the value of a key
    bool escaped = false;
    bool hasError = false; // the last sign is wrong where it stands
    int phase = Outside;
    int keyQuote = None;
    int valueQuote = None;

    bool ScanChar(char16_t c); // true when it is part of the structure

private:
    bool IsWrong(char16_t c) const;
    bool IsWrongWord(char16_t c) const;
    bool IsInText() const { return keyQuote >= Single || valueQuote >= Single; }

    bool ScanQuote(int quote);
    bool ScanComma();
    bool ScanColon();
    bool BeginArray();
    bool EndArray();
    bool BeginObject();
    bool EndObject();
    bool ScanWord(char16_t c);
};

// Judges a sign by the state it meets, so the handlers ask before they change anything: EndArray
// clears inArray only afterwards, as without it each ] would be wrong.
bool ScanState::IsWrong(char16_t c) const
{
    switch (c) {
    case '"':
    case '\'': return !inObject && !inArray;
    case ',': return inObject ? !IsInText() && phase == Key : !inArray || phase == Outside;
    case ':': return inObject ? !IsInText() && phase == Value : !inArray;
    case '[': return inArray && phase == Key;
    case ']': return !inArray || (phase == Value && valueQuote == Reset);
    case '{': return inObject && phase == Key;
    case '}': return !inObject || (keyQuote >= Bare && phase == Key);
    default: return IsWrongWord(c);
    }
}

bool ScanState::IsWrongWord(char16_t c) const
{
    if (!inObject && !inArray) return true;
    // Right after a comma in an object a key must open with a quote: in {a:1,b:2} the first key
    // passes and the b is wrong.
    if (keyQuote == Reset && valueQuote == Reset && phase == Key) return true;
    if (keyQuote >= Single) return false;
    if (inObject) return !inArray && phase != Value && !IsLetter(c);
    // Bare items of a list may hold digits only, so [12] passes and [true] is wrong at index 1.
    return valueQuote <= Bare && !IsDigit(c);
}

bool ScanState::ScanChar(char16_t c)
{
    switch (c) {
    case '\t':
    case '\n':
    case '\r':
    // Blanks between the signs of an object are structure and get lost; within a key or a value, a
    // bare one too, they are text.
    case ' ': return inObject && keyQuote < Bare && valueQuote < Bare;
    case '"': return ScanQuote(Double);
    case '\'': return ScanQuote(Single);
    case ',': return ScanComma();
    case ':': return ScanColon();
    case '[': return BeginArray();
    case ']': return EndArray();
    case '{': return BeginObject();
    case '}': return EndObject();
    default: return ScanWord(c);
    }
}

// Any quote ends a key; a value ends with the one that began it, unless that is escaped.
bool ScanState::ScanQuote(int quote)
{
    hasError = IsWrong(quote == Double ? '"' : '\'');
    if (!inObject && !inArray) return false;
    if (!inObject) phase = Value;
    if (phase == Key) {
        keyQuote = keyQuote < Bare ? quote : static_cast<int>(Closed);
        return true;
    }
    if (phase != Value) return false;
    if (valueQuote < Bare) {
        valueQuote = quote;
        return true;
    }
    if (valueQuote != quote) return false;
    if (!escaped) valueQuote = Closed;
    return !std::exchange(escaped, false);
}

bool ScanState::ScanComma()
{
    hasError = IsWrong(',');
    if (inObject) {
        if (IsInText() || phase != Value) return false;
        phase = Key;
        valueQuote = Reset;
        pairDone = true;
        return true;
    }
    bool endsItem = (phase == Outside && valueQuote == None) || (phase == Value && valueQuote <= Bare);
    if (!inArray || !endsItem) return false;
    valueQuote = Reset;
    return true;
}

bool ScanState::ScanColon()
{
    hasError = IsWrong(':');
    if (!inObject || IsInText() || phase != Key) return false;
    keyQuote = Reset;
    phase = Value;
    return true;
}

bool ScanState::BeginArray()
{
    if (inObject && (phase != Value || valueQuote > Bare)) return false;
    hasError = IsWrong('[');
    (inObject ? childStart : inArray) = true;
    return true;
}

bool ScanState::EndArray()
{
    bool isStructure = (!inObject && keyQuote < Bare && valueQuote < Bare) || (keyQuote == None && valueQuote == Bare);
    if (!isStructure) return false;
    hasError = IsWrong(']');
    inArray = false;
    return true;
}

bool ScanState::BeginObject()
{
    if (keyQuote > Reset || valueQuote > Reset) return false;
    hasError = IsWrong('{');
    if (inObject && phase == Value) {
        valueQuote = Reset;
        childStart = true;
    } else {
        phase = Key;
    }
    inObject = true;
    return true;
}

bool ScanState::EndObject()
{
    if (keyQuote > Reset || valueQuote > Bare) return false;
    hasError = IsWrong('}');
    if (inObject) {
        inObject = false;
        valueQuote = None;
        phase = Key;
        // No comma follows the last pair, so the closing brace reports it.
        pairDone = true;
    }
    return true;
}

bool ScanState::ScanWord(char16_t c)
{
    hasError = IsWrong(c);
    // A backslash that is escaped itself escapes nothing: after two of them the flag is false
    // again, and the next quote ends the value.
    escaped = c == '\\' && !escaped;
    if (inObject && keyQuote < Bare && phase < Value)
        keyQuote = Bare;
    else if (inObject && valueQuote < Bare && phase == Value)
        valueQuote = Bare;
    else if (!inObject && inArray) {
        phase = Value;
        if (valueQuote < Bare) valueQuote = Bare;
    }
    return false;
}

struct Measured
{
    size_t length = 0;
    size_t errIndex = 0; // 0 = none
};

// How long the object or list is that begins the text; if it doesn't end, that is the whole text.
Measured MeasureValue(std::u16string_view json, bool breakOnErr)
{
    ScanState state;
    for (size_t i = 0; i < json.size(); ++i) {
        if (state.ScanChar(json[i]) && state.childStart) {
            auto [length, errIndex] = MeasureValue(json.substr(i), breakOnErr);
            if (errIndex > 0) return {i + errIndex, i + errIndex};
            state.childStart = false;
            state.valueQuote = Reset;
            i += length - 1;
        }
        // The index can't be 0, which means no error: the text begins with [ or {, and a fresh
        // state takes either as right.
        if (breakOnErr && state.hasError) return {i, i};
        if (!state.inObject && !state.inArray) return {i + 1};
    }
    return {json.size()};
}

// A bare "null" is an empty value; the word in quotes stays.
bool IsBareNull(std::u16string_view json, size_t end, std::u16string_view value)
{
    // `end` is the comma or brace after the value. In {"a":null} the brace is at 9, and 9 - 5 = 4
    // is the colon; in {"a":"null"} it is at 11, and 6 is a letter, so the word stays.
    return value == u"null" && end >= 5 && json[end - 5] == ':' && json[end] != '"';
}

std::string_view WithoutBrackets(std::string_view text)
{
    constexpr std::string_view around = " []";
    // With nothing but blanks and brackets, min holds begin at the size, where substr doesn't
    // throw; npos + 1 is 0, the count wraps round, and substr cuts it to an empty text.
    size_t begin = std::min(text.find_first_not_of(around), text.size());
    return text.substr(begin, text.find_last_not_of(around) + 1 - begin);
}

} // namespace

bool JsonSplit::IsJson(std::string_view json)
{
    int32_t errIndex;
    return CheckJson(json, errIndex);
}

bool JsonSplit::CheckJson(std::string_view json, int32_t& errIndex)
{
    errIndex = 0;
    std::u16string text = ToUnits(json);
    if (text.size() < 2) return false;
    bool begins = text.front() == '{' || text.front() == '[', ends = text.back() == '}' || text.back() == ']';
    if (!begins && !ends) return false;

    ScanState state;
    for (size_t i = 0; i < text.size(); ++i) {
        if (state.ScanChar(text[i]) && state.childStart) {
            auto child = MeasureValue(std::u16string_view(text).substr(i), true);
            state.childStart = false;
            if (child.errIndex > 0) {
                // The child's index counts from its own start: in {"a":[1,]} the list begins at 5
                // and its ] is wrong at 3, which gives 8.
                errIndex = static_cast<int32_t>(i + child.errIndex);
                return false;
            }
            i += child.length - 1;
        }
        if (state.hasError) {
            errIndex = static_cast<int32_t>(i);
            return false;
        }
    }
    // A text whose object or list never closes can get here without a wrong sign. It fails with
    // errIndex 0, so only the result tells whether the text is valid.
    return !state.inArray && !state.inObject;
}

std::vector<JsonSplit::Pairs> JsonSplit::SplitObjects(std::string_view json)
{
    std::u16string text = ToUnits(json);
    std::vector<Pairs> objects;
    Pairs pairs;
    std::u16string key, value;
    ScanState state;
    for (size_t i = 0; i < text.size(); ++i) {
        bool isStructure = state.ScanChar(text[i]);
        // Text outside any object or list ends the work, so a blank before the first bracket gives
        // an empty result.
        if (!isStructure && !state.inObject && !state.inArray) break;
        if (!isStructure && state.inObject) {
            if (state.keyQuote > Reset)
                key += text[i];
            else if (state.valueQuote > Reset)
                value += text[i];
        } else if (isStructure && state.childStart) {
            size_t length = MeasureValue(std::u16string_view(text).substr(i), false).length;
            value.append(text, i, length);
            state.childStart = false;
            state.valueQuote = Reset;
            state.pairDone = true;
            i += length - 1;
        }
        if (state.pairDone) {
            if (IsBareNull(text, i, value)) value.clear();
            // Of two keys that differ at most in case the first one stays, as try_emplace replaces
            // nothing. The key is empty when a comma or brace follows a nested value, whose pair
            // is stored already.
            if (!key.empty()) pairs.try_emplace(ToUtf8(key), ToUtf8(value));
            state.pairDone = false;
            key.clear();
            value.clear();
        }
        // An object without pairs adds nothing: [{},{"a":1}] gives one entry, so positions in the
        // result can differ from those in the list.
        if (!state.inObject && !pairs.empty()) objects.push_back(std::exchange(pairs, {}));
    }
    return objects;
}

std::optional<std::vector<std::string>> JsonSplit::SplitArrayItems(std::string_view jsonArray)
{
    if (jsonArray.empty()) return std::nullopt;
    std::vector<std::string> items;
    std::string_view inside = WithoutBrackets(jsonArray);
    if (inside.empty()) return items;

    std::string item; // grows while a comma stood within quotes
    for (std::string_view part : Split(inside, ',')) {
        item += (item.empty() ? "" : ",") + std::string(part);
        if (item.empty()) throw Error("an item of the list is empty");
        char quote = item[0];
        if (quote == '"' || quote == '\'') {
            // An odd count means that the comma stood within the quotes: "a,b" comes as "a and b"
            // and is joined again. If the list ends before the count is even, the item is left
            // out.
            if (CountUnescaped(item, quote) % 2 != 0) continue;
            item.erase(0, 1);
            if (item.back() == quote) item.pop_back();
            item = Replace(item, std::string{'\\', quote}, {&quote, 1});
        }
        items.push_back(std::exchange(item, {}));
    }
    return items;
}

int JsonSplit::CountUnescaped(std::string_view item, char c)
{
    int count = 0;
    for (size_t i = 0; i < item.size(); ++i) {
        if (item[i] == '\\')
            ++i;
        else if (item[i] == c)
            ++count;
    }
    return count;
}

} // namespace Common
