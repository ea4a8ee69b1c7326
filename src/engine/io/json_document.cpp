#include "engine/io/json_document.h"

#include <unordered_map>

#include "engine/core/error.h"

namespace engine {

namespace {

// Nobody nests this deep on purpose, and what walks a document calls itself for every level.
void RefuseDeepNesting(std::string_view text)
{
    constexpr int deepest = 500;
    int depth = 0;
    bool inText = false;
    for (size_t i = 0; i < text.size(); ++i) {
        char c = text[i];
        if (inText && c == '\\')
            ++i;
        else if (c == '"')
            inText = !inText;
        else if (!inText)
            depth += (c == '[' || c == '{') - (c == ']' || c == '}');
        if (depth > deepest) throw Error("JSON is nested too deep at byte " + std::to_string(i));
    }
}

// Builds a document in time that grows with the text alone: nlohmann's own way compares each new key with all before.
class DocumentBuilder : public nlohmann::json_sax<JsonDocument>
{
public:
    JsonDocument document;

    bool null() override { return Put(nullptr); }
    bool boolean(bool value) override { return Put(value); }
    bool number_integer(int64_t value) override { return Put(value); }
    bool number_unsigned(uint64_t value) override { return Put(value); }
    bool number_float(double value, const std::string&) override { return Put(value); }
    bool string(std::string& value) override { return Put(std::move(value)); }
    bool binary(JsonDocument::binary_t& value) override { return Put(std::move(value)); }
    bool start_object(size_t) override { return Open(JsonDocument::object()); }
    bool start_array(size_t) override { return Open(JsonDocument::array()); }
    bool end_array() override { return Close(); }
    bool end_object() override
    {
        KeepLastOfEachKey(Members(*m_open.back()));
        return Close();
    }
    bool key(std::string& name) override
    {
        m_key = std::move(name);
        return true;
    }
    // "[json.exception.parse_error.101] parse error at line 1, ...; last read: '...'". What was read stays out of the
    // log: it may be all that is stored of the player.
    bool parse_error(size_t, const std::string&, const JsonDocument::exception& error) override
    {
        std::string_view message = error.what();
        message = message.substr(message.find(']') + 2);
        throw Error("unreadable JSON: " + std::string(message.substr(0, message.find("; last read"))));
    }

private:
    using MemberList = JsonDocument::object_t::Container;

    static MemberList& Members(JsonDocument& object) { return *object.get_ptr<JsonDocument::object_t*>(); }

    bool Put(JsonDocument value)
    {
        Place(std::move(value));
        return true;
    }
    JsonDocument& Place(JsonDocument value)
    {
        if (m_open.empty()) return document = std::move(value);
        JsonDocument& parent = *m_open.back();
        if (parent.is_object()) return Members(parent).emplace_back(std::move(m_key), std::move(value)).second;
        return parent.get_ptr<JsonDocument::array_t*>()->emplace_back(std::move(value));
    }
    bool Open(JsonDocument value)
    {
        m_open.push_back(&Place(std::move(value)));
        return true;
    }
    bool Close()
    {
        m_open.pop_back();
        return true;
    }

    static bool AreFewAndDifferent(const MemberList& members)
    {
        constexpr size_t few = 32;
        if (members.size() > few) return false;
        for (size_t i = 1; i < members.size(); ++i) {
            for (size_t before = 0; before < i; ++before) {
                if (members[before].first == members[i].first) return false;
            }
        }
        return true;
    }

    // A key that comes twice keeps its first place and its last value.
    static void KeepLastOfEachKey(MemberList& members)
    {
        if (AreFewAndDifferent(members)) return;
        std::unordered_map<std::string_view, JsonDocument*> values;
        values.reserve(members.size());
        size_t repeated = 0;
        for (auto& [key, value] : members) {
            auto [first, isNew] = values.emplace(key, &value);
            if (isNew) continue;
            *first->second = std::move(value);
            ++repeated;
        }
        if (repeated == 0) return;
        MemberList kept;
        kept.reserve(members.size() - repeated);
        for (auto& [key, value] : members) {
            if (values.at(key) == &value) kept.emplace_back(key, std::move(value));
        }
        members.swap(kept);
    }

    std::vector<JsonDocument*> m_open; // from the outermost; none of them moves while it is open
    std::string m_key;
};

} // namespace

JsonDocument ParseJson(std::string_view text)
{
    RefuseDeepNesting(text);
    DocumentBuilder builder;
    JsonDocument::sax_parse(text, &builder);
    return std::move(builder.document);
}

std::string WriteJson(const JsonDocument& document, int indent)
{
    return document.dump(indent, ' ', false, JsonDocument::error_handler_t::replace);
}

} // namespace engine
