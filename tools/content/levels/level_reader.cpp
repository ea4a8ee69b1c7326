/*
 * Reads the text of a level, line by line, and makes it whole. Lines before the first empty one
 * set the values of the level or define letters, the later ones are rows of cells. The parsing
 * methods raise a plain reason, and Read adds the place of the line to it. ReadLevel then links
 * the passages, adds the generators, joins the objects and checks the result, and each of these
 * steps builds on the cells read before.
 */
#include <map>
#include <set>
#include <stdexcept>

#include "engine/core/text.h"
#include "level.h"

namespace content {

using engine::ReadNumber;
using engine::Trim;

namespace {

std::vector<std::string_view> Words(std::string_view text)
{
    std::vector<std::string_view> words;
    // Several blanks in a row give empty parts, which are dropped, so a drawing may be aligned
    // with blanks. The words point into the given text and must not outlive it.
    for (auto word : engine::Split(text, ' ')) {
        if (!Trim(word).empty()) words.push_back(Trim(word));
    }
    return words;
}

int NumberIn(std::string_view text)
{
    int number = 0;
    if (!ReadNumber(Trim(text), number) || number < 0)
        throw std::runtime_error("\"" + std::string(text) + "\" is no number");
    return number;
}

// First lines that say what the level asks for, with the letters that stand for longer words; after an empty line, the
// drawing.
class LevelReader
{
public:
    explicit LevelReader(const Source& source) : m_source(source) {}

    Level Read()
    {
        size_t at = 0;
        bool isDrawing = false;
        while (at < m_source.text.size()) {
            // The last line may lack its line break. Its end is then the end of the text, and the
            // next start lies behind that and ends the loop.
            size_t end = std::min(m_source.text.find('\n', at), m_source.text.size());
            std::string_view line = Trim(std::string_view(m_source.text).substr(at, end - at));
            try {
                // Empty lines between the rows change nothing more.
                if (line.empty())
                    isDrawing = true;
                else if (isDrawing)
                    m_level.AddRow(WithoutLetters(line), at);
                else
                    ReadLine(line, at);
            } catch (const ContentError&) {
                // Passed on as it is, so that the handler below doesn't report it a second time.
                throw;
            } catch (const std::runtime_error& reason) {
                m_source.Fail(at, reason.what());
            }
            at = end + 1;
        }
        if (m_level.height == 0) m_source.Fail(0, "the level has no drawing: it stands below an empty line");
        // The level is moved out, so a reader can be used once.
        return std::move(m_level);
    }

private:
    void ReadLine(std::string_view line, size_t offset)
    {
        // Tried first, so that letters are not held to the names of settings below.
        if (size_t sign = line.find(" = "); sign != line.npos) {
            // Letters defined further up may be used here: after "A = Vase", the line "B = A+Ice3"
            // makes B stand for "Vase+Ice3".
            std::string word = WithoutLetters(line.substr(sign + 3));
            // The cell itself is not needed. Reading it raises a mistake at this line and not at a
            // row that uses the letter.
            Cell::Read(word);
            m_letters[std::string(Trim(line.substr(0, sign)))] = word;
            return;
        }
        size_t blank = std::min(line.find(' '), line.size());
        std::string_view name = line.substr(0, blank), value = Trim(line.substr(blank));
        if (!m_said.emplace(name).second) throw std::runtime_error("\"" + std::string(name) + "\" stands twice");
        if (name == "idea") return;
        if (name == "moves" || name == "seconds") return ReadLimits(value, name == "seconds");
        if (name == "colours") return ReadColors(value);
        if (name == "goals") return ReadGoals(value, offset);
        if (name == "new") return ReadNewcomers(value);
        if (name == "guide") return void(m_level.guide = NumberIn(value));
        if (name == "gold") return void(m_level.goldPercent = NumberIn(value));
        // These compare the whole line, so anything written after the word is refused.
        if (line == "hard") return void(m_level.position = 1);
        if (line == "super hard") return void(m_level.position = 2);
        if (line == "bonus") return void(m_level.isBonus = true);
        throw std::runtime_error("a level has no \"" + std::string(name) + "\"");
    }

    // "24, hard 20"
    void ReadLimits(std::string_view value, bool isTimed)
    {
        auto parts = engine::Split(value, ',');
        m_level.isTimed = isTimed;
        m_level.moves = NumberIn(parts[0]);
        // The hard part is required: without it the text is empty and the next line raises.
        auto hard = parts.size() == 2 ? Trim(parts[1]) : "";
        if (!hard.starts_with("hard ")) throw std::runtime_error("how many has the hard twin? \"24, hard 20\"");
        m_level.hardMoves = NumberIn(hard.substr(5));
        // With 24 moves, 1 to 24 pass. This also keeps the moves themselves above 0.
        if (m_level.hardMoves < 1 || m_level.hardMoves > m_level.moves)
            throw std::runtime_error("the hard twin has fewer, but at least one");
    }

    // "R Y G", or with weights "R2 Y G"
    void ReadColors(std::string_view value)
    {
        bool isWeighted = false;
        for (auto word : Words(value)) {
            // Only the first letter is the colour and the rest is its weight, so full names can't
            // be used here.
            auto color = ReadColor(word.substr(0, 1));
            if (!color) throw std::runtime_error("there is no colour \"" + std::string(word) + "\"");
            m_level.colors.push_back(*color);
            float weight = 1;
            isWeighted |= word.size() > 1;
            if (word.size() > 1 && !ReadNumber(word.substr(1), weight))
                throw std::runtime_error("\"" + std::string(word) + "\" has a wrong weight");
            m_level.weights.push_back(weight);
        }
        // Weights are gathered for all colours and dropped if none was written: "R2 Y G" keeps 2,
        // 1, 1, while "R Y G" leaves the list empty.
        if (!isWeighted) m_level.weights.clear();
    }

    void ReadGoals(std::string_view value, size_t offset)
    {
        for (auto text : engine::Split(value, ',')) {
            m_level.goals.push_back(Goal::Read(text));
            // All goals share the place of their line, which CheckGoals needs for its messages.
            m_level.goals.back().offset = offset;
        }
    }

    // "Vase 10, Coin 5 in 4-6, Pearl in 2"
    void ReadNewcomers(std::string_view value)
    {
        for (auto text : engine::Split(value, ',')) {
            auto words = Words(text);
            auto type = words.empty() ? std::nullopt : ReadKind<GeneratorType>(words[0]);
            if (!type) throw std::runtime_error("nothing falls in as \"" + std::string(Trim(text)) + "\"");
            Newcomer newcomer{.type = *type};
            // Counts the words used so far. What is left over at the end makes the entry wrong.
            size_t next = 1;
            if (next < words.size() && words[next] != "in") newcomer.percent = NumberIn(words[next++]);
            if (next + 1 < words.size() && words[next] == "in") {
                auto columns = engine::Split(words[next + 1], '-');
                // Columns are written from 1 and kept from 0: "4-6" becomes 3 to 5. A single "2"
                // is both front and back, so it gives 1 to 1. Without "in", the defaults 0 to 8
                // stay.
                newcomer.first = NumberIn(columns.front()) - 1;
                newcomer.last = NumberIn(columns.back()) - 1;
                next += 2;
            }
            if (next != words.size() || newcomer.percent > 100)
                throw std::runtime_error("\"" + std::string(Trim(text)) + "\" should look like \"Vase 10 in 4-6\"");
            m_level.newcomers.push_back(newcomer);
        }
    }

    std::string WithoutLetters(std::string_view row) const
    {
        std::string text;
        for (auto word : Words(row)) {
            // Only the part before the first plus is looked up, and the rest is kept: with "V =
            // Vase", "V+Ice3" becomes "Vase+Ice3". A piece that is no letter stays as written.
            std::string_view piece = word.substr(0, word.find('+'));
            auto longer = m_letters.find(piece);
            text.append(text.empty() ? "" : " ").append(longer == m_letters.end() ? piece : longer->second);
            text.append(word.substr(piece.size()));
        }
        return text;
    }

    const Source& m_source;
    Level m_level;
    // First words of the setting lines so far, to refuse a second one.
    std::set<std::string> m_said;
    // The transparent comparison lets a string_view be looked up without making a string of it.
    std::map<std::string, std::string, std::less<>> m_letters;
};

} // namespace

void Level::AddRow(std::string_view words, size_t offset)
{
    int count = 0;
    for (auto word : Words(words)) {
        cells.push_back(Cell::Read(word));
        cells.back().offset = offset;
        ++count;
    }
    // The first row sets the width for the rest. The cells of a refused row have been added by
    // then, so the level is of no use after this raises.
    if (height > 0 && count != width)
        throw std::runtime_error("the row has " + std::to_string(count) + " cells, but the first one has " +
                                 std::to_string(width));
    width = count;
    ++height;
}

void Level::LinkPassages()
{
    for (size_t i = 0; i < cells.size(); ++i) {
        int to = 0;
        // A number is an index from 0, counted row by row, and also serves as the name of the
        // passage: a cell that leads to "7" makes cell 7 its way out. Other names don't read as
        // numbers and are left alone.
        if (ReadNumber(cells[i].leadsTo, to) && to >= 0 && to < width * height) cells[to].comesFrom = cells[i].leadsTo;
    }
}

Level ReadLevel(const Source& source)
{
    Level level = LevelReader(source).Read();
    // Has to come before CheckLevel, which would miss the way out of a passage that is given by
    // number.
    level.LinkPassages();
    level.AddGenerators();
    JoinObjects(level, source);
    CheckLevel(level, source);
    return level;
}

} // namespace content
