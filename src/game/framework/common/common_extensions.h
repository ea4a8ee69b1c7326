#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/date_time.h"
#include "engine/core/math.h"

namespace NerioGame {

// What objects, lists and colours are asked again and again.
struct CommonExtensions
{
    // Objects. A copy made under a parent stands as its template does, turned like the parent.
    static engine::Ref<engine::Object> InstantiateUnder(engine::Ref<engine::Object> parent,
                                                        engine::Ref<engine::Object> original);
    static void DestroyAllChildren(engine::Ref<engine::Object> trans) { trans->DestroyChildren(); }
    static void DestroyAllChildrenImmediate(engine::Ref<engine::Object> trans) { trans->DestroyChildren(); }
    static engine::Ref<engine::Object> FindChildByName(engine::Ref<engine::Object> obj, std::string_view name);
    static void SetParentActive(engine::Ref<engine::Object> trans, bool value) { trans->Parent()->SetActive(value); }
    static void SetParentActive(engine::Ref<engine::Component> component, bool value)
    {
        SetParentActive(component->Owner(), value);
    }

    static void SetPositionX(engine::Ref<engine::Object> trans, float x) { SetPosition(*trans, 0, x); }
    static void SetPositionY(engine::Ref<engine::Object> trans, float y) { SetPosition(*trans, 1, y); }
    static void SetPositionZ(engine::Ref<engine::Object> trans, float z) { SetPosition(*trans, 2, z); }
    static void SetLocalPositionX(engine::Ref<engine::Object> trans, float x) { SetLocalPosition(*trans, 0, x); }
    static void SetLocalPositionY(engine::Ref<engine::Object> trans, float y) { SetLocalPosition(*trans, 1, y); }
    static void SetLocalPositionZ(engine::Ref<engine::Object> trans, float z) { SetLocalPosition(*trans, 2, z); }
    static void AddLocalPositionX(engine::Ref<engine::Object> trans, float x) { AddLocalPosition(*trans, 0, x); }
    static void AddLocalPositionY(engine::Ref<engine::Object> trans, float y) { AddLocalPosition(*trans, 1, y); }
    static void AddLocalPositionZ(engine::Ref<engine::Object> trans, float z) { AddLocalPosition(*trans, 2, z); }
    static void SetLocalScaleX(engine::Ref<engine::Object> trans, float x) { SetLocalScale(*trans, 0, x); }
    static void SetLocalScaleY(engine::Ref<engine::Object> trans, float y) { SetLocalScale(*trans, 1, y); }
    static void SetLocalScaleZ(engine::Ref<engine::Object> trans, float z) { SetLocalScale(*trans, 2, z); }

    // Lists
    template<class Items, class Condition> static auto Find(Items& array, Condition pred)
    {
        auto found = std::ranges::find_if(array, pred);
        return engine::Ptr(found == std::end(array) ? nullptr : &*found);
    }
    template<class Items, class Item> static int IndexOf(const Items& array, const Item& obj) // -1 when it isn't there
    {
        auto found = std::ranges::find(array, obj);
        return found == std::end(array) ? -1 : static_cast<int>(found - std::begin(array));
    }
    template<class Items, class Condition> static auto FindAll(const Items& array, Condition pred)
    {
        std::vector<std::ranges::range_value_t<Items>> found;
        std::ranges::copy_if(array, std::back_inserter(found), pred);
        return found;
    }
    template<class Items, class Condition> static std::vector<int> FindIndices(const Items& list, Condition pred)
    {
        std::vector<int> found;
        for (size_t i = 0; i < std::size(list); ++i) {
            if (pred(list[i])) found.push_back(static_cast<int>(i));
        }
        return found;
    }
    template<class T> static std::vector<T> CopyList(const std::vector<T>& list) { return list; }

    // Never past the target, however long the frame was
    static float MoveTowardsPerSecond(float val, float target, float perSecond);
    static float MoveTowardsPerSecond(float val, float target, float perSecondUp, float perSecondDown);

    static std::string ToHexText(const engine::Color& color); // "[FFFFFF]", without alpha
    static engine::Color HexToColor(std::string_view hex);    // "FFFFFF"; raises for anything else

    static uint32_t GetUnixSeconds(engine::DateTime dateTime) { return static_cast<uint32_t>(dateTime.UnixSeconds()); }

private:
    static void SetPosition(engine::Object& object, int axis, float value);
    static void SetLocalPosition(engine::Object& object, int axis, float value);
    static void AddLocalPosition(engine::Object& object, int axis, float value);
    static void SetLocalScale(engine::Object& object, int axis, float value);
};

struct SequenceExtensions
{
    template<class Items, class Act> static Items& ForEach(Items& source, Act action)
    {
        for (auto& item : source) action(item);
        return source;
    }
};

} // namespace NerioGame
