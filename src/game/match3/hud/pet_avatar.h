#pragma once

#include <string_view>

#include "engine/animation/skeleton.h"
#include "engine/core/timer.h"
#include "game/framework/prelude.h"

namespace MatchGame::UI {

// The moods of the dog beside the goals
enum class DogState : int32_t
{
    Idle,
    gaoxing, // pleased
    yihuo,   // puzzled
    danxin,  // worried
    kelian   // pleading
};

// The dog that goes along with the player. Most moods pass by themselves.
class PetAvatar : public Component
{
    FIELDS(PetAvatar, Component, figure, gaoxingTime, yihuoTime, danxinTime)
public:
    void PlayDog(DogState state); // a new mood is heard, too
    void Reassure();              // ends every mood but joy

    DogState curDogstate = DogState::Idle;

private:
    struct Mood
    {
        std::string_view animation, sound = {};
        float seconds = 0; // 0: it stays
    };
    Mood MoodOf(DogState state) const;

    Ref<SkeletonGraphic> figure;
    float gaoxingTime = 1.2f, yihuoTime = 4, danxinTime = 4; // s
    TimerHandle backToIdle;
};

} // namespace MatchGame::UI
