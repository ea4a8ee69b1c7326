#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/routine.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Ends a chapter: she turns round once, and stands there in all that the chapter has brought her. Then the scene leaves
// by itself.
class ChapterFinishSkinManager : public Component
{
    FIELDS(ChapterFinishSkinManager, Component, ParticleObj)
protected:
    void Created() override;
    void Started() override;

private:
    Routine PlayChangeAnimation();
    void ShowCharacter();
    void VuroMoveAnimation();
    void DressWhileTurned();
    void Dress();
    void PlayParticle();
    void ChangeScene();
    Action<const std::string&> OnceCovered(Action<const std::string&> leave);

    Ref<Object> ParticleObj;
    Ref<MixAndMatchSkinBaseManager> SkinMixer; // bare until she turns
    bool isDressed = false;
};

} // namespace NerioGame
