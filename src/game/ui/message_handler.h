#pragma once

#include <string>
#include <string_view>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/in_scene.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A strip on which a scene says something for a moment. A new message takes the place of the old one.
class MessageHandler : public InScene<MessageHandler, Stays::Last>
{
    FIELDS(MessageHandler, Component, messageText, backgroundImage, ticket, ticketText)
public:
    void ShowMessage(std::string_view text, float duration = 3, const Color& c = {}); // always white
    void ShowMessageAtPosition(std::string_view text, Vec2 anchoredPosition);
    void ShowTicketMessage(int count); // vouchers that were paid in
    void Reset();

protected:
    void Created() override;

private:
    Routine FadeMessage(float duration);
    Routine FadeTicket();
    void ShowLevel(float level);

    Ref<Text> messageText, ticketText;
    Ref<Image> backgroundImage;
    Ref<Object> ticket;
    std::string currentText;
    Vec2 defaultBackgroundPosition{0};
};

} // namespace NerioGame
