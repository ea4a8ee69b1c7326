/*
 * Plays a push service without a server: Start answers with a token made by Desktop::IdFor, and
 * Receive passes messages to the listener that Start stored.
 */
#include "device/desktop/desktop_push.h"

#include "device/desktop/desktop.h"

namespace device {

using namespace engine;

std::unique_ptr<Push> Push::ForDesktop()
{
    return std::make_unique<DesktopPush>();
}

void DesktopPush::Start(Action<const std::string&> onToken, Action<const PushMessage&> onMessage)
{
    Note("Start");
    m_onMessage = std::move(onMessage);
    Later([onToken] { onToken(Desktop::IdFor("push")); });
}

void DesktopPush::Receive(PushMessage message)
{
    Later([this, message] { m_onMessage(message); });
}

} // namespace device
