#include "font_step.h"

#include <filesystem>

#include "../json_object.h"
#include "../output.h"

namespace fs = std::filesystem;

namespace content {

std::vector<Job> FontStep::Plan(const SourceTree& sources)
{
    const Source* source = sources.Find("Fonts/fonts.json");
    if (!source) return {};
    const Json file = ReadJson(*source);
    JsonObject json(*source, file);
    std::vector<std::string> paths;
    json.Need("files", paths);
    json.End();

    std::vector<Job> jobs;
    for (const std::string& path : paths) {
        if (!fs::exists(path)) source->FailAt(path, path + " is not installed");
        std::string age = std::to_string(fs::last_write_time(path).time_since_epoch().count());
        std::string target = std::string(gameFolder) + "Fonts/" + fs::path(path).filename().string();
        jobs.push_back(
            {"font " + path, KeyOf({path, age}), [=](Output& output) { output.Write(target, ReadAll(path)); }});
    }
    return jobs;
}

} // namespace content
