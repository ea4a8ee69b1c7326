/*
 * Plans one job for each text drawing of a level, which reads the drawing once and writes it as
 * JSON twice, the two files differing in their folder and their limit of moves.
 */
#include "level_step.h"

#include "../output.h"
#include "engine/core/text.h"
#include "level.h"

namespace content {

static constexpr std::string_view levelVersion = "levels 1";

// Levels are made anew when the game changes what an obstacle is.
template<class Type> static std::string KeyOfObstacles()
{
    std::string key;
    for (const auto& kind : KindsOf(Type())) {
        // A kind that turns into nothing else is keyed with its own name as the next one, so
        // giving it a successor later changes the key.
        key += KeyOf({engine::NameOf(kind.type), engine::NameOf(kind.next.value_or(kind.type)), kind.piece,
                      std::to_string(static_cast<int>(kind.shape)), kind.isUnbreakable ? "stays" : ""});
    }
    return key;
}

std::vector<Job> LevelStep::Plan(const SourceTree& sources)
{
    std::vector<Job> jobs;
    std::string version = KeyOf({levelVersion, KeyOfObstacles<SpecialBlockType>(), KeyOfObstacles<MovableBlockType>()});
    for (const Source* source : sources.In("CandyLevels", ".txt")) {
        jobs.push_back(
            {"level " + source->path, KeyOf({version, source->path, source->text}), [source](Output& output) {
                 // The job is only stored here and holds a bare pointer to its source, so the tree
                 // must outlive the jobs.
                 int number = 0;
                 if (!engine::ReadNumber(source->Stem(), number))
                     source->Fail(0, "a level's file is named by its number");
                 Level level = ReadLevel(*source);
                 for (auto [folder, limit] : {std::pair("Normal", level.moves), {"Hard", level.hardMoves}}) {
                     output.Write(std::string(gameFolder) + "CandyLevels/" + folder + "/" + source->Stem() + ".json",
                                  ToJson(level, number, limit).dump());
                 }
             }});
    }
    return jobs;
}

} // namespace content
