#pragma once

#include <cstddef>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/fields.h"
#include "engine/core/object.h"

namespace pugi {
class xml_node;
}

namespace engine {

// Builds the object trees that an XML file describes, without waking them. The elements `object` and `use` are
// objects, all others components with their fields:
//
//     <object name="cell" anchor="top left" pos="8 -8" size="60 60">
//       <Image sprite="UI/cell"/>
//       <ShopCell price="price/label"/>              a reference by path; otherwise it is found by the field's name
//       <use template="Parts/Price" text="30019"     a field of the first component in there that has it
//            icon.sprite="Icons/coin">               the same within the object `icon`
//         <Button click="Buy(3)"/>                   what is there already is changed, the rest is added
//       </use>
//     </object>
//
// Where two classes share a name, write it in full: `Game.Card`. Within a component's element, lower-case elements are
// fields that need more than an attribute; lists have one for each item.
class TemplateReader
{
public:
    TemplateReader();
    ~TemplateReader();

    // One tree, or the several of a `scene` element.
    std::vector<std::unique_ptr<Object>> Read(std::string_view name, std::string text);

    const std::vector<std::string>& Problems() const { return m_problems; } // "UI/Home.xml:12: ..."
    // Events that name an operation which no object above has. That is right in a template made for use in others,
    // which have it.
    const std::vector<std::string>& OpenEvents() const { return m_openEvents; }
    const std::set<std::string>& Used() const { return m_used; }
    const std::set<std::string>& Pictures() const { return m_pictures; } // those that show when it opens

private:
    using Node = pugi::xml_node;
    struct Source;

    struct Mark // an element
    {
        const Source* source = nullptr;
        ptrdiff_t offset = 0;
    };

    // A reference or an event waits until the whole tree stands.
    struct Binding
    {
        Component* component;
        const ValueType* type;
        void* value;
        std::string text;
        Mark mark;
    };

    struct SpriteName
    {
        Component* user;
        std::string_view field;
        std::string name;
    };

    Node Parse(std::string_view name, std::string text);
    Node RootOf(const Node& use);
    std::string NameOf(const Node& node);

    void Fill(const Node& node, Object& object);
    void Place(const Node& node, Object& object);
    void SetInside(const Node& node, Object& object, std::string_view name, const char* text);
    void AddContent(const Node& node, Object& object, bool mayBeThere);
    void AddComponent(const Node& node, Object& object, bool mayBeThere);
    void SetFields(const Node& node, Component& component, const TypeInfo& type, void* self);
    void SetText(const Node& node, Component& component, const Field& field, void* value, const char* text);
    void SetElement(const Node& node, Component& component, const ValueType& type, void* value);

    void BindAll(const std::vector<std::unique_ptr<Object>>& roots);
    bool BindReference(const Binding& binding);
    bool BindEvent(const Binding& binding);
    void BindByName(Component& component);
    void ForgetSprites(const Component& component, const Field& field); // the field has another value now
    void NotePictures(const Object& root);

    Mark MarkOf(const Node& node) const;
    static std::string PlaceOf(const Mark& mark);
    void Report(const Node& node, std::string_view what);

    std::vector<std::unique_ptr<Source>> m_sources;
    std::vector<Binding> m_bindings;
    std::vector<std::pair<Component*, Mark>> m_marks;
    std::vector<const void*> m_filling; // the top elements of the templates that are being used
    std::vector<std::string> m_problems, m_openEvents;
    std::vector<SpriteName> m_sprites;
    std::set<std::string> m_used, m_pictures;
};

} // namespace engine
