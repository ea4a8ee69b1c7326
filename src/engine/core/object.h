#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace engine {

class Component;
class Rectangle;
class Scene;
class Twins;

// A node of a scene: name, place, children, components. It owns the last two; everybody else holds a `Ref`.
class Object final : public Tracked
{
public:
    static Object& Create(std::string name);                // a root of the active scene
    static Ref<Object> FindInScenes(std::string_view path); // active ones, by name or "Root/Child"
    static Ref<Object> FindTagged(std::string_view tag);
    ~Object() override;

    const std::string& Name() const { return m_name; }
    void SetName(std::string name) { m_name = std::move(name); }
    const std::string& Tag() const { return m_tag; }
    void SetTag(std::string tag) { m_tag = std::move(tag); }
    int Layer() const { return m_layer; }
    void SetLayer(int layer) { m_layer = layer; }
    void SetLayerBelow(int layer); // on the whole tree, itself included
    engine::Scene& Scene() const;
    void KeepAcrossScenes(); // becomes a root that stays when scenes are unloaded

    // The tree
    Ref<Object> Parent() const { return m_parent; }
    Object& Root();
    bool IsBelow(const Object& ancestor) const; // also true for itself
    enum class Keep
    {
        World,
        Local
    };
    void SetParent(Ref<Object> parent, Keep placement = Keep::World);
    Object& AddChild(std::string name);    // below an interface element it gets a `Rectangle`, too
    std::vector<Object*> Children() const; // a copy: the loop may destroy what it walks
    int ChildCount() const { return static_cast<int>(m_children.size()); }
    Ref<Object> Child(int index) const; // nothing when there are fewer
    int SiblingIndex() const;
    void SetSiblingIndex(int index); // clamped
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling();
    int TreeRank() const;                          // rises along the trees of all scenes, parents first
    Ref<Object> Find(std::string_view path) const; // "A/B C/D" below it, inactive ones too

    // `IsActiveItself` is the object's own flag. `IsActive` is true if those of all its parents are set, too.
    bool IsActiveItself() const { return m_activeItself; }
    bool IsActive() const { return m_active; }
    uint32_t ActivityVersion() const { return m_activityVersion; } // changes whenever `IsActive` does
    void SetActive(bool active);                                   // the hooks run before it returns
    // Runs the deactivated and destroyed hooks. From then on all references to the object are false. Its memory is
    // freed at the end of the frame.
    void Destroy();
    void DestroyLater(float seconds);
    void DestroyChildren();

    // Place. Rotation in degrees about each axis, or as a whole.
    Vec3 Position() const;
    void SetPosition(Vec3 world);
    Vec3 LocalPosition() const { return m_localPosition; }
    void SetLocalPosition(Vec3 position);
    Quat Rotation() const;
    void SetRotation(Quat world);
    Quat LocalRotation() const { return m_localRotation; }
    void SetLocalRotation(Quat rotation);
    Vec3 LocalAngles() const { return m_localAngles; } // as they were set, also beyond 360
    void SetLocalAngles(Vec3 degrees);
    Vec3 LocalScale() const { return m_localScale; }
    void SetLocalScale(Vec3 scale);
    void SetLocalScale(float scale) { SetLocalScale(Vec3(scale)); }
    Vec3 WorldScale() const;
    const Mat4& ToWorld() const;
    Vec3 ToWorld(Vec3 local) const;
    Vec3 ToLocal(Vec3 world) const;
    uint32_t PlaceVersion() const; // changes whenever `ToWorld` does
    Ref<Rectangle> Rect() const;   // interface elements have one

    // Components. T may be an interface.
    template<class T> Ref<T> Get() const;
    template<class T> Ref<T> GetAbove(bool includeSelf = true) const;      // nearest first
    template<class T> Ref<T> GetBelow(bool includeInactive = false) const; // itself included
    template<class T> std::vector<T*> GetAll() const;
    template<class T> std::vector<T*> GetAllBelow(bool includeInactive = false) const; // depth first
    template<class T> std::vector<T*> GetAllAbove() const;
    template<class T> Ref<T> Add();
    template<class T> Ref<T> GetOrAdd() const;
    Ref<Component> Add(std::string_view className); // registered classes, by short or full name
    Ref<Component> Get(std::string_view className) const;
    std::vector<Component*> Components() const;
    int ComponentCount() const { return static_cast<int>(m_components.size()); }
    Component& ComponentAt(int index) const { return *m_components.at(index); }

    // A copy of the whole tree, named "Name(Clone)": its hooks run once all of it is built. It takes over the described
    // fields of its components (FIELDS, REGISTER_TYPE); references within the tree point into the copy.
    Object& Clone(Ref<Object> parent = nullptr) const { return Wake(Copy(), parent); }
    std::unique_ptr<Object> Copy() const; // to be woken by `Wake`

    // For code that builds whole trees: no hook in the tree runs, not even the created ones, until `Wake` puts it in
    // its place.
    static std::unique_ptr<Object> Build(std::string name);
    static Object& Wake(std::unique_ptr<Object> tree, Ref<Object> parent = nullptr);

private:
    friend class Component;
    friend class Rectangle;
    friend class engine::Scene;
    friend class Scenes;
    friend class World;
    friend class TemplateBuilder;

    using Owned = std::unique_ptr<Object>;

    explicit Object(std::string name);
    Component& Attach(std::unique_ptr<Component> component); // hooks run when the tree is built
    std::vector<Owned>& Siblings() const;
    Owned TakeOut(); // of its parent or scene
    void MoveTo(Object* parent, engine::Scene* scene, Owned self);
    static void WakeAll(const std::vector<Object*>& trees);
    Owned CopyTree(Twins& twins) const;
    void RefreshActive(std::vector<Component*>* changed);
    static void RunActivity(const std::vector<Component*>& components);
    void TellMoved(); // calls `ParentChanged` on it and all below
    void TellChildrenChanged();
    template<class Visit> void ForAll(const Visit& visit) // itself and all below, parents first
    {
        visit(*this);
        for (auto& child : m_children) child->ForAll(visit);
    }
    void PlaceChanged();
    // Only the active flags of this object and those below it count, so a tree whose parent is inactive can be
    // searched.
    void Collect(std::vector<Component*>& found, bool includeInactive) const;

    std::string m_name;
    std::string m_tag;
    int m_layer = 0;
    int m_rank = 0;
    bool m_activeItself = true;
    bool m_active = false;
    bool m_awake = false; // created hooks have run or are running
    bool m_gone = false;
    Object* m_parent = nullptr;
    engine::Scene* m_scene = nullptr;
    std::vector<std::unique_ptr<Object>> m_children;
    std::vector<std::unique_ptr<Component>> m_components;
    Rectangle* m_rect = nullptr;

    Vec3 m_localPosition{0};
    Quat m_localRotation{1, 0, 0, 0};
    Vec3 m_localAngles{0};
    Vec3 m_localScale{1};
    mutable Mat4 m_toWorld{1};
    mutable bool m_placeIsStale = true;
    mutable uint32_t m_placeVersion = 1;
    uint32_t m_activityVersion = 1;
};

} // namespace engine

#include "engine/core/component.h"
