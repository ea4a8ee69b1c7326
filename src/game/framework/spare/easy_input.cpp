/*
 * Turns the pointer's presses and releases into calls to the registered listeners. A press that
 * reaches the scene is remembered in `touchAccepted` until the release, and a tap needs both ends
 * to pass. References that have become empty are skipped when telling and cleared out at the next
 * registration.
 */
#include "game/framework/spare/easy_input.h"

#include <algorithm>

#include "engine/core/input.h"
#include "engine/ui/events.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

namespace {

template<class T> void AddOnce(std::vector<Ref<T>>& all, const Ref<T>& one)
{
    std::erase_if(all, [](auto& each) { return !each; });
    if (std::ranges::find(all, one) == all.end()) all.push_back(one);
}

} // namespace

void EasyInput::Register(Ref<IEasyInputListener> listener)
{
    AddOnce(listeners, listener);
}

void EasyInput::UnRegister(Ref<IEasyInputListener> listener)
{
    std::erase(listeners, listener);
}

void EasyInput::AddIgnoreUI(Ref<Object> element)
{
    AddOnce(ignoreObjects, element);
}

void EasyInput::RemoveIgnoreUI(Ref<Object> element)
{
    std::erase(ignoreObjects, element);
}

void EasyInput::Update()
{
    if (Input::WentDown() && PassesToScene()) {
        touchAccepted = true;
        Tell(&IEasyInputListener::OnTouchBegan);
    }
    if (Input::WentUp()) {
        // The tap is told before the end of the touch, which listeners hear of even when the press
        // was not accepted.
        if (touchAccepted && PassesToScene()) Tell(&IEasyInputListener::OnTap);
        touchAccepted = false;
        Tell(&IEasyInputListener::OnTouchEnded);
    }
}

bool EasyInput::PassesToScene() const
{
    auto hits = EventSystem::InterfaceHitsAt(Input::Pointer());
    if (hits.empty()) return true;
    auto dialogs = GameEntry::UI()->Group("Default-0");
    // Only the front element is compared, so an ignored one beneath another doesn't help. Even an
    // ignored one blocks while the group counts two or more.
    return std::ranges::find(ignoreObjects, hits.front().object) != ignoreObjects.end() &&
           (!dialogs || dialogs->Count() <= 1);
}

void EasyInput::Tell(void (IEasyInputListener::*what)())
{
    // The loop runs over a copy, because a listener may register or unregister others while it is
    // being told. One removed during the loop still gets this call.
    for (auto& listener : std::vector(listeners)) {
        if (listener) ((*listener).*what)();
    }
}

} // namespace NerioGame
