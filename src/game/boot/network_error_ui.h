#pragma once

#include <string_view>

#include "engine/core/component.h"
#include "engine/core/fields.h"

namespace engine {
class Text;
}

namespace NerioGame {

// Tells the player that something didn't load during the start, and what can be done.
class NetworkErrorUI : public engine::Component
{
    FIELDS(NetworkErrorUI, Component, message, retryButton, goOnButton)
    ACTIONS(Retry, GoOn)
public:
    static constexpr std::string_view downloadFailed = "90011", loadFailed = "90012"; // texts

    static engine::Ref<NetworkErrorUI> Instance();

    void Show(std::string_view text, engine::Action<> retry, engine::Action<> goOn = {}); // without `goOn` no such way
    void Hide();

protected:
    void Created() override;

private:
    void Retry();
    void GoOn();

    engine::Ref<engine::Text> message;
    engine::Ref<engine::Object> retryButton, goOnButton;
    engine::Action<> m_retry, m_goOn;
};

} // namespace NerioGame
