#pragma once

#include "engine/assets/assets.h"
#include "game/match3/hud/game_ui.h"
#include "game/ui/ui_adapter.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {

// A small level with everything that surrounds its board.
class HudTest : public BoardTest
{
protected:
    HudTest()
    {
        Object& canvas = board->MainCanvas()->Owner();
        canvas.Add<UIAdapter>();
        hud = Assets::Load<Template>("Board/Hud/GameUI")->Instantiate<UI::GameUi>(canvas);
    }

    void ShowGoals(const std::string& goals)
    {
        Play({"R Y", "G B"}, {.goals = goals});
        hud->SetGoals(board->level->goals, 1, false, 0, {});
    }
    Ref<UI::GoalUiElement> Goal(int index) const { return hud->goalUi->group->Child(index)->Get<UI::GoalUiElement>(); }
    // The goal's number, or "-" when a tick stands in its place
    static std::string Number(const UI::GoalUiElement& goal)
    {
        auto text = goal.Find("amountText");
        return text->IsActive() ? text->Get<Text>()->GetText() : "-";
    }
    static bool IsShown(const Component& part, std::string_view path) { return part.Find(path)->IsActive(); }

    Ref<UI::GameUi> hud;
};

} // namespace MatchGame::Tests
