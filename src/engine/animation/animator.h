#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/animation/moving.h"
#include "engine/core/component.h"
#include "engine/core/effect.h"
#include "engine/core/fields.h"

namespace engine {

// States that move what lies below an object, and the parameters that lead from one to the next.
class AnimatorData : public Tracked
{
public:
    AnimatorData();
    ~AnimatorData() override;

    struct Content;
    std::unique_ptr<Content> content;
};

template<> struct AssetLoader<AnimatorData>
{
    static AnimatorData* Load(std::string_view path);
};

// Missing parameters, states, objects and fields are no error. It starts anew from the first state each time its object
// becomes active; while the object is inactive, all calls are ignored. If only the component is disabled, it stands
// still and goes on from there later.
class Animator : public Component, public EffectPart, private Moving
{
    FIELDS(Animator, Component, m_data, speed)
public:
    Animator();
    ~Animator() override;

    Ptr<AnimatorData> Data() const { return m_data; }
    void SetData(Ptr<AnimatorData> data);
    void SetTrigger(std::string_view name); // stays set until it has led to a state
    void ResetTrigger(std::string_view name);
    void SetInteger(std::string_view name, int value) { SetFloat(name, static_cast<float>(value)); }
    void SetFloat(std::string_view name, float value);
    void SetBool(std::string_view name, bool value) { SetFloat(name, value); }
    void Play(std::string_view state, float fraction = 0);
    std::string State() const;
    bool IsPlaying() const override; // false while it stands at the end of a state

    float speed = 1;

protected:
    void Activated() override;
    void Deactivated() override;

private:
    class Playing;
    void Move() override;
    void TellNotices() override;
    bool TakesOrders() const; // also while only the component is disabled

    Ptr<AnimatorData> m_data;
    std::shared_ptr<Playing> m_playing;
    uint32_t m_playsIn = 0; // the object's `ActivityVersion`
};

} // namespace engine
