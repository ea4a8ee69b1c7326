/*
 * Gives the configuration manager a parser that chooses the format by the end of the path. Created
 * registers ParseConfig, which passes the data to one of two functions. Both add pairs one by one
 * and stop at the first that is refused; the pairs added before it aren't taken back here.
 */
#include "game/data/csv_config_helper.h"

#include "app/byte_reader.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(CsvConfigHelper);

static bool ParseText(const std::string& data, app::Config& config)
{
    // A "\r\n" turns into two line breaks, and the empty row between them is skipped below.
    const std::string rows = Replace(data, "\r", "\n");
    for (std::string_view row : Split(rows, '\n')) {
        if (row.empty() || row.starts_with('#')) continue;
        auto columns = Split(row, '|');
        // The leading '|' makes an empty first column, hence 4 columns for 3 entries; a value
        // can't hold a '|' itself.
        if (columns.size() != 4 || !config.Add(columns[2], columns[3])) return false;
    }
    return true;
}

static bool ParseBytes(const std::string& data, app::Config& config)
{
    app::ByteReader reader({reinterpret_cast<const uint8_t*>(data.data()), data.size()});
    while (!reader.IsAtEnd()) {
        // Read in a statement of its own, since the arguments of one call have no fixed order.
        std::string_view name = reader.Text();
        if (!config.Add(name, reader.Text())) return false;
    }
    return true;
}

void CsvConfigHelper::Created()
{
    if (!GameEntry::Resource()) return Log::Fatal("Resource component is invalid.");
    if (!GameEntry::Config()) return Log::Fatal("Config manager is invalid.");
    GameEntry::Config()->SetParser(Bind(this, &CsvConfigHelper::ParseConfig));
}

bool CsvConfigHelper::ParseConfig(const std::string& path, const std::string& data, app::Config& config)
{
    return path.ends_with(".bytes") ? ParseBytes(data, config) : ParseText(data, config);
}

} // namespace NerioGame
