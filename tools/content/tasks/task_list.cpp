/*
 * Reads a part's task list line by line: a digit at the beginning makes a line a task, any other
 * line is a setting, and blank lines separate groups. Tasks don't hold their words but point into
 * the list's deque, where Add puts them in the order of the file. Failures are raised at m_offset,
 * which Read sets before it hands on a line.
 */
#include "task_list.h"

#include <algorithm>
#include <utility>

#include "../tables/lines.h"
#include "../tables/texts.h"
#include "engine/core/text.h"

namespace content {

namespace {

// The lengths are counted by Letters, so wide letters take two. Four sentences are what the task
// table has columns for, TaskFeedBack0 to TaskFeedBack3.
constexpr size_t longestName = 28, longestSentence = 56, mostSentences = 4, mostChoices = 3;

class TaskListReader
{
public:
    explicit TaskListReader(const Source& source) : m_source(source) {}

    TaskList Read()
    {
        for (std::string_view rest = m_source.text; !rest.empty();) {
            std::string_view line = rest.substr(0, rest.find('\n'));
            // Taken before the line is trimmed, so it is the line's beginning in the file.
            m_offset = static_cast<size_t>(line.data() - m_source.text.data());
            rest.remove_prefix(std::min(rest.size(), line.size() + 1));
            ReadLine(Trimmed(line));
        }
        // 0 means that no line named the part, so parts count from 1.
        if (m_list.number == 0) m_source.Fail(0, "the first line names the part: part 1 | One Weekend");
        // Moved and not copied: the tasks' pointers go on pointing into the deque, whose elements
        // change their owner but not their place.
        return std::move(m_list);
    }

private:
    void ReadLine(std::string_view line)
    {
        if (line.starts_with('#')) return;
        if (line.empty()) {
            // Only remembered, so several blank lines make one gap and those at the end make no
            // empty group.
            m_isNewGroup = true;
            return;
        }
        auto columns = Line{0, line}.Columns();
        for (std::string_view& column : columns) column = Trimmed(column);
        if (line[0] >= '0' && line[0] <= '9')
            AddTask(columns);
        else
            ReadSetting(line, columns);
    }

    void ReadSetting(std::string_view line, const std::vector<std::string_view>& columns)
    {
        size_t blank = std::min(line.find(' '), line.size());
        std::string_view name = line.substr(0, blank), value = Trimmed(line.substr(blank));
        if (name == "part" && columns.size() == 2) {
            // In "part 1 | One Weekend" the blank is at 4, so the number is what follows from 5 on
            // in "part 1".
            m_list.number = Number(columns[0].substr(blank + 1));
            m_list.title = columns[1];
            if (int part = m_source.Part(); part > 0 && part != m_list.number)
                Fail("this is the file of part " + std::to_string(part));
        } else if (name == "who") {
            m_list.who = value;
        } else if (name == "place") {
            m_list.place = value;
        } else if (name == "wears") {
            for (std::string_view thing : engine::Split(value, ' ')) m_list.wears.emplace_back(thing);
        } else if (line == "finish scene") {
            // Compared as a whole line, since the name alone would be "finish".
            m_list.hasFinishScene = true;
        } else if (line == "to be continued") {
            m_list.isToBeContinued = true;
        } else {
            Fail("this isn't understood: \"" + std::string(line) + "\"");
        }
    }

    // "14 | Dry her hair | 150 | dry | Volume! | Like ME!"
    void AddTask(const std::vector<std::string_view>& columns)
    {
        if (columns.size() < 4 || columns[1].empty())
            Fail("a task has a number, a name, a price and what is done: 1 | Hair | 100 | hair/bob");
        // The flag has to be asked first. With the operands swapped, a blank line above the first
        // task would leave it set, and the second task would open a group of its own.
        if (std::exchange(m_isNewGroup, false) || m_list.groups.empty()) m_list.groups.emplace_back();
        TaskList::Task& task = m_list.groups.back().emplace_back();
        task.offset = m_offset;
        task.id = Number(columns[0]);
        task.name = Add(columns[1], longestName);
        task.price = Number(columns[2]);
        for (std::string_view word : engine::Split(columns[3], ' ')) {
            bool isThing = word.find('/') != std::string_view::npos;
            if (!isThing && !word.empty() && !task.kind.empty())
                Fail("\"" + std::string(word) + "\" is no garment: what she says stands after another |");
            // The first word gives the kind, up to its slash if it has one: "hair/bob hair/bun" is
            // of kind "hair" with two things, "dry" is a kind without things.
            if (task.kind.empty()) task.kind = word.substr(0, word.find('/'));
            if (isThing && std::ranges::count(task.things, word) > 0)
                Fail("\"" + std::string(word) + "\" stands twice");
            if (isThing) task.things.emplace_back(word);
        }
        // Things are choices only if the first word is one itself; after a plain kind they are
        // what it takes off, and their number isn't limited.
        bool isChoice = columns[3].substr(0, columns[3].find(' ')).find('/') != std::string_view::npos;
        if (isChoice && task.things.size() > mostChoices) Fail("there is room for three choices");
        if (columns.size() > 4 + mostSentences) Fail("she says more than fits");
        for (size_t i = 4; i < columns.size(); ++i)
            task.says.push_back(Add(WithoutSpeaker(columns[i], task), longestSentence));
    }

    // "Bram: From my cellar!"
    static std::string_view WithoutSpeaker(std::string_view sentence, TaskList::Task& task)
    {
        // A name is one word before ": ", so "Listen to me: go" stays whole. A task has one
        // speaker: the last sentence that names one decides.
        std::string_view name = sentence.substr(0, sentence.find(": "));
        if (name == sentence || name.find(' ') != std::string_view::npos) return sentence;
        task.speaker = name;
        return sentence.substr(name.size() + 2);
    }

    Words Add(std::string_view text, size_t longest)
    {
        if (Letters(text) > longest)
            Fail("\"" + std::string(text) + "\" has more than " + std::to_string(longest) + " letters");
        // A deque's push_back leaves the earlier elements where they are, which keeps the pointers
        // given out before valid; a vector's wouldn't.
        m_list.words.push_back({std::string(text), m_offset, longest});
        return &m_list.words.back();
    }

    int Number(std::string_view text) const
    {
        int number = 0;
        if (!engine::ReadNumber(text, number) || number < 0) Fail("\"" + std::string(text) + "\" is no number");
        return number;
    }

    [[noreturn]] void Fail(const std::string& reason) const { m_source.Fail(m_offset, reason); }

    const Source& m_source;
    TaskList m_list;
    size_t m_offset = 0;
    bool m_isNewGroup = false;
};

} // namespace

TaskList ReadTaskList(const Source& source)
{
    return TaskListReader(source).Read();
}

} // namespace content
