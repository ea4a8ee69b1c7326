#pragma once

#include "game/boot/procedure_base.h"

namespace NerioGame {

// In the story.
class ProcedureStory : public ProcedureBase
{
public:
    void OnEnter(app::Procedures& owner) override;
};

} // namespace NerioGame
