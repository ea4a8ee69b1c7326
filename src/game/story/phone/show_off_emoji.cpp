/*
 * Shows emojis by leaving a blank for each in the text and laying a picture over it one frame
 * later. SetText and GetPlaceHolderString walk the text through the same ReplaceEmojis and differ
 * in what they put in. SetText first clears the former pictures, then hands the places of the new
 * blanks to a routine, whose handle is kept so that the next text can stop it. ShowChatText takes
 * this way only for texts that seem to hold an emoji.
 */
#include "game/story/phone/show_off_emoji.h"

#include <memory>

#include "engine/assets/assets.h"
#include "engine/core/text.h"
#include "engine/ui/image.h"
#include "game/framework/common/string_utility.h"
#include "game/framework/coroutine_helper.h"
#include "game/story/phone/emoji_atlas_info.h"

namespace NerioGame {

REGISTER_TYPE(ShowOffEmoji);

namespace {

// Copies the text and calls `replace` for each emoji, to add what stands for it.
template<class Replace> std::u16string ReplaceEmojis(std::string_view inputString, Replace replace)
{
    // Escapes are decoded first, so places count UTF-16 units of the decoded text, not bytes of
    // the input.
    std::u16string text = ToUnits(StringUtility::UnicodeRegexToString(inputString)), shown;
    for (size_t at = 0; at < text.size();) {
        size_t length = EmojiAtlasInfo::Instance().EmojiAt(text, at);
        if (length == 0)
            shown += text[at++];
        else
            replace(shown, std::u16string_view(text).substr(at, length));
        // Adds nothing after a plain unit, as the index has already moved on above.
        at += length;
    }
    return shown;
}

// The pointer doesn't own the picture, as the asset store does.
std::shared_ptr<Texture> EmojiAtlas()
{
    return {std::shared_ptr<void>(), Assets::Load<Texture>("Material/Emoji/atlas").Get()};
}

} // namespace

bool ShowOffEmoji::HasEmoji(std::string_view inputString)
{
    // A quick look for the start of an escape, without asking the list of emojis; SetText copes
    // with a text that turns out to have none.
    size_t found = inputString.find("U000"); // after its backslash
    return found != inputString.npos && found > 0;
}

std::string ShowOffEmoji::GetPlaceHolderString(std::string_view inputString)
{
    return ToUtf8(ReplaceEmojis(inputString, [](std::u16string& shown, std::u16string_view) { shown += u"XX"; }));
}

void ShowOffEmoji::SetText(std::string_view s)
{
    DestroyAllChildren();
    std::vector<EmojiReplacement> replacements;
    auto& rects = EmojiAtlasInfo::Instance().GetEmojiRects();
    auto make = [&](std::u16string& shown, std::u16string_view emoji) {
        // The size before the blank is added is the blank's own index. In "a", an emoji of two
        // units and "b", the blank is at 1 and "b" moves from 3 to 2. The find succeeds because
        // EmojiAt matched in the same map.
        replacements.push_back({static_cast<int>(shown.size()), rects.find(emoji)->second});
        shown += EmojiAtlasInfo::PlaceholderChar;
    };
    Get<Text>()->SetText(ToUtf8(ReplaceEmojis(s, make)));
    if (replacements.empty()) return;
    // Not on this object: the text may be inactive, and must get its pictures all the same.
    placing = CoroutineHelper::Instance().StartRoutine(SetUITextThatHasEmoji(std::move(replacements)));
}

void ShowOffEmoji::DestroyAllChildren()
{
    // A routine still waiting would otherwise lay the old text's pictures over the new one.
    if (CoroutineHelper::HasInstance()) CoroutineHelper::Instance().StopRoutine(placing);
    Owner().DestroyChildren();
}

Routine ShowOffEmoji::SetUITextThatHasEmoji(std::vector<EmojiReplacement> replacements)
{
    co_await NextFrame(); // the text has its box by then
    for (auto& replacement : replacements) PlacePicture(replacement);
}

void ShowOffEmoji::PlacePicture(const EmojiReplacement& replacement)
{
    auto& units = Get<Text>()->LaidOut().Units();
    if (replacement.index >= static_cast<int>(units.size())) return; // cut off
    auto& place = units[replacement.index];
    Object& picture = Owner().AddChild("emoji");
    auto image = picture.Add<RawImage>();
    image->SetTexture(EmojiAtlas());
    image->SetUv(replacement.uv);
    picture.Rect()->SetSize(size);
    // The middle of the blank, which is as high as it is wide: a cursor at (0, 0) and a width of
    // 20 give (10, -10), before the offset.
    picture.SetLocalPosition(Vec3(place.cursor + Vec2(place.width, -place.width) / 2.0f + offset, 0));
}

void ShowChatText(Ref<Text> box, const std::string& text)
{
    auto emoji = box->Get<ShowOffEmoji>();
    if (emoji && ShowOffEmoji::HasEmoji(text)) return emoji->SetText(text);
    // The box may have shown emojis before; their pictures would stay over the plain text.
    if (emoji) emoji->DestroyAllChildren();
    box->SetText(text);
}

} // namespace NerioGame
