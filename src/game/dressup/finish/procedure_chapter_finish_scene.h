#pragma once

#include "game/scenes/procedure_base.h"

namespace NerioGame {

// Where a finished chapter is celebrated. What it shows comes from its scene.
class ProcedureChapterFinishScene : public ProcedureBase
{
public:
    std::string_view SceneKey() const override { return Constant::Config::ChapterFinishScene; }
    void OnEnter(app::Procedures& owner) override;
};

} // namespace NerioGame
