#pragma once

// A makeover task as if it had just been bought: the figure on the stage tries on its last choice and shows it, or is
// washed, combed and so on.
void ShowTask(int id);
