#pragma once

#include <string_view>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/in_scene.h"
#include "game/framework/prelude.h"

namespace engine {
class Text;
}

namespace NerioGame {

// Tells the player that something didn't load during the start, and what can be done.
class NetworkErrorUI : public InScene<NetworkErrorUI>
{
    FIELDS(NetworkErrorUI, Component, message, retryButton, goOnButton)
    ACTIONS(Retry, GoOn)
public:
    static constexpr std::string_view downloadFailed = "90011", loadFailed = "90012"; // texts

    // Without `goOn`, the player can only try again
    void Show(std::string_view text, Action<> retry, Action<> goOn = {});
    void Hide();

private:
    void Retry();
    void GoOn();

    Ref<Text> message;
    Ref<Object> retryButton, goOnButton;
    Action<> retryAction, goOnAction;
};

} // namespace NerioGame
