#pragma once

#include <algorithm>
#include <iterator>
#include <string>
#include <utility>
#include <vector>

#include "chapters.h"
#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/player/outfit_types.h"

namespace content {

using Fault = std::string; // empty: all is well

template<class List, class Value> bool IsIn(const List& list, const Value& value)
{
    return std::ranges::find(list, value) != std::end(list);
}

// A task in its place in a chapter
struct Task
{
    const Chapter& chapter;
    const Tables& tables;
    const Names& names;
    const Row& row;
    const std::vector<const Row*>& group;

    int Kind() const { return row.Number("TaskType"); }
    // What it does to an outfit: section and type
    std::pair<int, int> Change() const { return {row.Number("SceneType"), row.Number("Type")}; }
    // On the character at once, without a choice or a dialog
    bool IsPlayedDirectly() const
    {
        return Kind() == NerioGame::TaskTypeOneTime || Kind() == NerioGame::TaskTypeRoomFinish ||
               Kind() == NerioGame::TaskTypeHangFinish;
    }
    bool ChangesHer() const
    {
        return IsPlayedDirectly() || Kind() == NerioGame::TaskTypeNormal || Kind() == NerioGame::TaskTypeNailArt;
    }

    std::vector<const Row*> Skins() const
    {
        std::vector<const Row*> skins;
        for (int id : row.Numbers("SkinsArr")) {
            if (const Row* skin = tables.Find("Skins", id)) skins.push_back(skin);
        }
        return skins;
    }
};

Fault DressVariantsFitTogether(const Task& task);

} // namespace content
