#pragma once

#include <utility>
#include <vector>

// On to the home page of the part that has this task, with all earlier ones done.
void GoToTask(int id);

// To the talks of a part, with all tasks of the earlier ones done
void GoToPart(int number);

// The small games of its part that come before a task. Some choices follow from what was chosen there.
std::vector<int> SmallGamesBefore(int id);

// A makeover task as if it had just been bought: its choices, or its small game
void OpenTask(int id);

// The same, but the figure on the stage tries on one of its choices, from 0, and shows it, or is washed, combed and so
// on.
void ShowTask(int id, int choice);

// How many things each task of a part lets her choose from, by task; none for care and small games
std::vector<std::pair<int, int>> ChoicesOf(int part);
