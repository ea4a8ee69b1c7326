#include "engine/render/screen.h"

#include "engine/core/listeners.h"
#include "engine/core/main_thread.h"
#include "engine/core/per_run.h"

namespace engine {

namespace {

struct State
{
    int width = 1125, height = 2436;
    Box safeArea{0, 0, 1125, 2436};
    bool isTelling = false;
    Listeners<> listeners;
};

PerRun<State> state;

void TellLater()
{
    if (state->isTelling) return;
    state->isTelling = true;
    MainThread::Post([] {
        state->isTelling = false;
        state->listeners.Tell();
    });
}

} // namespace

int Screen::Width()
{
    return state->width;
}

int Screen::Height()
{
    return state->height;
}

Box Screen::SafeArea()
{
    return state->safeArea;
}

void Screen::Listen(const Action<>& onChanged)
{
    state->listeners.Add(onChanged);
}

void Screen::StopListening(const Action<>& onChanged)
{
    state->listeners.Remove(onChanged);
}

void Screen::SetSize(int width, int height)
{
    if (width == state->width && height == state->height) return;
    state->width = width;
    state->height = height;
    state->safeArea = {0, 0, static_cast<float>(width), static_cast<float>(height)};
    TellLater();
}

void Screen::SetSafeArea(Box area)
{
    if (area == state->safeArea) return;
    state->safeArea = area;
    TellLater();
}

} // namespace engine
