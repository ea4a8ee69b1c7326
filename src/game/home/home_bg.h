#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/routine.h"
#include "engine/core/timer.h"
#include "engine/ui/image.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The room behind the home page: its picture, the dog, and the dream that leads to the collection.
class HomeBg : public Component
{
    FIELDS(HomeBg, Component, BgImage, floorImg, CollectImg, fishImg, prizeImg, CollectBtn, catObj)
    ACTIONS(ClickCollect)
public:
    void ShowBubble(bool show);
    void ClickCollect();

protected:
    void Started() override;
    void Activated() override;
    void Deactivated() override;
    void Destroyed() override { listening.End(); }

private:
    void ShowChaptersRoom();
    void ShowPicture(const std::string& path);
    void ChangeWardrobe();
    void UpdateCatState(bool isHome);
    void UpdateCollectActivity();
    Routine ShowCollectImg();
    void SwapDream();

    Ref<Image> BgImage, floorImg;
    Ref<Image> fishImg, prizeImg; // what is dreamed of: what to collect, and what for
    Ref<Object> CollectImg, CollectBtn, catObj;
    bool isDreaming = false, isBubbleFree = true; // nothing covers it
    bool showFish = true;
    TimerHandle m_timer;
    Listening listening;
};

} // namespace NerioGame
