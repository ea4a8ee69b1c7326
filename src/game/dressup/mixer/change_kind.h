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
        Nothing, // it only counts as done
        AtOnce,  // worn from now on
        Care,    // comes with the task's animation
        Own      // `begins` sees to its end, too
    };
    struct Piece
    {
        Slot slot;
        int skin = 0; // which of the change's skins
    };
    static constexpr int none = -1, all = -2;
    struct Result
    {
        std::initializer_list<Piece> wears = {}; // otherwise the first skin, in the slot of the kind's own type
        std::initializer_list<Slot> empties = {};
        int takesOff = none; // which of the change's skins, if they lie on her
        int equips = none;   // which comes to lie on her
        std::initializer_list<int32_t> baresDress = {}, baresMakeUp = {};
        bool washesFace = false;
        std::optional<bool> masks = {};
    };
    struct Manner
    {
        bool opensEyes = false; // waits until she doesn't blink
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
