/*
 * Lets the player edit a line of text held twice: as UTF-8 in m_text for the outside, and as
 * UTF-16 in m_units, by whose units the cursor and the limit count. Typing, erasing and SetText
 * all end in Replace, which rebuilds m_text, shows it, moves the cursor and then calls `changed`.
 * While the field has the focus, Update takes the typed characters first, then the keys, then
 * redraws the mark. One image serves as the blinking cursor and as the selection, which is either
 * the whole text or nothing.
 */
#include "engine/ui/input_field.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/clock.h"
#include "engine/core/input.h"
#include "engine/core/text.h"
#include "engine/ui/image.h"

namespace engine {

REGISTER_TYPE(InputField);

namespace {

constexpr double blink = 0.5; // seconds
constexpr float cursorWidth = 1.5f;
constexpr Color cursorColor{0.427f, 0.247f, 0.627f, 1};
constexpr Color selectionColor{0.341f, 0.722f, 1, 0.4f};

bool IsSecondHalf(char16_t unit)
{
    // A character beyond 0xFFFF takes two units, the second from 0xDC00 to 0xDFFF: 0xDE00 & 0xFC00
    // gives 0xDC00.
    return (unit & 0xFC00) == 0xDC00;
}

} // namespace

void InputField::Created()
{
    // Written tags have to stay visible text, or the label's units would no longer match m_units.
    if (label) label->SetMarkup(false);
    m_units = ToUnits(m_text);
    m_cursor = Length();
    Show();
}

void InputField::Activated()
{
    Selectable::Activated();
    ShowMark();
}

void InputField::Deactivated()
{
    m_isFocused = m_allSelected = false;
    if (EventSystem::Selected() == &Owner()) EventSystem::Select(nullptr);
    Selectable::Deactivated();
}

void InputField::SetText(std::string_view text)
{
    std::u16string units = ToUnits(text);
    // The same text again neither moves the cursor nor calls `changed`.
    if (units != m_units) Replace(0, Length(), units);
}

void InputField::OnPointerClick(const PointerEvent& event)
{
    // The tap that selects the field also arrives here as a click. The flag is used up even on an
    // early return, so that this first tap keeps the whole text selected and the next one places
    // the cursor.
    bool wasSelectedByThisTap = std::exchange(m_isNewlySelected, false);
    if (!m_isFocused || wasSelectedByThisTap || !label) return;
    m_allSelected = false;
    MoveCursor(label->LaidOut().UnitAt(label->Owner().ToLocal(event.hit.world)));
}

void InputField::OnSelected()
{
    // Being selected again while focused must not select the whole text anew.
    if (m_isFocused || !IsInteractable()) return;
    m_isFocused = m_isNewlySelected = true;
    // With no text there is nothing to mark, so the plain cursor shows.
    m_allSelected = Length() > 0;
    MoveCursor(Length());
}

void InputField::OnDeselected()
{
    m_isFocused = m_allSelected = false;
    ShowMark();
}

// Writing

void InputField::Update()
{
    if (!m_isFocused) return;
    if (!Input::Typed().empty()) Type(ToUnits(Input::Typed()));
    FollowKeys();
    ShowMark();

    bool submits = Input::WentDown(Key::Enter);
    if (submits || Input::WentDown(Key::Back)) EventSystem::Select(nullptr);
    if (submits) submitted(m_text); // last: it may destroy the field
}

void InputField::FollowKeys()
{
    // The neighbours of the cursor, a whole character away. In "a" plus a pair, from unit 3
    // `before` becomes 2, which is a second half, and so 1; from unit 1 `after` becomes 2 and so
    // 3.
    int before = std::max(m_cursor - 1, 0), after = std::min(m_cursor + 1, Length());
    if (before > 0 && IsSecondHalf(m_units[before])) --before;
    if (after < Length() && IsSecondHalf(m_units[after])) ++after;

    bool erasesBefore = Input::IsStruck(Key::Delete), erasesAfter = Input::IsStruck(Key::DeleteNext);
    if (m_allSelected && (erasesBefore || erasesAfter)) return Replace(0, Length(), {});
    // At the very start `before` equals the cursor, and Replace returns without doing anything.
    if (erasesBefore) return Replace(before, m_cursor, {});
    if (erasesAfter) return Replace(m_cursor, after, {});

    static constexpr Key keys[] = {Key::Left, Key::Right, Key::Home, Key::End};
    // The goals are fixed before the loop, so when two of these keys are struck in one frame the
    // later in the list wins.
    const int goals[] = {before, after, 0, Length()};
    for (int i = 0; i < 4; ++i) {
        if (!Input::IsStruck(keys[i])) continue;
        m_allSelected = false;
        MoveCursor(goals[i]);
    }
}

void InputField::Type(std::u16string_view typed)
{
    std::u16string fitting;
    for (char16_t unit : typed) {
        bool isDigit = unit >= u'0' && unit <= u'9';
        // A minus counts just as the first of what is typed, and where it lands at the start:
        // typing "-5" over a selection passes whole, "5-" gives "5".
        bool isMinus = unit == u'-' && fitting.empty() && (m_cursor == 0 || m_allSelected);
        // Units below the space are control characters, such as line breaks and tabs, and are
        // dropped.
        if (accepts == Accepts::Digits ? isDigit || isMinus : unit >= u' ') fitting += unit;
    }
    if (fitting.empty()) return;
    if (m_allSelected)
        Replace(0, Length(), fitting);
    else
        Replace(m_cursor, m_cursor, fitting);
}

void InputField::Replace(int from, int end, std::u16string_view with)
{
    // The removed units make room again: with a limit of 5, a length of 5 and units 1 to 3
    // replaced, 2 fit. A text already longer than the limit gives 0 instead of a negative number.
    size_t room = limit > 0 ? std::max(limit - Length() + end - from, 0) : with.size();
    if (room < with.size() && room > 0 && IsSecondHalf(with[room])) --room; // never half a pair
    with = with.substr(0, room);
    // Nothing removed and nothing that fits is no change, so `changed` stays silent.
    if (from == end && with.empty()) return;

    m_units.replace(from, end - from, with);
    m_text = ToUtf8(m_units);
    m_allSelected = false;
    Show();
    // Comes after Show, because placing the mark asks the label for the layout of the new text.
    MoveCursor(from + static_cast<int>(with.size()));
    changed(m_text);
}

// Showing

void InputField::Show()
{
    constexpr std::string_view dot = "•";
    std::string dots;
    if (accepts == Accepts::Password) {
        // One dot for each unit, not for each character, so that positions in the label equal
        // those in m_units.
        for (int i = 0; i < Length(); ++i) dots += dot;
    }
    if (label) label->SetText(accepts == Accepts::Password ? dots : m_text);
    if (placeholder) placeholder->SetEnabled(m_units.empty());
}

void InputField::MoveCursor(int unit)
{
    m_cursor = std::clamp(unit, 0, Length());
    // Restarts the blinking, so the cursor is visible right after each move.
    m_cursorMoved = Clock::RealNow();
    ShowMark();
}

void InputField::ShowMark()
{
    // The mark is made at the first focus; from then on this also runs without focus, to hide it.
    if (!label || (!m_isFocused && !m_mark)) return;
    if (!m_mark) {
        auto known = label->Find("cursor");
        m_mark = (known ? *known : label->Owner().AddChild("cursor")).GetOrAdd<Image>();
        m_mark->Rect()->SetAnchors(label->Rect()->Pivot(), label->Rect()->Pivot());
        // The pivot is the upper left corner, so the mark grows to the right and down from
        // `corner`.
        m_mark->Rect()->SetPivot({0, 1});
    }
    // On for the first half second, off for the next: after 0.3 s the quotient is 0.6, after 0.7 s
    // it is 1.4, after 1.1 s it is 2.2 and wraps to 0.2.
    bool isOn = m_isFocused && (m_allSelected || std::fmod((Clock::RealNow() - m_cursorMoved) / blink, 2) < 1);
    m_mark->SetTint((m_allSelected ? selectionColor : cursorColor) * Color{1, 1, 1, isOn ? 1.0f : 0.0f});

    const TextLayout& layout = label->LaidOut();
    // Relies on the layout having at least one line, even for an empty text.
    const TextLine& last = layout.Lines().back();
    Vec2 corner = layout.CursorAt(m_cursor), size(cursorWidth, last.height);
    if (m_allSelected) {
        corner = {last.left, layout.Lines().front().top};
        // Y grows upwards: lines with tops at 0 and -20, each 20 high, give 0 + 20 + 20 = 40.
        size = {last.width, corner.y - last.top + last.height};
        for (const TextLine& line : layout.Lines()) {
            corner.x = std::min(corner.x, line.left);
            size.x = std::max(size.x, line.width);
        }
    }
    m_mark->Rect()->SetPosition(corner);
    m_mark->Rect()->SetSize(size);
}

} // namespace engine
