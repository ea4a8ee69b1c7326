/*
 * Builds object trees from XML in two passes. Fill walks the elements, following each `use` into
 * its template, and creates objects and components; plain values are set at once, while references
 * and events are only noted with the address of their value. When all roots stand, BindAll
 * resolves these notes, binds unmentioned references by name and gathers the pictures that show at
 * first. The notes hold bare pointers, so components and list items must stay where they are until
 * then. Faults don't stop the reading: they are collected with file and line.
 */
#include "engine/assets/template_reader.h"

#include <algorithm>

#include <pugixml.hpp>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/assets/template_placing.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/rectangle.h"
#include "engine/core/text.h"
#include "engine/render/particle_system.h"

namespace engine {

// Lives as long as the reader, because nodes are mere handles into `xml`, and marks point here to
// count lines in `text`. Each source is allocated by itself, so its address holds while the list
// of sources grows.
struct TemplateReader::Source
{
    std::string name;
    std::string text;
    pugi::xml_document xml;
};

namespace {

bool IsObject(const pugi::xml_node& node)
{
    std::string_view name = node.name();
    return name == "object" || name == "use";
}

// True for lists of references as well, however deeply nested.
bool IsReference(const ValueType& type)
{
    if (type.kind == ValueType::Kind::List) return IsReference(static_cast<const ListType&>(type).Inner());
    return type.kind == ValueType::Kind::Reference;
}

// Finds the nearest object below that has this name and for which `will` is true.
template<class Will> bool FindBelow(Object& object, std::string_view name, const Will& will)
{
    // Goes down level by level, which is what makes the first hit the nearest. The starting object
    // itself isn't tried. `will` may do the actual work, such as binding; if it refuses an object,
    // the search goes on, also below that one.
    std::vector<Object*> level{&object};
    while (!level.empty()) {
        std::vector<Object*> next;
        for (Object* parent : level) {
            for (Object* child : parent->Children()) {
                if (child->Name() == name && will(*child)) return true;
                next.push_back(child);
            }
        }
        level = std::move(next);
    }
    return false;
}

bool BindTo(const ValueType& type, void* value, Object& target)
{
    // Expects a type for which IsReference is true, since everything else is taken for a list.
    // With a list, each call appends one item and binds that.
    if (type.kind == ValueType::Kind::Reference) return static_cast<const ReferenceType&>(type).Bind(value, target);
    auto& list = static_cast<const ListType&>(type);
    return BindTo(list.Inner(), list.Add(value), target);
}

// Doesn't read a sprite's picture yet: only when the whole tree is built is it known whether the sprite shows at first.
bool LoadAsset(const ValueType& type, void* value, const char* text)
{
    if (type.name != "Sprite") return static_cast<const AssetType&>(type).Load(value, text);
    auto& sprite = *static_cast<Ptr<Sprite>*>(value);
    sprite = AssetLoader<Sprite>::Find(text);
    return static_cast<bool>(sprite);
}

} // namespace

TemplateReader::TemplateReader() = default;
TemplateReader::~TemplateReader() = default;

std::vector<std::unique_ptr<Object>> TemplateReader::Read(std::string_view name, std::string text)
{
    std::vector<std::unique_ptr<Object>> roots;
    Node top = Parse(name, std::move(text));
    bool isScene = std::string_view(top.name()) == "scene";
    // A `scene` is only a wrapper whose children are the roots; any other top element is itself
    // the one root, and the empty Node ends the loop after it. If there is no top element, the
    // loop doesn't run and no roots come back.
    for (Node node = isScene ? top.first_child() : top; node; node = isScene ? node.next_sibling() : Node()) {
        if (node.type() != pugi::node_element) continue;
        if (!IsObject(node)) {
            Report(node, "an object belongs here");
            continue;
        }
        roots.push_back(Object::Build(NameOf(node)));
        Fill(node, *roots.back());
    }
    // Only now, because a reference may point to an object that comes later in the file.
    BindAll(roots);
    return roots;
}

TemplateReader::Node TemplateReader::Parse(std::string_view name, std::string text)
{
    auto& source = *m_sources.emplace_back(std::make_unique<Source>());
    source.name = name;
    source.text = std::move(text);
    // The text is always read as UTF-8, so that the positions that the parser gives are positions in the text.
    auto result =
        source.xml.load_buffer(source.text.data(), source.text.size(), pugi::parse_default, pugi::encoding_utf8);
    if (!result) {
        auto line = std::count(source.text.begin(), source.text.begin() + result.offset, '\n') + 1;
        m_problems.push_back(Format("{0}.xml:{1}: {2}", name, line, result.description()));
    }
    return source.xml.document_element();
}

// The top element of the template that a `use` names; each is read once.
TemplateReader::Node TemplateReader::RootOf(const Node& use)
{
    std::string name = use.attribute("template").value();
    // NameOf and Fill both come here for the same element, and other elements may name the same
    // template, so a missing file is reported only the first time.
    bool isNew = m_used.insert(name).second;
    // The file being read is among the sources as well, so a template that uses itself gets the
    // very same element back, which lets Fill notice the circle.
    for (auto& source : m_sources) {
        if (source->name == name) return source->xml.document_element();
    }
    auto file = Assets::Load<BytesAsset>(name + ".xml");
    if (!file && isNew) Report(use, Format("there is no template \"{}\"", name));
    return file ? Parse(name, file->Text()) : Node();
}

std::string TemplateReader::NameOf(const Node& node)
{
    // The element's own name goes first, then the one at the top of the used template, then
    // "object".
    auto name = node.attribute("name");
    if (!name && std::string_view(node.name()) == "use") name = RootOf(node).attribute("name");
    return name ? name.value() : "object";
}

// Gives an object all that the element says, on top of what it has already.
void TemplateReader::Fill(const Node& node, Object& object)
{
    bool uses = std::string_view(node.name()) == "use";
    if (uses) {
        // The template's own element is filled in first, so that what the `use` says afterwards
        // overrides it.
        Node root = RootOf(node);
        const void* top = root.internal_object();
        // Holds the top elements of the templates being filled at the moment, innermost last. If a
        // uses b and b uses a, reading a enters b, then a, and refuses b the second time; without
        // this the recursion wouldn't end. The return comes before the push, so pushes and pops
        // stay paired.
        if (std::ranges::count(m_filling, top)) return Report(node, "the template contains itself");
        m_filling.push_back(top);
        if (root) Fill(root, object);
        m_filling.pop_back();
    }
    Place(node, object);
    AddContent(node, object, uses);
}

void TemplateReader::Place(const Node& node, Object& object)
{
    ObjectPlacing placing(object);
    // Goes by the order of the steps, not by that of the attributes in the file.
    for (auto& step : ObjectPlacing::Steps()) {
        auto attribute = node.attribute(step.name);
        if (attribute && !step.apply(placing, attribute.value()))
            Report(node, Format("{0}=\"{1}\" makes no sense", step.name, attribute.value()));
    }
    for (auto& attribute : node.attributes()) {
        if (ObjectPlacing::Knows(attribute.name())) continue;
        // On a `use`, other attributes reach into the object. Fill has built the template's
        // content by then but not yet the children of the `use` itself, so only the former can be
        // meant.
        if (std::string_view(node.name()) == "use")
            SetInside(node, object, attribute.name(), attribute.value());
        else
            Report(node, Format("an object has no \"{}\"", attribute.name()));
    }
}

// "text" is a field of the first component that has it, "icon.sprite" one of what bears that name.
void TemplateReader::SetInside(const Node& node, Object& object, std::string_view name, const char* text)
{
    if (name == "template") return;
    // For "icon.sprite" the object is "icon" and the field "sprite". Without a dot, npos + 1 wraps
    // round to 0, so the whole name is the field.
    size_t dot = name.rfind('.');
    auto set = [&](Object& inside) {
        for (Component* component : inside.GetAllBelow<Component>(true)) {
            const TypeInfo* type = TypeInfo::Find(typeid(*component));
            const Field* field = type ? type->FindField(name.substr(dot + 1)) : nullptr;
            if (!field) continue;
            // Field addresses count from the component's exact class, so the pointer is converted
            // to that class first.
            SetText(node, *component, *field, field->address(type->fromComponent(*component)), text);
            return true;
        }
        return false;
    };
    // `set` returns false if no component in there has the field, so FindBelow goes on to the next
    // object of that name.
    if (dot == name.npos ? !set(object) : !FindBelow(object, name.substr(0, dot), set))
        Report(node, Format("nothing in there has a field \"{}\"", name));
}

void TemplateReader::AddContent(const Node& node, Object& object, bool mayBeThere)
{
    for (Node child : node.children()) {
        if (child.type() != pugi::node_element) continue;
        if (!IsObject(child)) {
            AddComponent(child, object, mayBeThere);
            continue;
        }
        std::string name = NameOf(child);
        // Inside a `use`, an `object` element whose name is found there changes that object
        // instead of adding one. A nested `use` is added in any case.
        Ref<Object> there = mayBeThere ? object.Find(name) : nullptr;
        if (there && std::string_view(child.name()) == "object") {
            Place(child, *there);
            AddContent(child, *there, true);
        } else {
            Object& added = object.AddChild(name);
            if (added.Rect()) added.Rect()->SetPosition(Vec2(0)); // right at its anchors
            Fill(child, added);
        }
    }
}

void TemplateReader::AddComponent(const Node& node, Object& object, bool mayBeThere)
{
    std::string className = Replace(node.name(), ".", "::");
    const TypeInfo* type = TypeInfo::Find(className);
    if (!type || !type->fromComponent) return Report(node, Format("no component class is called {}", node.name()));
    // Inside a `use`, the element may mean a component that the template brought along, so that
    // one is changed and no second one added.
    Ref<Component> component = mayBeThere ? object.Get(className) : nullptr;
    if (!component) {
        if (!type->addTo) return Report(node, Format("{} is only a base of others", node.name()));
        component = type->addTo(object);
        // Remembers where the component came from, for BindByName, which has no element at hand to
        // name in its message.
        m_marks.emplace_back(component.Get(), MarkOf(node));
    }
    // Looked up anew because the component found may be of a class derived from the one that the
    // element names; this way the fields of the derived class can be set, too.
    const TypeInfo& exact = *TypeInfo::Find(typeid(*component));
    SetFields(node, *component, exact, exact.fromComponent(*component));
}

void TemplateReader::SetFields(const Node& node, Component& component, const TypeInfo& type, void* self)
{
    for (auto& attribute : node.attributes()) {
        const Field* field = type.FindField(attribute.name());
        // Serves components and the records inside them. `self` equals the component's own address
        // only for the component itself, so `enabled` in a record isn't taken for the component's
        // switch.
        if (field)
            SetText(node, component, *field, field->address(self), attribute.value());
        else if (std::string_view(attribute.name()) == "enabled" && self == type.fromComponent(component))
            component.SetEnabled(attribute.as_bool());
        else
            Report(node, Format("{0} has no field \"{1}\"", type.shortName, attribute.name()));
    }
    std::string_view last;
    for (Node child : node.children()) {
        // The first element of a name deals with all its siblings of that name, so those right
        // after it are skipped. Only the previous name is remembered, so the items of a list
        // belong side by side. For a field that is no list, the first element counts.
        if (child.type() != pugi::node_element || child.name() == last) continue;
        last = child.name();
        const Field* field = type.FindField(last);
        if (!field) {
            Report(child, Format("{0} has no field \"{1}\"", type.shortName, last));
            continue;
        }
        void* value = field->address(self);
        if (field->type.kind != ValueType::Kind::List) {
            SetElement(child, component, field->type, value);
            continue;
        }
        // Adds all items before filling them, because they must not move in memory while references to them wait to be
        // bound.
        auto& list = static_cast<const ListType&>(field->type);
        auto items = node.children(child.name());
        // New items go behind those that the list has already, for instance from a template: with
        // 2 there and 3 elements, `at` runs through 2, 3 and 4.
        size_t at = list.Size(value);
        for (auto item = items.begin(); item != items.end(); ++item) list.Add(value);
        for (Node item : items) SetElement(item, component, list.Inner(), list.At(value, at++));
    }
}

void TemplateReader::SetElement(const Node& node, Component& component, const ValueType& type, void* value)
{
    if (type.kind == ValueType::Kind::Record)
        SetFields(node, component, static_cast<const RecordType&>(type).Info(), value);
    else
        SetText(node, component, {node.name(), type, nullptr}, value, node.text().as_string());
}

void TemplateReader::SetText(const Node& node, Component& component, const Field& field, void* value, const char* text)
{
    const ValueType& type = field.type;
    if (IsReference(type) || type.kind == ValueType::Kind::Event) {
        // A value has at most one binding, so the text of a `use` replaces what its template said.
        // A list of references is noted whole here and split only in BindReference.
        std::erase_if(m_bindings, [value](auto& other) { return other.value == value; });
        m_bindings.push_back({&component, &type, value, text, MarkOf(node)});
    } else if (type.kind == ValueType::Kind::List) {
        auto& list = static_cast<const ListType&>(type);
        // Text replaces the whole list, unlike child elements, which add to it. The sprites noted
        // for the old items go as well, or their pictures would be read for nothing.
        list.Clear(value);
        ForgetSprites(component, field);
        for (std::string_view part : Split(text, ',')) {
            void* item = list.Add(value);
            SetText(node, component, {field.name, list.Inner(), nullptr}, item, std::string(Trim(part)).c_str());
        }
    } else if (type.kind == ValueType::Kind::Asset) {
        // An item mustn't drop the field's notes, as the items before it have just left theirs
        // there.
        bool isItem = !field.address; // of a list
        if (!isItem) ForgetSprites(component, field);
        if (type.name == "Sprite") m_sprites.push_back({&component, field.name, text});
        // Empty text is no fault: it leaves the asset empty on purpose.
        if (!LoadAsset(type, value, text) && *text)
            Report(node, Format("{0}: there is no {1} \"{2}\"", field.name, type.name, text));
    } else if (!type.FromText(value, text)) {
        Report(node, Format("{0}=\"{1}\" makes no sense", field.name, text));
    }
}

void TemplateReader::BindAll(const std::vector<std::unique_ptr<Object>>& roots)
{
    // The given bindings stay in the list after this loop, since BindByName looks there to see
    // which references were mentioned. Events that find no operation go into a list of their own,
    // apart from the problems.
    for (auto& binding : m_bindings) {
        if (IsReference(*binding.type)) {
            if (!BindReference(binding))
                m_problems.push_back(PlaceOf(binding.mark) + "nothing fitting lies at " + binding.text);
        } else if (!BindEvent(binding)) {
            m_openEvents.push_back(PlaceOf(binding.mark) + "nobody above can " + binding.text);
        }
    }
    for (auto& root : roots) {
        for (Component* component : root->GetAllBelow<Component>(true)) BindByName(*component);
        NotePictures(*root);
    }
}

void TemplateReader::ForgetSprites(const Component& component, const Field& field)
{
    std::erase_if(m_sprites, [&](auto& sprite) { return sprite.user == &component && sprite.field == field.name; });
}

// Notes the pictures that show at first. Those of hidden parts and of waiting effects are read when they are shown.
void TemplateReader::NotePictures(const Object& root)
{
    std::vector<Component*> shown = root.GetAllBelow<Component>();
    std::erase_if(shown, [](Component* component) {
        auto* effect = dynamic_cast<ParticleSystem*>(component);
        return effect && !effect->playsAtStart;
    });
    // Sorted by address for the binary search below.
    std::ranges::sort(shown);
    for (auto& sprite : m_sprites) {
        if (std::ranges::binary_search(shown, sprite.user)) m_pictures.insert(sprite.name);
    }
}

// Paths begin at the object of the component, or else at the top; a mere name is looked for further down. Several are
// separated by commas.
bool TemplateReader::BindReference(const Binding& binding)
{
    Object& here = binding.component->Owner();
    for (std::string_view path : Split(binding.text, ',')) {
        path = Trim(path);
        // The binding still counts as given, so BindByName won't fill the reference by its field's
        // name.
        if (path.empty()) continue; // left empty on purpose
        auto bind = [&](Object& target) { return BindTo(*binding.type, binding.value, target); };
        Ref<Object> target = path == "." ? Ref<Object>(here) : here.Find(path);
        if (!target) target = here.Root().Find(path);
        // An object found by path must fit, or the binding fails. Only if no path leads anywhere
        // are the objects below searched by name, and there the search passes over those that
        // don't fit.
        if (target ? !bind(*target) : !FindBelow(here, path, bind)) return false;
    }
    return true;
}

// "Close" or "OpenPage(3, left)", on the nearest component above that has the operation.
bool TemplateReader::BindEvent(const Binding& binding)
{
    // Without a parenthesis, find gives npos and the name is the whole text; a shorter name
    // therefore means that a parenthesis follows.
    std::string_view text = Trim(binding.text), name = Trim(text.substr(0, text.find('(')));
    OperationCall call;
    if (name.size() < text.size()) {
        // In "OpenPage(3, left)" the parenthesis is at 8, so `begin` is 9 and `end` 16, which
        // leaves "3, left" and thus the arguments "3" and "left". "Close()" has none, rather than
        // a single empty one.
        size_t begin = text.find('(') + 1, end = text.rfind(')');
        if (end == text.npos || end < begin) return false;
        std::string_view arguments = text.substr(begin, end - begin);
        if (!Trim(arguments).empty()) {
            for (std::string_view argument : Split(arguments, ',')) call.arguments.emplace_back(Trim(argument));
        }
    }
    for (Component* component : binding.component->Owner().GetAllAbove<Component>()) {
        call.type = TypeInfo::Find(typeid(*component));
        call.operation = call.type ? call.type->FindOperation(name) : nullptr;
        if (!call.operation) continue;
        call.target = component;
        static_cast<const EventType&>(*binding.type).Set(binding.value, call);
        return true;
    }
    // Empty text names no operation and means that the event stays unset, which is no fault.
    return text.empty();
}

// A reference that the template doesn't mention is bound to the object with the field's name, a list to that object's
// children.
void TemplateReader::BindByName(Component& component)
{
    const TypeInfo* type = TypeInfo::Find(typeid(component));
    if (!type) return;
    for (auto& field : type->fields) {
        void* value = field.address(type->fromComponent(component));
        // Compares addresses, so a reference counts as given wherever it was mentioned, in the
        // template or in the `use` around it.
        bool isGiven = std::ranges::any_of(m_bindings, [value](auto& binding) { return binding.value == value; });
        if (!IsReference(field.type) || isGiven) continue;
        bool isList = field.type.kind == ValueType::Kind::List;
        bool isFound = FindBelow(component.Owner(), field.name, [&](Object& target) {
            if (!isList) return BindTo(field.type, value, target);
            // The children that fit are bound in their order. The object's presence is enough for
            // success, even if it has no children.
            for (Object* child : target.Children()) BindTo(field.type, value, *child);
            return true;
        });
        // The engine's own components work without them.
        if (isFound || TypeName(*type->cppType).starts_with("engine::")) continue;
        // Relies on the mark that AddComponent made for this component; the engine's own classes
        // have been passed over above.
        auto mark = std::ranges::find(m_marks, &component, &std::pair<Component*, Mark>::first);
        m_problems.push_back(Format("{0}{1} of {2} stays empty", PlaceOf(mark->second), field.name, type->shortName));
    }
}

TemplateReader::Mark TemplateReader::MarkOf(const Node& node) const
{
    auto source = std::ranges::find_if(m_sources, [&](auto& one) { return node.root() == one->xml; });
    return {source->get(), std::max<ptrdiff_t>(node.offset_debug(), 0)};
}

std::string TemplateReader::PlaceOf(const Mark& mark)
{
    auto begin = mark.source->text.begin();
    return Format("{0}.xml:{1}: ", mark.source->name, std::count(begin, begin + mark.offset, '\n') + 1);
}

void TemplateReader::Report(const Node& node, std::string_view what)
{
    m_problems.push_back(PlaceOf(MarkOf(node)) + std::string(what));
}

} // namespace engine
