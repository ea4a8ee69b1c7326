#pragma once

#include <string>
#include <string_view>

#include "app/localization.h"
#include "engine/ui/text.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Gives the text on its object another font in languages whose letters its own lacks.
class UITTFLocalization : public Component
{
    FIELDS(UITTFLocalization, Component)
public:
    static constexpr std::string_view jap = "Fonts/ZenMaruGothic-Black";
    static constexpr std::string_view thai = "Fonts/Mali-Bold";
    static constexpr std::string_view kr = "Fonts/NotoSansKR-Black";
    static std::string_view FontFor(app::Language language); // empty: the text's own

    void Refresh();

protected:
    void Created() override;
    void Destroyed() override { listening.End(); }

private:
    Ref<Text> targetText;
    std::string initialFont;
    Listening listening;
};

} // namespace NerioGame
