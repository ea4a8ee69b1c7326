/*
 * Turns a JSON list of fonts into jobs that write into the game's font folder. Planning reads the
 * list, checks that the named files exist and gives each job a key built from what its result
 * depends on. The jobs then copy a font whole, cut it down to the letters of one language, or add
 * words to a Thai dictionary. They run after planning has returned, so their lambdas hold copies
 * of the paths, letters and names.
 */
#include "font_step.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <memory>
#include <set>

#include <datrie/trie.h>
#include <hb-subset.h>

#include "../json_object.h"
#include "../output.h"
#include "../tables/lines.h"
#include "../tables/texts.h"
#include "engine/core/text.h"

namespace fs = std::filesystem;

namespace content {

namespace {

// Part of the key of cut-down fonts, not of whole copies. When `WithOnly` starts to cut
// differently, this text has to change too, as the rest of the key would stay the same.
constexpr std::string_view partVersion = "part of a font 1";

// With each change of the file on this machine
std::string AgeOf(const Source& source, const std::string& path)
{
    if (!fs::exists(path)) source.FailAt(path, path + " is not installed");
    return std::to_string(fs::last_write_time(path).time_since_epoch().count());
}

// Keeps the file name and drops its folders: "/a/b/X.ttf" goes to "Fonts/X.ttf". Fonts of the same
// name from two folders would share one target.
std::string TargetOf(const std::string& path)
{
    return std::string(gameFolder) + "Fonts/" + fs::path(path).filename().string();
}

// Those of the game's texts in that language, and all kana: players write their names with them. What reads the same in
// English, such as the name of another language, doesn't count.
std::string LettersOf(const std::string& language, const Source& fonts, const SourceTree& sources)
{
    constexpr size_t english = 1;
    auto columns = Line{0, textHeader}.Columns();
    // The header row gives the index of the language, which then serves for the rows of all text
    // files. A language that isn't found gives the number of columns.
    auto column = static_cast<size_t>(std::ranges::find(columns, language) - columns.begin());
    if (column == columns.size()) fonts.FailAt(language, "no texts are in \"" + language + "\"");

    // The set drops repeats and sorts, so the same texts give the same letters, and the same job
    // key, in whatever order they are read.
    std::set<char16_t> letters;
    for (char16_t kana = 0x3000; kana < 0x3100; ++kana) letters.insert(kana);
    for (const Source* file : TextFiles(sources)) {
        for (const Line& line : ReadLines(*file)) {
            columns = line.Columns();
            if (column >= columns.size() || columns[column] == columns[english]) continue;
            for (char16_t letter : engine::ToUnits(columns[column])) letters.insert(letter);
        }
    }
    return engine::ToUtf8(std::u16string(letters.begin(), letters.end()));
}

std::string WithOnly(const std::string& letters, const std::string& path)
{
    std::shared_ptr<hb_blob_t> file(hb_blob_create_from_file(path.c_str()), hb_blob_destroy);
    std::shared_ptr<hb_face_t> face(hb_face_create(file.get(), 0), hb_face_destroy);
    std::shared_ptr<hb_subset_input_t> wanted(hb_subset_input_create_or_fail(), hb_subset_input_destroy);
    // The set belongs to `wanted`, so nothing frees it here.
    for (char16_t letter : engine::ToUnits(letters)) hb_set_add(hb_subset_input_unicode_set(wanted.get()), letter);
    hb_subset_input_set_flags(wanted.get(), HB_SUBSET_FLAGS_NO_HINTING);
    std::shared_ptr<hb_face_t> small(hb_subset_or_fail(face.get(), wanted.get()), hb_face_destroy);
    if (!small) throw std::runtime_error(path + " can't be read");
    std::shared_ptr<hb_blob_t> made(hb_face_reference_blob(small.get()), hb_blob_destroy);
    unsigned size = 0;
    // The bytes belong to the blob, so they are copied into the string before `made` lets go of
    // it.
    const char* bytes = hb_blob_get_data(made.get(), &size);
    return {bytes, size};
}

std::string WithWords(const std::string& dictionary, const std::vector<std::string>& words)
{
    std::unique_ptr<Trie, void (*)(Trie*)> trie(trie_new_from_file(dictionary.c_str()), trie_free);
    if (!trie) throw std::runtime_error(dictionary + " can't be read");
    for (const std::string& word : words) {
        std::vector<AlphaChar> letters;
        for (char16_t unit : engine::ToUnits(word)) letters.push_back(unit);
        // The trie reads letters up to this end mark, so it must be the last one. Storing fails
        // for a letter outside the dictionary's own alphabet.
        letters.push_back(TRIE_CHAR_TERM);
        if (!trie_store(trie.get(), letters.data(), TRIE_DATA_ERROR))
            throw std::runtime_error(word + " is no Thai word");
    }
    // `trie_serialize` writes into memory that it is given and doesn't check its size, so the
    // string gets its full length first.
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
    std::map<std::string, std::vector<std::string>> partly;
    json.Need("files", paths);
    json.Read("partly", partly);
    const Json* thai = json.Find("thaiWords");
    json.End();

    std::vector<Job> jobs;
    for (const std::string& path : paths) {
        jobs.push_back({"font " + path, KeyOf({path, AgeOf(*source, path)}),
                        [=](Output& output) { output.Write(TargetOf(path), ReadAll(path)); }});
    }
    for (auto& [language, files] : partly) {
        std::string letters = LettersOf(language, *source, sources);
        for (const std::string& path : files) {
            jobs.push_back({"font " + path, KeyOf({partVersion, path, AgeOf(*source, path), letters}),
                            [=](Output& output) { output.Write(TargetOf(path), WithOnly(letters, path)); }});
        }
    }
    if (!thai) return jobs;

    JsonObject words(*source, *thai);
    std::string dictionary;
    std::vector<std::string> names;
    words.Need("dictionary", dictionary);
    words.Need("names", names);
    words.End();
    // The dump holds the names as well, so a new name in the cast changes the key even if the
    // dictionary file stays as it was.
    jobs.push_back({"Thai words", KeyOf({dictionary, AgeOf(*source, dictionary), thai->dump()}),
                    [=](Output& output) { output.Write(TargetOf(dictionary), WithWords(dictionary, names)); }});
    return jobs;
}

} // namespace content
