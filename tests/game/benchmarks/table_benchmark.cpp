/*
 * Measures how long the game's tables take to load once they have grown to about 40000 rows.
 * GrownTables enlarges the shipped sources with Grow, compiles them into a test folder and adds
 * the result to the assets. LoadAllTables then times the full load, and ReadTheirBytes only the
 * reading of the same files, so that the difference is the cost of making rows.
 */
#include <benchmark/benchmark.h>

#include <fstream>
#include <sstream>

#include "app/framework.h"
#include "compiler.h"
#include "engine/assets/assets.h"
#include "engine/core/format.h"
#include "engine/core/frame.h"
#include "engine/core/main_thread.h"
#include "engine/core/per_run.h"
#include "engine/core/text.h"
#include "game/data/asset_utility.h"
#include "game/data/data_table_extension.h"
#include "tables/table_step.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

constexpr int rowsInAll = 40000;

// The tables that get the most rows as the game grows. All others share the rest.
const std::map<std::string_view, int> largeTables = {
    {"Skins", 12000}, {"Tasks", 7000}, {"Wardrobe", 7000}, {"SpecialTaskSkin", 3000}};

// Repeats the shipped rows, each time with other ids and texts.
std::string Grow(const std::string& source, int count)
{
    std::istringstream lines(source);
    std::string header, line, grown;
    std::getline(lines, header);
    std::vector<std::string> rows;
    while (std::getline(lines, line)) {
        if (!line.starts_with('#')) rows.push_back(line);
    }
    auto types = Split(header, '|');
    grown = header + "\n";
    for (int i = 0; i < count; ++i) {
        // The source needs at least one row. With 3 shipped rows, i = 4 repeats row 1 and gets the
        // id 5.
        auto columns = Split(rows[static_cast<size_t>(i) % rows.size()], '|');
        grown += Format("|{0}", i + 1);
        // A row starts with a bar, so column 0 is empty and column 1 is the id written above;
        // copying starts after both.
        for (size_t column = 2; column < columns.size(); ++column) {
            // Numbering makes texts differ between copies: "Red" becomes "Red5" for i = 5. Empty
            // texts and "-1.0" stay as they are.
            bool isOwnText = types[column].ends_with(" text") && !columns[column].empty() && columns[column] != "-1.0";
            grown.append("|").append(columns[column]);
            if (isOwnText) grown += std::to_string(i);
        }
        grown += "\n";
    }
    return grown;
}

// Lives as long as its benchmark runs: the folder holds the compiled files, and the destructor
// begins a new run.
struct GrownTables
{
    GrownTables()
    {
        Run::BeginNew();
        Frame::SetDrawing(false);
        std::vector<std::filesystem::path> sources;
        // The large tables take 29000 rows, which leaves 11000 for the others.
        int left = rowsInAll;
        for (auto& [name, rows] : largeTables) left -= rows;
        for (auto& file : std::filesystem::directory_iterator(TABLE_SOURCES)) {
            if (file.path().extension() == ".txt") sources.push_back(file.path());
        }
        Files::CreateFolder(folder / "assets/Tables");
        // All sources are collected before this loop, because the share of a small table depends
        // on how many there are. The division drops the remainder.
        for (auto& path : sources) {
            names.push_back(path.stem());
            auto large = largeTables.find(names.back());
            int rows = large != largeTables.end() ? large->second
                                                  : left / static_cast<int>(sources.size() - largeTables.size());
            Files::Write(folder / "assets/Tables/" + names.back() + ".txt", Grow(*Files::Read(path), rows));
        }
        std::vector<std::unique_ptr<content::Step>> steps;
        steps.push_back(std::make_unique<content::TableStep>());
        content::Compiler(folder / "assets", folder.path).Run(steps);
        Assets::AddFolder(folder / "content");
    }
    ~GrownTables() { Run::BeginNew(); }

    TestFolder folder;
    std::vector<std::string> names;
};

void LoadAllTables(benchmark::State& state)
{
    GrownTables grown;
    app::Framework::Add<app::Events>();
    auto tables = app::Framework::Add<app::DataTables>();
    int rows = 0;
    for (auto _ : state) {
        for (auto& name : grown.names) DataTableExtension::LoadDataTable(*tables, name, true);
        Background::Finish();
        Frame::Step(1.0 / 45);
        // Counting and unloading aren't timed, but each table has to go, so that the next pass
        // loads it anew.
        state.PauseTiming();
        rows = 0;
        for (const app::RowClass* rowClass : app::RowClass::All()) {
            if (auto table = tables->Get(*rowClass->type.cppType)) rows += table->Count();
            tables->Unload(*rowClass->type.cppType);
        }
        state.ResumeTiming();
    }
    state.counters["rows"] = rows;
}
// Processor time is taken from all threads of the process, while real time decides how many passes
// are run.
BENCHMARK(LoadAllTables)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

// To compare: the same files are loaded, but not read into rows.
void ReadTheirBytes(benchmark::State& state)
{
    GrownTables grown;
    size_t bytes = 0;
    for (auto _ : state) {
        // Starts again in each pass, so the counter tells the bytes of one pass.
        bytes = 0;
        for (auto& name : grown.names) {
            bytes += Files::Read(Assets::FileOf(AssetUtility::GetDataTableAsset(name, true)))->size();
        }
    }
    state.counters["bytes"] = static_cast<double>(bytes);
}
BENCHMARK(ReadTheirBytes)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

} // namespace
} // namespace NerioGame
