#include "font_step.h"

#include <filesystem>
#include <memory>

#include <datrie/trie.h>

#include "../json_object.h"
#include "../output.h"
#include "engine/core/text.h"

namespace fs = std::filesystem;

namespace content {

namespace {

// With each change of the file on this machine
std::string AgeOf(const Source& source, const std::string& path)
{
    if (!fs::exists(path)) source.FailAt(path, path + " is not installed");
    return std::to_string(fs::last_write_time(path).time_since_epoch().count());
}

std::string TargetOf(const std::string& path)
{
    return std::string(gameFolder) + "Fonts/" + fs::path(path).filename().string();
}

std::string WithWords(const std::string& dictionary, const std::vector<std::string>& words)
{
    std::unique_ptr<Trie, void (*)(Trie*)> trie(trie_new_from_file(dictionary.c_str()), trie_free);
    if (!trie) throw std::runtime_error(dictionary + " can't be read");
    for (const std::string& word : words) {
        std::vector<AlphaChar> letters;
        for (char16_t unit : engine::ToUnits(word)) letters.push_back(unit);
        letters.push_back(TRIE_CHAR_TERM);
        if (!trie_store(trie.get(), letters.data(), TRIE_DATA_ERROR))
            throw std::runtime_error(word + " is no Thai word");
    }
    std::string bytes(trie_get_serialized_size(trie.get()), '\0');
    trie_serialize(trie.get(), reinterpret_cast<uint8*>(bytes.data()));
    return bytes;
}

} // namespace

std::vector<Job> FontStep::Plan(const SourceTree& sources)
{
    const Source* source = sources.Find("Fonts/fonts.json");
    if (!source) return {};
    const Json file = ReadJson(*source);
    JsonObject json(*source, file);
    std::vector<std::string> paths;
    json.Need("files", paths);
    const Json* thai = json.Find("thaiWords");
    json.End();

    std::vector<Job> jobs;
    for (const std::string& path : paths) {
        jobs.push_back({"font " + path, KeyOf({path, AgeOf(*source, path)}),
                        [=](Output& output) { output.Write(TargetOf(path), ReadAll(path)); }});
    }
    if (!thai) return jobs;

    JsonObject words(*source, *thai);
    std::string dictionary;
    std::vector<std::string> names;
    words.Need("dictionary", dictionary);
    words.Need("names", names);
    words.End();
    jobs.push_back({"Thai words", KeyOf({dictionary, AgeOf(*source, dictionary), thai->dump()}),
                    [=](Output& output) { output.Write(TargetOf(dictionary), WithWords(dictionary, names)); }});
    return jobs;
}

} // namespace content
