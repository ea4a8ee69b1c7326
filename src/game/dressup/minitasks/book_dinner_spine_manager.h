#pragma once

#include "game/dressup/minitasks/mini_task_figure.h"
#include "game/player/character_model.h"

namespace NerioGame {

// A table in a restaurant, as the current character has chosen it. Stories use it as a background, too.
class BookDinnerSpineManager : public MiniTaskFigure
{
    FIELDS(BookDinnerSpineManager, MiniTaskFigure, skeletonGraphic, isStoryMode)
public:
    void SetTestSkin(const CharacterModel& model); // for stories that are tried out
    void ResetLastSkin();                          // as the current character chose
    void UpdateSkin();
    void Celebrate(int32_t process); // what was chosen in this step comes to the table
    void Rest() { Begin(); }

protected:
    void Started() override;

private:
    bool isStoryMode = false; // it keeps what it was given before it starts
    std::string sceneSkin, roseSkin, wineSkin, candleSkin;
};

} // namespace NerioGame
