/*
 * Loads the sprite for the current language at creation and after each language change, and puts
 * it into the image on the same object.
 */
#include "game/ui/elements/spare/ui_image_localization.h"

#include "engine/assets/assets.h"
#include "engine/core/enum_names.h"
#include "engine/core/format.h"
#include "engine/ui/image.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(UIImageLocalization);

void UIImageLocalization::Created()
{
    RefreshUI();
    listening.To(Constant::Event::LanguageChangeSuccess, Bind(this, &UIImageLocalization::RefreshUI));
}

void UIImageLocalization::RefreshUI()
{
    auto image = Get<Image>();
    if (!image || !GameEntry::Localization()) return;
    auto picture = Assets::Load<Sprite>(
        Format("LocalizationImage/{0}/{1}", NameOf(GameEntry::Localization()->CurrentLanguage()), localizationKey));
    // When the load yields nothing, the image keeps its last sprite and size.
    if (!picture) return;
    image->SetSprite(picture);
    if (!isNeedNativeSize) return;
    // Starting from the sprite's own size keeps `scaleFactor` from building up over repeated
    // refreshes.
    image->SetNativeSize();
    image->Rect()->SetSize(image->Rect()->Size() * scaleFactor);
}

} // namespace NerioGame
