/*
 * Turns a goal as written, such as "Red 30", into a Goal. The first word is looked up among the
 * kinds and also gives the picture, and the rest is the amount. A word of no kind or a wrong
 * amount raises a reason, to which the level reader adds the place.
 */
#include <stdexcept>

#include "engine/core/text.h"
#include "level.h"

namespace content {

namespace {

template<class Type> bool ReadType(Goal& goal, Goal::Kind kind, std::string_view name)
{
    auto type = ReadKind<Type>(name);
    if (!type) return false;
    goal.kind = kind;
    goal.type = static_cast<int>(*type);
    return true;
}

bool ReadGoal(Goal& goal, std::string_view name)
{
    if (name == "Coin") return goal.kind = Goal::Kind::Coin, true;
    if (name == "Clouds") return goal.kind = Goal::Kind::Clouds, true;
    if (name == "None") return false; // some kinds have one of that name
    // The first kind that knows the name wins, so their order matters. A failed try leaves the
    // goal as it was.
    return ReadType<CandyColor>(goal, Goal::Kind::Candy, name) || ReadType<CoverType>(goal, Goal::Kind::Cover, name) ||
           ReadType<ElementType>(goal, Goal::Kind::Element, name) ||
           ReadType<MovableBlockType>(goal, Goal::Kind::MovableBlock, name) ||
           ReadType<CollectableType>(goal, Goal::Kind::Collectable, name) ||
           ReadType<CollectItemType>(goal, Goal::Kind::Obstacle, name) ||
           ReadType<SpecialBlockType>(goal, Goal::Kind::SpecialBlock, name);
}

// As the game looks for it
std::string PictureOf(const Goal& goal, std::string_view name)
{
    if (goal.kind == Goal::Kind::SpecialBlock) {
        auto picture = KindOf(static_cast<SpecialBlockType>(goal.type)).goalPicture;
        if (!picture.empty()) return std::string(picture);
    }
    return "CandyGame/" + std::string(name == "Clouds" ? "Cloud" : name) + "New";
}

} // namespace

Goal Goal::Read(std::string_view text)
{
    Goal goal;
    text = engine::Trim(text);
    size_t blank = std::min(text.find(' '), text.size());
    std::string_view name = text.substr(0, blank);
    if (!ReadGoal(goal, name)) throw std::runtime_error("there is no goal \"" + std::string(name) + "\"");
    goal.picture = PictureOf(goal, name);
    // "Ice" alone keeps Goal::all, for CheckGoals to replace. A written 0 passes here and is
    // judged there too.
    if (blank < text.size() && (!engine::ReadNumber(engine::Trim(text.substr(blank)), goal.amount) || goal.amount < 0))
        throw std::runtime_error("\"" + std::string(text) + "\" has no number");
    return goal;
}

} // namespace content
