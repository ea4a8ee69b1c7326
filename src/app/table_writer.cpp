/*
 * Builds the file that TableReader::ReadBinary takes: the position of the texts, the rows with
 * their lengths, then the texts. Rows hold only indexes of texts, so a repeated one is stored
 * once. BeginRow must come before the first value.
 */
#include "app/table_writer.h"

namespace app {

// Seven bits a byte, the lowest first, with the top bit set on all but the last: 300 becomes AC 02
// in hex. A negative number takes five bytes.
void TableWriter::AddWhole(std::string& bytes, int32_t number)
{
    auto value = static_cast<uint32_t>(number);
    for (; value > 0x7f; value >>= 7) bytes += static_cast<char>(value | 0x80);
    bytes += static_cast<char>(value);
}

void TableWriter::AddText(std::string& bytes, std::string_view text)
{
    AddWhole(bytes, static_cast<int32_t>(text.size()));
    bytes += text;
}

void TableWriter::Text(std::string_view text)
{
    auto [place, isNew] = m_places.emplace(text, static_cast<int32_t>(m_texts.size()));
    if (isNew) m_texts.emplace_back(text);
    Whole(place->second);
}

std::string TableWriter::Finish() const
{
    std::string file(sizeof(uint32_t), '\0');
    AddWhole(file, static_cast<int32_t>(m_rows.size()));
    for (auto& row : m_rows) AddText(file, row);
    // Includes the four bytes reserved at the front, as the reader compares it with its position
    // in the whole file.
    auto poolPosition = static_cast<uint32_t>(file.size());
    file.replace(0, sizeof poolPosition, reinterpret_cast<const char*>(&poolPosition), sizeof poolPosition);
    AddWhole(file, static_cast<int32_t>(m_texts.size()));
    for (auto& text : m_texts) AddText(file, text);
    return file;
}

} // namespace app
