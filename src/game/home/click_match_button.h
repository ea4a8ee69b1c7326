#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/levels/records/candy_types.h"

namespace NerioGame {

// The button of the next level. Its colours tell how hard that is.
class ClickMatchButton : public Component
{
    FIELDS(ClickMatchButton, Component, Background, Title, levelWord, hardTips, hardTipsText)
public:
    void UpdateUI(int levelNumber, MatchGame::Common::LevelType type);

private:
    Ref<Image> Background;
    Ref<Text> levelWord, Title; // the second is the number
    Ref<Object> hardTips;
    Ref<Text> hardTipsText;
};

} // namespace NerioGame
