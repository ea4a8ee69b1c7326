#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/any.h"

namespace engine {

class Component;
class EnumNames;
class Object;
class Twins;
class TypeInfo;
struct Operation;

// How to read and write a value of which only the address is known. Templates, JSON, level files and tables all work
// through these; `fields.h` makes them from the C++ types.
class ValueType
{
public:
    enum class Kind
    {
        Bool,
        Whole,
        Real,
        Text,
        Enum,
        Literal,
        Optional,
        List,
        Map,
        Record,
        Reference,
        Asset,
        Event
    };

    ValueType(Kind kind, std::string_view name) : kind(kind), name(name) {}
    ValueType(const ValueType&) = delete;
    virtual ~ValueType() = default;

    // Reads the text of an attribute or a column. If it makes no sense, this returns false and the value stays as it
    // was.
    virtual bool FromText(void* value, std::string_view text) const;
    virtual std::string ToText(const void* value) const;
    // While a tree is copied, references and callbacks to something in it are made to point into the copy.
    virtual void Copy(void* to, const void* from, const Twins& twins) const = 0;

    const Kind kind;
    const std::string_view name;
};

// Whole numbers, also enumerations and true or false.
class WholeType : public ValueType
{
public:
    using ValueType::ValueType;
    virtual int64_t Get(const void* value) const = 0;
    virtual bool Set(void* value, int64_t number) const = 0; // false when it doesn't fit
    virtual const EnumNames* Names() const { return nullptr; }
    bool FromText(void* value, std::string_view text) const override;
    std::string ToText(const void* value) const override;
};

class RealType : public ValueType
{
public:
    using ValueType::ValueType;
    virtual double Get(const void* value) const = 0;
    virtual void Set(void* value, double number) const = 0;
    virtual bool IsFloat() const = 0; // written with the digits of a 32-bit number
    bool FromText(void* value, std::string_view text) const override;
    std::string ToText(const void* value) const override;
};

// `optional` and `shared_ptr`: values that may be missing.
class OptionalType : public ValueType
{
public:
    using ValueType::ValueType;
    virtual const ValueType& Inner() const = 0;
    virtual void* Get(void* value) const = 0;                           // null when there is nothing
    virtual void* Make(void* value, const TypeInfo* exactly) const = 0; // makes a new value; null: of the declared type
    virtual void Clear(void* value) const = 0;
    virtual const TypeInfo* ExactType(const void* value) const { return static_cast<void>(value), nullptr; }
    bool FromText(void* value, std::string_view text) const override; // an empty text clears it
    std::string ToText(const void* value) const override;
    void Copy(void* to, const void* from, const Twins& twins) const override;
};

class ListType : public ValueType
{
public:
    using ValueType::ValueType;
    virtual const ValueType& Inner() const = 0;
    virtual size_t Size(const void* value) const = 0;
    virtual void* At(void* value, size_t index) const = 0;
    virtual void* Add(void* value) const = 0;
    virtual void Clear(void* value) const = 0;
    void Copy(void* to, const void* from, const Twins& twins) const override;
};

// Keys are passed as text.
class MapType : public ValueType
{
public:
    using ValueType::ValueType;
    virtual const ValueType& Inner() const = 0;
    virtual size_t Size(const void* value) const = 0;
    virtual std::string Key(const void* value, size_t index) const = 0;
    virtual void* At(void* value, size_t index) const = 0;
    virtual void* Put(void* value, std::string_view key) const = 0; // null when the key can't be read
    virtual void Clear(void* value) const = 0;
    void Copy(void* to, const void* from, const Twins& twins) const override;
};

class RecordType : public ValueType
{
public:
    using ValueType::ValueType;
    virtual const TypeInfo& Info() const = 0;
};

// `Ref` to an object or component.
class ReferenceType : public ValueType
{
public:
    using ValueType::ValueType;
    virtual bool Bind(void* value, Object& target) const = 0; // false when it has no such component
};

// `Ptr` to something the asset store keeps.
class AssetType : public ValueType
{
public:
    using ValueType::ValueType;
    virtual bool Load(void* value, std::string_view path) const = 0;
    // If the asset is missing, the store logs it, and the field stays empty.
    bool FromText(void* value, std::string_view path) const override { return Load(value, path), true; }
};

// What a template names for an event: an operation of a component, with fixed arguments or, without any, those of the
// event.
struct OperationCall
{
    Ref<Component> target;
    const TypeInfo* type = nullptr; // of the target
    const Operation* operation = nullptr;
    std::vector<Any> arguments;

    void operator()(const std::vector<Any>& ofEvent) const;
    OperationCall CopyFor(const Twins& twins) const;
};

class EventType : public ValueType
{
public:
    using ValueType::ValueType;
    virtual void Set(void* value, OperationCall call) const = 0;
};

struct Field
{
    std::string_view name; // without "m_" and a trailing "_"
    const ValueType& type;
    void* (*address)(void* object);
};

// An operation that a template may name.
struct Operation
{
    std::string_view name;
    size_t parameters;
    // Texts are read as the parameter's type. Raises when there are too few or one makes no sense.
    void (*call)(void* object, const std::vector<Any>& arguments);
};

// A class as its FIELDS and ACTIONS describe it, the base's first.
class TypeInfo
{
public:
    std::string_view name;      // "NerioGame::MainPageUI"
    std::string_view shortName; // "MainPageUI"
    std::vector<Field> fields;
    std::vector<Operation> operations;
    std::shared_ptr<void> (*make)() = nullptr;              // records
    Component& (*addTo)(Object& object) = nullptr;          // components; hooks wait until the tree is built
    void* (*fromComponent)(Component& component) = nullptr; // the address that fields and operations expect
    const std::type_info* cppType = nullptr;
    const TypeInfo* base = nullptr;

    const Field* FindField(std::string_view name) const;
    const Operation* FindOperation(std::string_view name) const;
    bool IsA(const TypeInfo& other) const; // itself or derived from it

    void CopyFields(void* to, const void* from, const Twins& twins) const;

    static const TypeInfo* Find(std::string_view name); // registered ones, by full or short name
    static const TypeInfo* Find(const std::type_info& type);
    static std::vector<const TypeInfo*> All();
    static void Register(const TypeInfo& type); // classes that share a short name are only found by their full names
};

} // namespace engine
