#pragma once

#include <set>
#include <string>
#include <vector>

#include "source.h"

namespace content {

// Reads the members of one JSON object into fields. A missing member leaves its field as it is; a value of the wrong
// kind, and a member that nobody asked for, are errors in the source.
class JsonObject
{
public:
    JsonObject(const Source& source, const Json& object);

    template<class T> void Read(const std::string& key, T& field)
    {
        const Json* value = Find(key);
        if (!value) return;
        try {
            value->get_to(field);
        } catch (const std::exception&) {
            FailAt(key, "\"" + key + "\" has a wrong value: " + value->dump());
        }
    }
    template<class T> void Need(const std::string& key, T& field)
    {
        if (!Find(key)) Fail("\"" + key + "\" is missing");
        Read(key, field);
    }
    const Json* Find(const std::string& key);
    std::vector<std::string> OtherKeys() const; // those that nobody asked for yet
    void End() const;

    [[noreturn]] void Fail(const std::string& reason) const;
    [[noreturn]] void FailAt(const std::string& key, const std::string& reason) const;

private:
    const Source& m_source;
    const Json& m_object;
    std::set<std::string> m_known;
};

} // namespace content
