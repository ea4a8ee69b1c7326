/*
 * Counts and fills the cells of a board of words and turns it into the text of a drawing. Words of
 * one character go into the rows as they are, while longer ones get a letter that is explained
 * above the rows.
 */
#include "canvas.h"

#include <algorithm>
#include <map>

namespace levels {

int Canvas::CountOpen() const
{
    return static_cast<int>(m_words.size() - static_cast<size_t>(std::ranges::count(m_words, "#")));
}

int Canvas::Count(std::string_view part) const
{
    return static_cast<int>(
        std::ranges::count_if(m_words, [&](auto& word) { return word.find(part) != std::string::npos; }));
}

// On the middle column of an odd width both are the same cell: with width 9, x = 4 mirrors to 8 -
// 4 = 4.
void Canvas::Put(Spot spot, const std::string& word)
{
    At(spot) = At(Mirrored(spot)) = word;
}

// The first letter of its name that no other word has, small where it can be
static char LetterFor(const std::string& word, const std::map<std::string, char>& taken)
{
    // These capitals are words of their own on a board, so they can't stand for anything else.
    constexpr std::string_view meaningful = "RYGBPOHVWFC";
    std::string name = word.substr(word.starts_with("?+") ? 2 : 0), candidates;
    for (char c : name) {
        if (std::isalpha(c)) candidates += static_cast<char>(std::tolower(c));
    }
    for (char c : name) {
        if (std::isalpha(c)) candidates += static_cast<char>(std::toupper(c));
    }
    for (char c = 'a'; c <= 'z'; ++c) candidates += c;
    for (char letter : candidates) {
        bool isFree = std::ranges::none_of(taken, [=](auto& entry) { return entry.second == letter; });
        if (isFree && meaningful.find(letter) == meaningful.npos) return letter;
    }
    return '?';
}

std::string Canvas::Drawing() const
{
    std::map<std::string, char> letters;
    std::string text, rows;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const std::string& word = At({x, y});
            // A word gets its letter where it first turns up, row by row, and keeps it. If "Pearl"
            // has taken p, a later word beginning with "Perfume" gets e.
            if (word.size() > 1 && !letters.contains(word)) {
                letters[word] = LetterFor(word, letters);
                text += std::string(1, letters[word]) + " = " + word + "\n";
            }
            rows += x > 0 ? " " : "";
            rows += word.size() > 1 ? std::string(1, letters[word]) : word;
        }
        rows += "\n";
    }
    return text + "\n" + rows;
}

} // namespace levels
