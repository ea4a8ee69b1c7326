#pragma once

#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <tuple>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "engine/core/date_time.h"
#include "engine/core/enum_names.h"
#include "engine/core/math.h"
#include "engine/core/object.h"
#include "engine/core/ordered_map.h"
#include "engine/core/value_type.h"

// One description of a class's fields serves templates, saved records, level files and table rows:
//
//     class SettingsDialog : public BaseDialog
//     {
//         FIELDS(SettingsDialog, BaseDialog, panel, closeButton, soundToggle)
//         ACTIONS(Close, OpenLanguages)
//
// and, in one .cpp, REGISTER_TYPE(SettingsDialog) when it is looked up by name. A class without a described base says
// `void`. Fields and operations may be private.
#define FIELDS(Self, Base, ...)                                                                                        \
    friend struct engine::FieldAccess;                                                                                 \
    using FieldsSelf = Self;                                                                                           \
    using FieldsBase = Base;                                                                                           \
    template<class Visitor> static void DescribeFields([[maybe_unused]] Visitor& visitor)                              \
    {                                                                                                                  \
        engine::FieldAccess::Fields<Base>(visitor);                                                                    \
        ENGINE_FOR_EACH(ENGINE_FIELD, __VA_ARGS__)                                                                     \
    }
#define ENGINE_FIELD(member) visitor.template AddField<&FieldsSelf::member>(#member);

#define ACTIONS(...)                                                                                                   \
    template<class Visitor> static void DescribeActions([[maybe_unused]] Visitor& visitor)                             \
    {                                                                                                                  \
        engine::FieldAccess::Actions<FieldsBase>(visitor);                                                             \
        ENGINE_FOR_EACH(ENGINE_ACTION, __VA_ARGS__)                                                                    \
    }
#define ENGINE_ACTION(method)                                                                                          \
    if constexpr (requires { visitor.template AddOperation<&FieldsSelf::method>(#method); })                           \
        visitor.template AddOperation<&FieldsSelf::method>(#method);                                                   \
    else /* if it is overloaded, the one without parameters */                                                         \
        visitor                                                                                                        \
            .template AddOperation<static_cast<void (Visitor::template Same<FieldsSelf>::*)()>(&FieldsSelf::method)>(  \
                #method);

#define REGISTER_TYPE(Type) ENGINE_REGISTER_TYPE(Type, __COUNTER__)
#define ENGINE_REGISTER_TYPE(Type, number) ENGINE_REGISTER_TYPE_AS(Type, number)
#define ENGINE_REGISTER_TYPE_AS(Type, number)                                                                          \
    [[maybe_unused]] static const bool registeredType##number =                                                        \
        (engine::TypeInfo::Register(engine::TypeOf<Type>()), true)

namespace engine {

template<class T> const TypeInfo& TypeOf();
template<class T> const ValueType& ValueTypeOf();

struct FieldAccess
{
    template<class T, class Visitor> static void Fields(Visitor& visitor)
    {
        if constexpr (!std::is_void_v<T>) {
            if constexpr (requires { T::DescribeFields(visitor); }) T::DescribeFields(visitor);
        }
    }
    template<class T, class Visitor> static void Actions(Visitor& visitor)
    {
        if constexpr (!std::is_void_v<T>) {
            if constexpr (requires { T::DescribeActions(visitor); }) T::DescribeActions(visitor);
        }
    }
    // The nearest described class above, or null.
    template<class T> static const TypeInfo* Base()
    {
        if constexpr (requires { typename T::FieldsSelf; }) {
            if constexpr (!std::is_same_v<typename T::FieldsSelf, T>)
                return &TypeOf<typename T::FieldsSelf>();
            else if constexpr (!std::is_void_v<typename T::FieldsBase>)
                return &TypeOf<typename T::FieldsBase>();
        }
        return nullptr;
    }
};

// A type that is written as one short text, such as "12 40" or "#FF6FA5": any type for which both of these functions
// exist can be a field.
bool ReadLiteral(std::string_view text, Vec2& value); // one number stands for both
bool ReadLiteral(std::string_view text, Vec3& value);
bool ReadLiteral(std::string_view text, Vec4& value);
bool ReadLiteral(std::string_view text, Color& value); // "#RGB", "#RRGGBB", "#RRGGBBAA", "r g b a"
bool ReadLiteral(std::string_view text, Box& value);
bool ReadLiteral(std::string_view text, Edges& value);    // left top right bottom, or one for all
bool ReadLiteral(std::string_view text, DateTime& value); // ISO 8601
std::string WriteLiteral(const Vec2& value);
std::string WriteLiteral(const Vec3& value);
std::string WriteLiteral(const Vec4& value);
std::string WriteLiteral(const Color& value);
std::string WriteLiteral(const Box& value);
std::string WriteLiteral(const Edges& value);
std::string WriteLiteral(const DateTime& value);

// How the asset store fills a `Ptr<T>`; each kind of asset specialises it beside its class.
template<class T> struct AssetLoader; // static T* Load(std::string_view path);

} // namespace engine

#include "engine/core/fields_detail.h"
