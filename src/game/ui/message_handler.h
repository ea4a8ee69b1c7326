#pragma once

#include <string>
#include <string_view>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace NerioGame {

// A strip on which a scene says something for a moment. A new message takes the place of the old one.
class MessageHandler : public engine::Component
{
    FIELDS(MessageHandler, Component, messageText, backgroundImage, ticket, ticketText)
public:
    static engine::Ref<MessageHandler> Instance(); // the last one that was made

    void ShowMessage(std::string_view text, float duration = 3, const engine::Color& c = {}); // always white
    void ShowMessageAtPosition(std::string_view text, engine::Vec2 anchoredPosition);
    void ShowTicketMessage(int count); // vouchers that were paid in
    void Reset();

protected:
    void Created() override;

private:
    engine::Routine FadeMessage(float duration);
    engine::Routine FadeTicket();
    void ShowLevel(float level);

    engine::Ref<engine::Text> messageText, ticketText;
    engine::Ref<engine::Image> backgroundImage;
    engine::Ref<engine::Object> ticket;
    std::string currentText;
    engine::Vec2 defaultBackgroundPosition{0};
};

} // namespace NerioGame
