#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "app/events.h"
#include "engine/core/component.h"
#include "engine/core/fields.h"

namespace app {

// One row. A subclass names its columns once: FIELDS(DRSound, DataRow, AssetId, SoundGroup, ...); text and binary form
// are both read through that, in that order, after the id.
class DataRow
{
    FIELDS(DataRow, void, Id)
public:
    virtual ~DataRow() = default;
    virtual void GeneratePropertyArray() {} // after a row was read

    int32_t Id = 0;
};

// The rows of one table, in the file's order.
class DataTable
{
public:
    const std::string& Name() const { return m_name; }
    int Count() const { return static_cast<int>(m_rows.size()); }
    engine::Ptr<DataRow> Find(int id) const;
    const std::vector<DataRow*>& Rows() const { return m_rows; }

private:
    friend class DataTables;
    struct Storage;

    std::string m_name;
    std::vector<DataRow*> m_rows;
    std::shared_ptr<Storage> m_storage; // rows in one block, and where each id stands
};

// The same with the row's class. It is false until the table has loaded.
template<class T> class TableOf
{
public:
    explicit TableOf(engine::Ptr<DataTable> table) : m_table(table) {}

    explicit operator bool() const { return static_cast<bool>(m_table); }
    int Count() const { return m_table ? m_table->Count() : 0; }
    engine::Ptr<T> Find(int id) const { return m_table ? static_cast<T*>(m_table->Find(id).Get()) : nullptr; }
    std::vector<T*> Rows() const
    {
        std::vector<T*> rows;
        if (m_table) {
            for (DataRow* row : m_table->Rows()) rows.push_back(static_cast<T*>(row));
        }
        return rows;
    }
    template<class Condition> engine::Ptr<T> First(Condition matches) const
    {
        if (!m_table) return nullptr;
        for (DataRow* row : m_table->Rows()) {
            if (matches(static_cast<T&>(*row))) return static_cast<T*>(row);
        }
        return nullptr;
    }

private:
    engine::Ptr<DataTable> m_table;
};

struct DataTableLoaded : EventArgsOf<DataTableLoaded>
{
    std::string name, path;
    float seconds = 0;
};

struct DataTableFailed : EventArgsOf<DataTableFailed>
{
    std::string name, path, error; // the error names file, row and column
};

class DataTables : public engine::Component
{
public:
    // Row classes are found by the name they were registered under (REGISTER_TYPE). The answer is an event.
    void Load(const engine::TypeInfo& rowClass, std::string_view name, std::string_view path, int priority = 0,
              engine::Any userData = {});
    template<class T> TableOf<T> Get(std::string_view name = {}) const { return TableOf<T>(Get(typeid(T), name)); }
    engine::Ptr<DataTable> Get(const std::type_info& rowClass, std::string_view name = {}) const;
    bool Unload(const std::type_info& rowClass, std::string_view name = {});

private:
    std::vector<std::unique_ptr<DataTable>> m_tables;
};

} // namespace app
