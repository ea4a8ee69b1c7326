/*
 * Declares the procedure that is current during a level: it names the level's scene and handles
 * entering and leaving.
 */
#pragma once

#include "game/scenes/procedure_base.h"

namespace NerioGame {

// In a level.
class ProcedureCandyScene : public ProcedureBase
{
public:
    std::string_view SceneKey() const override { return Constant::Config::CandyScene; }
    void OnEnter(app::Procedures& owner) override;
    void OnLeave(app::Procedures& owner, bool isShutdown) override;
};

} // namespace NerioGame
