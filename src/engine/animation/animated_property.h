#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>

#include "engine/animation/key_frames.h"
#include "engine/core/component.h"
#include "engine/core/value_type.h"

namespace engine {

// One value of an object, or a field of a component on it, that an animator moves:
//   x y z                 place in the parent; of interface elements, from their anchors
//   angle                 degrees about z
//   scale scaleX scaleY width height
//   alpha color           of what is drawn, or of a canvas group
//   active                true or false
//   Image.fillAmount      any field that a template can set
class AnimatedProperty
{
public:
    // Numbers flow from key to key, everything else switches: "0 #FF6FA5, 0.3 #FFFFFF OutQuad", "0 true, 0.5 false".
    struct Keys
    {
        std::array<KeyFrames, 4> numbers;
        Switches texts;
    };

    AnimatedProperty(Object& object, std::string_view name);

    bool Exists() const { return m_type; }
    bool Is(const Object& object, std::string_view name) const { return m_object == &object && m_name == name; }
    std::optional<Keys> ReadKeys(std::string_view text) const; // nothing when a value makes no sense here
    // `before` is the time that was shown last: texts are only written when they have switched since. -1 writes all.
    void Show(const Keys& keys, double time, double before) const;
    void Restore() const; // sets the value that it had when this was made

private:
    using Numbers = std::array<float, 4>;
    struct Own
    {
        std::string_view name;
        const ValueType& type;
        void (*read)(Object& object, float* value);
        void (*write)(Object& object, const float* value);
    };
    static const Own* FindOwn(std::string_view name);

    bool IsGone() const;
    void* Address() const;
    void WriteNumbers(const Numbers& numbers) const;
    void WriteText(std::string_view text) const;
    void Announce() const;

    std::string m_name;
    Ref<Object> m_object;
    Ref<Component> m_component;
    const Own* m_own = nullptr;
    const TypeInfo* m_class = nullptr;
    const Field* m_field = nullptr;
    const ValueType* m_type = nullptr;
    int m_count = 0; // of numbers
    Numbers m_restNumbers{};
    std::string m_restText;
};

} // namespace engine
