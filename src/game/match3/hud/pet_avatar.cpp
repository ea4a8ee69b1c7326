/*
 * Turns a mood into an animation, a sound and a duration, and plays them. PlayDog looks the mood
 * up in MoodOf and, if it has a duration, sets a timer that calls PlayDog again with Idle.
 */
#include "game/match3/hud/pet_avatar.h"

#include "game/match3/board/sound_manager.h"

namespace MatchGame::UI {

REGISTER_TYPE(PetAvatar);

PetAvatar::Mood PetAvatar::MoodOf(DogState state) const
{
    switch (state) {
    case DogState::gaoxing: return {"tantou", "bage_gaoxing", gaoxingTime};
    case DogState::yihuo: return {"yihuo", "bage_yihuo", yihuoTime};
    case DogState::danxin: return {"danxin", "bage_danxin", danxinTime};
    case DogState::kelian: return {"kelian", "bage_kelian"};
    default: return {"idle"};
    }
}

void PetAvatar::PlayDog(DogState state)
{
    Mood mood = MoodOf(state);
    // The timer of the mood before would otherwise cut the new one short.
    backToIdle.Cancel();
    figure->Play(mood.animation, true);
    // Repeating the current mood restarts its animation and its time, but stays silent.
    if (state != curDogstate && !mood.sound.empty()) SoundManager::Instance().PlaySound(mood.sound);
    curDogstate = state;
    if (mood.seconds > 0) backToIdle = StartTimer(this, mood.seconds, Bind(this, [this] { PlayDog(DogState::Idle); }));
}

void PetAvatar::Reassure()
{
    if (curDogstate != DogState::gaoxing) PlayDog(DogState::Idle);
}

} // namespace MatchGame::UI
