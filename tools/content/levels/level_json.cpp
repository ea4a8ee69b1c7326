/*
 * Writes a finished level as JSON in the form of the game's records. Tiles come in the order of
 * their cells, and curtains, objects and passages point to them by index. Most values that equal
 * the default are left out. The level has to come through ReadLevel first: the writer relies on
 * joined objects, paired passages, readable colours and settled goal amounts, and checks little of
 * it again. The limit is given by the caller and not taken from the level's moves.
 */
#include "engine/core/text.h"
#include "level.h"

namespace content {

using engine::NameOf;

namespace {

std::string Named(std::string_view record)
{
    return "MatchGame.Common." + std::string(record);
}

// The fallback serves a setting that is absent as well as one that is no number.
int NumberOr(const std::vector<std::string>& settings, size_t index, int fallback)
{
    int number = 0;
    return index < settings.size() && engine::ReadNumber(settings[index], number) ? number : fallback;
}

// The file says all as the game's records have it, and leaves out what they begin with.
class LevelWriter
{
public:
    LevelWriter(const Level& level, int id, int limit) : m_level(level), m_id(id), m_limit(limit) {}

    Json Write() const
    {
        Json json{{"id", m_id}, {"width", m_level.width}, {"height", m_level.height}};
        Put(json, "guideID", m_level.guide);
        json["tiles"] = Cells();
        // Curtains and objects have their keys only if there are some, whereas tiles and goals are
        // written in any case.
        if (!m_level.curtains.empty()) json["curtainDatas"] = Curtains();
        if (!m_level.objects.empty()) json["bigObjects"] = Objects();
        if (m_level.isBonus) json["levelType"] = "Bonus";
        if (m_level.isTimed) json["limitType"] = "Time";
        json["limit"] = m_limit;
        json["goals"] = Goals();
        Put(json, "position", m_level.position);
        for (CandyColor color : m_level.colors) json["availableColors"].push_back(NameOf(color));
        // One weight for each colour and in the same order, as ReadColors fills both lists side by
        // side.
        if (!m_level.weights.empty()) json["availableColorsWeighting"] = m_level.weights;
        Put(json, "collectableChance", m_level.goldPercent);
        return json;
    }

private:
    static void Put(Json& json, const char* key, int value)
    {
        if (value != 0) json[key] = value;
    }
    template<class Type> static void PutKind(Json& json, const char* key, Type value)
    {
        // The kind with the number 0 is left out, so a missing key means that kind and not an
        // unknown one.
        if (value != Type()) json[key] = NameOf(value);
    }

    Json Cells() const
    {
        Json cells = Json::array();
        // Empty cells and holes are written as well: the place in this array is the index that all
        // else refers to, and skipping one would shift the rest.
        for (int i = 0; i < static_cast<int>(m_level.cells.size()); ++i) cells.push_back(CellAt(i));
        return cells;
    }

    Json CellAt(int index) const
    {
        const Cell& cell = m_level.cells[index];
        Json json;
        PutPiece(json, cell, index);
        // Says only that a curtain hangs here. Its colour, count and cells stand under
        // "curtainDatas".
        if (!cell.curtain.empty()) json["topCoverType"] = "Curtain";
        PutKind(json, "coverType", cell.cover);
        PutKind(json, "elementType", cell.element);
        PutPassage(json, cell);
        for (auto [key, isSet] : {std::pair("topBorder", cell.topWall),
                                  {"bottomBorder", cell.bottomWall},
                                  {"leftBorder", cell.leftWall},
                                  {"rightBorder", cell.rightWall},
                                  {"isGenerator", cell.isGenerator},
                                  {"isCollector", cell.isCollector}}) {
            if (isSet) json[key] = true;
        }
        // Each generator carries its own list, because newcomers may be bound to columns. On a
        // board 9 wide, index 22 lies in column 22 % 9 = 4, counted from 0.
        if (cell.isGenerator) PutNewcomers(json, index % m_level.width);
        return json;
    }

    void PutPiece(Json& json, const Cell& cell, int index) const
    {
        auto put = [&](const char* record, auto type) {
            json["$type"] = Named(record);
            PutKind(json, "type", type);
        };
        // The number in cell.type means something only together with the piece, so each case casts
        // it back to the enumeration of that piece. A new piece needs its case here, or its tile
        // gets no "$type".
        switch (cell.piece) {
        case Cell::Piece::None: return void(json["$type"] = Named("EmptyTile"));
        case Cell::Piece::Candy: return put("CandyTile", static_cast<CandyType>(cell.type));
        case Cell::Piece::SpecialCandy: return put("SpecialCandyTile", static_cast<SpecialCandyType>(cell.type));
        case Cell::Piece::MovableBlock: return put("MovableBlockTile", static_cast<MovableBlockType>(cell.type));
        case Cell::Piece::Droppable: return put("DroppableBlockTile", static_cast<DroppableBlockType>(cell.type));
        case Cell::Piece::Collectable: return put("CollectableTile", static_cast<CollectableType>(cell.type));
        case Cell::Piece::SpecialBlock:
            put("SpecialBlockTile", static_cast<SpecialBlockType>(cell.type));
            PutBlock(json, cell, index);
        }
    }

    void PutBlock(Json& json, const Cell& cell, int index) const
    {
        using enum SpecialBlockType;
        switch (static_cast<SpecialBlockType>(cell.type)) {
        case ColorBox:
        case ColorBox2:
        case ColorBox3: return PutColor(json, cell, 0);
        case Phonograph: return Put(json, "MusicalNoteNum", NumberOr(cell.settings, 0, 0));
        case ShoesBox1:
        case ShoesBox2:
        case ShoesBox3: // "4" or "3-5"; the game's own bound is never reached
            if (cell.settings.empty()) return;
            {
                // "3-5" is written as 3 and 6, since the upper bound is exclusive. "4" has no
                // dash, so front and back are the same part and both bounds become 4.
                auto bounds = engine::Split(cell.settings[0], '-');
                int least = 0, most = 0;
                engine::ReadNumber(bounds.front(), least);
                engine::ReadNumber(bounds.back(), most);
                json["ShoeBoxCountMin"] = least;
                json["ShoeBoxCountMax"] = most > least ? most + 1 : most;
            }
            return;
        case CloudCreater:
            // The settings are put together again with commas, to be read as one value. It goes
            // out as a number, unlike the kinds that are written by name.
            if (auto ways = engine::ReadEnum<CloudCreaterDirectionType>(Joined(cell.settings)))
                Put(json, "CloudCreaterDirection", static_cast<int>(*ways));
            return;
        case PerfumeCloset:
            for (const BigObject& object : m_level.objects) {
                // Every cell of the closet carries all four colours, and its place in the object
                // picks its own: with "PerfumeCloset:R,B,G,R" the cell at place 2 takes G. The
                // order of object.cells therefore decides the colours, and the first cell is the
                // "LeftTop" one.
                for (size_t i = 0; i < object.cells.size(); ++i) {
                    if (object.cells[i] != index) continue;
                    PutColor(json, cell, i);
                    json["generatorPerfumeType"] = i == 0 ? "LeftTop" : "Normal";
                }
            }
            return;
        default: return;
        }
    }
    static void PutColor(Json& json, const Cell& cell, size_t setting)
    {
        // A setting that is missing or no colour leaves the key out.
        if (auto color = setting < cell.settings.size() ? ReadColor(cell.settings[setting]) : std::nullopt)
            PutKind(json, "candyColor", *color);
    }
    static std::string Joined(const std::vector<std::string>& settings) { return engine::Join(settings, ","); }

    void PutPassage(Json& json, const Cell& cell) const
    {
        if (cell.leadsTo.empty() && cell.comesFrom.empty()) return;
        bool isBoth = !cell.leadsTo.empty() && !cell.comesFrom.empty();
        // Named from the side of this cell: one that leads away is "TeleportFrom", one where
        // things come out is "TeleportTo".
        json["teleportType"] = isBoth ? "TeleportFromAndTo" : cell.leadsTo.empty() ? "TeleportTo" : "TeleportFrom";
        // The index is that of the other end. If cell 3 has "In:a" and cell 40 has "Out:a", cell 3
        // gets 40 and cell 40 gets 3. A cell with both puts the one it receives from here and the
        // one it leads to in "teleport2Index".
        json["teleportIndex"] =
            cell.comesFrom.empty() ? End(&Cell::comesFrom, cell.leadsTo) : End(&Cell::leadsTo, cell.comesFrom);
        if (isBoth) json["teleport2Index"] = End(&Cell::comesFrom, cell.leadsTo);
    }
    int End(std::string Cell::*side, const std::string& passage) const
    {
        // The first match will do, as CheckPassages allows one way in and one way out for a name.
        for (int i = 0; i < static_cast<int>(m_level.cells.size()); ++i) {
            if (m_level.cells[i].*side == passage) return i;
        }
        return -1;
    }

    void PutNewcomers(Json& json, int column) const
    {
        // What the newcomers leave of 100 goes to "Random". With "Vase 10, Coin 5 in 4-6", the
        // fifth column gets 10, 5 and 85, and the first one 10 and 90.
        int others = 100;
        for (const Newcomer& newcomer : m_level.newcomers) {
            if (column < newcomer.first || column > newcomer.last) continue;
            // A newcomer without a percentage gets the weight 1 and the special mark, and takes
            // nothing from the others.
            bool isForGoal = newcomer.percent == 0;
            json["availableGeneratorTypes"].push_back(NameOf(newcomer.type));
            json["availableGeneratorTypesWeighting"].push_back(isForGoal ? 1 : newcomer.percent);
            // The three arrays belong together by index, so each entry has to be added to all of
            // them.
            json["availableGeneratorTypesWeightingSpecial"].push_back(isForGoal);
            others -= newcomer.percent;
        }
        // No newcomer comes down this column, so the generator is written without any lists.
        if (others == 100 && !json.contains("availableGeneratorTypes")) return;
        json["availableGeneratorTypes"].push_back("Random");
        // Each share is at most 100, but their sum may be more. The rest then stays at 0 and
        // doesn't turn negative.
        json["availableGeneratorTypesWeighting"].push_back(std::max(others, 0));
        json["availableGeneratorTypesWeightingSpecial"].push_back(false);
    }

    Json Curtains() const
    {
        Json curtains;
        for (const CurtainArea& area : m_level.curtains) {
            Json& json = curtains.emplace_back();
            PutKind(json, "curtainColor", area.color);
            json["curtainCollectCount"] = area.count;
            Put(json, "curtainLevel", area.rank);
            json["curtainIndex"] = area.cells;
        }
        return curtains;
    }

    Json Objects() const
    {
        using enum SpecialBlockType;
        Json objects;
        for (const BigObject& object : m_level.objects) {
            if (object.type == PerfumeCloset) continue; // its cells find one another
            bool isStrip = KindOf(object.type).shape == BlockShape::Line;
            Json& json = objects.emplace_back();
            std::string record = NameOf(object.type) + "Data";
            // Strips and the WineCooler go by the bare name of their record, the others with the
            // namespace before it.
            json["$type"] = isStrip || object.type == WineCooler ? record : Named(record);
            json["tiles"] = object.cells;
            if (object.type == Cupboard) json["plateNum"] = NumberOr(object.settings, 0, 10);
            if (object.type == WineCooler) {
                // Each setting has to be a colour here. CheckSettings holds the cells of a
                // WineCooler to that.
                for (auto& color : object.settings) json["colors"].push_back(NameOf(*ReadColor(color)));
            }
            if (isStrip) PutStrip(json, object);
        }
        // If all objects were closets, nothing was added and the value is still null. The key then
        // gets an empty array.
        return objects.is_null() ? Json::array() : objects;
    }

    // Taken apart from above or from the left, unless it says otherwise; its foot is at the other end.
    void PutStrip(Json& json, const BigObject& object) const
    {
        // Needs two cells or more. Neighbours in a row differ by 1, those in a column by the
        // width: on a board 9 wide, 12 and 13 lie across, 12 and 21 down.
        bool isDown = object.cells[1] - object.cells[0] != 1;
        bool isReversed = !object.settings.empty() && (object.settings[0] == "Bottom" || object.settings[0] == "Right");
        // 0 from above, 1 from below, 2 from the left, 3 from the right; 0 is left out. A strip of
        // 12, 21, 30 with "Bottom" gets 1 and the icon at 12, without it no direction and the icon
        // at 30.
        Put(json, "Direction", (isDown ? 0 : 2) + isReversed);
        json["IconIndex"] = isReversed ? object.cells.front() : object.cells.back();
    }

    Json Goals() const
    {
        Json goals = Json::array();
        for (const Goal& goal : m_level.goals) {
            Json& json = goals.emplace_back();
            // For goals that count something. The amount is a real number by now, as CheckGoals
            // has replaced Goal::all. Clouds and coins below are written without one.
            auto put = [&](const char* record, const char* key, const std::string& type) {
                json["$type"] = Named(record);
                json[key] = type;
                json["amount"] = goal.amount;
            };
            switch (goal.kind) {
            case Goal::Kind::Candy: put("CollectCandyGoal", "candyType", Type<CandyColor>(goal)); break;
            case Goal::Kind::Obstacle: put("CollectObstacleGoal", "obstacleType", Type<CollectItemType>(goal)); break;
            case Goal::Kind::Element: put("CollectElementGoal", "elementType", Type<ElementType>(goal)); break;
            case Goal::Kind::Cover: put("CollectCoverGoal", "coverType", Type<CoverType>(goal)); break;
            case Goal::Kind::SpecialBlock:
                put("CollectSpecialBlockGoal", "specialBlockType", Type<SpecialBlockType>(goal));
                break;
            case Goal::Kind::MovableBlock:
                put("CollectMovableBlockGoal", "blockType", Type<MovableBlockType>(goal));
                break;
            case Goal::Kind::Collectable:
                put("CollectCollectableGoal", "collectableType", Type<CollectableType>(goal));
                break;
            case Goal::Kind::Clouds: json["$type"] = Named("DestroyAllCloudGoal"); break;
            case Goal::Kind::Coin: json["$type"] = Named("CollectCoinGoal"); break;
            }
        }
        return goals;
    }
    // Kind has to be the enumeration that goal.kind stands for, or the number gets the name of
    // something else.
    template<class Kind> static std::string Type(const Goal& goal) { return NameOf(static_cast<Kind>(goal.type)); }

    // Only a reference, so the level has to outlive the writer. ToJson uses it up within one
    // expression.
    const Level& m_level;
    int m_id, m_limit;
};

} // namespace

Json ToJson(const Level& level, int id, int limit)
{
    return LevelWriter(level, id, limit).Write();
}

} // namespace content
