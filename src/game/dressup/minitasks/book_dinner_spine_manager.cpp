/*
 * Draws the dinner table from four skin names. SetTestSkin or ResetLastSkin fills them, but
 * nothing changes on screen until UpdateSkin combines them.
 */
#include "game/dressup/minitasks/book_dinner_spine_manager.h"

#include "game/framework/proxy_manager.h"
#include "game/player/outfit_types.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(BookDinnerSpineManager);

void BookDinnerSpineManager::Started()
{
    if (!isStoryMode) ResetLastSkin();
    UpdateSkin();
}

// Replaces all four names; a choice not yet made becomes empty, so nothing remains from an earlier
// model.
void BookDinnerSpineManager::SetTestSkin(const CharacterModel& model)
{
    sceneSkin = model.DinnerScenesSkin.value_or("");
    roseSkin = model.DinnerRoseSkin.value_or("");
    candleSkin = model.DinnerCandleSkin.value_or("");
    wineSkin = model.DinnerWineSkin.value_or("");
}

void BookDinnerSpineManager::ResetLastSkin()
{
    SetTestSkin(*ProxyManager::userProxy()->Model().CurrentCharacter);
    // Only the scene has a default, while rose, candle and wine may stay empty.
    if (sceneSkin.empty()) sceneSkin = "scenes/scenes2-1";
}

void BookDinnerSpineManager::UpdateSkin()
{
    Combine("dinnerdinner-base", {sceneSkin, roseSkin, wineSkin, candleSkin});
}

void BookDinnerSpineManager::Celebrate(int32_t process)
{
    switch (process) {
    case DinnerProcessTypeDinner: return PlayOnce("place");
    case DinnerProcessTypeWine: return PlayOnce("drinks");
    case DinnerProcessTypeCandle: return PlayOnce("candles");
    // Rose and rose with candle share this animation.
    default: return PlayOnce("flowers");
    }
}

} // namespace NerioGame
