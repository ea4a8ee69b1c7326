/*
 * Posts for the calendar, keeps it in `config` if the reply succeeds with data, and tells
 * `endAction` whether it did.
 */
#include "game/events/daily/spare/sign_in_config_client.h"

#include "game/services/net/net_manager.h"

namespace NerioGame {

void SignInConfigClient::RequestSignInConfig(Action<bool> endAction)
{
    constexpr int retries = 2;
    constexpr float secondsBetween = 2;
    using Reply = NetResponse<SignInConfigData>;
    auto isRight = Bind(this, [](const Reply& reply) { return reply.IsSuccessWithData(); });
    auto take = [this, endAction](const Reply& reply) {
        // A reply without data leaves an earlier `config` as it was, so `false` doesn't mean that
        // there is none.
        if (reply.IsSuccessWithData()) config = reply.data;
        endAction(reply.IsSuccessWithData());
    };
    NetManager::Post<SignInConfigData>("/a/gb/open/sign-in/config", NetRequest(), retries, secondsBetween, isRight)
        .Then(Bind(this, take))
        .Catch(Bind(this, [endAction] { endAction(false); }));
}

} // namespace NerioGame
