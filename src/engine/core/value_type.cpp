/*
 * Reads, writes and copies values through their addresses, and keeps the registry in which class
 * descriptions are found by name or C++ type. Optional values, lists and maps pass the work on to
 * their inner type, and a described class copies field by field, so one Copy call walks a whole
 * nested value. The same Twins goes along all the way down, for the references at the bottom.
 */
#include "engine/core/value_type.h"

#include <map>
#include <typeindex>

#include "engine/core/enum_names.h"
#include "engine/core/fields.h"
#include "engine/core/format.h"
#include "engine/core/text.h"
#include "engine/core/twins.h"

namespace engine {

bool ValueType::FromText(void*, std::string_view) const
{
    return false;
}

std::string ValueType::ToText(const void*) const
{
    return {};
}

bool WholeType::FromText(void* value, std::string_view text) const
{
    text = Trim(text);
    if (kind == Kind::Bool) {
        std::string word = ToLower(text);
        // Other words fall through, so "1" can still be read as a number below.
        if (word == "true" || word == "false") return Set(value, word == "true");
    }
    if (const EnumNames* names = Names()) {
        // A type with names is read through them alone; the plain number isn't tried.
        auto number = names->Read(text);
        return number && Set(value, *number);
    }
    int64_t number;
    return ReadNumber(text, number) && Set(value, number);
}

std::string WholeType::ToText(const void* value) const
{
    int64_t number = Get(value);
    if (kind == Kind::Bool) return number ? "true" : "false";
    return Names() ? Names()->Write(number) : std::to_string(number);
}

bool RealType::FromText(void* value, std::string_view text) const
{
    double number;
    if (!ReadNumber(Trim(text), number)) return false;
    Set(value, number);
    return true;
}

std::string RealType::ToText(const void* value) const
{
    // Narrowed first, as 0.1f widened to double is 0.10000000149 and would show those digits.
    return IsFloat() ? Format("{}", static_cast<float>(Get(value))) : Format("{}", Get(value));
}

bool OptionalType::FromText(void* value, std::string_view text) const
{
    if (text.empty()) return Clear(value), true;
    // A value that exists is read in place. Otherwise one is made first, and removed again if the
    // text makes no sense, so that the field ends up empty as before.
    if (void* inner = Get(value)) return Inner().FromText(inner, text);
    void* inner = Make(value, nullptr);
    if (inner && Inner().FromText(inner, text)) return true;
    Clear(value);
    return false;
}

std::string OptionalType::ToText(const void* value) const
{
    const void* inner = Get(const_cast<void*>(value));
    return inner ? Inner().ToText(inner) : "";
}

void OptionalType::Copy(void* to, const void* from, const Twins& twins) const
{
    // The target is emptied before the source is read, so the two must be different values.
    Clear(to);
    const void* inner = Get(const_cast<void*>(from));
    if (!inner) return;
    // With an exact type the copy is made as that type and gets all of its described fields, also
    // those the declared type doesn't know.
    const TypeInfo* exactly = ExactType(from);
    void* copy = Make(to, exactly);
    if (exactly)
        exactly->CopyFields(copy, inner, twins);
    else if (copy)
        Inner().Copy(copy, inner, twins);
}

void ListType::Copy(void* to, const void* from, const Twins& twins) const
{
    Clear(to);
    // The address from `Add` is used up before the next `Add`, which may move the elements.
    for (size_t i = 0; i < Size(from); ++i) Inner().Copy(Add(to), At(const_cast<void*>(from), i), twins);
}

void MapType::Copy(void* to, const void* from, const Twins& twins) const
{
    Clear(to);
    for (size_t i = 0; i < Size(from); ++i) {
        Inner().Copy(Put(to, Key(from, i)), At(const_cast<void*>(from), i), twins);
    }
}

void OperationCall::operator()(const std::vector<Any>& ofEvent) const
{
    operation->call(type->fromComponent(*target), arguments.empty() ? ofEvent : arguments);
}

OperationCall OperationCall::CopyFor(const Twins& twins) const
{
    OperationCall copy = *this;
    // A target outside the copied tree, or one that is gone, has no twin, and the call keeps its
    // old target. A component's twin is taken to be a component, without a check.
    if (Tracked* twin = target ? twins.Of(target->CurrentLife()) : nullptr) copy.target = static_cast<Component*>(twin);
    return copy;
}

void TypeInfo::CopyFields(void* to, const void* from, const Twins& twins) const
{
    // Both addresses must belong to objects of this type, as `address` works without checking.
    for (auto& field : fields) {
        field.type.Copy(field.address(to), field.address(const_cast<void*>(from)), twins);
    }
}

const Field* TypeInfo::FindField(std::string_view field) const
{
    // The last one: a class may describe a field of its base's name anew.
    for (size_t i = fields.size(); i-- > 0;) {
        if (fields[i].name == field) return &fields[i];
    }
    return nullptr;
}

const Operation* TypeInfo::FindOperation(std::string_view operation) const
{
    // Searched from the back like the fields, so a class's own operation wins over its base's.
    for (size_t i = operations.size(); i-- > 0;) {
        if (operations[i].name == operation) return &operations[i];
    }
    return nullptr;
}

bool TypeInfo::IsA(const TypeInfo& other) const
{
    // Compares addresses, so a class must be described by one and the same object everywhere.
    return this == &other || (base && base->IsA(other));
}

namespace {

// Holds pointers and views into the registered descriptions, which must therefore outlive it.
struct Registry
{
    std::map<std::string_view, const TypeInfo*> byName;
    std::map<std::string_view, const TypeInfo*> byShortName; // null: several share it
    std::map<std::type_index, const TypeInfo*> byType;
};

Registry& TheRegistry()
{
    // Made on first use, so that constructors of statics in other places can already register.
    static Registry registry;
    return registry;
}

template<class Map, class Key> const TypeInfo* FindIn(const Map& map, const Key& key)
{
    auto found = map.find(key);
    return found == map.end() ? nullptr : found->second;
}

} // namespace

const TypeInfo* TypeInfo::Find(std::string_view name)
{
    // A full name wins over an equal short name. A short name that several share gives null, as an
    // unknown one does.
    const TypeInfo* exact = FindIn(TheRegistry().byName, name);
    return exact ? exact : FindIn(TheRegistry().byShortName, name);
}

const TypeInfo* TypeInfo::Find(const std::type_info& type)
{
    return FindIn(TheRegistry().byType, std::type_index(type));
}

std::vector<const TypeInfo*> TypeInfo::All()
{
    std::vector<const TypeInfo*> all;
    for (auto& [name, type] : TheRegistry().byName) all.push_back(type);
    return all;
}

void TypeInfo::Register(const TypeInfo& type)
{
    Registry& registry = TheRegistry();
    // A second registration under the same full name stops here; going on, it would clash with its
    // own short name and make that unusable.
    if (!registry.byName.emplace(type.name, &type).second) return;
    registry.byType.emplace(*type.cppType, &type);
    auto [known, isNew] = registry.byShortName.emplace(type.shortName, &type);
    // The entry stays as null instead of being erased, or a third class with this short name would
    // seem to be the only one.
    if (!isNew) known->second = nullptr;
}

namespace detail {

std::string_view FieldName(std::string_view member)
{
    if (member.starts_with("m_")) member.remove_prefix(2);
    if (member.ends_with('_')) member.remove_suffix(1);
    return member;
}

bool ReadArgument(const Any& argument, const ValueType& type, void* value)
{
    if (argument.Is<std::string>()) return type.FromText(value, argument.As<std::string>());
    if (auto* whole = dynamic_cast<const WholeType*>(&type)) {
        // A whole number is taken for whole types alone: an `int64_t` for a real parameter is
        // refused, while the text "5" is read.
        return argument.Is<int64_t>() && whole->Set(value, argument.As<int64_t>());
    }
    return false;
}

} // namespace detail

} // namespace engine
