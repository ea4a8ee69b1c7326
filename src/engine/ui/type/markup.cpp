/*
 * Cuts a text into runs that cover all its units in order, without gaps. Candidates between "<"
 * and ">" are first collected and parsed, then opening and closing tags are paired, and at last
 * the text is walked once more with a stack of open tags for each kind, whose tops give a run its
 * look. A tag that found no partner is passed over in that walk, so its characters end up in the
 * letters around it.
 */
#include "engine/ui/type/markup.h"

#include <algorithm>
#include <string>

#include "engine/core/fields.h"
#include "engine/core/text.h"

namespace engine {

namespace {

// The last entry is the number of kinds: it sizes the arrays of stacks and stands in a new tag
// until its body has been read.
enum TagKind
{
    ColorTag,
    SizeTag,
    BoldTag,
    ItalicTag,
    QuadTag,
    TagKinds
};

struct Tag
{
    TagKind kind;
    bool closes = false;
    bool counts = false; // it has its partner
    // Units in the text, brackets included; `end` is one past the ">".
    int first = 0, end = 0;
    Color32 color;
    float size = 0, aspect = 1;
};

constexpr size_t longestTag = 200; // a "<" without an end is not looked for through a whole story

std::optional<Color32> NamedColor(std::string_view name)
{
    static constexpr std::pair<std::string_view, Color32> names[] = {
        {"white", {255, 255, 255}}, {"black", {0, 0, 0}},      {"red", {255, 0, 0}},       {"green", {0, 128, 0}},
        {"blue", {0, 0, 255}},      {"yellow", {255, 255, 0}}, {"orange", {255, 165, 0}},  {"grey", {128, 128, 128}},
        {"cyan", {0, 255, 255}},    {"purple", {128, 0, 128}}, {"magenta", {255, 0, 255}},
    };
    for (auto& [known, color] : names) {
        if (known == name) return color;
    }
    return std::nullopt;
}

bool ReadColor(std::string_view value, Color32& color)
{
    // A "#" with 6 or 8 digits makes 7 or 9 characters; other lengths are refused before the
    // digits are read.
    if (value.starts_with('#')) {
        Color read;
        if ((value.size() != 7 && value.size() != 9) || !ReadLiteral(value, read)) return false;
        color = ToBytes(read);
        return true;
    }
    auto named = NamedColor(value);
    if (named) color = *named;
    return named.has_value();
}

// The name is passed with its leading blank and "=", so that " size=" in "quad name=coin size=20
// /" gives "20". A missing attribute and one without a value both give an empty view.
std::string_view Attribute(std::string_view tag, std::string_view name)
{
    size_t at = tag.find(name);
    if (at == std::string_view::npos) return {};
    tag.remove_prefix(at + name.size());
    return tag.substr(0, tag.find_first_of(" /"));
}

bool ReadQuad(std::string_view body, Tag& tag)
{
    if (!body.ends_with('/')) return false;
    auto width = Attribute(body, " width=");
    // A quad without a size keeps 0 and later takes the size that applies around it; one that
    // can't be read spoils the whole tag.
    if (auto size = Attribute(body, " size="); !size.empty() && !ReadNumber(size, tag.size)) return false;
    return width.empty() || ReadNumber(width, tag.aspect);
}

// What stands between "<" and ">".
bool ReadBody(std::string_view body, Tag& tag)
{
    tag.closes = body.starts_with('/');
    if (tag.closes) body.remove_prefix(1);
    static constexpr std::pair<std::string_view, TagKind> plain[] = {
        {"color", ColorTag}, {"size", SizeTag}, {"b", BoldTag}, {"i", ItalicTag}};
    for (auto& [name, kind] : plain) {
        // An opening "color" or "size" without a value is no tag, while a closing one must be the
        // bare name: "/color" is read, "/color=red" isn't.
        bool needsValue = !tag.closes && (kind == ColorTag || kind == SizeTag);
        if (!needsValue && body == name) return tag.kind = kind, true;
    }
    if (tag.closes) return false;
    if (body.starts_with("color=")) return tag.kind = ColorTag, ReadColor(body.substr(6), tag.color);
    if (body.starts_with("size=")) {
        return tag.kind = SizeTag, ReadNumber(body.substr(5), tag.size) && tag.size > 0;
    }
    return body.starts_with("quad ") && (tag.kind = QuadTag, ReadQuad(body, tag));
}

void FindTags(std::u16string_view text, std::vector<Tag>& tags)
{
    for (size_t at = 0; (at = text.find(u'<', at)) != text.npos; ++at) {
        // The view is cut at its end, not at its start, so the place found counts from the start
        // of the text. In "a < b <i>" the first "<" meets another before any ">" and is dropped;
        // the search then goes on from the second.
        size_t end = text.substr(0, at + longestTag).find_first_of(u"<>", at + 1);
        if (end == text.npos || text[end] == u'<') continue;
        Tag tag{.kind = TagKinds, .first = static_cast<int>(at), .end = static_cast<int>(end) + 1};
        if (ReadBody(ToUtf8(text.substr(at + 1, end - at - 1)), tag)) tags.push_back(tag);
    }
}

void FindPartners(std::vector<Tag>& tags)
{
    // The stacks point into `tags`, which must not grow meanwhile.
    std::vector<Tag*> open[TagKinds];
    for (Tag& tag : tags) {
        if (tag.kind == QuadTag) {
            tag.counts = true;
        } else if (!tag.closes) {
            open[tag.kind].push_back(&tag);
        } else if (!open[tag.kind].empty()) {
            // Kinds don't see each other, so in "<b>x<i>y</b>z</i>" all four tags count. In
            // "<b><b>x</b>" the inner opening tag is taken and the outer one stays text.
            tag.counts = open[tag.kind].back()->counts = true;
            open[tag.kind].pop_back();
        }
    }
}

} // namespace

void ReadMarkup(std::u16string_view text, bool hasMarkup, std::vector<MarkupRun>& runs)
{
    runs.clear();
    std::vector<Tag> tags;
    if (hasMarkup) FindTags(text, tags);
    FindPartners(tags);

    std::vector<const Tag*> open[TagKinds];
    int from = 0;
    // Closes the stretch from `from` up to `end` with the innermost open tag of each kind. The
    // reference it returns holds until the next run is added.
    auto add = [&](MarkupRun::Kind kind, int end) -> MarkupRun& {
        MarkupRun& run = runs.emplace_back(MarkupRun{.kind = kind, .first = from, .end = end});
        if (!open[SizeTag].empty()) run.size = open[SizeTag].back()->size;
        if (!open[ColorTag].empty()) run.color = open[ColorTag].back()->color;
        run.bold = !open[BoldTag].empty();
        run.italic = !open[ItalicTag].empty();
        from = end;
        return run;
    };
    for (const Tag& tag : tags) {
        if (!tag.counts) continue;
        // Tags that touch leave no empty run between them.
        if (tag.first > from) add(MarkupRun::Kind::Letters, tag.first);
        if (tag.kind == QuadTag) {
            MarkupRun& picture = add(MarkupRun::Kind::Picture, tag.end);
            if (tag.size > 0) picture.size = tag.size;
            picture.aspect = tag.aspect;
            continue;
        }
        // The tag's own run is added before the stack changes. "a<b>c</b>" gives letters 0-1, a
        // tag 1-4, bold letters 4-5 and a tag 5-9.
        add(MarkupRun::Kind::Tag, tag.end);
        if (tag.closes)
            open[tag.kind].pop_back();
        else
            open[tag.kind].push_back(&tag);
    }
    if (from < static_cast<int>(text.size())) add(MarkupRun::Kind::Letters, static_cast<int>(text.size()));
}

} // namespace engine
