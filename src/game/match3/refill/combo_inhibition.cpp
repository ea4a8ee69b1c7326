/*
 * Deals a generator's plain colours from a shuffled queue on certain moves in test mode. The first
 * request of a generator in such a move draws whether it gets a queue, and later requests take the
 * next entry. The queues belong to one move and are dropped when another move asks.
 */
#include "game/match3/refill/combo_inhibition.h"

#include <algorithm>

#include "engine/core/enum_names.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/core/text.h"
#include "game/levels/match_test_switches.h"
#include "game/match3/refill/generator_types.h"

namespace MatchGame::Scenes {

static std::vector<GeneratorType> CreateGeneratorTypeQueue(const std::vector<GeneratorType>& types)
{
    std::vector<GeneratorType> queue;
    for (GeneratorType type : types) {
        // Each colour enters once however often the generator lists it, so weights play no part
        // here.
        if (IsPlainColor(type) && std::ranges::find(queue, type) == queue.end()) queue.push_back(type);
    }
    Random::Shuffle(queue);
    return queue;
}

bool ComboInhibition::ActsOn(int currentMoves, const std::vector<GeneratorType>& types) const
{
    if (board.IsBonusLevel() || !board.TestMode) return false;
    int every = MatchTestSwitches::GetInhibitionComboTestMoves();
    // The zero check must come first, as it guards the division. With 3, moves 0, 3 and 6 qualify.
    return every != 0 && currentMoves % every == 0 && std::ranges::count_if(types, IsPlainColor) > 1;
}

ComboInhibition::InhibitionComboInfo& ComboInhibition::InfoOf(int generatorIndex,
                                                              const std::vector<GeneratorType>& types)
{
    if (auto* known = inhibitionDict.Find(generatorIndex)) return *known;
    InhibitionComboInfo& info = inhibitionDict[generatorIndex];
    // A generator that loses this draw keeps its entry with an empty queue, so it isn't drawn for
    // again in the same move.
    if (Random::Range(0, 100) < MatchTestSwitches::GetInhibitionComboTestPercent())
        info.generatorTypeQueue = CreateGeneratorTypeQueue(types);
    return info;
}

static std::string Names(const std::vector<GeneratorType>& types)
{
    std::vector<std::string> names;
    for (GeneratorType type : types) names.push_back(NameOf(type));
    return Join(names, "-");
}

std::optional<GeneratorType> ComboInhibition::GetGeneratorTypeByInhibitionCombo(int currentMoves, int generatorIndex,
                                                                                const std::vector<GeneratorType>& types)
{
    if (!ActsOn(currentMoves, types)) return std::nullopt;
    if (currentMoves != inhibitionMoves) inhibitionDict.Clear();
    inhibitionMoves = currentMoves;
    if (!MatchTestSwitches::IsInhibitionComboTestOn()) return std::nullopt;

    InhibitionComboInfo& info = InfoOf(generatorIndex, types);
    auto& queue = info.generatorTypeQueue;
    if (queue.empty()) return std::nullopt;
    // The index is always within the queue, because an entry is removed as soon as its last colour
    // is dealt.
    GeneratorType type = queue[info.generatorTypeIndex++];
    Log::Debug("生成器{0}_抑制combo队列为{1}, 当前生成元素为{2}, 在队列内的序号为{3}", generatorIndex, Names(queue),
               NameOf(type), info.generatorTypeIndex);
    // This ends the life of `info` and `queue`, so it has to follow their last use. The next
    // request in this move draws for a new queue.
    if (info.generatorTypeIndex == queue.size()) inhibitionDict.Remove(generatorIndex);
    return type;
}

} // namespace MatchGame::Scenes
