#pragma once

#include <string>

// Both women in each garment that begins so, in all its colours: "" for all, "dress", "dress/summer", "hat/beret-plum".
void ShowGarments(const std::string& beginning);
