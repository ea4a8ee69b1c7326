/*
 * Keeps the screen's size and safe area and tells listeners of a change by a call posted to the
 * main thread, so several changes before it runs make one notice.
 */
#include "engine/render/screen.h"

#include "engine/core/listeners.h"
#include "engine/core/main_thread.h"
#include "engine/core/per_run.h"

namespace engine {

namespace {

struct ScreenState
{
    int width = 1125, height = 2436;
    Box safeArea{0, 0, 1125, 2436};
    bool isTelling = false;
    Listeners<> listeners;
};

PerRun<ScreenState> screen;

void TellLater()
{
    if (screen->isTelling) return;
    screen->isTelling = true;
    MainThread::Post([] {
        // Lowered before the listeners run, so that a change made by one of them posts another
        // notice.
        screen->isTelling = false;
        screen->listeners.Tell();
    });
}

} // namespace

int Screen::Width()
{
    return screen->width;
}

int Screen::Height()
{
    return screen->height;
}

Box Screen::SafeArea()
{
    return screen->safeArea;
}

void Screen::Listen(const Action<>& onChanged)
{
    screen->listeners.Add(onChanged);
}

void Screen::StopListening(const Action<>& onChanged)
{
    screen->listeners.Remove(onChanged);
}

void Screen::SetSize(int width, int height)
{
    if (width == screen->width && height == screen->height) return;
    screen->width = width;
    screen->height = height;
    screen->safeArea = {0, 0, static_cast<float>(width), static_cast<float>(height)};
    TellLater();
}

// Call this after SetSize, which overwrites the area when the size changes.
void Screen::SetSafeArea(Box area)
{
    if (area == screen->safeArea) return;
    screen->safeArea = area;
    TellLater();
}

} // namespace engine
