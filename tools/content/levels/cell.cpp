/*
 * Parses the short notation of one level cell, such as "B+To3+Left", into its piece and marks. The
 * word is split at the plus signs: the first part names the piece, by one letter or by the name of
 * a kind, and the others are marks that set walls, links, covers and the like. The helpers return
 * false for what they don't know, and `Cell::Read` turns that into an error with the offending
 * text.
 */
#include "cell.h"

#include <stdexcept>

#include "engine/core/text.h"

namespace content {

namespace {

// A letter's index is cast to both `CandyType` and `CandyColor`: B is 0, Y is 5. The order must
// match both enums.
constexpr std::string_view colorLetters = "BGOPRY"; // in the order of their numbers

bool ReadLetter(char letter, Cell& cell)
{
    using enum SpecialCandyType;
    auto candy = [&](CandyType type) {
        cell.piece = Cell::Piece::Candy;
        cell.type = static_cast<int>(type);
    };
    auto special = [&](SpecialCandyType type) {
        cell.piece = Cell::Piece::SpecialCandy;
        cell.type = static_cast<int>(type);
    };
    // Colours are tried first, so none of their letters can have a case below.
    if (size_t color = colorLetters.find(letter); color != colorLetters.npos)
        return candy(static_cast<CandyType>(color)), true;
    switch (letter) {
    // The cell keeps the piece it has by default.
    case '.': return true;
    case '?': return candy(CandyType::Random), true;
    case '~': return candy(CandyType::Changeable), true;
    case 'H': return special(RandomHorizontalStriped), true;
    case 'V': return special(RandomVerticalStriped), true;
    case 'W': return special(RandomWrapped), true;
    case 'F': return special(Fly), true;
    case 'C': return special(ColorBomb), true;
    case '#':
        cell.piece = Cell::Piece::SpecialBlock;
        cell.type = static_cast<int>(SpecialBlockType::UnbreakableHole);
        return true;
    default: return false;
    }
}

// Some kinds only count.
template<class Kind> bool HasPiece(Kind type)
{
    return !KindOf(type).piece.empty();
}
// For this type and the next, these overloads win over the template.
bool HasPiece(DroppableBlockType type)
{
    return type == DroppableBlockType::Coin;
}
bool HasPiece(CollectableType)
{
    return true;
}

// Leaves the cell untouched when it returns false, so `ReadPiece` can try one kind after another
// on the same cell.
template<class Kind> bool ReadType(Cell::Piece piece, std::string_view name, Cell& cell)
{
    auto type = ReadKind<Kind>(name);
    if (!type || !HasPiece(*type)) return false;
    cell.piece = piece;
    cell.type = static_cast<int>(*type);
    return true;
}

bool ReadPiece(std::string_view name, Cell& cell)
{
    if (name.size() == 1) return ReadLetter(name[0], cell);
    // The first kind that knows the name wins, so the order matters if two kinds share one.
    return ReadType<SpecialBlockType>(Cell::Piece::SpecialBlock, name, cell) ||
           ReadType<MovableBlockType>(Cell::Piece::MovableBlock, name, cell) ||
           ReadType<DroppableBlockType>(Cell::Piece::Droppable, name, cell) ||
           ReadType<CollectableType>(Cell::Piece::Collectable, name, cell);
}

bool ReadMark(std::string_view mark, std::string_view setting, Cell& cell)
{
    const std::pair<std::string_view, bool*> switches[] = {
        {"Generator", &cell.isGenerator}, {"Collector", &cell.isCollector}, {"Top", &cell.topWall},
        {"Bottom", &cell.bottomWall},     {"Left", &cell.leftWall},         {"Right", &cell.rightWall}};
    for (auto& [name, value] : switches) {
        if (name == mark) return *value = true;
    }
    // A link without a setting is refused: "In:5" sets `leadsTo` to "5", while "In" alone gives
    // false.
    if (mark == "In") return !(cell.leadsTo = setting).empty();
    if (mark == "Out") return !(cell.comesFrom = setting).empty();
    // Short form without a colon: "To12" leads to "12". The digit is required so that other names
    // beginning with "To" reach the checks below.
    if (mark.starts_with("To") && mark.size() > 2 && std::isdigit(mark[2])) return cell.leadsTo = mark.substr(2), true;
    if (mark == "Curtain") return cell.curtain = setting.empty() ? "?" : setting, true;
    if (auto cover = ReadKind<CoverType>(mark)) return cell.cover = *cover, true;
    if (auto element = ReadKind<ElementType>(mark)) return cell.element = *element, true;
    return false;
}

} // namespace

Cell Cell::Read(std::string_view word)
{
    Cell cell;
    cell.word = word;
    bool isPiece = true;
    for (std::string_view part : engine::Split(word, '+')) {
        // Without a colon the whole part is the name and the setting is empty.
        size_t colon = std::min(part.find(':'), part.size());
        std::string_view name = part.substr(0, colon);
        std::string_view setting = colon < part.size() ? part.substr(colon + 1) : std::string_view();
        if (isPiece) {
            if (!ReadPiece(name, cell)) throw std::runtime_error("there is no piece \"" + std::string(name) + "\"");
            if (!setting.empty()) {
                // For the piece, "Name:1,2" gives the settings "1" and "2". Marks get their
                // setting as one text.
                for (auto value : engine::Split(setting, ',')) cell.settings.emplace_back(value);
            }
        } else if (!ReadMark(name, setting, cell)) {
            throw std::runtime_error("a cell can't have \"" + std::string(part) + "\"");
        }
        isPiece = false;
    }
    return cell;
}

bool Cell::StaysForever() const
{
    if (Is(SpecialBlockType::BoneCans) || Is(SpecialBlockType::ToteBag)) return true; // until their goal is met
    // `type` is a number from one of several enums, so `piece` must be checked before the cast.
    return piece == Piece::SpecialBlock && KindOf(static_cast<SpecialBlockType>(type)).isUnbreakable;
}

// One character is looked up among the colour letters, so "P" gives number 3; any other length is
// read as a kind's name. Unknown letters give nothing.
std::optional<CandyColor> ReadColor(std::string_view text)
{
    if (text.size() != 1) return ReadKind<CandyColor>(text);
    size_t color = colorLetters.find(text[0]);
    return color == colorLetters.npos ? std::nullopt : std::optional(static_cast<CandyColor>(color));
}

} // namespace content
