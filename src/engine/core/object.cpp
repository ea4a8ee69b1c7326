/*
 * Keeps the trees of objects in their scenes and runs component hooks when objects are woken,
 * moved, switched on or off, or destroyed. A placed object is owned by one list, that of its
 * parent or, for a root, that of its scene; TakeOut and MoveTo carry the ownership from list to
 * list. Changes settle the tree and the active flags first, gather the components concerned, and
 * only then run hooks, because a hook may change the tree again. A tree made with Build stays
 * silent until Wake gives it a place.
 */
#include "engine/core/object.h"

#include <algorithm>

#include "engine/core/error.h"
#include "engine/core/rectangle.h"
#include "engine/core/scene.h"
#include "engine/core/timer.h"
#include "engine/core/value_type.h"
#include "engine/core/world.h"

namespace engine {

Object::Object(std::string name) : m_name(std::move(name)) {}

Object::~Object() = default;

Object& Object::Create(std::string name)
{
    return Wake(Build(std::move(name)));
}

Object& Object::AddChild(std::string name)
{
    Object& child = Wake(Build(std::move(name)), *this);
    // The child already hangs in the tree here, so the rectangle is attached to an object that has
    // a parent.
    if (m_rect) child.Add<Rectangle>();
    return child;
}

std::unique_ptr<Object> Object::Build(std::string name)
{
    // The constructor is private, so std::make_unique couldn't reach it.
    return std::unique_ptr<Object>(new Object(std::move(name)));
}

// What has no layer of its own lies in that of its parent.
static void TakeLayer(Object& object, int layer)
{
    if (object.Layer() == 0) object.SetLayer(layer);
    for (Object* child : object.Children()) TakeLayer(*child, layer);
}

// Puts a built tree in its place. Below a parent that isn't awake itself no created hook runs yet:
// the tree is woken along with the parent, whose WakeAll walks everything below it.
Object& Object::Wake(Owned tree, Ref<Object> parent)
{
    if (parent.IsGone()) throw Error("the parent for " + tree->m_name + " is gone");
    Object& object = *tree;
    if (parent && parent->m_layer != 0) TakeLayer(object, parent->m_layer);
    object.MoveTo(parent.Get(), World::Get().activeScene, std::move(tree));
    if (!parent || parent->m_awake) WakeAll({&object});
    if (parent) parent->TellChildrenChanged();
    return object;
}

// Wakes several trees as one. All objects are marked awake and all flags settled before the first
// created hook, so a hook in one tree can already look at the others.
void Object::WakeAll(const std::vector<Object*>& trees)
{
    std::vector<Component*> components;
    for (Object* tree : trees) {
        tree->ForAll([&components](Object& object) {
            object.m_awake = true;
            if (object.m_rect) object.m_rect->Refresh();
            for (auto& component : object.m_components) components.push_back(component.get());
        });
    }
    // No list is passed, since the components were gathered above, those of inactive objects
    // included.
    for (Object* tree : trees) tree->RefreshActive(nullptr);
    // Inactive objects get their created hooks here as well. RunActivity calls Create again for
    // the active ones, so Create has to put up with a repeated call.
    for (Component* component : components) component->Create();
    RunActivity(components);
}

// The tree

engine::Scene& Object::Scene() const
{
    const Object* root = this;
    while (root->m_parent) root = root->m_parent;
    // Only a root stores its scene. A tree that is still being built has none and is treated as
    // part of the active scene.
    return root->m_scene ? *root->m_scene : *World::Get().activeScene;
}

void Object::KeepAcrossScenes()
{
    if (m_gone) return;
    // Detaching first keeps the place in the world. It does nothing for an object that is a root
    // already, so the move to the kept scene has to follow separately.
    SetParent(nullptr);
    MoveTo(nullptr, &World::Get().keptScene, TakeOut());
}

Object& Object::Root()
{
    Object* root = this;
    while (root->m_parent) root = root->m_parent;
    return *root;
}

bool Object::IsBelow(const Object& ancestor) const
{
    const Object* at = this;
    while (at && at != &ancestor) at = at->m_parent;
    // The walk ends at the ancestor or, beyond the root, at null, which turns into false.
    return at;
}

void Object::SetParent(Ref<Object> parent, Keep placement)
{
    if (parent.IsGone()) throw Error("the new parent of " + m_name + " is gone");
    // Setting the same parent again runs no hooks and doesn't change the order of the siblings.
    if (m_gone || parent == m_parent) return;
    // IsBelow is also true for the object itself, so this refuses both itself and its descendants.
    // Otherwise the tree would become a ring and every walk up to the root would be endless.
    if (parent && parent->IsBelow(*this)) throw Error(m_name + " can't move below itself");

    Ref<Object> before = m_parent;
    Mat4 parentBefore = m_parent ? m_parent->ToWorld() : Mat4(1);
    // Read before the move, while the old parents still count. Position also computes the place,
    // so the PlaceChanged after the move finds it fresh and really marks the tree as stale.
    Vec3 position = Position(), scale = WorldScale();
    Quat rotation = Rotation();
    // TakeOut leaves m_parent and m_scene alone, so Scene finds the old scene in whichever order
    // the arguments are evaluated.
    MoveTo(parent.Get(), &Scene(), TakeOut());

    PlaceChanged();
    if (m_rect) m_rect->Refresh();
    // If the new parent is placed exactly like the old one, the numbers stay as they are, without rounding errors.
    if (placement == Keep::World && parentBefore != (m_parent ? m_parent->ToWorld() : Mat4(1))) {
        SetPosition(position);
        SetRotation(rotation);
        Vec3 parentScale = m_parent ? m_parent->WorldScale() : Vec3(1);
        for (int axis = 0; axis < 3; ++axis) {
            // A world scale of 2 below a parent scaled by 4 becomes a local 0.5. On an axis where
            // the parent is scaled to 0 no local value could restore the old size, so the present
            // one stays.
            if (parentScale[axis] != 0) m_localScale[axis] = scale[axis] / parentScale[axis];
        }
        // The scale was written straight into the field, without the setter that would mark the
        // place as stale.
        PlaceChanged();
    }

    std::vector<Component*> components;
    // A move between an active and an inactive parent can switch the whole tree on or off.
    RefreshActive(&components);
    RunActivity(components);
    TellMoved();
    if (before) before->TellChildrenChanged();
    if (parent) parent->TellChildrenChanged();
}

void Object::TellMoved()
{
    std::vector<Component*> components;
    // Gathered up front, because a hook may change the tree while the list is walked.
    Collect(components, true);
    for (Component* component : components) {
        if (component->m_stage == Component::Stage::Created)
            Component::CallHook(*component, "ParentChanged", &Component::ParentChanged);
    }
}

void Object::TellChildrenChanged()
{
    // By index: a hook may change the list.
    for (size_t i = 0; i < m_components.size(); ++i) {
        if (m_components[i]->m_stage == Component::Stage::Created)
            Component::CallHook(*m_components[i], "ChildrenChanged", &Component::ChildrenChanged);
    }
}

// Hangs the object into its new list, at the end. It doesn't remove it from the old one: the
// caller passes what TakeOut returned. A scene is stored for roots only, and Siblings relies on
// the two fields being set first.
void Object::MoveTo(Object* parent, engine::Scene* scene, Owned self)
{
    m_parent = parent;
    m_scene = parent ? nullptr : scene;
    Siblings().push_back(std::move(self));
    World::Get().ranksAreStale = true;
}

std::vector<Object::Owned>& Object::Siblings() const
{
    if (!m_parent && !m_scene) throw Error(m_name + " has no place in a scene yet");
    return m_parent ? m_parent->m_children : m_scene->m_roots;
}

// Hands the ownership to the caller, who must store it or the object dies. The parent and scene
// fields still name the old place.
Object::Owned Object::TakeOut()
{
    auto& siblings = Siblings();
    auto place = siblings.begin() + SiblingIndex();
    Owned self = std::move(*place);
    siblings.erase(place);
    return self;
}

std::vector<Object*> Object::Children() const
{
    std::vector<Object*> children;
    children.reserve(m_children.size());
    for (auto& child : m_children) children.push_back(child.get());
    return children;
}

Ref<Object> Object::Child(int index) const
{
    return index >= 0 && index < ChildCount() ? m_children[index].get() : nullptr;
}

// A linear search. An object that was taken out isn't found and gets the size of the list, which
// TakeOut must not use as a place; hence the checks of m_gone before the callers move anything.
int Object::SiblingIndex() const
{
    auto& siblings = Siblings();
    auto place = std::find_if(siblings.begin(), siblings.end(), [this](auto& one) { return one.get() == this; });
    return static_cast<int>(place - siblings.begin());
}

void Object::SetSiblingIndex(int index)
{
    if (m_gone) return;
    // The object is in the list itself, so the upper bound is at least 0.
    index = std::clamp(index, 0, static_cast<int>(Siblings().size()) - 1);
    if (index == SiblingIndex()) return;
    Owned self = TakeOut();
    auto& siblings = Siblings();
    // The index counts in the finished order. Moving A to 2 in A, B, C leaves B, C, and inserting
    // at 2 gives B, C, A.
    siblings.insert(siblings.begin() + index, std::move(self));
    World::Get().ranksAreStale = true;
    TellMoved();
    if (m_parent) m_parent->TellChildrenChanged();
}

int Object::TreeRank() const
{
    World& world = World::Get();
    // Ranks are counted on demand, so many moves in a row cost a single count.
    if (world.ranksAreStale) world.CountRanks();
    return m_rank;
}

void Object::SetAsLastSibling()
{
    // One past the end, which SetSiblingIndex clamps to the last place.
    SetSiblingIndex(static_cast<int>(Siblings().size()));
}

void Object::SetLayerBelow(int layer)
{
    ForAll([layer](Object& object) { object.m_layer = layer; });
}

// Whether it takes part

void Object::SetActive(bool active)
{
    if (m_gone || m_activeItself == active) return;
    m_activeItself = active;
    std::vector<Component*> changed;
    // Below an inactive parent only the own flag changes: the list stays empty and no activity
    // hooks run.
    RefreshActive(&changed);
    RunActivity(changed);
    if (m_parent) m_parent->TellChildrenChanged();
}

// Settles the flags of the whole tree before any hook looks at them.
void Object::RefreshActive(std::vector<Component*>* changed)
{
    bool active = m_awake && !m_gone && m_activeItself && (!m_parent || m_parent->m_active);
    // What lies below depends on this flag and on own flags that haven't changed, so the walk can
    // end here. If A is switched on above B, whose own flag is off, B stays inactive and its
    // children aren't visited.
    if (active == m_active) return;
    m_active = active;
    ++m_activityVersion;
    if (changed) {
        for (auto& component : m_components) changed->push_back(component.get());
    }
    for (auto& child : m_children) child->RefreshActive(changed);
}

void Object::RunActivity(const std::vector<Component*>& components)
{
    for (Component* component : components) {
        if (!component->m_owner->m_active) component->StopRoutines();
    }
    // A created hook that activates others finds them ready, though their own turn hasn't come.
    for (Component* component : components) {
        // The flag is read anew for each component: if an earlier hook has switched the owner off
        // again, it is passed over.
        if (component->m_owner->m_active) component->Create();
    }
    for (Component* component : components) component->RefreshRunning();
}

void Object::Destroy()
{
    if (m_gone) return;
    // The world takes over the ownership, so the object outlives the hooks that follow.
    World::Get().Bury(TakeOut());
    // Set before any hook runs, so a hook that destroys the object again returns at once. It also
    // makes RefreshActive switch off the whole tree.
    m_gone = true;

    std::vector<Component*> components;
    RefreshActive(&components);
    RunActivity(components);
    components.clear();
    Collect(components, true);
    for (Component* component : components) {
        if (component->m_owner->IsBelow(*this)) component->Leave(); // a hook may have moved it out of this tree
    }

    // Only now do the objects below count as gone, after all hooks for leaving. What a hook has
    // moved elsewhere is no longer among the children and lives on.
    ForAll([](Object& object) {
        object.m_gone = true;
        for (auto& component : object.m_components) component->End();
        object.EndLife();
    });
    if (m_parent) m_parent->TellChildrenChanged();
}

void Object::DestroyLater(float seconds)
{
    StartTimer(this, seconds, Bind(this, &Object::Destroy));
}

void Object::DestroyChildren()
{
    for (Object* child : Children()) child->Destroy();
}

// Components

Component& Object::Attach(std::unique_ptr<Component> component)
{
    Component& added = *component;
    added.m_owner = this;
    m_components.push_back(std::move(component));
    // Done before the created hook, and also in a tree that isn't awake yet.
    if (auto* rectangle = dynamic_cast<Rectangle*>(&added)) rectangle->TakeOver();
    if (m_awake) {
        added.Create();
        added.RefreshRunning();
    }
    // A component added to an object that is already gone is destroyed at once.
    if (m_gone) added.Destroy();
    return added;
}

Ref<Component> Object::Add(std::string_view className)
{
    const TypeInfo* type = TypeInfo::Find(className);
    if (!type || !type->addTo) throw Error("no component class is called " + std::string(className));
    return type->addTo(*this);
}

Ref<Component> Object::Get(std::string_view className) const
{
    const TypeInfo* type = TypeInfo::Find(className);
    if (!type || !type->fromComponent) return nullptr;
    for (auto& component : m_components) {
        // The first fitting one in the order of attachment wins. An unknown class gives nothing
        // here, whereas Add throws.
        if (!component->IsGone() && type->fromComponent(*component)) return component.get();
    }
    return nullptr;
}

std::vector<Component*> Object::Components() const
{
    std::vector<Component*> components;
    // Unlike Collect, this also lists components that are gone.
    for (auto& component : m_components) components.push_back(component.get());
    return components;
}

void Object::Collect(std::vector<Component*>& found, bool includeInactive) const
{
    for (auto& component : m_components) {
        if (!component->IsGone()) found.push_back(component.get());
    }
    for (auto& child : m_children) {
        if (includeInactive || child->m_activeItself) child->Collect(found, includeInactive);
    }
}

// Look-ups

Ref<Object> Object::Find(std::string_view path) const
{
    if (path.empty()) return const_cast<Object*>(this);
    size_t slash = path.find('/');
    // "A/B/C" is split into the name "A" and the rest "B/C". Without a slash the rest is empty,
    // and the call on the child returns the child itself.
    std::string_view rest = slash == path.npos ? std::string_view() : path.substr(slash + 1);
    for (auto& child : m_children) {
        if (child->m_name != path.substr(0, slash)) continue;
        // If the rest isn't found here, the search goes on, as a later sibling may have the same
        // name.
        if (auto found = child->Find(rest)) return found;
    }
    return nullptr;
}

namespace {

template<class Matches> Object* FirstActive(Object& at, const Matches& matches)
{
    // Nothing below an inactive object is active, so the whole branch is skipped.
    if (!at.IsActive()) return nullptr;
    if (matches(at)) return &at;
    for (int i = 0; i < at.ChildCount(); ++i) {
        if (Object* found = FirstActive(*at.Child(i), matches)) return found;
    }
    return nullptr;
}

template<class Matches> Object* FirstActive(const Matches& matches)
{
    for (Scene* scene : World::Get().AllScenes()) {
        for (Object* root : scene->Roots()) {
            if (Object* found = FirstActive(*root, matches)) return found;
        }
    }
    return nullptr;
}

} // namespace

// The path may begin at any active object, not just at a root. FirstActive serves only as a walk
// here: its result is the start of the path, while the target is kept in `found`.
Ref<Object> Object::FindInScenes(std::string_view path)
{
    if (path.starts_with('/')) path.remove_prefix(1);
    size_t slash = path.find('/');
    std::string_view rest = slash == path.npos ? std::string_view() : path.substr(slash + 1);
    Ref<Object> found;
    FirstActive([&](Object& object) {
        if (object.Name() != path.substr(0, slash)) return false;
        found = object.Find(rest);
        // An inactive target doesn't end the search, as another object of the same name may lead
        // to an active one.
        return found && found->IsActive();
    });
    // When the walk ends without success, `found` may still hold an inactive target of the last
    // attempt.
    return found && found->IsActive() ? found : nullptr;
}

Ref<Object> Object::FindTagged(std::string_view tag)
{
    return FirstActive([tag](Object& object) { return object.Tag() == tag; });
}

} // namespace engine
