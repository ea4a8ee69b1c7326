/*
 * Lets a row with columns such as SpriteName1 and SpriteName2 be read like an array. The macro
 * writes three accessors into the row; each builds a short-lived NumberedColumns of pointers to
 * the row's members through NumberColumns and asks it for the size or an element. Numbers out of
 * range raise.
 */
#pragma once

#include <array>
#include <string_view>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Columns that differ by the number at the end of their names, found by that number or by their place.
template<class T, size_t Size> struct NumberedColumns
{
    // Serves only the error messages. It is a view, so its text must outlive this object; the
    // macro passes a literal.
    std::string_view name;
    // The number of the first column; the others are taken to follow it without gaps.
    int first;
    // These point into the row and own nothing, so neither this object nor a reference it returns
    // may outlive the row.
    std::array<const T*, Size> columns;

    const T& Get(int id) const
    {
        // With first 1 and two columns, ids 1 and 2 map to places 0 and 1, while 3 gives 3 - 1 = 2
        // and raises.
        if (id < first || id - first >= static_cast<int>(Size))
            throw Error(Format("Get{0} with invalid id '{1}'.", name, id));
        return *columns[static_cast<size_t>(id - first)];
    }
    // Counts from 0 whatever `first` is: with first 1, GetAt(0) and Get(1) return the same column.
    const T& GetAt(int index) const
    {
        if (index < 0 || index >= static_cast<int>(Size))
            throw Error(Format("Get{0}At with invalid index '{1}'.", name, index));
        return *columns[static_cast<size_t>(index)];
    }
};

// The first column sets T and the rest must fit it, as their addresses go into one array of `const
// T*`. The size is the number of others plus that first one, so at least one column is needed.
template<class T, class... Others>
NumberedColumns<T, sizeof...(Others) + 1> NumberColumns(std::string_view name, int first, const T& column,
                                                        const Others&... others)
{
    return {name, first, {&column, &others...}};
}

// NUMBERED_COLUMNS(SpriteName, 1, SpriteName1, SpriteName2) in a row gives it SpriteNameCount, GetSpriteName and
// GetSpriteNameAt.
#define NUMBERED_COLUMNS(Name, first, ...)                                                                             \
    int Name##Count() const                                                                                            \
    {                                                                                                                  \
        return static_cast<int>(NumberColumns(#Name, first, __VA_ARGS__).columns.size());                              \
    }                                                                                                                  \
    const auto& Get##Name(int id) const                                                                                \
    {                                                                                                                  \
        return NumberColumns(#Name, first, __VA_ARGS__).Get(id);                                                       \
    }                                                                                                                  \
    const auto& Get##Name##At(int index) const                                                                         \
    {                                                                                                                  \
        return NumberColumns(#Name, first, __VA_ARGS__).GetAt(index);                                                  \
    }

} // namespace NerioGame
