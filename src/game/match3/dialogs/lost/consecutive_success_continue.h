#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Reminds the player of the wins in a row that a lost level ends.
class ConsecutiveSuccessContinue : public Component
{
    FIELDS(ConsecutiveSuccessContinue, Component, progressText, rewardImg, progressImg)
public:
    void RefreshUI();

private:
    Ref<Text> progressText;
    Ref<Image> rewardImg, progressImg;
};

} // namespace NerioGame
