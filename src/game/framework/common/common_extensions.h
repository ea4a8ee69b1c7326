/*
 * Offers static shorthands for objects, lists, colours and times, and keeps no state. The setters
 * named after an axis pass its number, 0 for x, 1 for y and 2 for z, to one private method for
 * each kind of value. The searches and the copy leave their list as it is, while Find and ForEach
 * give access to the elements themselves, through which a caller can change them.
 */
#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/date_time.h"
#include "engine/core/math.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Small operations on objects, lists and colours.
struct CommonExtensions
{
    // Objects. A copy made under a parent stands as its template does, turned like the parent.
    static Ref<Object> InstantiateUnder(Ref<Object> parent, Ref<Object> original);
    static void DestroyAllChildren(Ref<Object> trans) { trans->DestroyChildren(); }
    // Makes the same call as the method above, so one can stand for the other.
    static void DestroyAllChildrenImmediate(Ref<Object> trans) { trans->DestroyChildren(); }
    static Ref<Object> FindChildByName(Ref<Object> obj, std::string_view name);
    // Switches the parent, not trans itself, and follows it without a test, so trans must have
    // one.
    static void SetParentActive(Ref<Object> trans, bool value) { trans->Parent()->SetActive(value); }
    static void SetParentActive(Ref<Component> component, bool value) { SetParentActive(component->Owner(), value); }

    // The first three work on the position in the world, the next six on the one relative to the
    // parent.
    static void SetPositionX(Ref<Object> trans, float x) { SetPosition(*trans, 0, x); }
    static void SetPositionY(Ref<Object> trans, float y) { SetPosition(*trans, 1, y); }
    static void SetPositionZ(Ref<Object> trans, float z) { SetPosition(*trans, 2, z); }
    static void SetLocalPositionX(Ref<Object> trans, float x) { SetLocalPosition(*trans, 0, x); }
    static void SetLocalPositionY(Ref<Object> trans, float y) { SetLocalPosition(*trans, 1, y); }
    static void SetLocalPositionZ(Ref<Object> trans, float z) { SetLocalPosition(*trans, 2, z); }
    // Adds to the present value: 3 with -1 gives 2. Calling it twice therefore moves twice.
    static void AddLocalPositionX(Ref<Object> trans, float x) { AddLocalPosition(*trans, 0, x); }
    static void AddLocalPositionY(Ref<Object> trans, float y) { AddLocalPosition(*trans, 1, y); }
    static void AddLocalPositionZ(Ref<Object> trans, float z) { AddLocalPosition(*trans, 2, z); }
    // Replaces the factor on this axis; it doesn't multiply the present one.
    static void SetLocalScaleX(Ref<Object> trans, float x) { SetLocalScale(*trans, 0, x); }
    static void SetLocalScaleY(Ref<Object> trans, float y) { SetLocalScale(*trans, 1, y); }
    static void SetLocalScaleZ(Ref<Object> trans, float z) { SetLocalScale(*trans, 2, z); }

    // Lists
    template<class Items, class Condition> static auto Find(Items& array, Condition pred)
    {
        auto found = std::ranges::find_if(array, pred);
        // This is the address of the first match within the array, not of a copy, so it goes stale
        // when a vector grows or loses elements. Null means that nothing fits.
        return Ptr(found == std::end(array) ? nullptr : &*found);
    }
    template<class Items, class Item> static int IndexOf(const Items& array, const Item& obj) // -1 when it isn't there
    {
        // Compares with == and stops at the first match: 7 in {4, 7, 7} gives 1.
        auto found = std::ranges::find(array, obj);
        return found == std::end(array) ? -1 : static_cast<int>(found - std::begin(array));
    }
    template<class Items, class Condition> static auto FindAll(const Items& array, Condition pred)
    {
        // Holds copies of the elements, in their old order; replacing one of them doesn't touch
        // the source.
        std::vector<std::ranges::range_value_t<Items>> found;
        std::ranges::copy_if(array, std::back_inserter(found), pred);
        return found;
    }
    template<class Items, class Condition> static std::vector<int> FindIndices(const Items& list, Condition pred)
    {
        std::vector<int> found;
        // Needs a list with random access by index, where FindAll needs just iteration. For {5, 8,
        // 2, 9} and \"more than 4\" the result is {0, 1, 3}.
        for (size_t i = 0; i < std::size(list); ++i) {
            if (pred(list[i])) found.push_back(static_cast<int>(i));
        }
        return found;
    }
    // The list is new, but elements that are handles still lead to the same objects.
    template<class T> static std::vector<T> CopyList(const std::vector<T>& list) { return list; }

    // Never past the target, however long the frame was
    static float MoveTowardsPerSecond(float val, float target, float perSecond);
    // The first speed is for a value below its target, the second for one above it.
    static float MoveTowardsPerSecond(float val, float target, float perSecondUp, float perSecondDown);

    static std::string ToHexText(const Color& color); // "[FFFFFF]", without alpha
    static Color HexToColor(std::string_view hex);    // "FFFFFF"; raises for anything else

    // The result has 32 bits without a sign: times before 1970, or after 4294967295 s in the year
    // 2106, don't fit.
    static uint32_t GetUnixSeconds(DateTime dateTime) { return static_cast<uint32_t>(dateTime.UnixSeconds()); }

private:
    // The axis is used as an index without a check, so it must be 0, 1 or 2, as the setters above
    // pass it.
    static void SetPosition(Object& object, int axis, float value);
    static void SetLocalPosition(Object& object, int axis, float value);
    static void AddLocalPosition(Object& object, int axis, float value);
    static void SetLocalScale(Object& object, int axis, float value);
};

struct SequenceExtensions
{
    // Gives back the source itself, so calls can be chained. The action may change an item but
    // must not add or remove any in a vector while the loop runs.
    template<class Items, class Act> static Items& ForEach(Items& source, Act action)
    {
        for (auto& item : source) action(item);
        return source;
    }
};

} // namespace NerioGame
