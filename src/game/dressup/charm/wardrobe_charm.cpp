#include "game/dressup/wardrobe/wardrobe_manager.h"

// Stands for the levels of charm: what the parts bring isn't counted yet, and nobody has reached one.
namespace NerioGame {

void WardrobeManager::InitCharmData() {}
Ptr<CharmData> WardrobeManager::GetCharmDatas(int32_t)
{
    return nullptr;
}
int32_t WardrobeManager::GetCharacterCharm(int32_t)
{
    return 0;
}
void WardrobeManager::AddTempCharm(int32_t, int32_t) {}
CharacterCharmData WardrobeManager::CharmLevel(int32_t characterId)
{
    return {.id = characterId};
}
void WardrobeManager::RecordCharmReward(int32_t, int32_t) {}
bool WardrobeManager::CheckCharmRewardIsHaveGot(int32_t, int32_t)
{
    return false;
}
bool WardrobeManager::CheckHaveAnyCharmRewardCanGet(int32_t)
{
    return false;
}

} // namespace NerioGame
