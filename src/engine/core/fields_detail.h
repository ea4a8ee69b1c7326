/*
 * Turns each C++ type into a value type object that reads, writes and copies values behind void
 * pointers. ValueTypeOf picks the template through ValueTypeFor and keeps one shared instance,
 * while TypeOf builds a class description by handing a Describer to FieldAccess. The two call each
 * other for nested types, so a list of records leads from ListOf to RecordOf and on to the fields
 * of the record. The casts are unchecked: a pointer must address a living object of the very type
 * the value type was made for.
 */
#pragma once

// How `fields.h` makes value types from C++ types. Nobody else includes this.

namespace engine::detail {

// Assigns rather than constructs, so both sides must already hold a living T.
template<class T> void Assign(void* to, const void* from)
{
    *static_cast<T*>(to) = *static_cast<const T*>(from);
}

// Integers, bools and enums share one path through int64_t, and the kind tells them apart.
template<class T> struct WholeOf final : WholeType
{
    WholeOf()
        : WholeType(std::is_same_v<T, bool> ? Kind::Bool
                    : std::is_enum_v<T>     ? Kind::Enum
                                            : Kind::Whole,
                    TypeName<T>())
    {
    }
    int64_t Get(const void* value) const override { return static_cast<int64_t>(*static_cast<const T*>(value)); }
    bool Set(void* value, int64_t number) const override
    {
        // For a uint8_t, 300 returns false and leaves the old value alone. std::in_range takes
        // neither bool nor enums, so those are cast unchecked: 2 makes a bool true, and an enum
        // may get a number that has no name.
        if constexpr (std::is_integral_v<T> && !std::is_same_v<T, bool>) {
            if (!std::in_range<T>(number)) return false;
        }
        *static_cast<T*>(value) = static_cast<T>(number);
        return true;
    }
    const EnumNames* Names() const override
    {
        // T() serves to choose the overload by type. An overload must return a reference to
        // something lasting, as its address is handed out; a type without one gives null.
        if constexpr (requires { EnumNamesOf(T()); })
            return &EnumNamesOf(T());
        else
            return nullptr;
    }
    void Copy(void* to, const void* from, const Twins&) const override { Assign<T>(to, from); }
};

template<class T> struct RealOf final : RealType
{
    RealOf() : RealType(Kind::Real, TypeName<T>()) {}
    double Get(const void* value) const override { return *static_cast<const T*>(value); }
    // A float field rounds what it is given: 0.1 reads back through Get as about 0.10000000149.
    // IsFloat lets a caller tell such a field from a double.
    void Set(void* value, double number) const override { *static_cast<T*>(value) = static_cast<T>(number); }
    bool IsFloat() const override { return std::is_same_v<T, float>; }
    void Copy(void* to, const void* from, const Twins&) const override { Assign<T>(to, from); }
};

struct TextOf final : ValueType
{
    TextOf() : ValueType(Kind::Text, "text") {}
    bool FromText(void* value, std::string_view text) const override
    {
        *static_cast<std::string*>(value) = text;
        return true;
    }
    std::string ToText(const void* value) const override { return *static_cast<const std::string*>(value); }
    void Copy(void* to, const void* from, const Twins&) const override { Assign<std::string>(to, from); }
};

// Serves a type that has its own ReadLiteral. It needs a matching WriteLiteral as well, or this
// doesn't compile.
template<class T> struct LiteralOf final : ValueType
{
    LiteralOf() : ValueType(Kind::Literal, TypeName<T>()) {}
    bool FromText(void* value, std::string_view text) const override
    {
        return ReadLiteral(text, *static_cast<T*>(value));
    }
    std::string ToText(const void* value) const override { return WriteLiteral(*static_cast<const T*>(value)); }
    void Copy(void* to, const void* from, const Twins&) const override { Assign<T>(to, from); }
};

template<class T> struct RecordOf final : RecordType
{
    RecordOf() : RecordType(Kind::Record, TypeName<T>()) {}
    // Asked for at each call and not in the constructor. Describing a class asks for the value
    // types of its fields, so a class holding a list of itself would otherwise enter its own
    // unfinished static.
    const TypeInfo& Info() const override { return TypeOf<T>(); }
    // Goes through the described fields and not through T's assignment, so a record needn't be
    // assignable.
    void Copy(void* to, const void* from, const Twins& twins) const override { Info().CopyFields(to, from, twins); }
};

template<class T> struct OptionalOf;

template<class T> struct OptionalOf<std::optional<T>> final : OptionalType
{
    OptionalOf() : OptionalType(Kind::Optional, TypeName<T>()) {}
    const ValueType& Inner() const override { return ValueTypeOf<T>(); }
    // Null means empty; otherwise the pointer is good until the next Make or Clear.
    void* Get(void* value) const override
    {
        auto& optional = *static_cast<std::optional<T>*>(value);
        return optional ? &*optional : nullptr;
    }
    // Destroys a value already there and builds a default one, so pointers from an earlier Get are
    // dead. The exact type is ignored, since an optional holds precisely a T.
    void* Make(void* value, const TypeInfo*) const override
    {
        return &static_cast<std::optional<T>*>(value)->emplace();
    }
    void Clear(void* value) const override { static_cast<std::optional<T>*>(value)->reset(); }
};

template<class T> struct OptionalOf<std::shared_ptr<T>> final : OptionalType
{
    OptionalOf() : OptionalType(Kind::Optional, TypeName<T>()) {}
    const ValueType& Inner() const override { return ValueTypeOf<T>(); }
    void* Get(void* value) const override { return static_cast<std::shared_ptr<T>*>(value)->get(); }
    void* Make(void* value, const TypeInfo* exactly) const override
    {
        auto& pointer = *static_cast<std::shared_ptr<T>*>(value);
        // The object comes back as a shared_ptr<void>, so its T part must lie at the object's own
        // address, as the cast shifts nothing. The given type must also have a make, which
        // components and types without a default constructor don't get.
        if (exactly)
            pointer = std::static_pointer_cast<T>(exactly->make());
        else if constexpr (std::is_default_constructible_v<T>)
            pointer = std::make_shared<T>();
        // If no exact type is given and T has no default constructor, the pointer is left as it
        // was, so an empty one yields null.
        return pointer.get();
    }
    void Clear(void* value) const override { static_cast<std::shared_ptr<T>*>(value)->reset(); }
    // Without described fields there is nothing to carry over one by one, so both pointers end up
    // at the same object. Plain values and described records take the base class's way.
    void Copy(void* to, const void* from, const Twins& twins) const override
    {
        // A record that isn't described can only be shared.
        if (Inner().kind == Kind::Record && TypeOf<T>().fields.empty())
            Assign<std::shared_ptr<T>>(to, from);
        else
            OptionalType::Copy(to, from, twins);
    }
    // For a pointer to a base class that holds a derived object, typeid looks up the derived type.
    // That works through virtual functions alone, so a T without any gives null, as does an empty
    // pointer.
    const TypeInfo* ExactType(const void* value) const override
    {
        auto& pointer = *static_cast<const std::shared_ptr<T>*>(value);
        if constexpr (std::is_polymorphic_v<T>) {
            if (const T* target = pointer.get()) return TypeInfo::Find(typeid(*target));
        }
        return nullptr;
    }
};

template<class T> struct ListOf final : ListType
{
    static_assert(!std::is_same_v<T, bool>, "the bits of std::vector<bool> have no address: take uint8_t");
    ListOf() : ListType(Kind::List, TypeName<T>()) {}
    // Drops const so that one helper serves reading and writing. Size must therefore not change
    // anything through it.
    static std::vector<T>& Of(const void* value) { return *static_cast<std::vector<T>*>(const_cast<void*>(value)); }
    const ValueType& Inner() const override { return ValueTypeOf<T>(); }
    size_t Size(const void* value) const override { return Of(value).size(); }
    // An index past the end throws std::out_of_range.
    void* At(void* value, size_t index) const override { return &Of(value).at(index); }
    // May move the whole vector, which kills pointers handed out by At or by an earlier Add.
    void* Add(void* value) const override { return &Of(value).emplace_back(); }
    void Clear(void* value) const override { Of(value).clear(); }
};

template<class K, class V> struct MapOf final : MapType
{
    MapOf() : MapType(Kind::Map, TypeName<V>()) {}
    static OrderedMap<K, V>& Of(const void* value) { return *static_cast<OrderedMap<K, V>*>(const_cast<void*>(value)); }
    const ValueType& Inner() const override { return ValueTypeOf<V>(); }
    size_t Size(const void* value) const override { return Of(value).Size(); }
    // Keys leave as text and come back as text in Put, so the value type of K has to read what it
    // writes.
    std::string Key(const void* value, size_t index) const override
    {
        return ValueTypeOf<K>().ToText(&Of(value).At(index).first);
    }
    void* At(void* value, size_t index) const override { return &Of(value).At(index).second; }
    void* Put(void* value, std::string_view text) const override
    {
        // The text is read into a spare key first, so one that K refuses returns null before the
        // map is touched.
        K key{};
        return ValueTypeOf<K>().FromText(&key, text) ? &Of(value)[key] : nullptr;
    }
    void Clear(void* value) const override { Of(value).Clear(); }
};

template<class T> struct ReferenceOf final : ReferenceType
{
    ReferenceOf() : ReferenceType(Kind::Reference, ShortTypeName<T>()) {}
    bool Bind(void* value, Object& target) const override
    {
        // A reference to an Object takes the target itself; any other T is looked up on the
        // target. The old reference is replaced even if nothing is found, and the result is then
        // false.
        auto& reference = *static_cast<Ref<T>*>(value);
        if constexpr (std::is_same_v<T, Object>)
            reference = target;
        else
            reference = target.Get<T>();
        return static_cast<bool>(reference);
    }
    void Copy(void* to, const void* from, const Twins& twins) const override
    {
        // The plain copy comes first, so a target without a twin stays referenced. If A refers to
        // B and both are copied, A's copy refers to B's copy; if A alone is copied, its copy still
        // refers to B.
        auto& copy = *static_cast<Ref<T>*>(to) = *static_cast<const Ref<T>*>(from);
        // An empty reference has no target whose twin could be looked up.
        if (!copy) return;
        Tracked* twin = twins.Of(copy.CurrentLife());
        if (auto* target = dynamic_cast<T*>(twin)) copy = Ref<T>(target, twin);
    }
};

template<class T> struct AssetOf final : AssetType
{
    AssetOf() : AssetType(Kind::Asset, ShortTypeName<T>()) {}
    bool Load(void* value, std::string_view path) const override
    {
        auto& asset = *static_cast<Ptr<T>*>(value);
        // The old asset is replaced before the result is known, so a failed load doesn't keep it.
        // A const T uses the same loader as the bare type.
        asset = AssetLoader<std::remove_const_t<T>>::Load(path);
        return static_cast<bool>(asset);
    }
    void Copy(void* to, const void* from, const Twins&) const override { Assign<Ptr<T>>(to, from); }
};

// Makes a stored operation callable with an event's own parameters by packing them into a list of
// Any. CopyFor passes the twins on to the operation.
template<class... A> struct EventCall
{
    OperationCall operation;
    void operator()(A... a) const { operation({Any(a)...}); }
    EventCall CopyFor(const Twins& twins) const { return {operation.CopyFor(twins)}; }
};

template<class... A> struct EventOf final : EventType
{
    EventOf() : EventType(Kind::Event, "event") {}
    void Set(void* value, OperationCall call) const override
    {
        // Taken before the call is moved from, as the move may empty its target. The target must
        // be set, since it is dereferenced unchecked.
        Tracked* owner = &*call.target;
        *static_cast<Action<A...>*>(value) = Bind(owner, EventCall<A...>{std::move(call)});
    }
    void Copy(void* to, const void* from, const Twins& twins) const override
    {
        *static_cast<Action<A...>*>(to) = static_cast<const Action<A...>*>(from)->CopyFor(twins);
    }
};

// The fallback: a type that matches no specialization below counts as a record.
template<class T> struct ValueTypeFor
{
    using Type = RecordOf<T>;
};
template<class T>
requires std::is_integral_v<T> || std::is_enum_v<T>
struct ValueTypeFor<T>
{
    using Type = WholeOf<T>;
};
template<std::floating_point T> struct ValueTypeFor<T>
{
    using Type = RealOf<T>;
};
// The ReadLiteral overload must be visible where the template is used, or the type silently
// becomes a record. An integer or enum that had one would match two specializations and fail to
// compile.
template<class T>
requires requires(T& value)
{
    ReadLiteral(std::string_view(), value);
}
struct ValueTypeFor<T>
{
    using Type = LiteralOf<T>;
};
template<> struct ValueTypeFor<std::string>
{
    using Type = TextOf;
};
template<class T> struct ValueTypeFor<std::optional<T>>
{
    using Type = OptionalOf<std::optional<T>>;
};
template<class T> struct ValueTypeFor<std::shared_ptr<T>>
{
    using Type = OptionalOf<std::shared_ptr<T>>;
};
template<class T> struct ValueTypeFor<std::vector<T>>
{
    using Type = ListOf<T>;
};
template<class K, class V> struct ValueTypeFor<OrderedMap<K, V>>
{
    using Type = MapOf<K, V>;
};
template<class T> struct ValueTypeFor<Ref<T>>
{
    using Type = ReferenceOf<T>;
};
template<class T> struct ValueTypeFor<Ptr<T>>
{
    using Type = AssetOf<T>;
};
template<class... A> struct ValueTypeFor<Action<A...>>
{
    using Type = EventOf<A...>;
};

std::string_view FieldName(std::string_view member);                        // "m_size" is "size"
bool ReadArgument(const Any& argument, const ValueType& type, void* value); // a text, or as it came

template<class T> T ArgumentAs(const Any& argument)
{
    // An argument of exactly the right type skips the conversion. Other types need a T with a
    // default constructor, which ReadArgument then fills.
    if (argument.Is<T>()) return argument.As<T>();
    T value{};
    if (!ReadArgument(argument, ValueTypeOf<T>(), &value)) RaiseWrongType(argument.Type(), TypeName<T>());
    return value;
}

// Holds a method's class and parameter types, so that Call can convert each argument to its
// parameter.
template<class C, class... P> struct MethodOf
{
    static constexpr size_t count = sizeof...(P);

    template<auto method, class Self, size_t... I>
    static void Call(Self& self, const std::vector<Any>& arguments, std::index_sequence<I...>)
    {
        // Too few arguments are caught before any is read; surplus ones are ignored. Each
        // converted argument is a temporary that lives until the method returns, so a const
        // reference parameter works but a plain reference doesn't compile. The method's result is
        // dropped.
        if (arguments.size() < count) RaiseWrongType("too few arguments", TypeName<Self>());
        (self.*method)(ArgumentAs<std::remove_cvref_t<P>>(arguments[I])...);
    }
};

// Used inside decltype alone to deduce the parameter types, so neither overload needs a body.
template<class R, class C, class... P> MethodOf<C, P...> Method(R (C::*)(P...));
template<class R, class C, class... P> MethodOf<C, P...> Method(R (C::*)(P...) const);

template<class Self> struct Describer
{
    template<class C> using Same = C;

    TypeInfo& info;

    // The member is a template argument, so the lambda captures nothing. It casts straight to
    // Self, so it must be given the address of a Self and not of some other base. A const member
    // doesn't compile, as its address won't turn into void*.
    template<auto member> void AddField(std::string_view name)
    {
        using Value = std::remove_cvref_t<decltype(std::declval<Self&>().*member)>;
        info.fields.push_back({FieldName(name), ValueTypeOf<Value>(),
                               [](void* object) -> void* { return &(static_cast<Self*>(object)->*member); }});
    }
    template<auto method> void AddOperation(std::string_view name)
    {
        using M = decltype(Method(method));
        // The count is stored beside the function, so a caller can learn how many arguments are
        // needed without calling it.
        info.operations.push_back({name, M::count, [](void* object, const std::vector<Any>& arguments) {
                                       M::template Call<method>(*static_cast<Self*>(object), arguments,
                                                                std::make_index_sequence<M::count>());
                                   }});
    }
};

template<class T> TypeInfo DescribeType()
{
    TypeInfo info;
    info.name = TypeName<T>();
    info.shortName = ShortTypeName<T>();
    info.cppType = &typeid(T);
    info.base = FieldAccess::Base<T>();
    // A component comes into being on an Object, so it gets addTo and no make. Either is left
    // unset where T can't be built without arguments, as with an abstract class.
    if constexpr (std::is_base_of_v<Component, T>) {
        if constexpr (std::is_default_constructible_v<T>)
            info.addTo = [](Object& o) -> Component& { return *o.Add<T>(); };
        // Gives null for a component of another type, and otherwise the address of the T itself,
        // which the field lambdas rely on.
        info.fromComponent = [](Component& component) -> void* { return dynamic_cast<T*>(&component); };
    } else if constexpr (std::is_default_constructible_v<T>) {
        // The shared_ptr<void> still remembers how to destroy a T.
        info.make = []() -> std::shared_ptr<void> { return std::make_shared<T>(); };
    }
    Describer<T> describer{info};
    FieldAccess::Fields<T>(describer);
    FieldAccess::Actions<T>(describer);
    return info;
}

} // namespace engine::detail

namespace engine {

template<class T> const TypeInfo& TypeOf()
{
    // Built once, on first use, so the order in which files start up doesn't matter and the
    // reference stays good.
    static const TypeInfo info = detail::DescribeType<T>();
    return info;
}

template<class T> const ValueType& ValueTypeOf()
{
    // A const object without an initializer needs a constructor written by hand, so a new value
    // type must have one too.
    static const typename detail::ValueTypeFor<T>::Type type;
    return type;
}

} // namespace engine
