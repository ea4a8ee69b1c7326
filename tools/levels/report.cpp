/*
 * Sums up played games for each level and shows the results as a text table and as an SVG curve of
 * win rates. Add gathers totals, and the averages are worked out when a report is printed. Both
 * outputs keep the order of the reports they are given.
 */
#include "report.h"

#include "engine/core/format.h"

namespace levels {

using engine::Format;

void LevelReport::Add(const PlayResult& play)
{
    wins += play.isWon;
    // Lost games add no moves, so that ShareLeft can divide by wins alone.
    movesLeft += play.isWon ? play.movesLeft : 0;
    reshuffles += play.reshuffles;
    stuck += play.isStuck;
    coins += play.coins;
    seconds += play.seconds;
}

double LevelReport::ShareLeft() const
{
    // Four wins with 20 moves left between them, at 25 moves a game, give 20 / 4 / 25 = 0.2.
    // Without a win it is 0, which avoids dividing by zero.
    return wins > 0 ? static_cast<double>(movesLeft) / wins / moves : 0;
}

std::string TableOf(const std::vector<LevelReport>& reports)
{
    std::string table = "level  kind        moves  wins %  left %  shuffles  stuck  seconds  coins\n";
    for (const LevelReport& report : reports) {
        // A long rank widens the line; snprintf cuts it off at 119 characters, line end included.
        char line[120];
        std::snprintf(line, sizeof line, "%5d  %-10s  %5d  %6.0f  %6.0f  %8.2f  %5d  %7.0f  %5.0f\n", report.number,
                      report.rank.c_str(), report.moves, report.WinRate() * 100, report.ShareLeft() * 100,
                      static_cast<double>(report.reshuffles) / report.plays, report.stuck,
                      report.seconds / report.plays, static_cast<double>(report.coins) / report.plays);
        table += line;
    }
    return table;
}

static std::string_view ColorOf(const LevelReport& report)
{
    if (report.rank.empty()) return "#2e9dff";
    if (report.rank == "bonus") return "#4fd1a5";
    // Ranks other than these three cases share the last colour.
    return report.rank == "hard" ? "#f7981a" : "#cf1748";
}

std::string CurveOf(const std::vector<LevelReport>& reports)
{
    constexpr int step = 8, height = 240, margin = 30;
    int width = static_cast<int>(reports.size()) * step + 2 * margin;
    std::string svg =
        Format(R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {0} {1}" font-family="sans-serif" )"
               R"(font-size="10"><rect width="{0}" height="{1}" fill="white"/>)",
               width, height + 2 * margin);
    // SVG counts y downwards, so the share is turned over: 1 lands at 30, 0.5 at 150 and 0 at 270.
    auto y = [](double share) { return static_cast<int>(margin + height * (1 - share)); };
    for (int percent = 0; percent <= 100; percent += 20) {
        svg += Format(R"(<path d="M{0} {1}H{2}" stroke="#ddd"/><text x="2" y="{1}">{3}</text>)", margin,
                      y(percent / 100.0), width - margin, percent);
    }
    std::string line;
    for (size_t i = 0; i < reports.size(); ++i) {
        const LevelReport& report = reports[i];
        int x = margin + static_cast<int>(i) * step, top = y(report.WinRate());
        // The first point moves the pen, the later ones draw to it.
        line += Format("{0}{1} {2}", i == 0 ? "M" : "L", x, top);
        svg += Format(R"(<circle cx="{0}" cy="{1}" r="3" fill="{2}"/>)", x, top, ColorOf(report));
        if (report.number % 10 == 0)
            svg += Format(R"(<text x="{0}" y="{1}">{2}</text>)", x - 6, height + 2 * margin - 8, report.number);
    }
    // Added last, the curve is painted over the dots and grid.
    return svg + Format(R"(<path d="{0}" fill="none" stroke="#8888"/></svg>)", line);
}

} // namespace levels
