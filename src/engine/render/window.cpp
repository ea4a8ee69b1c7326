/*
 * Opens an SDL window with an OpenGL ES context, passes its events on to the game and sets the
 * pace of the frames. `State` owns what SDL and the card need and takes it down again, also when
 * the constructor throws halfway. `TakeEvents` notes whether the window can be seen, and
 * `WaitForNextFrame` sleeps differently by that. Offscreen there is no waiting, so frames follow
 * each other as fast as they are made.
 */
#include "engine/render/window.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <string_view>
#include <thread>
#include <utility>

#include <SDL.h>
#include <malloc.h>

#include "engine/core/clock.h"
#include "engine/core/date_time.h"
#include "engine/core/error.h"
#include "engine/core/frame.h"
#include "engine/core/input.h"
#include "engine/core/world.h"
#include "engine/render/card.h"
#include "engine/render/graphics.h"
#include "engine/render/screen.h"

namespace engine {

namespace {

using Time = std::chrono::steady_clock;

// Gives large blocks of memory back to the system as soon as they are freed. These are mostly pictures on their way to
// the graphics card.
[[maybe_unused]] const int picturesLeaveMemory = mallopt(M_MMAP_THRESHOLD, 1 << 20);

struct KeyName
{
    SDL_Keycode code;
    Key key;
};
// Several codes may stand for one key, but each code should stand here once, as the search stops
// at the first match.
constexpr KeyName keys[] = {{SDLK_ESCAPE, Key::Back},       {SDLK_AC_BACK, Key::Back},
                            {SDLK_RETURN, Key::Enter},      {SDLK_KP_ENTER, Key::Enter},
                            {SDLK_SPACE, Key::Space},       {SDLK_BACKSPACE, Key::Delete},
                            {SDLK_DELETE, Key::DeleteNext}, {SDLK_LEFT, Key::Left},
                            {SDLK_RIGHT, Key::Right},       {SDLK_UP, Key::Up},
                            {SDLK_DOWN, Key::Down},         {SDLK_HOME, Key::Home},
                            {SDLK_END, Key::End},           {SDLK_TAB, Key::Tab}};

void TellKey(SDL_Keycode code, bool down)
{
    // Keys of the table are told without a character. Letters and digits share `Key::Letter` and
    // are told apart by theirs, as SDL's codes for them are the ASCII ones. Other keys are
    // dropped.
    auto known = std::ranges::find(keys, code, &KeyName::code);
    if (known != std::end(keys))
        Input::KeyChanged(known->key, 0, down);
    else if ((code >= 'a' && code <= 'z') || (code >= '0' && code <= '9'))
        Input::KeyChanged(Key::Letter, static_cast<char>(code), down);
}

// The largest phone that fits the display beside the system's own bars.
float ScaleForDisplay(int width, int height)
{
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) != 0) return 1;
    constexpr float frame = 0.94f; // the window's title takes some
    // The tighter side decides. For 1080 x 1920 in a room of 1920 x 1040, the height gives 0.94 *
    // 1040 / 1920 = 0.509 and the width 1.67, so the window becomes 550 x 978.
    return std::min(frame * static_cast<float>(room.h) / static_cast<float>(height),
                    frame * static_cast<float>(room.w) / static_cast<float>(width));
}

int Scaled(int units, float scale)
{
    return static_cast<int>(std::lround(static_cast<float>(units) * scale));
}

} // namespace

struct Window::State
{
    ~State()
    {
        // The card goes first, while its context still exists, then the context before its window.
        card.reset();
        if (context) SDL_GL_DeleteContext(context);
        if (window) SDL_DestroyWindow(window);
        SDL_Quit();
    }

    // SDL counts from the upper left in window units, the game from the lower left in pixels. In a
    // window of 400 x 800 units with 800 x 1600 pixels, (100, 200) becomes (200, 1200).
    Vec2 ToPixels(int x, int y) const
    {
        int width = 1, height = 1;
        SDL_GetWindowSize(window, &width, &height);
        Vec2 size = Screen::Size();
        return {static_cast<float>(x) * size.x / static_cast<float>(width),
                size.y - static_cast<float>(y) * size.y / static_cast<float>(height)};
    }
    void ReadSize() const
    {
        int width = 0, height = 0;
        // On dense displays this is more than the window's size in units. An empty size is
        // skipped, so the screen keeps its last usable one.
        SDL_GL_GetDrawableSize(window, &width, &height);
        if (width > 0 && height > 0) Screen::SetSize(width, height);
    }
    void ButtonChanged(const SDL_MouseButtonEvent& event);
    void WindowChanged(const SDL_WindowEvent& event);
    void NoticeSleep();

    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    std::unique_ptr<Card> card;
    bool isOffscreen = false, isSeen = true;
    Uint32 unseenReleases = 0; // of which buttons; SDL still takes these for held, and leaves out their next press
    Time::time_point frameBegan = Time::now(), lastFrame = frameBegan;
    DateTime lastSeen = WallClock::Utc();
};

Window::Window(const Options& options) : m_state(std::make_unique<State>())
{
    m_state->isOffscreen = options.offscreen;
    auto check = [](bool fine) {
        if (!fine) throw Error(std::string("There is no way to draw here: ") + SDL_GetError());
    };
    // Hints for the video driver count only if set before `SDL_Init`.
    if (options.offscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"); // or Ctrl+C stops no program that takes no events
    check(SDL_Init(SDL_INIT_VIDEO) == 0);
    bool hasDisplay = SDL_GetCurrentVideoDriver() != std::string_view("offscreen"); // SDL's last resort
    if (!options.offscreen && !hasDisplay) throw Error("There is no display to open a window on.");
    // These describe the context to come and must be set before the window is created.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);

    // A given scale wins; offscreen the size is taken exactly; otherwise the window is fitted to
    // the display.
    float scale = options.scale > 0   ? options.scale
                  : options.offscreen ? 1
                                      : ScaleForDisplay(options.width, options.height);
    m_state->window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                       Scaled(options.width, scale), Scaled(options.height, scale),
                                       SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    check(m_state->window);
    m_state->context = SDL_GL_CreateContext(m_state->window);
    check(m_state->context);
    // On a display, swapping waits for its refresh; offscreen nothing should hold a frame up.
    SDL_GL_SetSwapInterval(options.offscreen ? 0 : 1);
    m_state->ReadSize();
    // Made after the context, which SDL has made current by creating it.
    m_state->card = std::make_unique<Card>(!options.offscreen);
}

// Stands here because the pointer can only delete a `State` whose definition is known.
Window::~Window() = default;

void Window::TakeEvents()
{
    SDL_Event event;
    // Empties the whole queue, so no event is left over for a later frame.
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
        case SDL_QUIT: Frame::Quit(); break;
        case SDL_WINDOWEVENT: m_state->WindowChanged(event.window); break;
        case SDL_MOUSEMOTION: Input::PointerMoved(m_state->ToPixels(event.motion.x, event.motion.y)); break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: m_state->ButtonChanged(event.button); break;
        case SDL_MOUSEWHEEL: Input::WheelTurned(event.wheel.preciseY); break;
        case SDL_KEYDOWN:
        // A held key sends `SDL_KEYDOWN` again and again, and these repeats are passed on as well.
        case SDL_KEYUP: TellKey(event.key.keysym.sym, event.type == SDL_KEYDOWN); break;
        case SDL_TEXTINPUT: Input::TextTyped(event.text.text); break;
        default: break;
        }
    }
}

void Window::State::ButtonChanged(const SDL_MouseButtonEvent& event)
{
    // SDL counts buttons from 1, so left becomes 0, middle 1 and right 2.
    int button = event.button - SDL_BUTTON_LEFT;
    Uint32 bit = SDL_BUTTON(event.button);
    // The pointer moves first, so the press or release happens where the event says.
    Input::PointerMoved(ToPixels(event.x, event.y));
    // After a release that SDL missed, the next click may arrive as a mere release. The press is
    // told first then, so that the game gets the pair. The bit is cleared at once, as SDL is right
    // about the button again from here on.
    if (unseenReleases & bit) Input::PointerChanged(button, true);
    unseenReleases &= ~bit;
    Input::PointerChanged(button, event.type == SDL_MOUSEBUTTONDOWN);
}

void Window::State::WindowChanged(const SDL_WindowEvent& event)
{
    switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED: ReadSize(); break;
    case SDL_WINDOWEVENT_FOCUS_GAINED: Frame::Focus(true); break;
    case SDL_WINDOWEVENT_FOCUS_LOST: Frame::Focus(false); break;
    case SDL_WINDOWEVENT_HIDDEN:
    case SDL_WINDOWEVENT_MINIMIZED:
        isSeen = false;
        Frame::Pause(true);
        break;
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_RESTORED:
        isSeen = true;
        // What SDL believes to be held, less what really is: buttons let go while the window
        // couldn't be seen.
        unseenReleases = SDL_GetMouseState(nullptr, nullptr) & ~SDL_GetGlobalMouseState(nullptr, nullptr);
        Frame::Pause(false);
        break;
    default: break;
    }
}

bool Window::IsSeen() const
{
    return m_state->isSeen;
}

// A frame that lacks pictures isn't shown: the last one stays until they are there.
void Window::Show()
{
    if (Graphics::HeldBack() == 0) SDL_GL_SwapWindow(m_state->window);
}

// Nothing tells the game that the computer has slept, and the frames' clock stands still meanwhile. So this looks at
// the time of day.
void Window::State::NoticeSleep()
{
    constexpr double nap = 5; // s
    DateTime now = WallClock::Utc();
    // The time is stored at each call, so this is the gap since the last one. Waiting unseen takes
    // at most about a second a frame and doesn't count as sleep. While unseen, nothing is told,
    // since the window's return ends the pause anyway.
    bool hasSlept = (now - std::exchange(lastSeen, now)).TotalSeconds() > nap;
    if (hasSlept && isSeen) World::Get().TellPaused(false); // all catch up as after a pause
}

double Window::WaitForNextFrame()
{
    double length = 1.0 / Clock::FrameRate();
    // The nominal length is returned, so offscreen time runs evenly however long a frame takes to
    // make.
    if (m_state->isOffscreen) return length;
    if (m_state->isSeen) {
        // Counted from the planned beginning of the last frame. At 60 frames a second, one that
        // wakes 2 ms late still counts as begun on time, so the next is due in 14.7 ms; one that
        // is 40 ms late starts a new count.
        auto next =
            m_state->frameBegan + std::chrono::duration_cast<Time::duration>(std::chrono::duration<double>(length));
        std::this_thread::sleep_until(next);
        // If the frame begins a moment too late, the next one comes earlier. After a long frame the rhythm begins anew.
        m_state->frameBegan = Time::now() - next < next - m_state->frameBegan ? next : Time::now();
    } else {
        // Sleeps until an event comes, or a second at most. With no place to put it, the event
        // stays in the queue for `TakeEvents`.
        SDL_WaitEventTimeout(nullptr, 1000);
        m_state->frameBegan = Time::now();
    }
    m_state->NoticeSleep();
    // The time from beginning to beginning, in seconds; storing the new one makes the lengths add
    // up without gaps.
    return std::chrono::duration<double>(m_state->frameBegan - std::exchange(m_state->lastFrame, m_state->frameBegan))
        .count();
}

} // namespace engine
