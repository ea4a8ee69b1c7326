#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

namespace NerioGame {

template<class T, class V> bool Contains(const std::vector<T>& list, const V& value)
{
    return std::ranges::find(list, value) != list.end();
}
// Lists that hold everything once. Both tell whether something changed.
template<class T, class V> bool AddOnce(std::vector<T>& list, const V& value)
{
    if (Contains(list, value)) return false;
    list.emplace_back(value);
    return true;
}
template<class T, class V> bool RemoveFrom(std::vector<T>& list, const V& value)
{
    return std::erase(list, value) > 0;
}

} // namespace NerioGame
