/*
 * Reads and writes small tables and texts whole, with no file kept open between calls. Reading
 * goes through `LinesOf`, which evens out byte order mark and line ends, so the callers see bare
 * lines. `ReadCsvRows` fills a table whose columns the caller has already named, while
 * `ReadBarTable` takes the names from the file. Failures become exceptions through `Check`, except
 * where a method answers with a bool or an empty optional.
 */
#include "game/data/spare/table_files.h"

#include <algorithm>
#include <numeric>
#include <set>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "game/framework/prelude.h"

namespace NerioGame {

namespace {

// The UTF-8 mark, by which spreadsheet programs recognise the encoding. `WriteCsv` puts it in
// front and `LinesOf` takes it off, or it would stick to the first cell.
constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";

void Check(bool isDone)
{
    // Call it straight after the file operation, as the message is that of the latest failure.
    if (!isDone) throw Error(Files::LastError());
}

std::vector<std::string> LinesOf(std::string_view text)
{
    if (text.starts_with(byteOrderMark)) text.remove_prefix(byteOrderMark.size());
    std::vector<std::string> lines;
    // For an empty line the search gives npos, and npos + 1 is 0, so the line stays empty.
    for (std::string_view line : Split(text, '\n')) lines.emplace_back(line.substr(0, line.find_last_not_of('\r') + 1));
    // "a\nb\n" splits into "a", "b" and "", and the last is dropped. Just one is: further blank
    // lines at the end count as rows.
    if (lines.back().empty()) lines.pop_back(); // behind the last line's end
    return lines;
}

std::vector<std::string> ReadLines(const std::string& path)
{
    auto text = Files::Read(path);
    Check(text.has_value());
    return LinesOf(*text);
}

std::vector<std::string> CellsOf(std::string_view line, char separator)
{
    auto cells = Split(line, separator);
    return {cells.begin(), cells.end()};
}

std::string PathOf(const std::string& folder, const std::string& name)
{
    return folder + "//" + name;
}

} // namespace

bool CsvTableFile::WriteCsv(const TextTable& dt, const std::string& strFilePath, const std::string& tableheader,
                            const std::string& columname)
{
    std::string text = std::string(byteOrderMark) + tableheader + "\n" + columname + "\n";
    // `ReadCsvRows` with n = 2 skips the two heading lines and gets these rows back, as long as no
    // cell holds a comma or a line break.
    for (auto& row : dt.rows) text += Join(row, ",") + "\n";
    return Files::Write(strFilePath, text);
}

TextTable& CsvTableFile::ReadCsvRows(const std::string& filePath, int n, TextTable& dt)
{
    auto lines = ReadLines(filePath);
    for (size_t i = n; i < lines.size(); ++i) {
        auto row = CellsOf(lines[i], ',');
        // The number in the message counts from 1, as editors do. Rows read before the error stay
        // in the caller's table.
        if (row.size() > dt.columns.size()) throw Error(Format("{0}:{1}: too many cells", filePath, i + 1));
        // Short rows are filled up with empty cells: "a,b" under three columns becomes "a", "b",
        // "".
        row.resize(dt.columns.size());
        dt.rows.push_back(std::move(row));
    }
    return dt;
}

TextTable CsvTableFile::ReadBarTable(const std::string& filePath)
{
    TextTable table;
    auto lines = ReadLines(filePath);
    if (lines.empty()) return table;
    table.columns = CellsOf(lines[0], '|');
    // A set drops duplicates, so it is smaller than the list when a name comes twice.
    if (std::set(table.columns.begin(), table.columns.end()).size() < table.columns.size()) {
        throw Error(filePath + ": two columns have one name");
    }
    for (size_t i = 1; i < lines.size(); ++i) {
        table.rows.push_back(CellsOf(lines[i], '|'));
        // Unlike in `ReadCsvRows`, cells beyond the last column are cut off without an error.
        table.rows.back().resize(table.columns.size());
    }
    table.view.resize(table.rows.size());
    std::iota(table.view.begin(), table.view.end(), 0);
    // Sorts row numbers and leaves the rows in file order. First cells "b", "a", "b" give the view
    // 1, 0, 2: rows with equal cells keep their order because the sort is stable.
    std::ranges::stable_sort(
        table.view, {}, [&](int row) -> auto& { return table.rows[row][0]; });
    return table;
}

bool TextFileHelper::FileExists(const std::string& path, const std::string& name)
{
    std::string file = PathOf(path, name);
    return Files::Exists(file) && !Files::IsFolder(file);
}

std::optional<std::string> TextFileHelper::ReadText(const std::string& path, const std::string& name)
{
    auto text = Files::Read(PathOf(path, name));
    // The lines are joined with nothing between them: "ab\ncd\n" gives "abcd". An empty file gives
    // an empty text, whereas a failed read is logged and gives nullopt.
    if (text) return Join(LinesOf(*text), "");
    Log::Plain(LogLevel::Error, Files::LastError());
    return std::nullopt;
}

void TextFileHelper::WriteText(const std::string& path, const std::string& name, const std::string& info)
{
    Check(Files::Write(PathOf(path, name), info + "\n"));
}

void TextFileHelper::AppendText(const std::string& path, const std::string& name, const std::string& info)
{
    Check(Files::Append(PathOf(path, name), info + "\n"));
}

void TextFileHelper::DeleteFile(const std::string& path, const std::string& name)
{
    std::string file = PathOf(path, name);
    // Asked first, so that a folder never reaches `Delete`.
    if (Files::IsFolder(file)) throw Error(file + " is a folder");
    Check(Files::Delete(file));
}

} // namespace NerioGame
