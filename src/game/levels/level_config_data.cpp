/*
 * Turns a server's answer into data to store, and waits in a routine until an answer has come.
 */
#include "game/levels/level_config_data.h"

#include "device/phone.h"

namespace NerioGame {

// The answer has no period_level_id, so that keeps its default of 0.
LevelConfigData::LevelConfigData(const RequestLevelConfigResult& result)
    : config_version(result.config_version),
      md5(result.md5),
      link(result.link),
      is_new_version(result.is_new_version),
      exp(result.exp),
      alg_exp(result.alg_exp)
{
}

Routine LevelConfigInfo::WaitForInfo()
{
    constexpr float pause = 5; // s; longer by as much each time
    got = false;
    for (float wait = pause; !got; wait += pause) {
        if (device::Phone::Current().Reaches() == device::Network::None) co_await NextFrame();
        isRequesting = true;
        while (isRequesting) co_await NextFrame();
        // The pauses after failed requests are 5 s, 10 s, 15 s and so on.
        if (!got) co_await Seconds(wait);
    }
}

} // namespace NerioGame
