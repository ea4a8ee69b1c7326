/*
 * Keeps the keys of story and task lines steady while their words are edited. UpdateLineTables
 * reads the whole tree first, then rewrites the CSV table beside each text file if its content
 * changes. TakeKeys only reads a table and copies keys into the words, so a line gets its key only
 * if the table holds exactly its words. Both match lines with rows through FindUnchanged; the
 * update alone goes on to FindChanged, which looks for mended lines, and gives new keys to the
 * rest.
 */
#include "line_keys.h"

#include <algorithm>
#include <fstream>
#include <optional>
#include <set>

#include "../tables/texts.h"
#include "../tasks/task_list.h"
#include "story_world.h"

namespace content {

namespace {

struct Keys
{
    int first, inPart;
};
// Part 3 of the stories counts from 100000 + 3 * 1000, so its first new key is 103001, and 1000
// keys fit before those of part 4.
constexpr Keys ofStories{100000, 1000}, ofTasks{94000, 100};

using Rows = std::vector<TextRow>;
using Match = std::vector<std::optional<size_t>>; // the row of each line

Rows ReadRows(const Source* table)
{
    return table ? ReadTexts(*table) : Rows();
}

// The longest common sequence, so that the same words said twice keep their two translations. Then what moved.
Match FindUnchanged(const std::deque<Wording>& lines, const Rows& rows)
{
    auto isSame = [&](size_t line, size_t row) { return lines[line].text == rows[row].texts[0]; };
    std::vector<std::vector<int>> common(lines.size() + 1, std::vector<int>(rows.size() + 1));
    // common[i][j] is the length of the longest common sequence of the lines from i on and the
    // rows from j on, so the table is filled from its end.
    for (size_t i = lines.size(); i-- > 0;) {
        for (size_t j = rows.size(); j-- > 0;) {
            common[i][j] = isSame(i, j) ? common[i + 1][j + 1] + 1 : std::max(common[i + 1][j], common[i][j + 1]);
        }
    }
    Match match(lines.size());
    std::set<size_t> taken;
    // With the lines Yes, No, Yes and the rows Yes, Yes, the first and third line get rows 0 and
    // 1, and No stays without one.
    for (size_t i = 0, j = 0; i < lines.size() && j < rows.size();) {
        if (isSame(i, j)) {
            taken.insert(j);
            match[i++] = j++;
        } else {
            ++(common[i + 1][j] >= common[i][j + 1] ? i : j);
        }
    }
    for (size_t i = 0; i < lines.size(); ++i) {
        for (size_t j = 0; j < rows.size() && !match[i]; ++j) {
            if (isSame(i, j) && taken.insert(j).second) match[i] = j;
        }
    }
    return match;
}

// Half of the letter pairs are the same: the words were mended, not replaced.
bool IsAlike(std::string_view one, std::string_view other)
{
    std::multiset<std::string_view> pairs;
    for (size_t i = 0; i + 1 < one.size(); ++i) pairs.insert(one.substr(i, 2));
    size_t same = 0;
    for (size_t i = 0; i + 1 < other.size(); ++i) {
        auto found = pairs.find(other.substr(i, 2));
        if (found == pairs.end()) continue;
        // A pair counts only as often as it stands in both: "colour" and "color" share co, ol and
        // lo, and 2 * 3 just reaches the 6 letters of the longer.
        pairs.erase(found);
        ++same;
    }
    return 2 * same >= std::max(one.size(), other.size());
}

// Between the same neighbours, a line that is like a row whose words are gone is that row with other words.
void FindChanged(const std::deque<Wording>& lines, const Rows& rows, Match& match)
{
    std::set<size_t> taken;
    for (auto& row : match) {
        if (row) taken.insert(*row);
    }
    for (size_t i = 0; i < lines.size(); ++i) {
        if (match[i]) continue;
        // The search begins behind the row of the line before and stops at the first row that is
        // taken, so it can't jump over a neighbour. A match made here is in turn where the next
        // line begins.
        for (size_t j = i > 0 && match[i - 1] ? *match[i - 1] + 1 : 0; j < rows.size() && !taken.contains(j); ++j) {
            if (!IsAlike(lines[i].text, rows[j].texts[0])) continue;
            match[i] = j;
            taken.insert(j);
            break;
        }
    }
}

// Boxes leave room for languages that need more of it than English.
void CheckLength(const Wording& line, const TextRow& row, const Source& table)
{
    size_t longest = line.longest * 5 / 4;
    for (std::string_view text : row.texts) {
        if (Letters(text) > longest)
            table.Fail(row.offset, "\"" + std::string(text) + "\" has " + std::to_string(Letters(text)) +
                                       " letters, but " + std::to_string(longest) + " fit");
    }
}

} // namespace

void TakeKeys(std::deque<Wording>& words, const Source* table)
{
    Rows rows = ReadRows(table);
    Match match = FindUnchanged(words, rows);
    for (size_t i = 0; i < match.size(); ++i) {
        if (!match[i]) continue;
        words[i].key = rows[*match[i]].key;
        // Without a table there are no rows and so no match, which means that table isn't null
        // here.
        CheckLength(words[i], rows[*match[i]], *table);
    }
}

static std::string UpdatedTable(const std::deque<Wording>& words, int nextKey, const Source* table)
{
    Rows rows = ReadRows(table);
    Match match = FindUnchanged(words, rows);
    FindChanged(words, rows, match);
    // Rows that are about to be dropped count too, so a new line doesn't get the key of one that
    // goes in this update.
    for (const TextRow& row : rows) nextKey = std::max(nextKey, row.key);

    size_t languages = std::ranges::count(textHeader, '|');
    std::string text = std::string(textHeader) + "\n";
    for (size_t i = 0; i < match.size(); ++i) {
        const std::string& english = words[i].text;
        if (!match[i]) {
            text += std::to_string(++nextKey) + "|" + english + std::string(languages - 1, '|') + "\n";
            continue;
        }
        const TextRow& row = rows[*match[i]];
        text += std::to_string(row.key) + "|" + english;
        bool isOld = english != row.texts[0];
        for (size_t language = 1; language < row.texts.size(); ++language) {
            std::string_view translation = row.texts[language];
            text += '|';
            // Translations of the earlier words are kept but marked, and one that has the mark
            // already doesn't get a second.
            if (isOld && !translation.empty() && !translation.starts_with(oldMark)) text += oldMark;
            text += translation;
        }
        text += "\n";
    }
    return text;
}

std::vector<std::string> UpdateLineTables(const std::filesystem::path& sources)
{
    SourceTree tree(sources);
    std::vector<std::string> written;
    auto update = [&](const Source& source, const auto& part, Keys keys) {
        std::string name = source.Name() + ".csv";
        const Source* table = tree.Find(name);
        std::string text = UpdatedTable(part.words, keys.first + part.number * keys.inPart, table);
        // A table stays untouched when its text has no lines or nothing in it would change.
        if (part.words.empty() || (table && table->text == text)) return;
        std::ofstream(sources / name, std::ios::binary) << text;
        written.push_back(name);
    };
    StoryWorld world(tree);
    for (const Source* source : tree.In("Story", ".txt")) update(*source, ReadStoryPart(*source, world), ofStories);
    for (const Source* source : tree.In("Tasks", ".txt")) update(*source, ReadTaskList(*source), ofTasks);
    return written;
}

} // namespace content
