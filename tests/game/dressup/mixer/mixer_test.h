/*
 * Dresses one character on a figure built in memory, so that tests can compare what is drawn on
 * her with what is stored about her. The constructor loads the character rows and makes character
 * 5 the current one; a test then adds its skin rows, fills the record and calls MakeFigure, which
 * must come before anything that uses the figure. From there on changes go through the manager on
 * the figure, and the drawn skins and the player's record are read back separately.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/animation/skeleton_content.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/framework/proxy_manager.h"
#include "tests/game/dressup/dressing_fixture.h"

namespace NerioGame {

// Character 5, who is dressed by the chapters' tasks. Each skin of her figure is one drawing in a place of its own.
struct MixerTest : DressingFixture
{
    static constexpr auto dressUp = ChangeSectionTypeDressUp, makeUp = ChangeSectionTypeMakeUp;

    struct Animation
    {
        std::string name;
        float length = 1;
        std::string marks = "{}"; // marks in the animation, such as {"after": [0.5]}
    };
    MixerTest()
    {
        DRCharacters her;
        her.Id = 5;
        her.BaseEmptySkin = "base";
        her.BasePutUpHandSkin = "base-arm-up";
        DRCharacters rich = her; // this one is dressed from a wardrobe
        rich.Id = 6;
        rich.Wardrobe = 1;
        LoadTable<DRCharacters>({her, rich});
        // The chapter's config is an optional, and Chapter() dereferences it unasked, so it has to
        // be filled here.
        DressUpManager::Instance().CurrentConfigModel.emplace().characterID = 5;
        Player().SwitchCharacter(5);
    }

    // Writes the skeleton as JSON text, with one part per skin that bears the skin's name as its
    // key. The names are pasted in unescaped, so they must not contain quotes or backslashes.
    void MakeFigure(const std::vector<std::string>& skins, const std::vector<Animation>& animations = {})
    {
        std::string parts, moves;
        for (auto& skin : skins)
            parts += (parts.empty() ? "\"" : ",\"") + skin + R"(": {"skin": ")" + skin + R"(", "slot": "s", "as": ")" +
                     skin + R"(", "bone": "b", "at": "0 0"})";
        for (auto& move : animations)
            moves += (moves.empty() ? "\"" : ",\"") + move.name + R"(": {"length": )" + std::to_string(move.length) +
                     R"(, "marks": )" + move.marks + "}";
        data =
            engine::ReadSkeleton(R"({"origin": "0 0", "bones": {"b": {"pivot": "0 0"}}, "slots": ["s"], "parts": {)" +
                                     parts + R"(}, "animations": {)" + moves + "}}",
                                 [this](const std::string&) { return sprite.get(); });
        auto& figure = engine::Object::Create("figure");
        figure.Add<engine::SkeletonRenderer>()->SetData(data.get());
        her = figure.Add<MixAndMatchSkinBaseManager>();
        her->characterID = 5;
        Step();
        her->UpdateRoleInfo();
    }
    // The skins that are drawn, the lowest first
    std::string Drawn() const
    {
        std::string all;
        for (auto& key : her->characterSkin->Keys()) all += (all.empty() ? "" : " ") + key.name;
        return all;
    }
    CharacterModel& Record() { return *Player().GetCharacter(5); }
    DressUpChapterConfigModel& Chapter() { return *DressUpManager::Instance().CurrentConfigModel; }

    // Parts get this sprite as a bare pointer. It is declared before the skeleton data, so it is
    // destroyed after it.
    std::shared_ptr<engine::Sprite> sprite = std::make_shared<engine::Sprite>();
    std::unique_ptr<engine::SkeletonData> data;
    engine::Ref<MixAndMatchSkinBaseManager> her;
};

} // namespace NerioGame
