#include "json_object.h"

namespace content {

JsonObject::JsonObject(const Source& source, const Json& object) : m_source(source), m_object(object)
{
    if (!object.is_object()) source.FailAt(object.dump(), "this should be an object: " + object.dump());
}

const Json* JsonObject::Find(const std::string& key)
{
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

void JsonObject::End() const
{
    for (const std::string& key : OtherKeys()) FailAt(key, "there is no setting \"" + key + "\" here");
}

void JsonObject::Fail(const std::string& reason) const
{
    std::string first = m_object.empty() ? "{" : '"' + m_object.begin().key() + '"';
    m_source.FailAt(first, reason);
}

void JsonObject::FailAt(const std::string& key, const std::string& reason) const
{
    m_source.FailAt('"' + key + '"', reason);
}

} // namespace content
