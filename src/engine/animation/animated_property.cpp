/*
 * Turns a property's name into a way to read and write that value, and moves it along key frames.
 * The constructor resolves the name as `active`, as a built-in name or as `Component.field`, and
 * keeps the value it finds as the rest value. `ReadKeys` then parses texts for that type, `Show`
 * writes the value for a given time and `Restore` writes the rest value back. Throughout,
 * `m_count` decides whether values flow as numbers or switch as texts.
 */
#include "engine/animation/animated_property.h"

#include <cstring>

#include "engine/core/rectangle.h"
#include "engine/core/text.h"
#include "engine/ui/canvas.h"

namespace engine {

namespace {

// How many numbers a value is made of; 0 when it can only switch. All of these are nothing but their numbers.
int CountNumbers(const ValueType& type)
{
    // Types are compared by address, so this relies on `ValueTypeOf` giving one object for each
    // type. A type that isn't listed, such as bool, counts 0 and so switches.
    if (&type == &ValueTypeOf<float>()) return 1;
    if (&type == &ValueTypeOf<Vec2>()) return 2;
    if (&type == &ValueTypeOf<Vec3>()) return 3;
    for (const ValueType* four :
         {&ValueTypeOf<Vec4>(), &ValueTypeOf<Color>(), &ValueTypeOf<Box>(), &ValueTypeOf<Edges>()}) {
        if (&type == four) return 4;
    }
    return 0;
}

template<int axis> void ReadPlace(Object& object, float* value)
{
    // The rect is passed over for axis 2, as its Vec2 has no third number: z comes from the local
    // position even for interface elements.
    auto rect = object.Rect();
    *value = rect && axis < 2 ? rect->Position()[axis] : object.LocalPosition()[axis];
}

template<int axis> void WritePlace(Object& object, const float* value)
{
    if (auto rect = object.Rect(); rect && axis < 2) {
        Vec2 place = rect->Position();
        place[axis] = *value;
        return rect->SetPosition(place);
    }
    Vec3 place = object.LocalPosition();
    place[axis] = *value;
    object.SetLocalPosition(place);
}

template<int axis> void ReadScale(Object& object, float* value)
{
    *value = object.LocalScale()[axis];
}

template<int axis> void WriteScale(Object& object, const float* value)
{
    Vec3 scale = object.LocalScale();
    scale[axis] = *value;
    object.SetLocalScale(scale);
}

void WriteBothScales(Object& object, const float* value)
{
    object.SetLocalScale({*value, *value, object.LocalScale().z});
}

void ReadAngle(Object& object, float* value)
{
    *value = object.LocalAngles().z;
}

void WriteAngle(Object& object, const float* value)
{
    Vec3 angles = object.LocalAngles();
    angles.z = *value;
    object.SetLocalAngles(angles);
}

template<int axis> void ReadSize(Object& object, float* value)
{
    // Without a rect `value` stays as it was, which for the constructor's rest numbers is 0.
    // `WriteSize` does nothing then, so that 0 goes nowhere.
    if (auto rect = object.Rect()) *value = rect->Size()[axis];
}

template<int axis> void WriteSize(Object& object, const float* value)
{
    auto rect = object.Rect();
    if (!rect) return;
    if (axis == 0)
        rect->SetWidth(*value);
    else
        rect->SetHeight(*value);
}

void ReadAlpha(Object& object, float* value)
{
    // A canvas group goes before a tinted component. `WriteAlpha` keeps the same order, so that
    // the rest alpha goes back to where it was read.
    if (auto group = object.Get<CanvasGroup>())
        *value = group->Alpha();
    else if (auto tinted = object.Get<Tinted>())
        *value = tinted->Tint().a;
}

void WriteAlpha(Object& object, const float* value)
{
    if (auto group = object.Get<CanvasGroup>())
        group->SetAlpha(*value);
    else if (auto tinted = object.Get<Tinted>())
        tinted->SetAlpha(*value);
}

void ReadColor(Object& object, float* value)
{
    if (auto tinted = object.Get<Tinted>()) {
        Color color = tinted->Tint();
        std::memcpy(value, &color, sizeof color);
    }
}

void WriteColor(Object& object, const float* value)
{
    if (auto tinted = object.Get<Tinted>()) tinted->SetTint({value[0], value[1], value[2], value[3]});
}

} // namespace

const AnimatedProperty::Own* AnimatedProperty::FindOwn(std::string_view name)
{
    const ValueType &number = ValueTypeOf<float>(), &color = ValueTypeOf<Color>();
    // The table is built on the first call and stays to the end of the program, so the pointer
    // kept in `m_own` remains valid.
    static const Own all[] = {
        {"x", number, &ReadPlace<0>, &WritePlace<0>},       {"y", number, &ReadPlace<1>, &WritePlace<1>},
        {"z", number, &ReadPlace<2>, &WritePlace<2>},       {"angle", number, &ReadAngle, &WriteAngle},
        {"scale", number, &ReadScale<0>, &WriteBothScales}, {"scaleX", number, &ReadScale<0>, &WriteScale<0>},
        {"scaleY", number, &ReadScale<1>, &WriteScale<1>},  {"width", number, &ReadSize<0>, &WriteSize<0>},
        {"height", number, &ReadSize<1>, &WriteSize<1>},    {"alpha", number, &ReadAlpha, &WriteAlpha},
        {"color", color, &ReadColor, &WriteColor},
    };
    for (const Own& own : all) {
        if (own.name == name) return &own;
    }
    return nullptr;
}

AnimatedProperty::AnimatedProperty(Object& object, std::string_view name) : m_name(name), m_object(object)
{
    if (name == "active") {
        m_type = &ValueTypeOf<bool>();
        m_restText = object.IsActiveItself() ? "true" : "false";
    } else if ((m_own = FindOwn(name))) {
        m_type = &m_own->type;
        m_count = CountNumbers(*m_type);
        m_own->read(object, m_restNumbers.data());
    } else if (size_t dot = name.find('.'); dot != std::string_view::npos) {
        // `Image.fillAmount` splits into the component `Image` and the field `fillAmount`. If
        // either is missing, `m_type` stays null and `Exists` says false.
        m_component = object.Get(name.substr(0, dot));
        m_class = m_component ? TypeInfo::Find(typeid(*m_component)) : nullptr;
        m_field = m_class ? m_class->FindField(name.substr(dot + 1)) : nullptr;
        if (!m_field) return;
        m_type = &m_field->type;
        m_count = CountNumbers(*m_type);
        // Numbers are copied as raw floats, other values are kept as text. An asset gets no rest
        // value, so `Restore` leaves the last one shown in place.
        if (m_count > 0)
            std::memcpy(m_restNumbers.data(), Address(), m_count * sizeof(float));
        else if (m_type->kind != ValueType::Kind::Asset)
            m_restText = m_type->ToText(Address());
    }
}

void* AnimatedProperty::Address() const
{
    return m_field->address(m_class->fromComponent(*m_component));
}

std::optional<AnimatedProperty::Keys> AnimatedProperty::ReadKeys(std::string_view text) const
{
    Keys keys;
    if (m_count == 0) return ReadLiteral(text, keys.texts) ? std::optional(keys) : std::nullopt;

    std::array<std::vector<KeyFrames::Key>, 4> lines;
    for (auto& [key, value] : SplitKeys(text)) {
        Numbers numbers{};
        if (!m_type->FromText(numbers.data(), value)) return std::nullopt;
        // Each key is spread over one line per number: two color keys give four lines of two keys
        // each.
        for (int i = 0; i < m_count; ++i) lines[i].emplace_back(key).value = numbers[i];
    }
    if (lines[0].empty()) return std::nullopt;
    for (int i = 0; i < m_count; ++i) keys.numbers[i] = KeyFrames(std::move(lines[i]));
    return keys;
}

void AnimatedProperty::Show(const Keys& keys, double time, double before) const
{
    if (IsGone()) return;
    if (m_count == 0) {
        const std::string& text = keys.texts.At(static_cast<float>(time));
        // Compares addresses, not words: it asks whether both times fall on the same entry. With
        // "0 true, 0.5 false", going from 0.4 to 0.6 writes false, and from 0.6 to 0.7 writes
        // nothing.
        bool isNew = before < 0 || &text != &keys.texts.At(static_cast<float>(before));
        if (isNew) WriteText(text);
        return;
    }
    Numbers numbers;
    for (int i = 0; i < m_count; ++i) numbers[i] = keys.numbers[i].At(static_cast<float>(time));
    WriteNumbers(numbers);
}

void AnimatedProperty::Restore() const
{
    if (IsGone()) return;
    if (m_count > 0)
        WriteNumbers(m_restNumbers);
    else if (m_type->kind != ValueType::Kind::Asset)
        WriteText(m_restText);
}

bool AnimatedProperty::IsGone() const
{
    // `Address` dereferences the component, so `Show` and `Restore` ask this first. Built-in names
    // and `active` never have a component, so its absence only matters for a field.
    return !m_object || (m_field && !m_component);
}

void AnimatedProperty::WriteNumbers(const Numbers& numbers) const
{
    if (m_own) return m_own->write(*m_object, numbers.data());
    std::memcpy(Address(), numbers.data(), m_count * sizeof(float));
    Announce();
}

void AnimatedProperty::WriteText(std::string_view text) const
{
    // Without a field this is `active`, as the built-in names are all made of numbers.
    if (!m_field) return m_object->SetActive(text == "true");
    if (m_type->kind == ValueType::Kind::Asset)
        static_cast<const AssetType*>(m_type)->Load(Address(), text);
    else
        m_type->FromText(Address(), text);
    Announce();
}

// Fields are written directly. The setters would tell the canvas of the change, so this does it.
void AnimatedProperty::Announce() const
{
    if (auto* graphic = dynamic_cast<Graphic*>(m_component.Get())) graphic->MeshChanged();
}

} // namespace engine
