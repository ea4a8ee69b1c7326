#pragma once

#include "game/framework/prelude.h"

namespace NerioGame {

// Cheers over the board when the goals are met. The board stays dark until the dialog comes that says what was won.
class LevelVictoryUI : public Component
{
    FIELDS(LevelVictoryUI, Component, bg, cheer)
public:
    static void Show(Object& canvas);

protected:
    void Activated() override { StartRoutine(Cheer()); }

private:
    Routine Cheer();

    Ref<Object> bg; // darkens the board
    Ref<Object> cheer;
};

} // namespace NerioGame
