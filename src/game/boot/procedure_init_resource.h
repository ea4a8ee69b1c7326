#pragma once

#include <string>

#include "game/scenes/procedure_base.h"

namespace NerioGame {

// Chooses for every bundle between the downloaded copy and the one that ships, whichever is newer.
class ProcedureInitResource : public ProcedureBase
{
public:
    void OnEnter(app::Procedures& owner) override;
    void OnUpdate(app::Procedures& owner, float seconds, float realSeconds) override;
    bool CheckIfUseLocalVersion(const std::string& bundleName) const;

private:
    bool m_InitCompleted = false;
};

} // namespace NerioGame
