/*
 * Fills a fixed row of icons and texts from a list of rewards, matched by index.
 */
#include "game/match3/dialogs/success/spare/live_reward.h"

#include "engine/assets/assets.h"

namespace NerioGame {

REGISTER_TYPE(LiveReward);

void LiveReward::RefreshUI(const std::vector<RewardItem>& rewards)
{
    // The icons set the count, so surplus rewards are ignored; at() throws if rewards or numlist
    // is shorter.
    for (size_t i = 0; i < iconlist.size(); ++i) {
        iconlist[i]->SetSprite(Assets::Load<Sprite>(rewards.at(i).RewardImg()));
        numlist.at(i)->SetText(rewards.at(i).RewardString());
    }
}

} // namespace NerioGame
