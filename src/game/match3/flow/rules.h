/*
 * Builds the rule objects of a level in one go and ties them together. Those that need the board
 * get the same scene, and those that work with others get them passed in, so each family exists
 * once and is shared. C++ constructs the members in the order in which they are declared, whatever
 * the order of the initializer list, and destroys them in reverse. A member must therefore stand
 * below those it is given.
 */
#pragma once

#include "game/match3/blast/auto_play.h"
#include "game/match3/blast/blasts.h"
#include "game/match3/blast/booster_input.h"
#include "game/match3/blast/hints.h"
#include "game/match3/blast/taps.h"
#include "game/match3/flow/board_camera.h"
#include "game/match3/flow/booster_mode.h"
#include "game/match3/flow/collecting.h"
#include "game/match3/flow/endings.h"
#include "game/match3/flow/extra_props.h"
#include "game/match3/flow/frame_action_queue.h"
#include "game/match3/flow/level_builder.h"
#include "game/match3/flow/level_pieces.h"
#include "game/match3/flow/level_start.h"
#include "game/match3/flow/players_turn.h"
#include "game/match3/obstacles/spawns.h"
#include "game/match3/obstacles/spreading.h"
#include "game/match3/obstacles/surfaces.h"
#include "game/match3/refill/collectables.h"
#include "game/match3/refill/color_choice.h"
#include "game/match3/refill/combo_promotion.h"
#include "game/match3/refill/falling.h"
#include "game/match3/refill/gravity.h"
#include "game/match3/refill/near_miss_pair.h"
#include "game/match3/refill/piece_maker.h"
#include "game/match3/refill/replacement.h"
#include "game/match3/refill/reshuffle.h"

namespace MatchGame::Scenes {

// The families of rules of one level
struct Rules
{
    explicit Rules(MatchGameScene& board)
        : colorChoice(board),
          pieceMaker(board, colorChoice),
          comboPromotion(board),
          replacement(board),
          nearMissPair(board),
          collectables(board),
          gravity(board, nearMissPair),
          falling(board, collectables),
          reshuffle(board),
          surfaces(board),
          spreading(board),
          spawns(board),
          blasts(board, gravity, surfaces),
          hints(board, blasts.groups, reshuffle),
          taps(blasts),
          boosterInput(blasts, taps),
          autoPlay(board),
          playersTurn(board, taps, boosterInput, hints, autoPlay),
          levelPieces(board),
          levelBuilder(board, surfaces, comboPromotion),
          camera(board),
          hud(board),
          moves(board, hud),
          startGuide(board),
          levelStart(board, levelBuilder, hud, moves, startGuide),
          extraDiamonds(board),
          victory(board),
          defeat(board),
          bonusPhase(board, blasts, hud, extraDiamonds, victory),
          endings(board, moves, bonusPhase, victory, defeat, autoPlay),
          boosterMode(board, playersTurn),
          boosterPlacement(board, blasts),
          extraProps(board, boosterPlacement),
          collecting(board)
    {
    }

    ColorChoice colorChoice;
    PieceMaker pieceMaker;
    ComboPromotion comboPromotion;
    Replacement replacement;
    NearMissPair nearMissPair;
    Collectables collectables;
    Gravity gravity;
    Falling falling;
    Reshuffle reshuffle;
    Surfaces surfaces;
    Spreading spreading;
    Spawns spawns;
    // Stands below gravity and surfaces, which it is given, and above hints, taps, boosterInput,
    // bonusPhase and boosterPlacement, which are given it or a part of it.
    Blasts blasts;
    // Gets blasts.groups, a member of another member, so blasts has to be complete by now.
    Hints hints;
    Taps taps;
    BoosterInput boosterInput;
    AutoPlay autoPlay;
    // Keeps references to taps, boosterInput, hints and autoPlay, so these four must be declared
    // above it and live as long as it does.
    PlayersTurn playersTurn;
    LevelPieces levelPieces;
    LevelBuilder levelBuilder;
    BoardCamera camera;
    // Takes nothing from the others and so has no entry in the initializer list: it is
    // default-constructed here, between camera and hud.
    FrameActionQueue actions;
    LevelHud hud;
    Moves moves;
    StartGuide startGuide;
    LevelStart levelStart;
    ExtraDiamonds extraDiamonds;
    Victory victory;
    Defeat defeat;
    BonusPhase bonusPhase;
    // Comes after moves, bonusPhase, victory, defeat and autoPlay, because it is handed all five.
    Endings endings;
    BoosterMode boosterMode;
    BoosterPlacement boosterPlacement;
    ExtraProps extraProps;
    Collecting collecting;
};

} // namespace MatchGame::Scenes
