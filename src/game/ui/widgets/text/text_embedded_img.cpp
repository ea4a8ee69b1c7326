/*
 * Swaps each "{name}" in a text for a run of blanks and lays a picture over that run. SetText
 * keeps the pictures, clears the old ones and starts a routine that works out the places, writes
 * the blanked text and waits a frame before it puts the pictures on the laid-out letters. The
 * counter textsSet ties a routine to its text.
 */
#include "game/ui/widgets/text/text_embedded_img.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/text.h"
#include "engine/ui/image.h"
#include "game/framework/common/common_extensions.h"
#include "game/framework/coroutine_helper.h"

namespace NerioGame {

REGISTER_TYPE(TextEmbeddedImg);
REGISTER_TYPE(TextEmbeddedImgSample);

void TextEmbeddedImg::Started()
{
    CommonExtensions::DestroyAllChildren(Owner());
}

void TextEmbeddedImg::SetText(std::string_view text, OrderedMap<std::string, std::string> images)
{
    imgDict = std::move(images);
    ++textsSet;
    CommonExtensions::DestroyAllChildren(Owner());
    // The routine must also run while this object is inactive.
    CoroutineHelper::Instance().StartRoutine(SetUITextThatHasImg(targetText, std::string(text)));
}

// Gives the placeholders in the order of the text, with their places in the final text.
std::vector<TextEmbeddedImg::EmbeddedImagePlaceholder>
TextEmbeddedImg::FindPlaceholders(const std::string& inputString) const
{
    // Places count UTF-16 units, since PlaceImage uses them as indexes into the laid-out units. A
    // name that isn't in the text is left out.
    std::vector<EmbeddedImagePlaceholder> found;
    std::u16string units = ToUnits(inputString);
    for (auto& [name, path] : imgDict) {
        std::string placeholder = "{" + name + "}";
        size_t place = units.find(ToUnits(placeholder));
        if (place != units.npos) found.push_back({static_cast<int>(place), placeholder, path});
    }
    std::ranges::sort(found, {}, &EmbeddedImagePlaceholder::charIndex);
    // Needs the sorted order: each swap moves only what comes after it. With 4 blanks, "{bomb}" at
    // 11 stays there and shortens the text by 2, so "{vertical}" goes from 27 to 25.
    int shift = 0;
    for (auto& each : found) {
        each.charIndex += shift;
        shift += imageCharLength - static_cast<int>(ToUnits(each.placeholder).size());
    }
    return found;
}

Routine TextEmbeddedImg::SetUITextThatHasImg(Ref<Text> textToEdit, std::string inputString)
{
    // A negative length would turn into a huge size_t.
    const std::string blanks(static_cast<size_t>(std::max(imageCharLength, 0)), ' ');
    const auto placeholders = FindPlaceholders(inputString);
    for (auto& each : placeholders) inputString = Replace(inputString, each.placeholder, blanks);
    textToEdit->SetText(inputString);
    Layout::Now();

    const Ref<TextEmbeddedImg> self = this;
    const int number = textsSet;
    co_await NextFrame();
    // self is tested first, because textsSet is a member and can't be read once this object is
    // gone.
    if (!self || !textToEdit || number != textsSet) co_return; // gone, or another text has come
    for (auto& each : placeholders) {
        // Places rise, so after the first one beyond the end the rest are beyond it too.
        if (each.charIndex >= static_cast<int>(textToEdit->LaidOut().Units().size())) co_return; // cut off
        PlaceImage(each, *textToEdit);
    }
}

void TextEmbeddedImg::PlaceImage(const EmbeddedImagePlaceholder& placeholder, Text& text) const
{
    const LaidOutUnit& blank = text.LaidOut().Units()[static_cast<size_t>(placeholder.charIndex)];
    int halfLine = static_cast<int>(text.LaidOut().Lines()[0].height) / 2;
    // From the first blank's cursor half the run to the right, so 4 blanks of width 5 give 10, and
    // half the first line's height down.
    Vec2 middle = blank.cursor + Vec2(blank.width * static_cast<float>(imageCharLength) / 2, -halfLine) + offset;
    Object& image = Assets::Load<Template>("EmbeddedImg/Image")->Instantiate(text.Owner());
    image.SetLocalPosition(Vec3(middle / Text::pixelsPerUnit, 0));
    image.SetLocalScale(1);
    image.Rect()->SetSize(size);
    image.Get<Image>()->SetSprite(Assets::Load<Sprite>(placeholder.spritePath));
}

void TextEmbeddedImgSample::Started()
{
    Get<TextEmbeddedImg>()->SetText(
        "Let's play {bomb} game, so {vertical} want me",
        {{"bomb", "Sprites/Item/IconM/Wrapped"}, {"vertical", "Sprites/Item/IconM/StripedHorizontal"}});
}

} // namespace NerioGame
