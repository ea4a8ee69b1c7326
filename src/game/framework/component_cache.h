/*
 * Looks components up on one root object and keeps those it finds, so that later calls for the
 * same class skip the search. The named getters all go through GetCached, while RootObject hands
 * out the root itself. The name given at construction serves only the log messages.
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

namespace NerioGame {

// Remembers the components of one object by their class. What isn't there is an error in the log and nothing.
class ComponentCache
{
public:
    ComponentCache(std::string name, engine::Ref<engine::Object> root) : name(std::move(name)), root(root) {}

    template<class T> engine::Ref<T> GetCached()
    {
        constexpr std::string_view key = engine::TypeName<T>();
        // The map holds the base class, so the component is cast back to the class it was stored
        // under.
        if (auto found = cache.find(key); found != cache.end()) return dynamic_cast<T*>(found->second.Get());
        // Without a root the answer is nothing, and no message is logged here; RootObject does log
        // it.
        if (!root) return nullptr;
        auto component = root->Get<T>();
        // Only finds are kept. A miss is searched for and logged again at each call, so a
        // component added later can still be found.
        if (component)
            cache.emplace(key, component);
        else
            engine::Log::Error("{0} 上不没有该脚本：{1}", name, key);
        return component;
    }

    engine::Ref<engine::Image> Image() { return GetCached<engine::Image>(); }
    engine::Ref<engine::Rectangle> Rect() { return GetCached<engine::Rectangle>(); }
    engine::Ref<engine::InputField> InputField() { return GetCached<engine::InputField>(); }
    engine::Ref<engine::Button> Button() { return GetCached<engine::Button>(); }
    engine::Ref<engine::Text> Text() { return GetCached<engine::Text>(); }
    engine::Ref<engine::Toggle> Toggle() { return GetCached<engine::Toggle>(); }
    engine::Ref<engine::Object> RootObject() const
    {
        if (!root) engine::Log::Error("{0} 的transform为空~", name);
        return root;
    }

private:
    std::string name;
    engine::Ref<engine::Object> root;
    // The keys don't own their letters; they view the constant type names, which last as long as
    // the program.
    std::unordered_map<std::string_view, engine::Ref<engine::Component>> cache;
};

} // namespace NerioGame
