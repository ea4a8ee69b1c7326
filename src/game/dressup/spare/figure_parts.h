#pragma once

#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Names that a figure's template may give to its mixer. The first is always the second character.
class EmmaSkinManager : public MixAndMatchSkinBaseManager
{
    FIELDS(EmmaSkinManager, MixAndMatchSkinBaseManager)
protected:
    void Created() override
    {
        MixAndMatchSkinBaseManager::Created();
        characterID = 2;
    }
};
class RoleSkinManager : public MixAndMatchSkinBaseManager
{
    FIELDS(RoleSkinManager, MixAndMatchSkinBaseManager)
};

// Marks of figures and their effects, without a behaviour of their own
class SetSpineMatShader : public Component
{
    FIELDS(SetSpineMatShader, Component)
};
class SpineParticle : public Component
{
    FIELDS(SpineParticle, Component)
};

} // namespace NerioGame
