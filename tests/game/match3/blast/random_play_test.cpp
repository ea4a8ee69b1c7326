/*
 * Lays a thousand random boards, taps and uses boosters at random, and checks that the board ends
 * up at rest and in order. RandomRows writes the text from which LevelOf builds a level; AddBox
 * and AddCurtain then change some levels directly. After the taps the board settles, and the
 * checks look for cells that should have been filled, pieces that got lost, locks left behind and
 * pieces out of place. Rows, additions, boosters and taps are drawn after seeding with the board's
 * number, which is in the trace, so a failing board can be repeated alone.
 */
#include <numeric>

#include "engine/core/random.h"
#include "engine/core/text.h"
#include "game/match3/hud/boosters/buy_booster_button.h"
#include "game/match3/pieces/layers.h"
#include "game/match3/pieces/special_candies.h"
#include "game/player/booster_inventory.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {
namespace {

// Random boards and random taps. Whatever happens, the board must come to rest.
class RandomPlayTest : public BoardTest
{
protected:
    static std::string Pick(std::initializer_list<std::string_view> among)
    {
        // Range leaves out its upper end, so the size itself is never drawn as an index.
        return std::string(among.begin()[Random::Range(0, static_cast<int>(among.size()))]);
    }
    static std::string RandomCell()
    {
        int chance = Random::Range(0, 100);
        // Of a hundred cells about 68 are plain candies in three colours, which makes groups
        // likely, 16 come from the list with the specials, 8 are obstacles, and 8 come from the
        // last list with holes and empty cells.
        std::string cell = chance < 68   ? Pick({"R", "Y", "G"})
                           : chance < 84 ? Pick({"H", "V", "W", "F", "C", "~"})
                           : chance < 92
                               ? Pick({"Snow",          "Snow2",       "Snow3",    "Statue2",      "Vase",
                                       "Cushion2",      "Juice1",      "Coin",     "Gold",         "MovableSnow",
                                       "JewelBoxClose", "Unbreakable", "Cloud",    "CloudCreater", "Phonograph:2",
                                       "ShoesBox3",     "ToteBag",     "BoneCans", "Pearl",        "ColorBox2:R"})
                               : Pick({"#", ".", "R", "Y"});
        if (cell == "#") return cell;
        // One number decides both layers, and the ranges overlap: 5 gives a ground layer, 15 a
        // cover, 10 both, as in "R+Ice+Vine", and from 20 on the cell stays bare.
        int layer = Random::Range(0, 100);
        if (layer < 12) cell += "+" + Pick({"Ice", "Ice2", "Ice3", "Lawn", "Lawn2", "Cotton", "Floor"});
        if (layer >= 8 && layer < 20) cell += "+" + Pick({"Vine", "Vine2", "Monster", "Lotion", "Adobe"});
        return cell;
    }
    static Rows RandomRows()
    {
        int width = Random::Range(3, 8), height = Random::Range(3, 8);
        Rows rows(height);
        for (std::string& row : rows) {
            for (int x = 0; x < width; ++x) row += RandomCell() + " ";
        }
        return rows;
    }

    // Gives the makers of the different records one common signature, so that the table below can
    // hold them as function pointers.
    template<class Record> static std::shared_ptr<MultiTileObject> New() { return std::make_shared<Record>(); }
    static void AddBox(CandyLevel& level)
    {
        static constexpr std::pair<SpecialBlockType, std::shared_ptr<MultiTileObject> (*)()> kinds[] = {
            {SpecialBlockType::Bush, &New<BushData>},
            {SpecialBlockType::Cupboard, &New<CupboardData>},
            {SpecialBlockType::PearlBox, &New<PearlBoxData>},
            {SpecialBlockType::PlushtoyBox, &New<PlushtoyBoxData>},
            {SpecialBlockType::SafeBox, &New<SafeBoxData>}};
        auto [type, make] = kinds[Random::Range(0, static_cast<int>(std::size(kinds)))];
        // The upper ends are left out, so the right column and the lower row of the box still lie
        // on the board. With a width and height of 5, x is 0 to 3 and y is 1 to 3.
        int x = Random::Range(0, level.width - 1), y = Random::Range(1, level.height - 1); // below the generators
        // With a width of 5, the corner (2, 1) is cell 7 and the box takes 7, 8, 12 and 13.
        int corner = x + y * level.width, below = corner + level.width;
        auto box = make();
        box->tiles = {corner, corner + 1, below, below + 1};
        for (int index : box->tiles) {
            auto part = std::make_shared<SpecialBlockTile>();
            part->type = type;
            // Replaces whatever was in the cell, its layers included.
            level.tiles[index] = part;
        }
        level.bigObjects.push_back(box);
    }

    static void AddCurtain(CandyLevel& level) // covers some of the upper rows
    {
        CurtainData curtain{.curtainColor = CandyColor::Red, .curtainCollectCount = Random::Range(1, 8)};
        // One or two full rows from the top. The smallest board has three rows, so at least one
        // stays free for taps.
        curtain.curtainIndex.resize(level.width * Random::Range(1, 3));
        std::iota(curtain.curtainIndex.begin(), curtain.curtainIndex.end(), 0);
        for (int index : curtain.curtainIndex) {
            auto& cell = level.tiles[index];
            // A cell without an entry needs one before it can carry the cover.
            if (!cell) cell = std::make_shared<EmptyTile>();
            cell->topCoverType = TopCoverType::Curtain;
        }
        level.curtainDatas.push_back(curtain);
    }

    void ArmBooster()
    {
        // Draws one of the first five values of the enumeration.
        auto type = static_cast<BoosterType>(Random::Range(0, 5));
        BoosterInventory::AddBooster(type, 1, "test", false, 0);
        button.emplace(type);
        board->SwitchProcedure(GameProcedure::Playing);
        board->EnableBoosterMode(Ref<UI::FakeBuyBoosterButton>(*button), false);
    }

    // Finds a cell that is still empty, though its column's generator could send a piece straight down.
    std::string Gap() const
    {
        for (int x = 0; x < board->Width(); ++x) {
            bool isFed = false;
            for (int y = 0; y < board->Height(); ++y) {
                auto& cell = CellAt(x, y);
                // Goes down the column from a generator. A hole or a held cell cuts the supply,
                // and so does a piece that is fixed or falls with others, but that one just for
                // the cells below it. Cells that could be reached from the side alone are not
                // reported.
                isFed = (isFed || cell.isGenerator) && !cell.IsHole() && !cell.IsHeld();
                if (isFed && !At(x, y)) return Format("{0} {1}", x, y);
                if (auto piece = At(x, y); piece && (piece->IsFixed() || piece->FallsWith())) isFed = false;
            }
        }
        return "";
    }
    // Blanks also stand in the tile list but are no pieces, so both sides of the comparison with
    // PiecesOut leave them out.
    static bool IsPiece(const Ref<Tile>& tile) { return tile && tile->Owner().Tag() == "Tile" && !Is<Blank>(tile); }
    int PiecesOut() const // of their pools
    {
        auto all = board->tilePool->Owner().GetAllBelow<PooledObject>(true);
        return static_cast<int>(std::ranges::count_if(
            all, [](auto* pooled) { return pooled->IsOut() && IsPiece(pooled->template Get<Tile>()); }));
    }

    std::optional<UI::FakeBuyBoosterButton> button;
};

TEST_F(RandomPlayTest, AThousandBoardsComeToRest)
{
    constexpr int boards = 1000, taps = 7;
    int moves = 0;
    TolerateError("ChangeChangeableCandy");
    for (int seed = 0; seed < boards; ++seed) {
        Random::Seed(seed);
        Rows rows = RandomRows();
        SCOPED_TRACE(Format("seed {0}:\n{1}", seed, Join(rows, "\n")));
        auto level = LevelOf(rows, {.goals = "Red 9, Ice 5, Snow 3, Vine 3, Gold 1, MusicalNote 5, Dog 2, Bone 2",
                                    .colors = "RYG",
                                    .refills = true});
        if (seed % 3 == 0) AddBox(*level);
        // The curtain has to come after the box: it marks the cells as it finds them, while AddBox
        // puts new ones in their place and would lose the mark. Both apply when the seed is a
        // multiple of 15.
        if (seed % 5 == 0) AddCurtain(*level);
        Play(level);
        for (int i = 0; i < taps; ++i) {
            if (seed % 2 == 0 && Random::Range(0, 3) == 0) ArmBooster();
            // Drawn in declarations of their own, so that x comes first. As arguments of Tap their
            // order would be up to the compiler, and a seed could then give different taps.
            int x = Random::Range(0, board->Width()), y = Random::Range(0, board->Height());
            Tap(x, y);
            // Either no time or 0.3 s, so that many taps fall into a board still in motion.
            Run(Random::Range(0, 2) * 0.3);
        }
        // The last booster may still be waiting for its tap.
        board->DisableBoosterMode();
        Settle(60);
        Run(0.5); // the colour bomb's effect ends last
        EXPECT_EQ(Gap(), "");
        // More pieces out of the pools than on the board means that one was taken off its cell and
        // never returned.
        EXPECT_EQ(PiecesOut(), std::ranges::count_if(board->tiles, IsPiece));
        for (int i = 0; i < static_cast<int>(board->tiles.size()); ++i) {
            auto& tile = board->tiles[i];
            if (!tile) continue;
            // The piece and the board must agree on where it is, and it must also be drawn there,
            // with nothing still locking it.
            EXPECT_EQ(tile->GetIndex(board->Width()), i);
            EXPECT_FALSE(tile->lockExplosion || tile->lockGravity);
            EXPECT_LT(distance(tile->Owner().Position(), board->PositionOf(i)), 1e-4);
        }
        moves += board->usePerform;
        // Stops at the first bad board, whose seed and rows are then the last in the output.
        if (HasFailure()) return;
    }
    // Of 7000 taps more than 2000 must have been moves. Otherwise the boards might come to rest
    // merely because hardly anything happened on them.
    EXPECT_GT(moves, 2 * boards);
}

} // namespace
} // namespace MatchGame::Tests
