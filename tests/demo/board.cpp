/*
 * Builds a board from sprites and, if it plays, keeps it going by itself. Creation lays the cells,
 * the frame and the mask, then either puts down the written pieces or drops random ones. Once
 * started, a routine repeats one round for ever: find the largest group of equal neighbours, burst
 * it, let the rest fall and refill from above. The grid in m_pieces is always ahead of the
 * picture, since a piece is entered at its goal before its movement has run.
 */
#include "board.h"

#include <algorithm>

#include "engine/assets/assets.h"
#include "engine/audio/sound.h"
#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/tween/tweens.h"

namespace demo {

using namespace engine;

REGISTER_TYPE(Board);

namespace {

// Pieces and covers share these letters. They are looked up with at(), so an unknown letter
// throws.
const std::map<char, std::string> sprites{
    {'h', "piece-heart"}, {'s', "piece-star"}, {'d', "piece-drop"},  {'f', "piece-flower"}, {'c', "piece-clover"},
    {'b', "piece-bow"},   {'o', "crate-oak"},  {'m', "crate-mint"},  {'p', "item-scent"},   {'B', "colour-bomb"},
    {'R', "rocket-h"},    {'a', "vase-2"},     {'r', "mark-rocket"}, {'1', "ice-1"},        {'2', "ice-2"},
    {'3', "ice-3"},       {'v', "vine-1"},     {'V', "vine-2"},
};
// The letters drawn at random in play, each of which needs an entry in the map above.
constexpr std::string_view kinds = "hsdfcb";

enum Order
{
    Cells,
    Frame,
    Pieces,
    Covers,
    Effects
};

} // namespace

Object& Board::Place(const std::string& sprite, Vec3 at, int order, float angle)
{
    Object& object = Owner().AddChild(sprite);
    object.SetLocalPosition(at);
    object.SetLocalAngles({0, 0, angle});
    auto renderer = object.Add<SpriteRenderer>();
    renderer->SetSprite(Assets::Load<Sprite>("Board/" + sprite));
    renderer->SetOrder(order);
    // Only pieces are cut off by the opening. Cells, frame and covers are drawn whole.
    if (order == Pieces) renderer->SetMaskMode(MaskMode::Inside);
    return object;
}

Vec3 Board::PlaceOf(int column, float row) const
{
    auto right = static_cast<float>(column) - static_cast<float>(columns - 1) / 2;
    return {right * cell, (static_cast<float>(rows - 1) / 2 - row) * cell, 0};
}

void Board::Created()
{
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            Place((row + column) % 2 ? "cell" : "cell-alt", PlaceOf(column, static_cast<float>(row)), Cells);
        }
    }
    BuildFrame();
    BuildOpening();
    // Has to come before Fill, because Drop writes into the grid by index.
    m_pieces.resize(static_cast<size_t>(rows) * columns);
    plays ? Fill() : StandAsWritten();
}

void Board::StandAsWritten()
{
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            Vec3 at = PlaceOf(column, static_cast<float>(row));
            Place(sprites.at(pieces.at(row).at(column)), at, Pieces);
            char cover = covers.at(row).at(column);
            // A dot stands for a cell without a cover.
            if (cover != '.') Place(sprites.at(cover), at, Covers);
        }
    }
}

void Board::BuildFrame()
{
    // 0.64 + 0.16 = 0.8 world units. The edge sprite is drawn for the top side and turned for the
    // other three.
    constexpr float away = cell / 2 + 0.16f; // from the middle of a cell to that of the frame's edge
    auto last = static_cast<float>(rows - 1);
    for (int column = 0; column < columns; ++column) {
        Place("frame-edge", PlaceOf(column, 0) + Vec3(0, away, 0), Frame);
        Place("frame-edge", PlaceOf(column, last) - Vec3(0, away, 0), Frame, 180);
    }
    for (int row = 0; row < rows; ++row) {
        Place("frame-edge", PlaceOf(0, static_cast<float>(row)) - Vec3(away, 0, 0), Frame, 90);
        Place("frame-edge", PlaceOf(columns - 1, static_cast<float>(row)) + Vec3(away, 0, 0), Frame, -90);
    }
    Place("frame-corner", PlaceOf(0, 0) + Vec3(-away, away, 0), Frame);
    Place("frame-corner", PlaceOf(columns - 1, 0) + Vec3(away, away, 0), Frame, -90);
    Place("frame-corner", PlaceOf(columns - 1, last) + Vec3(away, -away, 0), Frame, 180);
    Place("frame-corner", PlaceOf(0, last) + Vec3(-away, -away, 0), Frame, 90);
}

// New pieces come into sight below the frame's upper edge.
void Board::BuildOpening()
{
    // One pixel at one unit per world unit makes a unit square, so the scale below is the size of
    // the opening: 8.96 by 11.52 for 7 by 9 cells. The mask gets a bare pointer, so the member
    // keeps the sprite alive.
    m_opening = Sprite::FromTexture(std::make_shared<Texture>(1, 1));
    m_opening->unitsPerWorld = 1;
    Object& opening = Owner().AddChild("opening");
    opening.SetLocalScale(Vec3(static_cast<float>(columns) * cell, static_cast<float>(rows) * cell, 1));
    opening.Add<SpriteMask>()->SetSprite(m_opening.get());
}

void Board::Fill()
{
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            // Each piece starts a full board height above its goal, row 0 at -9 and row 8 at -1,
            // so the columns come down unbroken.
            Drop(column, row, static_cast<float>(row - rows), kinds[Random::Range(0, static_cast<int>(kinds.size()))]);
        }
    }
}

// A new piece, from above.
void Board::Drop(int column, int row, float fromRow, char kind)
{
    Object& piece = Place(sprites.at(kind), PlaceOf(column, fromRow), Pieces);
    m_pieces[static_cast<size_t>(row) * columns + column] = {piece, kind};
    float way = static_cast<float>(row) - fromRow;
    // A fall of 9 rows takes 0.1 + 9 * 0.045 = 0.505 seconds, the squash and its way back 0.12,
    // and the last of 7 columns starts 0.12 late. That is about 0.75 in all, which the pauses in
    // Play have to cover.
    Sequence(&piece)
        .Append(LocalMoveTo(piece, PlaceOf(column, static_cast<float>(row)), 0.1f + way * 0.045f).Ease(Ease::InSine))
        .Append(ScaleTo(piece, {1.08f, 0.92f, 1}, 0.06f).Loops(2, LoopKind::Yoyo))
        .Delay(static_cast<float>(column) * 0.02f);
}

void Board::Started()
{
    if (!plays) return;
    m_bursts.Fill(Owner(), burst, 24);
    StartRoutine(Play());
}

std::vector<int> Board::GroupAt(int index) const
{
    std::vector<int> group{index};
    // The group is also the queue: the loop runs on as long as neighbours are added, and the count
    // keeps a cell from entering twice.
    for (size_t i = 0; i < group.size(); ++i) {
        int column = group[i] % columns;
        // Left and right need the check of the column. Without it cell 6, the end of row 0 in 7
        // columns, would touch cell 7, the start of row 1. Above and below are caught by the range
        // check instead.
        for (int next : {group[i] - columns, group[i] + columns, column > 0 ? group[i] - 1 : -1,
                         column + 1 < columns ? group[i] + 1 : -1}) {
            bool isInside = next >= 0 && next < static_cast<int>(m_pieces.size());
            if (isInside && m_pieces[next].kind == m_pieces[index].kind && !std::ranges::count(group, next))
                group.push_back(next);
        }
    }
    return group;
}

Routine Board::Play()
{
    co_await Seconds(1.0);
    while (true) {
        std::vector<int> largest;
        for (int i = 0; i < static_cast<int>(m_pieces.size()); ++i) {
            auto group = GroupAt(i);
            // Among equals the first found stays. A group has at least its own cell, so every
            // round bursts something.
            if (group.size() > largest.size()) largest = std::move(group);
        }
        Burst(largest);
        co_await Seconds(0.15);
        Fall();
        co_await Seconds(0.85);
    }
}

void Board::Burst(const std::vector<int>& group)
{
    for (int index : group) {
        Piece& piece = m_pieces[index];
        // The position has to be read before the object is destroyed.
        auto effect = m_bursts.Take(piece.object->Position());
        effect->onDone = Bind(this, [this, effect] { m_bursts.Return(*effect); });
        piece.object->Destroy();
        // An empty object marks the hole that Fall looks for.
        piece = {};
    }
    // The clip's number grows with the group and stops at 4: a group of 1 gives 0, 5 gives 2, and
    // 8 or more give 4.
    std::string clip = Format("Sound/group-blast-{}", std::min<size_t>(group.size() / 2, 4));
    if (auto sound = Assets::Load<AudioClip>(clip)) Audio::Play(*sound);
}

void Board::Fall()
{
    for (int column = 0; column < columns; ++column) {
        // The lowest cell not yet filled. Going upwards, each piece found moves there, so the
        // pieces keep their order.
        int to = rows - 1;
        for (int row = rows - 1; row >= 0; --row) {
            Piece piece = m_pieces[static_cast<size_t>(row) * columns + column];
            if (!piece.object) continue;
            // The cell it came from is not cleared: a higher piece or a new one overwrites it
            // before the column is done.
            m_pieces[static_cast<size_t>(to) * columns + column] = piece;
            if (to > row) {
                LocalMoveTo(*piece.object, PlaceOf(column, static_cast<float>(to)),
                            0.1f + static_cast<float>(to - row) * 0.045f)
                    .Ease(Ease::InSine);
            }
            --to;
        }
        // Whatever is left above is refilled. With two missing, to is 1 and the new pieces for
        // rows 1 and 0 start at -1 and -2, so both fall two rows.
        for (int missing = to + 1; to >= 0; --to) {
            Drop(column, to, static_cast<float>(to - missing), kinds[Random::Range(0, static_cast<int>(kinds.size()))]);
        }
    }
}

} // namespace demo
