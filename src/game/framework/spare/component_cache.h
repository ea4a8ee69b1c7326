/*
 * Fetches components of one object and remembers them by type name, so that a repeated request
 * needs no new search. The accessors for the common interface classes all go through GetCached,
 * which fills the map as they are called.
 */
#pragma once

#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/core/component.h"
#include "engine/core/log.h"
#include "engine/core/rectangle.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Remembers the components of one object by their class. What isn't there is an error in the log and nothing.
class ComponentCache
{
public:
    ComponentCache(std::string name, Ref<Object> root) : name(std::move(name)), root(root) {}

    // Only a component that was found is stored. After a miss, the next request searches and logs
    // again, and so finds a component that was added in the meantime.
    template<class T> Ref<T> GetCached()
    {
        // A constexpr view can only point to static storage, so the map may keep it as its key
        // without a copy.
        constexpr std::string_view key = TypeName<T>();
        if (auto found = cache.find(key); found != cache.end()) return dynamic_cast<T*>(found->second.Get());
        if (!root) return nullptr;
        auto component = root->Get<T>();
        if (component)
            cache.emplace(key, component);
        else
            Log::Error("{0} 上不没有该脚本：{1}", name, key);
        return component;
    }

    // The `engine::` is needed because inside this class the plain name means the method.
    Ref<engine::Image> Image() { return GetCached<engine::Image>(); }
    Ref<Rectangle> Rect() { return GetCached<Rectangle>(); }
    Ref<engine::InputField> InputField() { return GetCached<engine::InputField>(); }
    Ref<engine::Button> Button() { return GetCached<engine::Button>(); }
    Ref<engine::Text> Text() { return GetCached<engine::Text>(); }
    Ref<engine::Toggle> Toggle() { return GetCached<engine::Toggle>(); }
    // Logs an absent root but still returns it, so callers have to check the result.
    Ref<Object> RootObject() const
    {
        if (!root) Log::Error("{0} 的transform为空~", name);
        return root;
    }

private:
    std::string name;
    Ref<Object> root;
    std::unordered_map<std::string_view, Ref<Component>> cache;
};

} // namespace NerioGame
