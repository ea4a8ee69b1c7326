/*
 * Applies the attributes that place an object, each through one row of a table. A row's function
 * parses the text and changes the object only if that succeeds; otherwise it returns false and the
 * object stays as it was. The functions reach the Rectangle through Rect, which adds one if it's
 * missing, so that an attribute such as `anchor` or `size` makes an interface element of a plain
 * object.
 */
#include "engine/assets/template_placing.h"

#include <algorithm>

#include "engine/core/fields.h"
#include "engine/core/rectangle.h"
#include "engine/core/text.h"

namespace engine {

namespace {

template<class T, class Use> bool With(std::string_view text, Use use)
{
    T value{};
    if (!ValueTypeOf<T>().FromText(&value, text)) return false;
    use(value);
    return true;
}

struct AnchorWord
{
    std::string_view word;
    int axis;
    float at;
};
constexpr AnchorWord anchorWords[] = {{"left", 0, 0}, {"right", 0, 1}, {"bottom", 1, 0}, {"top", 1, 1}};

} // namespace

const std::vector<ObjectPlacing::Step>& ObjectPlacing::Steps()
{
    using P = ObjectPlacing;
    using Text = std::string_view;
    // The order counts: an anchor given in words or as two numbers sets the pivot as well, so
    // `pivot` comes later in order to win, and `pos` follows once anchors, pivot and size are
    // settled. The lambdas capture nothing, which lets them become the plain function pointers of
    // Step.
    static const std::vector<Step> steps{
        {"name", [](P& p, Text text) { return p.m_object.SetName(std::string(text)), true; }},
        {"tag", [](P& p, Text text) { return p.m_object.SetTag(std::string(text)), true; }},
        {"layer", [](P& p, Text text) { return With<int>(text, [&](int layer) { p.m_object.SetLayer(layer); }); }},
        {"active", [](P& p, Text text) { return With<bool>(text, [&](bool on) { p.m_object.SetActive(on); }); }},
        {"rect", [](P& p, Text text) { return text == "stretch" && (p.Rect().Stretch(), true); }},
        {"anchor", [](P& p, Text text) { return p.SetAnchor(text); }},
        {"pivot", [](P& p, Text text) { return With<Vec2>(text, [&](Vec2 pivot) { p.Rect().SetPivot(pivot); }); }},
        {"size", [](P& p, Text text) { return With<Vec2>(text, [&](Vec2 size) { p.Rect().SetSizeDelta(size); }); }},
        {"margins", [](P& p, Text text) { return With<Edges>(text, [&](Edges m) { p.Rect().Stretch(m); }); }},
        {"pos", [](P& p, Text text) { return p.SetPosition(text); }},
        {"scale", [](P& p, Text text) { return p.SetScale(text); }},
        {"rotation", [](P& p, Text text) { return p.SetRotation(text); }},
    };
    return steps;
}

bool ObjectPlacing::Knows(std::string_view attribute)
{
    return std::ranges::any_of(Steps(), [attribute](auto& step) { return step.name == attribute; });
}

Rectangle& ObjectPlacing::Rect()
{
    return *m_object.GetOrAdd<Rectangle>();
}

bool ObjectPlacing::SetAnchor(std::string_view text)
{
    Vec4 numbers;
    // "0.2 0 0.8 1" gives the corners (0.2, 0) and (0.8, 1). The pivot isn't touched in this form.
    if (ReadLiteral(text, numbers)) {
        Rect().SetAnchors({numbers.x, numbers.y}, {numbers.z, numbers.w});
        return true;
    }
    // Both axes start in the middle, so a word changes only its own axis: "top" alone gives (0.5,
    // 1) for both anchors and the pivot.
    Vec2 least(0.5f), most(0.5f), pivot(0.5f);
    if (ReadLiteral(text, least)) {
        most = pivot = least;
    } else {
        bool isSet[2] = {false, false}, stretches = false;
        for (std::string_view word : Split(text, ' ')) {
            auto known = std::ranges::find(anchorWords, word, &AnchorWord::word);
            if (known != std::end(anchorWords)) {
                least[known->axis] = most[known->axis] = pivot[known->axis] = known->at;
                isSet[known->axis] = true;
            } else if (word == "stretch") {
                stretches = true;
            } else if (word != "center") {
                return false;
            }
        }
        // Waits until all words are read, so their order doesn't matter. "stretch bottom" sets y
        // to 0 and leaves x unset, so x runs from 0 to 1: the anchors become (0, 0) and (1, 0),
        // the pivot (0.5, 0).
        for (int axis = 0; axis < 2; ++axis) {
            if (stretches && !isSet[axis]) {
                least[axis] = 0;
                most[axis] = 1;
            }
        }
    }
    Rect().SetAnchors(least, most);
    Rect().SetPivot(pivot);
    return true;
}

bool ObjectPlacing::SetPosition(std::string_view text)
{
    Vec3 place;
    Vec2 flat;
    bool isFlat = ReadLiteral(text, flat);
    if (isFlat) place = Vec3(flat, 0);
    if (!isFlat && !ReadLiteral(text, place)) return false;
    // Asks the object instead of calling Rect(), which would turn a plain object into an interface
    // element just because it has a position.
    if (!m_object.Rect()) {
        m_object.SetLocalPosition(place);
        return true;
    }
    m_object.Rect()->SetPosition(Vec2(place));
    // Read only after the Rectangle has moved, so that writing z keeps the new x and y. Two
    // numbers leave z alone here, while on a plain object they set it to 0.
    Vec3 local = m_object.LocalPosition();
    if (!isFlat) m_object.SetLocalPosition({local.x, local.y, place.z});
    return true;
}

bool ObjectPlacing::SetScale(std::string_view text)
{
    float all;
    Vec3 scale(1);
    // One number counts for all three axes: "0.8" gives (0.8, 0.8, 0.8).
    if (ReadNumber(text, all))
        scale = Vec3(all);
    else if (!ReadLiteral(text, scale))
        return false;
    m_object.SetLocalScale(scale);
    return true;
}

bool ObjectPlacing::SetRotation(std::string_view text)
{
    float angle;
    Vec3 angles(0);
    // One number turns about z, as flat things need it: "45" gives (0, 0, 45).
    if (ReadNumber(text, angle))
        angles.z = angle;
    else if (!ReadLiteral(text, angles))
        return false;
    m_object.SetLocalAngles(angles);
    return true;
}

} // namespace engine
