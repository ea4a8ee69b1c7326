/*
 * Turns the JSON text of an animator into AnimatorData and converts conditions between text and
 * tests. Loading hands a file's bytes to ReadAnimator, which fills the content first and then
 * checks that the states it leads to exist. Conditions are cut at " and ", and each piece becomes
 * one test.
 */
#include "engine/animation/animator_content.h"
#include "engine/assets/asset_kind.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/text.h"
#include "engine/io/json.h"

namespace engine {

namespace {

const AssetFiles<AnimatorData> animators({".anim.json"}, [](AssetFile& file) -> std::shared_ptr<AnimatorData> {
    return ReadAnimator(file.bytes);
});

} // namespace

AnimatorData* AssetLoader<AnimatorData>::Load(std::string_view path)
{
    return animators.Load(path);
}

AnimatorData::AnimatorData() : content(std::make_unique<Content>()) {}

// Content is only declared in animator.h; destroying it needs the full type that is included here.
AnimatorData::~AnimatorData() = default;

// Of "state = 2 and Shake", the first round takes the test state, '=', 2 and leaves "Shake", which
// becomes a test with sign 0. On failure `value` keeps the tests read so far.
bool ReadLiteral(std::string_view text, AnimatorCondition& value)
{
    value.tests.clear();
    while (!Trim(text).empty()) {
        size_t end = text.find(" and ");
        std::string_view part = Trim(text.substr(0, end));
        text = end == std::string_view::npos ? std::string_view() : text.substr(end + 5);

        AnimatorCondition::Test test;
        size_t sign = part.find_first_of("=!<>");
        test.parameter = Trim(part.substr(0, sign));
        if (sign != std::string_view::npos) {
            test.sign = part[sign];
            std::string_view number = part.substr(sign + (test.sign == '!' ? 2 : 1)); // "!="
            if (!ReadNumber(Trim(number), test.value)) return false;
        }
        if (test.parameter.empty()) return false;
        value.tests.push_back(std::move(test));
    }
    return !value.tests.empty();
}

std::string WriteLiteral(const AnimatorCondition& value)
{
    std::vector<std::string> parts;
    for (auto& [parameter, sign, number] : value.tests) {
        std::string signs = sign == '!' ? "!=" : std::string(1, sign);
        parts.push_back(sign ? Format("{0} {1} {2}", parameter, signs, number) : parameter);
    }
    return Join(parts, " and ");
}

std::unique_ptr<AnimatorData> ReadAnimator(std::string_view json)
{
    auto data = std::make_unique<AnimatorData>();
    AnimatorData::Content& content = *data->content;
    ReadJsonStrictly(json, content);

    // Used only after the whole text is read, since a state may name one that comes later in it.
    auto check = [&](const std::string& state) {
        if (!content.states.Contains(state)) throw Error("there is no state \"" + state + "\"");
    };
    for (auto& [to, condition] : content.enter) check(to);
    for (auto& [name, state] : content.states) {
        if (!state.then.empty()) check(state.then);
        for (auto& [to, condition] : state.leave) check(to);
    }
    return data;
}

} // namespace engine
