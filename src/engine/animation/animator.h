#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/fields.h"

namespace engine {

// States with key frames over the fields of what lies below, changed by parameters. Described in an .anim.json file.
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

// Missing parameters and states are no error.
class Animator : public Component
{
    FIELDS(Animator, Component, m_data, speed)
public:
    Animator();
    ~Animator() override;

    Ptr<AnimatorData> Data() const { return m_data; }
    void SetData(Ptr<AnimatorData> data);
    void SetTrigger(std::string_view name);
    void ResetTrigger(std::string_view name);
    void SetInteger(std::string_view name, int value);
    void SetFloat(std::string_view name, float value);
    void SetBool(std::string_view name, bool value);
    void Play(std::string_view state, float fraction = 0);
    std::string State() const;
    float Fraction() const; // of the state's length; beyond 1 when it loops
    float Length(std::string_view clip) const;
    bool IsInTransition() const;

    float speed = 1;

protected:
    void Activated() override; // starts anew from the first state
    void Deactivated() override;

private:
    struct Playing;
    Ptr<AnimatorData> m_data;
    std::unique_ptr<Playing> m_playing;
};

} // namespace engine
