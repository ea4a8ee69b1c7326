/*
 * Works out how much a level can supply towards a goal, as a number or as endless. Each kind of
 * goal is counted in its own way: by cells, by joined objects, by the hits still needed, or by the
 * stages a block will pass through. The level is only read, and nothing is kept between two
 * questions.
 */
#include <algorithm>

#include "level.h"

namespace content {

namespace {

constexpr int endless = mostOfAll;

// Counts what a board holds, by the rules by which the game counts what breaks.
class Supply
{
public:
    explicit Supply(const Level& level) : m_level(level) {}

    int Of(const Goal& goal) const
    {
        switch (goal.kind) {
        case Goal::Kind::Candy:
            // A colour the level uses counts as endless and one it lacks as none; the cells aren't
            // looked at.
            return std::ranges::count(m_level.colors, static_cast<CandyColor>(goal.type)) > 0 ? endless : 0;
        case Goal::Kind::Element: return OfElement(static_cast<ElementType>(goal.type));
        case Goal::Kind::Cover: return OfCover(static_cast<CoverType>(goal.type));
        case Goal::Kind::SpecialBlock: return OfBlock(static_cast<SpecialBlockType>(goal.type));
        case Goal::Kind::MovableBlock: return OfMovable(static_cast<MovableBlockType>(goal.type));
        case Goal::Kind::Obstacle: return OfItem(static_cast<CollectItemType>(goal.type));
        case Goal::Kind::Clouds: return Count(SpecialBlockType::Cloud);
        case Goal::Kind::Collectable:
        case Goal::Kind::Coin: return endless;
        }
        return 0;
    }

private:
    template<class Condition> int CellsWhere(Condition holds) const
    {
        return static_cast<int>(std::ranges::count_if(m_level.cells, holds));
    }
    template<class Type> int Count(Type type) const
    {
        return CellsWhere([=](const Cell& cell) { return cell.Is(type); });
    }
    // Those that are of the kind, or will be after some hits
    template<class Type> int CountStages(Type type) const
    {
        int sum = 0;
        for (auto& kind : KindsOf(type)) {
            // Where A turns into B and B into C, a goal of B counts the cells of A and B, while
            // the chain from C ends empty. A chain that ran in a circle without meeting the type
            // would never end.
            std::optional<Type> stage = kind.type;
            while (stage && *stage != type) stage = KindOf(*stage).next;
            if (stage) sum += Count(kind.type);
        }
        return sum;
    }
    // Of three kinds in a row, each with one hit more than the one before: the hits from this one on
    template<class Type, class Of> int Layers(Type type, Type last, Of count) const
    {
        // The enumerators from type to last must follow one another. Two cells of Ice and one of
        // Ice3 give a goal of Ice 2 * 1 + 1 * 3 = 5, but a goal of Ice3 only 1.
        int sum = 0, hits = 1;
        for (int kind = static_cast<int>(type); kind <= static_cast<int>(last); ++kind, ++hits)
            sum += hits * count(static_cast<Type>(kind));
        return sum;
    }

    int OfElement(ElementType type) const
    {
        using enum ElementType;
        auto count = [this](ElementType element) {
            return CellsWhere([=](const Cell& cell) { return cell.element == element; });
        };
        switch (type) {
        case Ice:
        case Ice2:
        case Ice3: return Layers(type, Ice3, count);
        case Lawn: return count(Lawn) + count(Lawn2);
        case Floor: return CellsWhere([](const Cell& cell) { return !cell.StaysForever(); });
        default: return count(type);
        }
    }
    int OfCover(CoverType type) const
    {
        auto count = [this](CoverType cover) {
            return CellsWhere([=](const Cell& cell) { return cell.cover == cover; });
        };
        // One Vine and two Vine2 make 1 + 2 * 2 = 5 for a goal of Vine, and 2 for a goal of Vine2.
        return count(type) + (type == CoverType::Vine ? 2 * count(CoverType::Vine2) : 0);
    }
    int OfBlock(SpecialBlockType type) const
    {
        using enum SpecialBlockType;
        auto count = [this](SpecialBlockType block) { return Count(block); };
        switch (type) {
        case Snow:
        case Snow2:
        case Snow3: return Layers(type, Snow3, count);
        default: break;
        }
        // A joined object counts once, however many cells it covers. A type without objects is
        // counted by cells, earlier stages included.
        auto objects = std::ranges::count(m_level.objects, type, &BigObject::type);
        return objects > 0 ? static_cast<int>(objects) : CountStages(type);
    }
    int OfMovable(MovableBlockType type) const
    {
        using enum MovableBlockType;
        if (type == MusicalNote && Count(SpecialBlockType::Phonograph) > 0) return endless;
        for (const Newcomer& newcomer : m_level.newcomers) {
            auto name = engine::NameOf(newcomer.type);
            // Ones and twos at the end of a newcomer's name are dropped, so one named Vase2 makes
            // Vase endless, too.
            if (engine::NameOf(type).starts_with(name.substr(0, name.find_last_not_of("12") + 1))) return endless;
        }
        switch (type) {
        // A goal of Vase is counted by the cells that are Vase2 or will become it, and one of
        // Pearl4 by those that are or will become Pearl3.
        case Vase: return CountStages(Vase2);
        case Pearl4: return CountStages(Pearl3);
        default: return CountStages(type);
        }
    }
    int OfItem(CollectItemType item) const
    {
        using enum SpecialBlockType;
        constexpr int glasses = 8, bottles = 4, plates = 10;
        auto objects = [this](SpecialBlockType type) { return OfBlock(type); };
        // Only whether there is one matters, so counting its cells is enough.
        auto endlessFrom = [this](SpecialBlockType type) { return Count(type) > 0 ? endless : 0; };
        switch (item) {
        case CollectItemType::Photo: return endlessFrom(Camera);
        case CollectItemType::Bone: return endlessFrom(BoneCans);
        case CollectItemType::Dog: return endlessFrom(ToteBag);
        // Two closets give 2 * 4 = 8.
        case CollectItemType::Perfume: return bottles * objects(PerfumeCloset);
        case CollectItemType::Wine: return glasses * objects(WineCooler);
        case CollectItemType::Jewel:
            return Count(MovableBlockType::JewelBoxClose) + Count(MovableBlockType::JewelBoxOpen);
        case CollectItemType::Plate: {
            int sum = 0;
            for (const BigObject& object : m_level.objects) {
                if (object.type != Cupboard) continue;
                // The first setting replaces the usual number: a cupboard without settings and one
                // set to 6 make 10 + 6 = 16. std::stoi throws when the setting doesn't begin with
                // a number.
                sum += object.settings.empty() ? plates : std::stoi(object.settings[0]);
            }
            return sum;
        }
        }
        return 0;
    }

    const Level& m_level;
};

} // namespace

// Ask only after JoinObjects has filled the level's objects: before that, big blocks would be
// counted by their cells and the plates of cupboards not at all.
int AmountOf(const Goal& goal, const Level& level)
{
    return Supply(level).Of(goal);
}

} // namespace content
