/*
 * Stores a value of nearly any copyable type beside the name of that type, and gives copies of it
 * back. The constructor template sorts the value into one of a few kinds of storage; `Read`
 * mirrors it, choosing the kind by the wanted type and yielding nullopt if another is held. `Is`,
 * `As` and `Or` all go through `Read`, so they agree on what converts. A new kind of storage needs
 * a branch in both places.
 */
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <variant>

#include "engine/core/record.h"
#include "engine/core/ref.h"

namespace engine {

namespace detail {

template<class T> struct IsSharedRecord : std::false_type
{
};
template<class T> struct IsSharedRecord<std::shared_ptr<T>> : std::is_base_of<Record, T>
{
};
template<class T> struct IsRef : std::false_type
{
};
template<class T> struct IsRef<Ref<T>> : std::true_type
{
};

[[noreturn]] void RaiseWrongType(std::string_view held, std::string_view wanted);

} // namespace detail

// An untyped value: an event's argument, what a form is opened with. Numbers and enumerations turn into each other,
// a shared record or a reference into any of its bases; everything else comes out as the type it went in.
class Any
{
public:
    Any();
    Any(std::nullptr_t) : Any() {}
    // Text is copied into a std::string and comes out as that; asking for a string_view finds
    // nothing.
    Any(const char* text) : Any(std::string(text)) {}
    Any(std::string_view text) : Any(std::string(text)) {}
    Any(const Any& other);
    Any(Any&& other) noexcept;
    Any& operator=(const Any& other);
    Any& operator=(Any&& other) noexcept;
    ~Any();
    template<class T>
    requires(!std::is_same_v<std::remove_cvref_t<T>, Any> && std::is_copy_constructible_v<std::remove_cvref_t<T>>)
        Any(T&& value)
        : m_type(TypeName<std::remove_cvref_t<T>>())
    {
        using V = std::remove_cvref_t<T>;
        // bool must be tested before the integers, since std::is_integral_v holds for it too. So
        // true doesn't read as 1, nor 1 as true.
        if constexpr (std::is_same_v<V, bool>)
            m_value = value;
        else if constexpr (std::is_integral_v<V> || std::is_enum_v<V>)
            m_value = static_cast<int64_t>(value);
        else if constexpr (std::is_floating_point_v<V>)
            m_value = static_cast<double>(value);
        else if constexpr (detail::IsSharedRecord<V>::value)
            m_value = std::shared_ptr<Record>(std::forward<T>(value));
        else if constexpr (detail::IsRef<V>::value)
            m_value = Ref<Tracked>(value);
        else
            m_value = Box{std::make_shared<V>(std::forward<T>(value)), &typeid(V)};
    }

    // Tells whether something is held, not its value: Any(0) and Any(false) both give true.
    explicit operator bool() const { return m_value.index() != 0; }
    std::string_view Type() const { return m_type; }
    template<class T> bool Is() const { return Read<T>().has_value(); }

    // Raises an error that names both types if it holds something else.
    template<class T> T As() const
    {
        auto value = Read<T>();
        if (!value) detail::RaiseWrongType(m_type, TypeName<T>());
        return *std::move(value);
    }
    template<class T> T Or(T fallback) const { return Read<T>().value_or(std::move(fallback)); }

private:
    struct Box
    {
        std::shared_ptr<const void> value;
        const std::type_info* type;
    };

    template<class T> std::optional<T> Read() const
    {
        if constexpr (std::is_same_v<T, bool>) {
            if (auto* v = std::get_if<bool>(&m_value)) return *v;
        } else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>) {
            // There is no range check: 300 read as uint8_t gives 44.
            if (auto* v = std::get_if<int64_t>(&m_value)) return static_cast<T>(*v);
        } else if constexpr (std::is_floating_point_v<T>) {
            if (auto* v = std::get_if<double>(&m_value)) return static_cast<T>(*v);
            // This goes one way: a held 3 reads as 3.0, but a held 2.0 read as int gives nullopt.
            if (auto* v = std::get_if<int64_t>(&m_value)) return static_cast<T>(*v);
        } else if constexpr (detail::IsSharedRecord<T>::value) {
            if (auto* v = std::get_if<std::shared_ptr<Record>>(&m_value)) {
                auto cast = std::dynamic_pointer_cast<typename T::element_type>(*v);
                // An empty pointer fits every record type; a failed cast of a real record falls
                // through to nullopt.
                if (cast || !*v) return cast;
            }
        } else if constexpr (detail::IsRef<T>::value) {
            if (auto* v = std::get_if<Ref<Tracked>>(&m_value)) {
                Tracked* target = v->Get();
                auto* cast = dynamic_cast<std::remove_reference_t<decltype(*std::declval<T>())>*>(target);
                if (cast || !target) return T(cast);
            }
        } else {
            // The exact type must match, so a boxed object doesn't come out as its base class.
            if (auto* v = std::get_if<Box>(&m_value); v && *v->type == typeid(T)) {
                return *static_cast<const T*>(v->value.get());
            }
        }
        return std::nullopt;
    }

    std::variant<std::monostate, bool, int64_t, double, std::shared_ptr<Record>, Ref<Tracked>, Box> m_value;
    // Names the type that went in, so an enumeration keeps its name though an int64_t is stored.
    std::string_view m_type = "nothing";
};

} // namespace engine
