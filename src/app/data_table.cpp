/*
 * Loads tables of rows from files and keeps them for lookup by row class and name.
 * DataTables::Load builds a table in the background, with its rows, id index and storage, then
 * posts it to the main thread, where Finish either adds it to m_tables or reports a failure. Until
 * then Get can't find it, so nobody sees a half-read table. Row classes come from a registry that
 * RowClass::Register fills.
 */
#include "app/data_table.h"

#include <deque>

#include "app/framework.h"
#include "app/table_reader.h"
#include "engine/assets/assets.h"
#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/main_thread.h"
#include "engine/io/files.h"

namespace app {

using namespace engine;

namespace {

// A local static is made when the first registration asks for it, whichever source file's statics
// are set up first. A deque leaves its elements in place on push_back, so the pointers that Find
// and All hand out stay valid.
std::deque<RowClass>& Registered()
{
    static std::deque<RowClass> classes;
    return classes;
}

std::string FileName(std::string_view path)
{
    // Without a slash, npos + 1 is 0 and nothing is cut. "Data/Sound.bytes" becomes "Sound".
    path.remove_prefix(path.rfind('/') + 1);
    return std::string(path.substr(0, path.rfind('.')));
}

// The result owns the memory that `rows` points into and must be kept as long as the rows are
// used.
std::shared_ptr<void> ReadFile(const RowClass& rowClass, const std::string& path, std::vector<DataRow*>& rows)
{
    auto data = Files::Read(path);
    if (!data) throw Error("there is no such file");
    if (!path.ends_with(".bytes")) return TableReader::ReadText(rowClass, *data, rows);
    return TableReader::ReadBinary(rowClass, {reinterpret_cast<const uint8_t*>(data->data()), data->size()}, rows);
}

} // namespace

const RowClass* RowClass::Find(std::string_view name)
{
    for (const RowClass& each : Registered()) {
        if (each.type.name == name || each.type.shortName == name) return &each;
    }
    return nullptr;
}

std::vector<const RowClass*> RowClass::All()
{
    std::vector<const RowClass*> all;
    for (const RowClass& each : Registered()) all.push_back(&each);
    return all;
}

void RowClass::Register(const RowClass& rowClass)
{
    Registered().push_back(rowClass);
}

Ptr<DataRow> DataTable::Find(int id) const
{
    auto found = m_byId.find(id);
    return found == m_byId.end() ? nullptr : found->second;
}

void DataTables::Load(const RowClass& rowClass, std::string_view name, std::string_view path, int priority,
                      Any userData)
{
    // The background job and the posted closure use this one after the other. `rowClass` is held
    // by reference, so it has to outlive the load.
    struct Result
    {
        std::unique_ptr<DataTable> table = std::make_unique<DataTable>();
        std::string path, file, error;
        Any userData;
        double begun = Clock::RealNow();
    };
    auto result = std::make_shared<Result>();
    result->table->m_name = name;
    result->table->m_rowType = &rowClass.type;
    result->path = path;
    result->file = Assets::FileOf(path);
    result->userData = std::move(userData);

    auto read = [&rowClass, result, self = Ref<DataTables>(this)] {
        DataTable& table = *result->table;
        try {
            table.m_storage = ReadFile(rowClass, result->file, table.m_rows);
            table.m_byId.reserve(table.m_rows.size());
            for (DataRow* row : table.m_rows) {
                // A repeated id raises, which fills `error` below and rejects the whole table.
                if (!table.m_byId.emplace(row->Id, row).second) throw Error(Format("the id {0} stands twice", row->Id));
            }
        } catch (const std::exception& reason) {
            result->error = Format("{0}: {1}", result->path, reason.what());
        }
        MainThread::Post([result, self] {
            if (self)
                self->Finish(std::move(result->table), result->path, result->error, result->userData, result->begun);
        });
    };
    Background::Run(read, priority);
}

void DataTables::Finish(std::unique_ptr<DataTable> table, const std::string& path, std::string error,
                        const Any& userData, double begun)
{
    // Checked here and not in Load, as two loads of the same table may be under way at once; the
    // one that finishes first is kept.
    if (error.empty() && Get(*table->m_rowType->cppType, table->m_name)) error = path + ": the table is loaded already";
    auto events = Framework::Find<Events>();
    if (!error.empty()) {
        DataTableFailed failed;
        failed.name = FileName(path);
        failed.path = path;
        failed.error = error;
        failed.userData = userData;
        if (events) events->FireNow(failed);
        return;
    }
    DataTableLoaded loaded;
    loaded.name = FileName(path);
    loaded.path = path;
    loaded.seconds = static_cast<float>(Clock::RealNow() - begun);
    loaded.userData = userData;
    // Added before the event goes out, so that a handler can already Get the table.
    m_tables.push_back(std::move(table));
    if (events) events->FireNow(loaded);
}

Ptr<DataTable> DataTables::Get(const std::type_info& rowClass, std::string_view name) const
{
    for (auto& table : m_tables) {
        if (*table->m_rowType->cppType == rowClass && table->m_name == name) return table.get();
    }
    return nullptr;
}

bool DataTables::Unload(const std::type_info& rowClass, std::string_view name)
{
    // The table gives up its hold on the row storage, so row pointers from Rows() mustn't be used
    // afterwards.
    return std::erase_if(m_tables, [&](const std::unique_ptr<DataTable>& table) {
               return *table->m_rowType->cppType == rowClass && table->m_name == name;
           }) > 0;
}

} // namespace app
