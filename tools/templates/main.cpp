#include <cstdio>
#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/assets/template_reader.h"
#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/io/files.h"

using namespace engine;

namespace {

// What the game finds wrong with its templates: "UI/Home.xml:12: ..."
std::set<std::string> Problems()
{
    std::set<std::string> problems; // one in a shared template comes with each that uses it
    std::set<std::string> used;
    std::map<std::string, std::vector<std::string>> open;
    std::filesystem::path folder = Files::AssetFolder();
    for (auto& file : std::filesystem::recursive_directory_iterator(folder)) {
        if (file.path().extension() != ".xml") continue;
        std::string name = file.path().lexically_relative(folder).replace_extension();
        std::string text = Files::Read(file.path().string()).value();
        if (text.find("<object") == text.npos && text.find("<use") == text.npos) continue; // other kinds of content
        TemplateReader reader;
        reader.Read(name, std::move(text));
        problems.insert(reader.Problems().begin(), reader.Problems().end());
        used.insert(reader.Used().begin(), reader.Used().end());
        open[name] = reader.OpenEvents();
    }
    for (auto& [name, events] : open) {
        // The templates that use this one answer its events.
        if (!used.contains(name) && !name.starts_with("UI/")) problems.insert(events.begin(), events.end());
    }
    return problems;
}

} // namespace

int main(int count, char** arguments)
{
    if (count != 2) {
        std::fputs(
            "usage: templates SOURCES\nReads all templates as the game does, and says what is wrong in SOURCES.\n",
            stderr);
        return 2;
    }
    Frame::SetDrawing(false);
    Log::SetLeast(LogLevel::Fatal); // it is all said below
    auto problems = Problems();
    for (const std::string& problem : problems) {
        size_t reason = problem.find(": ");
        std::fprintf(stderr, "%s/%s: error%s\n", arguments[1], problem.substr(0, reason).c_str(),
                     problem.substr(reason).c_str());
    }
    return problems.empty() ? 0 : 1;
}
