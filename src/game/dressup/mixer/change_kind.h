#pragma once

#include <initializer_list>
#include <optional>
#include <string_view>

#include "game/dressup/camera_manager.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"

namespace NerioGame {

// What a kind of change does with its skins, and how.
struct MixAndMatchSkinBaseManager::Kind
{
    enum class Way
    {
        Nothing, // nothing changes; the task only counts as done
        AtOnce,  // worn from now on
        Care,    // the result shows when the task's animation has played
        Own      // `begins` plays all of it and ends the change
    };
    struct Piece
    {
        Slot slot;
        int skin = 0; // which of the change's skins
    };
    static constexpr int none = -1, all = -2;
    struct Result
    {
        std::initializer_list<Piece> wears = {}; // if empty, the first skin goes into the slot of the change's type
        std::initializer_list<Slot> empties = {};
        int takesOff = none; // the index of a skin that is an overlay, such as mud, and goes
        int equips = none;   // the index of a skin that becomes an overlay
        std::initializer_list<int32_t> baresDress = {}, baresMakeUp = {};
        bool washesFace = false;
        std::optional<bool> masks = {};
    };
    struct Manner
    {
        bool opensEyes = false; // begins when her eyes are open
        bool raisesArm = false;
        std::optional<CameraViewPortType> view = {};
        std::string_view plays = {}; // instead of the task's animation
        void (MixAndMatchSkinBaseManager::*begins)() = nullptr;
    };
    using Sparkles = void (*)(const FigurePoints& her);

    int32_t section;
    std::initializer_list<int32_t> types;
    Way way;
    Result result = {};
    Sparkles sparkles = nullptr; // at the end
    Manner manner = {};

    static const Kind& Of(int32_t section, int32_t type);
};

} // namespace NerioGame
