/*
 * Keeps the progress of the wardrobe guide, the unlocked characters and a few display flags in a
 * record of its own, which is saved after each change.
 */
#include "game/player/wardrobe_one_proxy.h"

#include "game/player/user_model.h"

namespace NerioGame {

void WardrobeOneProxy::GuideStart()
{
    Model().IsGuiding = true;
    Save();
}

void WardrobeOneProxy::GuideFinish()
{
    Model().IsGuideFinish = true;
    Model().IsGuiding = false;
    Save();
}

bool WardrobeOneProxy::IsGuideFinish() const
{
    // Both the last step and the flag are needed, so `SetGuideStep` and `GuideFinish` may come in
    // either order. Setting another step later makes this false again.
    return Model().GuideStatus == UserModel::Wardro5 && Model().IsGuideFinish;
}

void WardrobeOneProxy::SetGuideStep(int32_t status)
{
    Model().GuideStatus = status;
    Save();
}

void WardrobeOneProxy::UnlockChara(int32_t id)
{
    if (IsCharaUnlock(id)) return;
    std::string number = std::to_string(id);
    // The dictionary serves as a set: only the presence of the key is asked for, and the value
    // just repeats it.
    Model().CharaUnlockDict[number] = number;
    Save();
}

bool WardrobeOneProxy::IsCharaUnlock(int32_t id) const
{
    return Model().CharaUnlockDict.Contains(std::to_string(id));
}

void WardrobeOneProxy::SetNewPlayer(bool isNew)
{
    Model().IsNewPlayer = isNew;
    Save();
}

void WardrobeOneProxy::SetIsShowWardrobeArrow(bool isShown)
{
    Model().IsShowWardrobeArrow = isShown;
    Save();
}

void WardrobeOneProxy::SetIsFirstShowWardrobeTrail(bool isFirst)
{
    Model().IsFirstShowWardrobeTrail = isFirst;
    Save();
}

void WardrobeOneProxy::TestClearCharaUnlockData()
{
    // Resets the unlocked characters and the guide; the new player, arrow and trail flags stay as
    // they are.
    Model().CharaUnlockDict.Clear();
    Model().GuideStatus = 0;
    Model().IsGuideFinish = Model().IsGuiding = false;
    Save();
}

} // namespace NerioGame
