/*
 * Checks that a flight has the places and the open form it needs, then hands it to TrailPlayUI.
 * The result tells whether those conditions were met. Coins, diamonds and lives call completion at
 * once when the target is missing, so callers can go on from there; the booster and item flights
 * return false without calling it, and their callers must look at the result.
 */
#include "game/ui/trails/effect_move_manager.h"

#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

static bool IsOpen(UIFormType form)
{
    return static_cast<bool>(UIExtension::GetUIForm(form));
}

bool EffectMoveManager::ShowCoinAnimation(Place from, Place to, bool consume, Action<> completion, bool sound)
{
    // Only the target is checked here; the start is passed on as it is.
    if (to)
        TrailPlayUI::Instance().ShowCoin(from, to, consume, completion, sound);
    else
        completion();
    return static_cast<bool>(to);
}

bool EffectMoveManager::ShowDiamondAnimation(Place from, Place to, bool consume, Action<> completion, bool sound)
{
    if (to)
        TrailPlayUI::Instance().ShowDiamond(from, to, consume, completion, sound);
    else
        completion();
    return static_cast<bool>(to);
}

bool EffectMoveManager::ShowLiveAnimation(Place from, Place to, float duration, Action<> completion)
{
    if (to)
        TrailPlayUI::Instance().ShowLife(from, to, duration, completion);
    else
        completion();
    return static_cast<bool>(to);
}

bool EffectMoveManager::ShowBoosterAnim(Place from, float duration, Place image, bool normal, Action<> completion,
                                        Place to)
{
    if (!from) return false;
    // The home page's entrance stands in only if no target was given and that page is open. A
    // given target works on other screens, too.
    if (!to && IsOpen(UIFormType::MainPageUI)) to = Object::FindTagged("ThreeMatchEntrance");
    if (!to) return false;
    if (normal)
        TrailPlayUI::Instance().ShowBooster(from, to, image, duration, completion);
    else
        TrailPlayUI::Instance().ShowBooster4PurchaseSucceed(from, to, image, duration, completion);
    return true;
}

bool EffectMoveManager::ShowBoosterAnimInGame(Place from, Place to, float duration, Place image, Action<> completion)
{
    if (!from || !to) return false;
    TrailPlayUI::Instance().ShowBooster(from, to, image, duration, completion);
    return true;
}

bool EffectMoveManager::ShowItemAnim(Place from, Place to, float duration, Action<> completion)
{
    // Needs the start and the open lucky spin dialog; the target is not checked.
    if (!from || !IsOpen(UIFormType::LuckySpinDialog)) return false;
    TrailPlayUI::Instance().ShowSingleObj(from, from, to, duration, completion);
    return true;
}

// Starts no flight and leaves completion uncalled; the answer only says whether the start exists
// and the home page is open.
bool EffectMoveManager::ShowFrenzyCrushAnim(Place from, float, Place, bool, Action<>)
{
    return from && IsOpen(UIFormType::MainPageUI);
}

} // namespace NerioGame
