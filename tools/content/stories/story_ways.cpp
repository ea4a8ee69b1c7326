/*
 * Checks that the talks of a part hang together: names are unique and used, ways lead to talks
 * that exist, and each talk can be reached from the first and can reach the end. Talks are nodes
 * of a graph, known by their index. All names are gathered before the ways are followed, because a
 * way may lead to a later talk.
 */
#include <map>

#include "story.h"

namespace content {

namespace {

class Ways
{
public:
    explicit Ways(const StoryPart& part) : m_talks(part.Talks()), m_next(m_talks.size()) {}

    // Works once per object, since it fills the members as it goes and moves the faults out at the
    // end.
    std::vector<Fault> Check()
    {
        for (size_t i = 0; i < m_talks.size(); ++i) {
            for (const std::string& name : m_talks[i]->names) {
                // The first talk keeps the name, so ways lead there, and the later one is blamed.
                if (!m_places.emplace(name, i).second) Blame(i, "there are two talks \"" + name + "\"");
            }
        }
        for (size_t i = 0; i < m_talks.size(); ++i) FindNext(i);
        for (const auto& [name, place] : m_places) {
            if (!m_isNamed[name]) Blame(place, "nobody leads to \"" + name + "\"");
        }
        std::vector<bool> isHeard = From(0), ends = EndingOnes();
        // Doesn't start after earlier faults and stops at the first talk with one: a way that
        // couldn't be added would make other talks seem out of reach.
        for (size_t i = 0; i < m_talks.size() && m_faults.empty(); ++i) {
            if (!isHeard[i]) Blame(i, "nobody ever comes to this talk");
            if (!ends[i]) Blame(i, "from here nothing leads to the end of the part");
        }
        return std::move(m_faults);
    }

private:
    void Blame(size_t talk, const std::string& reason) { m_faults.push_back({m_talks[talk]->offset, reason}); }

    // A talk runs on to the one after it only when it has neither choices nor a target. For the
    // last of five talks, index 4, this gives 5, which is the end. Choices and a target together
    // all count as ways.
    void FindNext(size_t talk)
    {
        const Talk& from = *m_talks[talk];
        for (const Choice& choice : from.choices) AddWay(talk, choice.leadsTo, choice.offset);
        if (!from.leadsTo.empty())
            AddWay(talk, from.leadsTo, from.offset);
        else if (from.choices.empty())
            m_next[talk].push_back(talk + 1);
        if (std::holds_alternative<PictureChoice>(from.what) && from.choices.size() < 2)
            Blame(talk, "there must be two pictures or more to choose from");
    }

    void AddWay(size_t talk, const std::string& name, size_t offset)
    {
        auto place = m_places.find(name);
        if (place == m_places.end()) return m_faults.push_back({offset, "the part has no talk \"" + name + "\""});
        m_isNamed[name] = true;
        m_next[talk].push_back(place->second);
    }

    std::vector<bool> From(size_t first) const
    {
        std::vector<bool> isHeard(m_talks.size() + 1);
        std::vector<size_t> open{first};
        while (!open.empty()) {
            size_t talk = open.back();
            open.pop_back();
            // Talks may lead back to earlier ones; without this the search would go round forever.
            if (isHeard[talk]) continue;
            isHeard[talk] = true;
            if (talk < m_talks.size()) open.insert(open.end(), m_next[talk].begin(), m_next[talk].end());
        }
        return isHeard;
    }

    // Spreads backwards from the end until a round adds nothing. As each round goes from the last
    // talk to the first, a plain sequence is marked in one round; ways that lead back may take
    // more.
    std::vector<bool> EndingOnes() const
    {
        std::vector<bool> ends(m_talks.size() + 1);
        ends.back() = true;
        for (bool hasGrown = true; hasGrown;) {
            hasGrown = false;
            for (size_t i = m_talks.size(); i-- > 0;) {
                for (size_t next : m_next[i]) {
                    if (ends[i] || !ends[next]) continue;
                    ends[i] = hasGrown = true;
                }
            }
        }
        return ends;
    }

    // Must stay declared before m_next, which takes its size from it in the constructor.
    std::vector<const Talk*> m_talks;
    std::vector<std::vector<size_t>> m_next; // of each talk; the number of talks stands for the end
    std::map<std::string, size_t> m_places;  // of the names
    std::map<std::string, bool> m_isNamed;
    std::vector<Fault> m_faults;
};

} // namespace

std::vector<Fault> CheckWays(const StoryPart& part)
{
    return Ways(part).Check();
}

} // namespace content
