#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/component.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Cells of one template below one parent: as many as were ever needed, the surplus hidden.
template<class T> class PooledItemList
{
public:
    // Takes over the cells that are there already. To be called again after `DestroyAll`.
    void Init(Ref<T> cellTemplate, Ref<Object> parent, bool hideTemplate);

    void ShowCount(int count);
    // A cell for each thing: `cells.ShowEach(rewards, [](auto& cell, auto& reward) { cell.Refresh(reward); });`
    template<class Things, class Fill> void ShowEach(const Things& things, Fill fill);
    int ShownCount() const { return shownCount; }
    std::vector<Ref<T>> Shown() const;
    Ref<T> GetItem(int index) const; // nothing when there is none
    int IndexOf(Ref<T> item) const;  // -1 when it isn't one of them
    void MoveToEnd(Ref<T> item);     // also among its siblings
    void DestroyAll();

private:
    Ref<T> Create() const;

    Ref<T> cellTemplate;
    Ref<Object> parent;
    int shownCount = 0;
    std::vector<Ref<T>> items;
};

template<class T> void PooledItemList<T>::Init(Ref<T> newTemplate, Ref<Object> newParent, bool hideTemplate)
{
    cellTemplate = newTemplate;
    parent = newParent;
    if (hideTemplate) cellTemplate->Owner().SetActive(false);
    items.clear();
    for (Object* child : parent->Children()) {
        if (auto cell = child->Get<T>()) items.push_back(cell);
    }
}

template<class T> Ref<T> PooledItemList<T>::GetItem(int index) const
{
    return index >= 0 && index < static_cast<int>(items.size()) ? items[index] : nullptr;
}

template<class T> void PooledItemList<T>::ShowCount(int count)
{
    while (static_cast<int>(items.size()) < count) items.push_back(Create());
    for (int i = 0; i < static_cast<int>(items.size()); ++i) items[i]->Owner().SetActive(i < count);
    shownCount = count;
}

template<class T> template<class Things, class Fill> void PooledItemList<T>::ShowEach(const Things& things, Fill fill)
{
    ShowCount(static_cast<int>(things.size()));
    for (size_t i = 0; auto& thing : things) fill(*items[i++], thing);
}

// None after `DestroyAll`, whatever was shown before
template<class T> std::vector<Ref<T>> PooledItemList<T>::Shown() const
{
    return {items.begin(), items.begin() + std::min(shownCount, static_cast<int>(items.size()))};
}

template<class T> int PooledItemList<T>::IndexOf(Ref<T> item) const
{
    auto found = std::ranges::find(items, item);
    return found == items.end() ? -1 : static_cast<int>(found - items.begin());
}

template<class T> void PooledItemList<T>::MoveToEnd(Ref<T> item)
{
    std::erase(items, item);
    items.push_back(item);
    item->Owner().SetAsLastSibling();
}

template<class T> void PooledItemList<T>::DestroyAll()
{
    cellTemplate = nullptr;
    for (auto& item : std::exchange(items, {})) {
        if (item) item->Owner().Destroy();
    }
}

// In the middle of the world and upright until a layout places it, but in the plane of its parent.
template<class T> Ref<T> PooledItemList<T>::Create() const
{
    Object& cell = cellTemplate->Owner().Clone(parent);
    cell.SetPosition({0, 0, parent->Position().z});
    cell.SetRotation(Quat(1, 0, 0, 0));
    return cell.Get<T>();
}

} // namespace NerioGame
