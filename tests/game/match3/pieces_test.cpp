/*
 * Tests single pieces directly: how they slide and fade, which picture they show, what they add to
 * the game state and which hits they accept. Most cases put a few pieces on a tiny board and call
 * their methods without playing a move. Pieces come from pools and are used again, so one case
 * checks that nothing from an earlier use remains, and another that the pools hold the right
 * templates.
 */
#include "game/match3/pieces/block.h"
#include "game/match3/pieces/special_candies.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {

// How single pieces move, look and take hits, without the rules of play.
class PiecesTest : public BoardTest
{
protected:
    // Makes a callback that writes down its note when it runs. The list is held by reference and
    // must outlive the callback; the text is copied.
    static Action<> Note(std::vector<std::string>& notes, const std::string& note, Tracked* owner)
    {
        return Bind(owner, [&notes, note] { notes.push_back(note); });
    }
    std::string PictureOf(const Ref<Tile>& tile) const { return tile->mainSprite->GetSprite()->name; }

    std::vector<std::string> notes;
};

TEST_F(PiecesTest, APassageShowsItInItsCellOnly)
{
    Play({"R"});
    auto tile = At(0, 0);
    Vec3 place = tile->mainTrans->LocalPosition();
    tile->TeleportTo(0.2f, Note(notes, "arrived", this));
    // During the passage the sprite is masked, so that it can't be seen outside its cell. It
    // starts 1.22 above its place, and both mask and offset must be gone on arrival.
    EXPECT_EQ(tile->mainSprite->GetMaskMode(), MaskMode::Inside);
    EXPECT_FLOAT_EQ(tile->mainTrans->LocalPosition().y, place.y + 1.22f);
    Run(0.25);
    EXPECT_EQ(notes, std::vector<std::string>{"arrived"});
    EXPECT_EQ(tile->mainSprite->GetMaskMode(), MaskMode::None);
    EXPECT_EQ(tile->mainTrans->LocalPosition(), place);
    // A blank has no picture to move, so its callback runs at once, without any time passing.
    board->blanks[0]->TeleportTo(0.2f, Note(notes, "nothing to see", this));
    EXPECT_EQ(notes.back(), "nothing to see");
}

TEST_F(PiecesTest, WhatWentHomeComesBackAsNew)
{
    Play({"V R", "R R"});
    auto tile = At<StripedCandy>(0, 0);
    // Leaves as many traces as possible: three flags, and two animations of which neither is
    // finished when the candy is taken off.
    tile->exploded = tile->lockGravity = tile->newCandyProtected = true;
    tile->TeleportFrom(1, Note(notes, "gone", this));
    tile->FadeOut(Note(notes, "faded", this));
    Run(0.1);
    board->TakeOff(tile);
    board->OnCreateTile(board->tilePool->verticalStripedCandyPool->GetObject().Get<Tile>(), 1, 1);
    // The rest of the case means something only if the pool hands out the very same object.
    ASSERT_EQ(At(1, 1), tile);
    EXPECT_FALSE(tile->exploded || tile->lockGravity || tile->newCandyProtected);
    EXPECT_EQ(tile->mainSprite->Order(), 11);
    // Longer than the passage would have lasted. A callback left over from the earlier use would
    // show up in the notes by now.
    Run(2);
    EXPECT_TRUE(notes.empty());
    EXPECT_EQ(tile->mainTrans->LocalPosition(), Vec3(0));
    EXPECT_EQ(tile->mainSprite->OwnMaterial().GetFloat("_AllAlpha"), 1);
}

TEST_F(PiecesTest, CandiesShowWhatTheirGroupWouldMake)
{
    Play({"R"});
    auto candy = At<Candy>(0, 0);
    // Pairs of group size and expected end of the picture's name. Sizes 5 and 6 share the rocket,
    // 7 and 8 the bomb. Size 0 comes last to show that the candy returns from a special look to
    // the plain one.
    const std::pair<int, std::string_view> looks[] = {
        {3, "piece-heart"},      {4, "piece-heart-fly"},  {5, "piece-heart-rocket"}, {6, "piece-heart-rocket"},
        {7, "piece-heart-bomb"}, {8, "piece-heart-bomb"}, {9, "piece-heart-colour"}, {0, "piece-heart"}};
    for (auto& [size, picture] : looks) {
        candy->UpdateSpriteByMatch(size);
        EXPECT_TRUE(PictureOf(candy).ends_with(picture)) << size << ": " << PictureOf(candy);
    }
}

TEST_F(PiecesTest, OnlyPlainCandiesInSightCountForTheirColour)
{
    Play({"R R+Curtain H F"});
    // Of the four pieces only the first counts: a curtain hides the second, and the other two are
    // special candies.
    for (int x = 0; x < 4; ++x) At(x, 0)->UpdateGameState(board->gameState);
    EXPECT_EQ(Collected(CandyColor::Red), 1);
    EXPECT_EQ(Collected(CandyColor::Blue), 0);
}

// A misspelt name would leave a hole in the board, and a template that was copied carelessly would show the wrong
// stage.
TEST_F(PiecesTest, ObstaclesHaveTheTemplatesThatTheirRecordsName)
{
    Play({"R"});
    for (auto& kind : KindsOf(SpecialBlockType())) {
        // Kinds that name no piece have no template to look for.
        if (kind.piece.empty()) continue;
        auto pool = board->tilePool->GetSpecialBlockPool(kind.type);
        ASSERT_TRUE(pool) << kind.piece;
        // One template serves all stages of this box, so it carries the base type instead of the
        // type of a single stage.
        bool isForAllStages = kind.piece == "SpawnShoeBox";
        EXPECT_EQ(pool->Take<SpecialBlock>({})->type, isForAllStages ? kind.base : kind.type) << kind.piece;
    }
    for (auto& kind : KindsOf(MovableBlockType())) {
        if (kind.piece.empty()) continue;
        auto pool = board->tilePool->GetMovableBlockPool(kind.type);
        ASSERT_TRUE(pool) << kind.piece;
        EXPECT_EQ(pool->Take<MovableBlock>({})->type, kind.type) << kind.piece;
    }
}

TEST_F(PiecesTest, StagesCountWhatTheyStoodFor)
{
    Play({"Snow3 Pearl3"});
    // Snow3 adds one to itself and to both lower stages; Pearl3 adds one to itself and to Pearl4.
    for (int x = 0; x < 2; ++x) At(x, 0)->UpdateGameState(board->gameState);
    for (auto snow : {SpecialBlockType::Snow, SpecialBlockType::Snow2, SpecialBlockType::Snow3})
        EXPECT_EQ(Collected(snow), 1);
    EXPECT_EQ(Collected(MovableBlockType::Pearl3), 1);
    EXPECT_EQ(Collected(MovableBlockType::Pearl4), 1);
}

TEST_F(PiecesTest, BlocksChooseTheHitsThatCount)
{
    struct Case
    {
        std::string cell;
        Block::NeighbourEffectType takes;
        Hit hit;
        bool counts;
    };
    using enum Block::NeighbourEffectType;
    // Match1 accepts a bomb beside the block, Match2 refuses it but accepts a colour blast, and
    // None ignores all neighbours here yet takes a direct hit. A vine keeps out a neighbour's hit,
    // a monster doesn't, and an unbreakable block withstands even a direct one.
    const Case cases[] = {{"Snow", Match1, {.type = ExplosionType::Bomb, .isNeighbour = true}, true},
                          {"Snow", Match2, {.type = ExplosionType::Bomb, .isNeighbour = true}, false},
                          {"Snow", Match2, {.type = ExplosionType::Color, .isNeighbour = true}, true},
                          {"Snow", None, {.type = ExplosionType::Match, .isNeighbour = true}, false},
                          {"Snow", None, {.type = ExplosionType::Match}, true},
                          {"Snow+Vine", Match1, {.type = ExplosionType::Match, .isNeighbour = true}, false},
                          {"Snow+Monster", Match1, {.type = ExplosionType::Match, .isNeighbour = true}, true},
                          {"Unbreakable", Match1, {.type = ExplosionType::Match}, false}};
    for (auto& each : cases) {
        Play({each.cell});
        auto block = At<Block>(0, 0);
        block->neighbourEffectType = each.takes;
        block->DestroyBlock(each.hit);
        // Snow has a single stage, so an empty cell shows that the hit was accepted.
        EXPECT_EQ(!board->tiles[0], each.counts) << each.cell << " " << NameOf(each.takes);
    }
}

TEST_F(PiecesTest, ABlastWithANameStrikesOnce)
{
    struct Counting : SpecialBlock
    {
        // Reached only by hits that DestroyBlock lets through, so it counts exactly those.
        void DestroyBlockInternal(const Hit&) override { ++hits; }
        int hits = 0;
    };
    Play({"R"});
    auto block = Object::Create("block").Add<Counting>();
    // The second "one" is dropped as a repeat of the same blast, which leaves two hits out of
    // three.
    for (auto id : {"one", "one", "two"}) block->DestroyBlock({.id = id});
    EXPECT_EQ(block->hits, 2);
    // In this mode even a blast with a new name doesn't get through.
    board->TestMode = true;
    block->DestroyBlock({.id = "three"});
    EXPECT_EQ(block->hits, 2);
}

} // namespace MatchGame::Tests
