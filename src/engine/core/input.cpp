/*
 * Collects what the window reports about pointer, buttons, keys, text and wheel, and turns it into
 * one steady picture per frame. The reporting functions only append to `reports`. `Sample` clears
 * what happened in the frame before, then lets `Take` apply the reports in order until one has to
 * wait. The queries read the result, so their answers hold from one `Sample` to the next, unless
 * `Forget` comes between.
 */
#include "engine/core/input.h"

#include <algorithm>
#include <array>
#include <utility>
#include <vector>

#include "engine/core/per_run.h"

namespace engine {

namespace {

constexpr int characterCount = 128;

// A button or key and what happened to it in this frame. `InputState::Change` lets through one
// change of direction per frame, so `wentDown` and `wentUp` are not both set.
struct Switch
{
    bool isDown = false, wentDown = false, wentUp = false, isStruck = false;

    bool HasChanged() const { return wentDown || wentUp; }
    void Change(bool down)
    {
        // Comes before the early return, so that a held key which repeats is struck again without
        // going down again.
        isStruck = isStruck || down;
        if (down == isDown) return; // it is held and repeats, or its press wasn't taken
        (down ? wentDown : wentUp) = true;
        isDown = down;
    }
    void BeginFrame() { wentDown = wentUp = isStruck = false; }
};

struct Report
{
    enum class Kind
    {
        Moved,
        Button,
        Key,
        Typed,
        Wheel
    };
    Kind kind;
    Vec2 position{0};
    int button = 0;
    Key key = Key::None;
    char letter = 0;
    bool down = false;
    std::string text = {};
};

struct InputState
{
    std::vector<Report> reports;
    Vec2 pointer{-1}; // outside, until it is first seen
    Vec2 moved{0};
    std::array<Switch, Input::buttonCount> buttons;
    std::array<Switch, static_cast<size_t>(Key::Count)> keys;
    std::array<Switch, characterCount> letters;
    float wheel = 0;
    std::string typed;

    // False when it has to wait for the next frame: the same button has changed in this one, or the pointer moves on
    // from where one has.
    bool Take(Report& report)
    {
        switch (report.kind) {
        case Report::Kind::Moved:
            // A press at (10, 10) and then a move to (50, 10) in one frame leave the pointer at
            // (10, 10) until the next, so the press is seen where it fell.
            if (report.position != pointer && std::ranges::any_of(buttons, &Switch::HasChanged)) return false;
            pointer = report.position;
            return true;
        case Report::Kind::Wheel: wheel += report.position.y; return true;
        case Report::Kind::Typed: typed += report.text; return true;
        case Report::Kind::Button:
            // A refused press counts as taken and is gone. Releases are not asked about, so a
            // button that was already held can still come up.
            return (report.down && !Input::takesPresses()) || Change(buttons[report.button], report.down);
        case Report::Kind::Key: break;
        }
        // A report with a letter changes the letter's switch alone; its `key` is then left
        // untouched.
        bool hasLetter = report.letter > 0;
        Switch& button = hasLetter ? letters[report.letter] : keys[static_cast<size_t>(report.key)];
        return Change(button, report.down);
    }

    static bool Change(Switch& button, bool down)
    {
        // For a press and release in one frame, the press sets `wentDown`, and the release finds a
        // change in the other direction and waits. In the next frame it sets `wentUp`.
        if (button.HasChanged() && button.isDown != down) return false;
        button.Change(down);
        return true;
    }
};

PerRun<InputState> input;

const Switch* ButtonAt(int button)
{
    return button >= 0 && button < Input::buttonCount ? &input->buttons[button] : nullptr;
}

const Switch& LetterAt(char letter)
{
    // `Take` changes letters above 0 only, so slot 0 stays up and answers for zero and negative
    // characters.
    return input->letters[letter > 0 ? letter : 0];
}

} // namespace

Vec2 Input::Pointer()
{
    return input->pointer;
}

Vec2 Input::Moved()
{
    return input->moved;
}

bool Input::IsDown(int button)
{
    auto* found = ButtonAt(button);
    return found && found->isDown;
}

bool Input::WentDown(int button)
{
    auto* found = ButtonAt(button);
    return found && found->wentDown;
}

bool Input::WentUp(int button)
{
    auto* found = ButtonAt(button);
    return found && found->wentUp;
}

bool Input::IsDown(Key key)
{
    return input->keys[static_cast<size_t>(key)].isDown;
}

bool Input::WentDown(Key key)
{
    return input->keys[static_cast<size_t>(key)].wentDown;
}

bool Input::WentUp(Key key)
{
    return input->keys[static_cast<size_t>(key)].wentUp;
}

bool Input::IsStruck(Key key)
{
    return input->keys[static_cast<size_t>(key)].isStruck;
}

bool Input::IsDown(char letter)
{
    return LetterAt(letter).isDown;
}

bool Input::WentDown(char letter)
{
    return LetterAt(letter).wentDown;
}

float Input::Wheel()
{
    return input->wheel;
}

const std::string& Input::Typed()
{
    return input->typed;
}

void Input::PointerMoved(Vec2 position)
{
    input->reports.push_back({.kind = Report::Kind::Moved, .position = position});
}

void Input::PointerChanged(int button, bool down)
{
    // Other numbers are dropped here, since `Take` uses the number as an index without checking
    // it.
    if (ButtonAt(button)) input->reports.push_back({.kind = Report::Kind::Button, .button = button, .down = down});
}

void Input::KeyChanged(Key key, char letter, bool down)
{
    input->reports.push_back({.kind = Report::Kind::Key, .key = key, .letter = letter, .down = down});
}

void Input::TextTyped(const char* utf8)
{
    input->reports.push_back({.kind = Report::Kind::Typed, .text = utf8});
}

void Input::WheelTurned(float lines)
{
    input->reports.push_back({.kind = Report::Kind::Wheel, .position = {0, lines}});
}

// Reports that are still queued go as well; only the pointer's position is kept.
void Input::Forget()
{
    *input = {.pointer = input->pointer};
}

void Input::Sample()
{
    InputState& now = *input;
    for (Switch& button : now.buttons) button.BeginFrame();
    for (Switch& key : now.keys) key.BeginFrame();
    for (Switch& letter : now.letters) letter.BeginFrame();
    now.wheel = 0;
    now.typed.clear();

    Vec2 before = now.pointer;
    size_t taken = 0;
    while (taken < now.reports.size() && now.Take(now.reports[taken])) ++taken;
    // What lies behind a waiting report waits too, so the order of events is kept.
    now.reports.erase(now.reports.begin(), now.reports.begin() + taken);
    now.moved = now.pointer - before;
}

} // namespace engine
