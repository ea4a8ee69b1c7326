/*
 * Runs a simulated player over a range of level drawings and prints a row of results for each
 * level. The options are read first, then PlayLevels takes the numbers in order: a missing drawing
 * can be composed, its limits can be tuned, and then it is played and reported. These steps hand
 * the level on through its file in the folder, not in memory, so Make must write before Tune
 * reads, and Tune before PlayLevel. One TestPlayer serves the whole run. Failures travel as
 * exceptions up to main, which turns them into an exit code.
 */
#include <cstdio>
#include <exception>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "levels/level.h"
#include "maker/composer.h"
#include "report.h"
#include "test_player.h"
#include "tuning.h"

namespace levels {

using namespace engine;

namespace {

constexpr const char* usage = R"(usage: levels FIRST[-LAST] [options]
Plays levels as they are drawn in assets/CandyLevels and says how hard they are.
  --plays 50        how often each level is played
  --player Usual    who plays: Careless taps anything, Practised sees every move
  --hard yes        plays with the moves of the levels' hard twins
  --tune yes        first sets the numbers of moves, so that the levels are as hard as they should be
  --make yes        first draws levels that are missing
  --folder DIR      where the drawings lie
  --curve FILE.svg  draws the win rates
)";

struct Options
{
    int first = 0, last = 0, plays = 50;
    bool isHard = false, tunes = false, makes = false;
    Skill skill = Skill::Usual;
    std::string folder = "assets/CandyLevels", curve;
};

bool ReadOptions(int count, char** arguments, Options& options)
{
    // The program's name and the range make two, and options come in pairs, so a valid count is
    // even: "levels 5 --plays 20" has four.
    if (count < 2 || count % 2 != 0) return false;
    // Without a dash there is one part, which is front and back at once, so "12" means 12 to 12.
    auto range = Split(arguments[1], '-');
    if (!ReadNumber(range.front(), options.first) || !ReadNumber(range.back(), options.last)) return false;
    for (int i = 2; i < count; i += 2) {
        std::string option = arguments[i], value = arguments[i + 1];
        // A value that isn't a number falls through to the final else, as no later branch knows
        // --plays, and the whole command line is refused.
        if (option == "--plays" && ReadNumber(value, options.plays)) continue;
        if (option == "--hard")
            options.isHard = value == "yes";
        else if (auto skill = ReadEnum<Skill>(value); option == "--player" && skill)
            options.skill = *skill;
        else if (option == "--make")
            options.makes = value == "yes";
        else if (option == "--tune")
            options.tunes = value == "yes";
        else if (option == "--folder")
            options.folder = value;
        else if (option == "--curve")
            options.curve = value;
        else
            return false;
    }
    return true;
}

std::string FileOf(int number, const Options& options)
{
    return Format("{0}/{1}.txt", options.folder, number);
}

content::Level Read(int number, const Options& options)
{
    std::string file = FileOf(number, options);
    return content::ReadLevel({file, file, content::ReadAll(file)});
}

void Write(int number, const std::string& drawing, const Options& options)
{
    if (!Files::Write(FileOf(number, options), drawing)) throw Error(Files::LastError());
}

// Composes until something comes that is neither over at once nor endless.
void Make(TestPlayer& player, int number, const Options& options)
{
    constexpr int mostAttempts = 400;
    for (int attempt = 0; attempt < mostAttempts; ++attempt) {
        auto drawing = Composer(number, attempt).Draw();
        if (!drawing) continue;
        try {
            content::Level level = content::ReadLevel({"", FileOf(number, options), *drawing});
            auto isFun = [&](int plays) { return IsFun(FindLimits(player, level, number, plays), level); };
            // Three plays weed out the hopeless drawings cheaply, and only those that pass are
            // judged again with sixteen. Bonus levels are taken as soon as they can be read.
            if (level.isBonus || (isFun(3) && isFun(16))) return Write(number, *drawing, options);
        } catch (const content::ContentError&) {
            continue; // things stand in one another's way
        }
    }
    throw Error(Format("nothing comes of level {0}", number));
}

// Replaces the limits in a drawing that must exist already. A bonus level gets one limit for both
// variants, from the moves it takes to collect 160 coins. The limits are put into the text as it
// stands in the file, not into a text made from the parsed level.
void Tune(TestPlayer& player, int number, const Options& options)
{
    constexpr int lastOfLessons = 9, coinsOfBonusLevel = 160;
    if (number <= lastOfLessons) return; // who learns to play needs more than the test player
    content::Level level = Read(number, options);
    Limits limits;
    if (level.isBonus)
        limits.moves = limits.hardMoves = MovesForCoins(player, level, number, coinsOfBonusLevel);
    else
        limits = FindLimits(player, level, number, options.plays);
    Write(number, WithLimits(content::ReadAll(FileOf(number, options)), limits), options);
}

LevelReport PlayLevel(TestPlayer& player, int number, const Options& options)
{
    constexpr uint64_t firstSeed = 10'001; // tuning hasn't seen what comes
    content::Level level = Read(number, options);
    int limit = options.isHard ? level.hardMoves : level.moves;
    std::string json = content::ToJson(level, number, limit).dump();
    // report.plays counts the loop as well as the result. With 50 plays the seeds run from 10001
    // to 10050, the same for each level.
    LevelReport report{.number = number, .moves = limit};
    report.rank = level.isBonus ? "bonus" : level.position == 0 ? "" : level.position == 1 ? "hard" : "super hard";
    for (; report.plays < options.plays; ++report.plays)
        report.Add(player.Play(json, number, firstSeed + static_cast<uint64_t>(report.plays)));
    return report;
}

void PlayLevels(const Options& options)
{
    Log::SetLeast(LogLevel::Fatal); // a level may be at fault here
    TestPlayer player;
    player.skill = options.skill;
    std::vector<LevelReport> reports;
    for (int number = options.first; number <= options.last; ++number) {
        // Looked up once, before Make creates the file, so that a new level is still known as new
        // below and gets tuned even without --tune.
        bool isMissing = !Files::Exists(FileOf(number, options));
        if (isMissing && !options.makes) continue;
        if (isMissing) Make(player, number, options);
        if (options.tunes || isMissing) Tune(player, number, options);
        reports.push_back(PlayLevel(player, number, options));
        std::string table = TableOf({reports.back()});
        // Each report is made into a table of its own, so from the second one on the heading up to
        // the first line break is skipped. Flushing shows a row as soon as its level is done.
        std::fputs(reports.size() == 1 ? table.c_str() : table.c_str() + table.find('\n') + 1, stdout);
        std::fflush(stdout);
    }
    // Happens when the range has no drawings and none are to be made, and also when it runs
    // backwards, like 20-10.
    if (reports.empty()) throw Error(Format("there is no {0}", FileOf(options.first, options)));
    if (!options.curve.empty() && !Files::Write(options.curve, CurveOf(reports))) throw Error(Files::LastError());
}

} // namespace
} // namespace levels

int main(int count, char** arguments)
{
    levels::Options options;
    if (!levels::ReadOptions(count, arguments, options)) {
        std::fputs(levels::usage, stderr);
        // 2 stands for a wrong command line, 1 for a failure during the work.
        return 2;
    }
    try {
        levels::PlayLevels(options);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "levels: %s\n", error.what());
        return 1;
    }
}
