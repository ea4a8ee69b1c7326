#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <unordered_map>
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

// A row class as REGISTER_ROW made it known, found by its full or short name.
struct RowClass
{
    const engine::TypeInfo& type;
    std::shared_ptr<void> (*makeRows)(size_t count, std::vector<DataRow*>& rows); // all in one block
    void* (*address)(DataRow& row); // the address that the type's fields expect

    static const RowClass* Find(std::string_view name);
    static std::vector<const RowClass*> All();
    static void Register(const RowClass& rowClass);
};

template<class T> std::shared_ptr<void> MakeRows(size_t count, std::vector<DataRow*>& rows)
{
    auto block = std::make_shared<std::vector<T>>(count);
    rows.clear();
    for (T& row : *block) rows.push_back(&row);
    return block;
}

#define REGISTER_ROW(Row)                                                                                              \
    [[maybe_unused]] static const bool registeredRow##Row =                                                            \
        (app::RowClass::Register({engine::TypeOf<Row>(), &app::MakeRows<Row>,                                          \
                                  [](app::DataRow& row) -> void* { return static_cast<Row*>(&row); }}),                \
         true)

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

    std::string m_name;
    const engine::TypeInfo* m_rowType = nullptr;
    std::vector<DataRow*> m_rows;
    std::unordered_map<int, DataRow*> m_byId;
    std::shared_ptr<void> m_storage;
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
    std::string name, path; // the name is the file's
    float seconds = 0;
};

struct DataTableFailed : EventArgsOf<DataTableFailed>
{
    std::string name, path, error; // the error names file, row and column
};

class DataTables : public engine::Component
{
public:
    // Tables that share a row class have different names; most tables have none. The answer is an event. A path that
    // ends with ".bytes" is read in the binary form.
    void Load(const RowClass& rowClass, std::string_view name, std::string_view path, int priority = 0,
              engine::Any userData = {});
    template<class T> TableOf<T> Get(std::string_view name = {}) const { return TableOf<T>(Get(typeid(T), name)); }
    engine::Ptr<DataTable> Get(const std::type_info& rowClass, std::string_view name = {}) const;
    bool Unload(const std::type_info& rowClass, std::string_view name = {});

private:
    void Finish(std::unique_ptr<DataTable> table, const std::string& path, std::string error,
                const engine::Any& userData, double begun);

    std::vector<std::unique_ptr<DataTable>> m_tables;
};

} // namespace app
