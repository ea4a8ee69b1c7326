#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/enum_names.h"
#include "engine/core/rectangle.h"
#include "game/framework/prelude.h"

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
ENUM_NAMES(Direction, None, Up, Down, Left, Right, UpLeft, UpRight, DownLeft, DownRight)

struct CUtility
{
    // Objects and their components. Where there is nothing, nothing happens and nothing comes back.
    struct Mono
    {
        template<class T> static Ref<T> Instantiate(Ref<T> t, Ref<Object> parent)
        {
            return t ? PlaceNew(t->Owner().Clone(parent)).template Get<T>() : nullptr;
        }
        static void Destroy(Ref<Object> go)
        {
            if (go) go->Destroy();
        }
        static void Destroy(Ref<Component> mono)
        {
            if (mono) mono->Owner().Destroy();
        }
        template<class Items> static void DestoryCollectionMono(Items& collect)
        {
            for (auto& mono : collect) Destroy(mono);
            collect.clear();
        }

        template<class T> static Ref<T> AddComponent(Ref<Object> iObject)
        {
            return iObject ? iObject->GetOrAdd<T>() : nullptr;
        }
        template<class T> static Ref<T> GetComponent(Ref<Object> iObject)
        {
            return iObject ? iObject->Get<T>() : nullptr;
        }
        template<class T> static Ref<T> GetComponentInChildren(Ref<Object> iObject)
        {
            return iObject ? iObject->GetBelow<T>() : nullptr;
        }
        template<class T> static Ref<T> GetParentFirstComponent(Ref<Object> root)
        {
            return root ? root->GetAbove<T>(false) : nullptr;
        }

        // By their place in the world; axis 0 is x, 1 is y, 2 is z.
        template<class T> static void SortTransform(std::vector<Ref<T>>& collect, int axis, bool ascending)
        {
            SortBy(collect, axis, ascending, [](auto& item) { return item->Owner().Position(); });
        }
        static void SortVector3(std::vector<Vec3>& collect, int axis, bool ascending)
        {
            SortBy(collect, axis, ascending, [](auto& item) { return item; });
        }

        static constexpr bool isApplicationPlaying() { return true; }

    private:
        static Object& PlaceNew(Object& copy);
        template<class Items, class Place> static void SortBy(Items& collect, int axis, bool ascending, Place place)
        {
            if (axis < 0 || axis > 2) return;
            std::ranges::stable_sort(collect, [&](auto& a, auto& b) {
                float first = place(a)[axis], second = place(b)[axis];
                return ascending ? first < second : second < first;
            });
        }
    };

    struct Math
    {
        static float Angle(Vec2 from, Vec2 to); // degrees, in (-180, 180]
        static Direction GetDirection(Vec2 from, Vec2 to);
    };

    struct UGUITools
    {
        // `offset` is the way back into the area. Its left and lower edges are its own, its right and upper ones lie
        // half its size from the root's origin.
        static bool UIInScreen(Ref<Rectangle> target, const Box& area, Ref<Rectangle> root, Vec2& offset);
    };
};

} // namespace NerioGame
