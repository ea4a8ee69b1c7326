/*
 * Gathers static helpers for objects and components, for sorting by an axis, for angles and for
 * finding out whether a rectangle lies within an area. None of them keeps state. Both public sorts
 * run through SortBy, which gets each item's position from a small function, and a cloned object
 * passes through PlaceNew before its component is looked up. The templates stand here in full
 * because callers build them for their own types.
 */
#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/enum_names.h"
#include "engine/core/rectangle.h"

namespace NerioGame {

enum class Direction
{
    None,
    Up,
    Down,
    Left,
    Right,
    UpLeft,
    UpRight,
    DownLeft,
    DownRight
};
// Goes with the enumerators above: a direction that is added or renamed there has to be changed
// here too.
ENUM_NAMES(Direction, None, Up, Down, Left, Right, UpLeft, UpRight, DownLeft, DownRight)

struct CUtility
{
    // Objects and their components. Where there is nothing, nothing happens and nothing comes back.
    struct Mono
    {
        // Clones the whole object that t sits on, not the component alone, and gives back the
        // copy's component of the same type.
        template<class T> static engine::Ref<T> Instantiate(engine::Ref<T> t, engine::Ref<engine::Object> parent)
        {
            return t ? PlaceNew(t->Owner().Clone(parent)).template Get<T>() : nullptr;
        }
        static void Destroy(engine::Ref<engine::Object> go)
        {
            if (go) go->Destroy();
        }
        // Takes away the component's whole object, along with whatever else sits on it.
        static void Destroy(engine::Ref<engine::Component> mono)
        {
            if (mono) mono->Owner().Destroy();
        }
        template<class Items> static void DestoryCollectionMono(Items& collect)
        {
            // The element type picks the overload, so the collection may hold objects or
            // components, and empty entries are passed over.
            for (auto& mono : collect) Destroy(mono);
            // Without this the collection would keep handles to objects that were just destroyed.
            collect.clear();
        }

        template<class T> static engine::Ref<T> AddComponent(engine::Ref<engine::Object> iObject)
        {
            // Goes through GetOrAdd, so a component that is there already is used again.
            return iObject ? iObject->GetOrAdd<T>() : nullptr;
        }
        template<class T> static engine::Ref<T> GetComponent(engine::Ref<engine::Object> iObject)
        {
            return iObject ? iObject->Get<T>() : nullptr;
        }
        template<class T> static engine::Ref<T> GetComponentInChildren(engine::Ref<engine::Object> iObject)
        {
            return iObject ? iObject->GetBelow<T>() : nullptr;
        }
        template<class T> static engine::Ref<T> GetParentFirstComponent(engine::Ref<engine::Object> root)
        {
            return root ? root->GetAbove<T>(false) : nullptr;
        }

        // By their place in the world; axis 0 is x, 1 is y, 2 is z.
        template<class T> static void SortTransform(std::vector<engine::Ref<T>>& collect, int axis, bool ascending)
        {
            // Unlike the methods above, this follows each item without a test, so the collection
            // must hold no empty ones.
            SortBy(collect, axis, ascending, [](auto& item) { return item->Owner().Position(); });
        }
        static void SortVector3(std::vector<engine::Vec3>& collect, int axis, bool ascending)
        {
            SortBy(collect, axis, ascending, [](auto& item) { return item; });
        }

        static constexpr bool isApplicationPlaying() { return true; }

    private:
        static engine::Object& PlaceNew(engine::Object& copy);
        template<class Items, class Place> static void SortBy(Items& collect, int axis, bool ascending, Place place)
        {
            // Any other axis leaves the order as it was; a vector has no part to compare there.
            if (axis < 0 || axis > 2) return;
            // Stable, so items with equal values keep their order.
            std::ranges::stable_sort(collect, [&](auto& a, auto& b) {
                float first = place(a)[axis], second = place(b)[axis];
                // Falling order swaps the operands instead of turning the result round, so ties
                // keep their order there too: a = 1, b = 1, c = 2 becomes c, a, b.
                return ascending ? first < second : second < first;
            });
        }
    };

    struct Math
    {
        static float Angle(engine::Vec2 from, engine::Vec2 to); // degrees, in (-180, 180]
        static Direction GetDirection(engine::Vec2 from, engine::Vec2 to);
    };

    struct UGUITools
    {
        // `offset` is the way back into the area. Its left and lower edges are its own, its right and upper ones lie
        // half its size from the root's origin.
        static bool UIInScreen(engine::Ref<engine::Rectangle> target, const engine::Box& area,
                               engine::Ref<engine::Rectangle> root, engine::Vec2& offset);
    };
};

} // namespace NerioGame
