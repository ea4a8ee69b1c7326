#pragma once

#include <vector>

#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

struct IEasyInputListener
{
    virtual ~IEasyInputListener() = default;
    virtual void OnTouchBegan() = 0;
    virtual void OnTouchEnded() = 0; // of any touch
    virtual void OnTap() = 0;        // the scene was touched from the beginning to the end
};

// Tells touches of the scene from those of the interface. Some interface elements don't stand in the way.
class EasyInput : public MonoSingleton<EasyInput>
{
public:
    void Register(Ref<IEasyInputListener> listener); // `{this, this}`; twice counts once
    void UnRegister(Ref<IEasyInputListener> listener);
    void AddIgnoreUI(Ref<Object> element);
    void RemoveIgnoreUI(Ref<Object> element);

private:
    void Update() override;
    bool PassesToScene() const;
    void Tell(void (IEasyInputListener::*what)());

    std::vector<Ref<Object>> ignoreObjects;
    std::vector<Ref<IEasyInputListener>> listeners;
    bool touchAccepted = false;
};

} // namespace NerioGame
