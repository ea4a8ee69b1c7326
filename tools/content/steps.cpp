/*
 * Builds the list of steps that make the game's content, from drawing to the final check, in the
 * order in which they run.
 */
#include "check/check_step.h"
#include "figures/figure_step.h"
#include "files/copy_step.h"
#include "files/font_step.h"
#include "films/film_step.h"
#include "levels/level_step.h"
#include "pictures/atlas_step.h"
#include "pictures/draw_step.h"
#include "pictures/index_step.h"
#include "sound/sound_step.h"
#include "step.h"
#include "stories/story_step.h"
#include "tables/asset_table_step.h"
#include "tables/table_step.h"
#include "tables/text_step.h"

namespace content {

// Each call makes new steps, which belong to the caller.
std::vector<std::unique_ptr<Step>> AllSteps()
{
    std::vector<std::unique_ptr<Step>> steps;
    // The place in this list decides when a step runs, so a new step that uses what another one
    // writes has to stand below it.
    steps.push_back(std::make_unique<DrawStep>());
    steps.push_back(std::make_unique<CardStep>());
    steps.push_back(std::make_unique<AtlasStep>());
    steps.push_back(std::make_unique<IndexStep>());
    steps.push_back(std::make_unique<FigureStep>());
    steps.push_back(std::make_unique<SoundStep>());
    steps.push_back(std::make_unique<FilmStep>());
    steps.push_back(std::make_unique<FontStep>());
    steps.push_back(std::make_unique<TableStep>());
    steps.push_back(std::make_unique<TextStep>());
    steps.push_back(std::make_unique<AssetTableStep>());
    steps.push_back(std::make_unique<LevelStep>());
    steps.push_back(std::make_unique<StoryStep>());
    steps.push_back(std::make_unique<CopyStep>());
    steps.push_back(std::make_unique<CheckStep>());
    return steps;
}

} // namespace content
