#pragma once

#include "engine/core/fields.h"
#include "engine/core/ordered_map.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A text with small pictures among its letters: "[smile]" and the other tags of Material/Emoji/emoji.txt. They show
// where its markup is on.
class EmojiText : public Text
{
    FIELDS(EmojiText, Text)
public:
    std::string emojiText() const; // with the two letters that make room in the place of every tag
    void BuildMesh(Mesh& mesh) override;

protected:
    void Created() override;
    std::string Wording() const override { return emojiText(); }
    bool HasBacking(int unit) const override;

private:
    struct EmojiIndexEntry // a square of the picture with all of them: shares of it, from the lower left
    {
        float x = 0, y = 0, size = 0;
    };
    using EmojiIndex = OrderedMap<std::string, EmojiIndexEntry>;
    static const EmojiIndex& Index();
    static EmojiIndex ReadIndex();

    void FindEmojis();
    static void PlaceEmoji(Vertex* quad, const EmojiIndexEntry& emoji);

    struct Emoji
    {
        int unit; // of the laid out text
        EmojiIndexEntry entry;
    };
    std::vector<Emoji> emojis; // in the order of the text
};

} // namespace NerioGame
