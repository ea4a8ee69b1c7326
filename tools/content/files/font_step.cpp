#include "font_step.h"

#include <filesystem>
#include <map>

#include "../json_object.h"
#include "../output.h"

namespace fs = std::filesystem;

namespace content {

namespace {

constexpr std::string_view list = "Fonts/fonts.json";

// Each name stands for one font and those that fill its gaps, in order.
using Fonts = std::map<std::string, std::vector<std::string>>;

} // namespace

std::vector<Job> FontStep::Plan(const SourceTree& sources)
{
    const Source* source = sources.Find(list);
    if (!source) return {};
    const Json file = ReadJson(*source);
    JsonObject json(*source, file);
    std::string from;
    Fonts fonts;
    json.Need("from", from);
    json.Need("fonts", fonts);
    json.End();

    std::map<std::string, Job> jobs;
    Json names;
    for (const auto& [name, files] : fonts) {
        for (const std::string& path : files) {
            fs::path font = fs::path(from) / path;
            if (!fs::exists(font)) source->FailAt(path, font.string() + " is not installed");
            std::string target = "Fonts/" + font.filename().string();
            std::string age = std::to_string(fs::last_write_time(font).time_since_epoch().count());
            jobs[path] = {"font " + path, KeyOf({font.string(), age}),
                          [=](Output& output) { output.Write(std::string(gameFolder) + target, ReadAll(font)); }};
            names[name].push_back(target);
        }
    }
    jobs[""] = {"index of fonts", KeyOf({names.dump()}),
                [=](Output& output) { output.Write(std::string(gameFolder) + "Fonts.json", names.dump(1)); }};

    std::vector<Job> all;
    for (auto& [path, job] : jobs) all.push_back(std::move(job));
    return all;
}

} // namespace content
