#pragma once

#include <string_view>

#include "engine/core/action.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Whether the player has given an e-mail address, and what the server may be told about the player. Nothing tells it
// yet.
class EmailManager : public Singleton<EmailManager>
{
public:
    static bool IsSubmit();
    static void Submited();

    // `endAction` hears whether the server has taken it.
    static void RequestEmailGatherConfig(std::string_view emailContent, const Action<bool>& endAction);
    static void RequestAsyncClientInfo(const Action<bool>& endAction); // the languages of game and device
};

} // namespace NerioGame
