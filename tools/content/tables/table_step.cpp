/*
 * Plans one job for each table and configuration; the work and its checks happen when the job
 * runs. A table's first line names its columns and their types, and each type brings the function
 * that writes a cell, so a row is written by walking cells and columns side by side. Those
 * functions know nothing of files: they throw std::invalid_argument, and WriteRow turns it into a
 * failure at the row, with the column's name. Configurations are only checked and go out
 * unchanged.
 */
#include "table_step.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <set>

#include "../figures/wardrobe_tables.h"
#include "../output.h"
#include "app/table_writer.h"
#include "lines.h"

namespace content {

namespace {

// Goes into the key of each job here beside the text it reads, so that a change to this code can
// change the keys although the text stayed the same.
constexpr std::string_view tableVersion = "table 2";

// The whole text has to be the number: "12 " and "1.5" fail as int32_t, "300" fails as uint8_t,
// and so does an empty cell.
template<class T> T ReadNumber(std::string_view text)
{
    T number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size() || text.empty())
        throw std::invalid_argument("\"" + std::string(text) + "\" is no number" +
                                    (std::is_same_v<T, uint8_t> ? " from 0 to 255" : ""));
    return number;
}

// Takes exactly Count numbers with nothing but a comma between them: "0,1.5,2" is a vector3, while
// "0, 1.5, 2" fails at its blanks.
template<class T, size_t Count> void WriteNumbers(app::TableWriter& writer, std::string_view text)
{
    auto parts = Line{0, text}.Columns(',');
    if (parts.size() != Count)
        throw std::invalid_argument("\"" + std::string(text) + "\" isn't " + std::to_string(Count) + " numbers");
    for (std::string_view part : parts) writer.Fixed(ReadNumber<T>(part));
}

void WriteBool(app::TableWriter& writer, std::string_view text)
{
    if (text != "true" && text != "false")
        throw std::invalid_argument("\"" + std::string(text) + "\" is neither true nor false");
    writer.Fixed<uint8_t>(text == "true");
}

// The count goes first: "7,9" is written as 2, 7, 9. An empty cell splits into one empty part,
// which is no number, so a list has at least one entry.
void WriteInts(app::TableWriter& writer, std::string_view text)
{
    auto parts = Line{0, text}.Columns(',');
    writer.Fixed(static_cast<int32_t>(parts.size()));
    for (std::string_view part : parts) writer.Fixed(ReadNumber<int32_t>(part));
}

struct ColumnType
{
    std::string_view name;
    void (*write)(app::TableWriter& writer, std::string_view text);
};

constexpr ColumnType columnTypes[] = {
    {"int", [](app::TableWriter& writer, std::string_view text) { writer.Whole(ReadNumber<int32_t>(text)); }},
    {"text", [](app::TableWriter& writer, std::string_view text) { writer.Text(text); }},
    {"bool", &WriteBool},
    {"float", &WriteNumbers<float, 1>},
    {"double", &WriteNumbers<double, 1>},
    {"ints", &WriteInts},
    {"vector2", &WriteNumbers<float, 2>},
    {"vector3", &WriteNumbers<float, 3>},
    {"colour", &WriteNumbers<uint8_t, 4>},
};

struct Column
{
    std::string_view name;
    const ColumnType* type;
};

// "#|Id int|Name text|..."
std::vector<Column> ReadHeader(const Source& source, const Line& line)
{
    std::vector<Column> columns;
    for (std::string_view text : line.Columns()) {
        if (text == "#") continue;
        // "Id int" is cut at its first blank into the name "Id" and the type "int"; without a
        // blank the type is empty and isn't found.
        size_t blank = std::min(text.find(' '), text.size());
        std::string_view type = Trimmed(text.substr(blank));
        auto found = std::ranges::find(columnTypes, type, &ColumnType::name);
        if (found == std::end(columnTypes)) source.FailAt(text, "there is no type \"" + std::string(type) + "\"");
        columns.push_back({text.substr(0, blank), found});
    }
    return columns;
}

// A row begins with "|", so "|7|Anna" splits into "", "7" and "Anna": one text more than there are
// columns, and column i stands in texts[i + 1].
void WriteRow(app::TableWriter& writer, const std::vector<Column>& columns, const Source& source, const Line& line)
{
    auto texts = line.Columns();
    if (texts.size() != columns.size() + 1)
        source.Fail(line.offset, "the row has " + std::to_string(texts.size() - 1) + " columns, but there are " +
                                     std::to_string(columns.size()));
    writer.BeginRow();
    for (size_t i = 0; i < columns.size(); ++i) {
        // All quotation marks at both ends go, those inside stay.
        std::string_view text = texts[i + 1];
        while (text.starts_with('"')) text.remove_prefix(1);
        while (text.ends_with('"')) text.remove_suffix(1);
        try {
            columns[i].type->write(writer, text);
        } catch (const std::invalid_argument& reason) {
            source.Fail(line.offset, std::string(columns[i].name) + ": " + reason.what());
        }
    }
}

void MakeTable(Output& output, const Source& source)
{
    auto lines = ReadLines(source);
    if (lines.empty() || !lines[0].text.starts_with("#|Id int"))
        source.Fail(0, "the first line doesn't name the columns: #|Id int|Name text|...");
    auto columns = ReadHeader(source, lines[0]);
    app::TableWriter writer;
    std::set<std::string_view> ids;
    for (const Line& line : lines) {
        if (line.text.starts_with('#')) continue;
        WriteRow(writer, columns, source, line);
        // WriteRow has already refused rows with too few columns, so the second one exists; by the
        // check of the first line it is the Id.
        std::string_view id = line.Columns()[1];
        if (!ids.insert(id).second) source.Fail(line.offset, "the id " + std::string(id) + " stands twice");
    }
    // Written only after the last row has passed, so a table that fails leaves no output from
    // here.
    output.Write(FolderFor(source).append(tableFolder) + source.Stem() + ".bytes", writer.Finish());
}

// What the build writes itself can be read there.
void KeepForPeople(Output& output, const Source& source)
{
    output.Write(std::string(partsFolder) + source.path, source.text);
}

// "|note|name|value"
void MakeConfig(Output& output, const Source& source)
{
    std::set<std::string_view> names;
    for (const Line& line : ReadLines(source)) {
        if (line.text.starts_with('#')) continue;
        // The line starts with "|", so the first of the four columns is the empty text before it.
        auto columns = line.Columns();
        if (columns.size() != 4) source.Fail(line.offset, "a value has four columns: |note|name|value");
        if (!names.insert(columns[2]).second)
            source.Fail(line.offset, "\"" + std::string(columns[2]) + "\" stands twice");
    }
    output.Write(FolderFor(source).append(tableFolder) + source.Stem() + ".csv", source.text);
}

// Nobody would load a table that no class reads, and whoever waits for it would wait for ever.
void CheckRowClass(const Source& source)
{
    // What follows the underscore doesn't count: "Shop_Test" is looked up as ",shop,". The commas
    // on both sides keep "shop" from being found inside ",shops,", so ROW_CLASSES has to be in
    // lower case with a comma at both ends too.
    std::string table = source.Stem();
    table.resize(std::min(table.find('_'), table.size()));
    std::ranges::transform(table, table.begin(), [](char c) { return static_cast<char>(std::tolower(c)); });
    if (std::string_view(ROW_CLASSES).find("," + table + ",") == std::string_view::npos)
        source.Fail(0, "the game has no row class DR" + source.Stem());
    if (std::ranges::count(source.Stem(), '_') > 1) source.Fail(0, "a table's name has one underscore at most");
}

} // namespace

std::vector<Job> TableStep::Plan(const SourceTree& sources)
{
    std::vector<Job> jobs;
    auto written = sources.In("Tables", ".txt"), forTests = sources.In("Tests/Tables", ".txt");
    written.insert(written.end(), forTests.begin(), forTests.end());
    for (const Source* source : written) {
        // ROW_CLASSES is part of the key because CheckRowClass depends on it: a table that failed
        // may pass once its class exists. The job holds only the pointer, so the source tree has
        // to outlive it.
        jobs.push_back(
            {"table " + source->Name(), KeyOf({tableVersion, ROW_CLASSES, source->text}), [=](Output& output) {
                 CheckRowClass(*source);
                 if (!source->origins.empty()) KeepForPeople(output, *source);
                 MakeTable(output, *source);
             }});
    }
    for (const Source& source : WardrobeTables(sources)) {
        // Captured by value, since these sources are made here and not looked up in the tree.
        // Their row classes aren't checked, so the key does without ROW_CLASSES.
        jobs.push_back({"table " + source.Stem(), KeyOf({tableVersion, source.text}), [source](Output& output) {
                            KeepForPeople(output, source);
                            MakeTable(output, source);
                        }});
    }
    for (const Source* source : sources.In("Tables", ".csv")) {
        jobs.push_back({"configuration " + source->Stem(), KeyOf({tableVersion, source->text}),
                        [=](Output& output) { MakeConfig(output, *source); }});
    }
    return jobs;
}

} // namespace content
