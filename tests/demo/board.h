#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/pool.h"
#include "engine/render/particle_system.h"
#include "engine/render/sprite_renderer.h"

namespace demo {

// A board of pieces. Either it stands still as its rows say, or groups burst and others fall in.
class Board : public engine::Component
{
    FIELDS(Board, Component, columns, rows, pieces, covers, plays, burst)
public:
    int columns = 7, rows = 9;
    std::vector<std::string> pieces, covers; // one text a row, one letter a cell
    bool plays = false;
    engine::Ref<engine::Object> burst; // what a piece leaves behind

protected:
    void Created() override;
    void Started() override;

private:
    static constexpr float cell = 1.28f; // world units

    engine::Object& Place(const std::string& sprite, engine::Vec3 at, int order, float angle = 0);
    engine::Vec3 PlaceOf(int column, float row) const; // row 0 is the top one
    void BuildFrame();
    void BuildOpening();
    void StandAsWritten();
    void Fill();
    void Drop(int column, int row, float fromRow, char kind);
    std::vector<int> GroupAt(int index) const;
    engine::Routine Play();
    void Burst(const std::vector<int>& group);
    void Fall();

    struct Piece
    {
        engine::Ref<engine::Object> object;
        char kind = 0;
    };
    std::vector<Piece> m_pieces;               // row by row
    std::shared_ptr<engine::Sprite> m_opening; // what the pieces are seen through
    engine::Pool<engine::ParticleSystem> m_bursts;
};

} // namespace demo
