#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace app {

// Writes the binary form of a table, a row after the other, column by column. It needs nothing of the engine, so that
// the content compiler can be built without it.
class TableWriter
{
public:
    void BeginRow() { m_rows.emplace_back(); }
    void Whole(int32_t number) { AddWhole(m_rows.back(), number); }
    void Text(std::string_view text);
    template<class T> void Fixed(T value) // a float, a byte, ...
    {
        m_rows.back().append(reinterpret_cast<const char*>(&value), sizeof value);
    }
    std::string Finish() const;

private:
    static void AddWhole(std::string& bytes, int32_t number);
    static void AddText(std::string& bytes, std::string_view text);

    std::vector<std::string> m_rows, m_texts;
    std::unordered_map<std::string, int32_t> m_places; // of the texts
};

} // namespace app
