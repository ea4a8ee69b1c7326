/*
 * Wraps a list in a one-member object on the way to JSON text and unwraps it on the way back,
 * since both directions go through the same Wrapper.
 */
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/io/json.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A list as the text of an object with one member: {"Items":[...]}
struct JsonListUtil
{
    template<class T> static std::vector<T> FromJson(std::string_view json)
    {
        Wrapper<T> wrapper;
        ReadJson(json, wrapper);
        // A member isn't moved on return by itself; without the move the whole list would be
        // copied.
        return std::move(wrapper.Items);
    }
    template<class T> static std::vector<T> FromJsonItems(std::string_view json) { return FromJson<T>(json); }
    template<class T> static std::string ToJson(std::vector<T> array, bool prettyPrint = false)
    {
        std::string json = WriteJson(Wrapper<T>{std::move(array)});
        return prettyPrint ? IndentJson(json) : json;
    }

private:
    // The member's name is part of the text format, so renaming Items changes what is written and
    // what can be read.
    template<class T> struct Wrapper
    {
        FIELDS(Wrapper, void, Items)

        std::vector<T> Items;
    };
};

} // namespace NerioGame
