#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "game/events/common/offer_countdown.h"
#include "game/framework/singleton.h"
#include "game/story/gift/story_gift_config.h"

namespace NerioGame {

class StoryGiftProxy;

// A player who is short of coins at the end of a part of the story may be offered a pack that the server has put
// together.
class StoryGiftManager : public MonoSingleton<StoryGiftManager>
{
public:
    void Init(); // once the player is there: the offer goes on
    void CheckOpenStoryGift();
    void ReqNewStoryGift();
    void SyncServerData(StoryGiftConfigModel config); // a new offer

    bool HasEntry() const; // it runs, and the player can still buy
    float CurrentCD() const { return activityCDHelper.Left(); }
    std::string CurrentCDFormat() const { return activityCDHelper.Text(); }
    static Ref<StoryGiftProxy> Proxy();

    // Of the offer before this one
    static int64_t LastRemmondTimeStamp(); // Unix seconds of the last answer
    static bool LastRemmondSuccess();      // it opened by itself
    static int32_t LastRemmondPrice();     // cents
    static int32_t LastRemmondLevel();
    static std::string RecordUpDown(); // how the price has changed since: "normal", "up", "down"; empty: no gift

    static void RecordAction(std::string_view action); // for analytics

protected:
    void ApplicationPaused(bool isPaused) override { activityCDHelper.OnPause(isPaused); }

private:
    void Update() override;
    static bool IsStoryFarEnough();
    void TakeOffer(StoryGiftConfigModel offer);

    OfferCountdown activityCDHelper{"story_gift_cd", "story_gift_cd_pause_time"};
    bool hasInit = false;
};

} // namespace NerioGame
