/*
 * Knows what the parts of the story may name, and turns short names into checked paths and keys.
 * The constructor gathers pictures, names and people, then joins what it found into one key for
 * the jobs. Later lookups go to these sets or straight to the source tree, which is held by
 * reference and must outlive the world. Most lookups throw when something is missing, so a wrong
 * name stops the work instead of reaching the game.
 */
#include "story_world.h"

#include <algorithm>
#include <cctype>
#include <sstream>
#include <stdexcept>

#include "../json_object.h"
#include "../pictures/picture_settings.h"
#include "../step.h"
#include "../tables/texts.h"
#include "engine/core/text.h"

namespace content {

namespace {

constexpr std::string_view peopleFile = "Story/people.json", namesFile = "Story/people.csv";
constexpr std::string_view castFolder = "Story/Cast", headFolder = "Story/Heads";
const std::string filmFolder = "Story/Films/", figureFolder = "GameMain/ArtResources/Characters/";

std::string InQuotes(std::string_view name)
{
    return "\"" + std::string(name) + "\"";
}

} // namespace

std::string FileName(std::string_view name)
{
    return engine::ToLower(engine::Replace(name, " ", "-"));
}

StoryWorld::StoryWorld(const SourceTree& sources) : m_sources(sources)
{
    for (const Source* drawing : sources.In("", ".svg")) m_pictures.insert(drawing->Name());
    AllPictureSettings settings(sources);
    // Joined pictures go in under the folder of their settings, so that HasPicture finds them in
    // the same way as drawings.
    for (const auto& [folder, own] : settings.ByFolder()) {
        for (const auto& [name, parts] : own->joined) m_pictures.insert(own->source.Folder() + "/" + name);
    }
    if (const Source* names = sources.Find(namesFile)) {
        // If two rows have the same name, emplace keeps the key of the first.
        for (const TextRow& row : ReadTexts(*names)) m_names.emplace(row.texts[0], row.key);
    }
    const Source* people = sources.Find(peopleFile);
    // Must come after the names are read, because ReadPeople refuses anybody who isn't among them.
    if (people) ReadPeople(*people);

    // Mostly paths go in, since parts only name these things: a sound that changes under the same
    // path leaves the key as it was. Close-ups count with their height, which HeightOf reads out
    // of the drawing, so a new height changes the key while a new line in the drawing doesn't.
    std::string all = people ? people->text : "";
    for (const auto& [name, key] : m_names) all += name + std::to_string(key);
    for (const std::string& picture : m_pictures) all += picture + "\n";
    for (const Source* sound : sources.In("Sound/Story", ".json")) all += sound->path + "\n";
    for (const Source* music : sources.In("Music/Story", ".json")) all += music->path + "\n";
    for (const Source* widget : sources.In("Prefabs/Story", ".xml")) all += widget->path + "\n";
    for (const Source* weather : sources.In("Places", ".xml")) all += weather->path + "\n";
    for (const Source* figure : sources.In("GameMain/ArtResources/Characters", ".xml")) all += figure->path + "\n";
    for (const Source* film : sources.In("Story/Films", "film.json")) all += film->path + "\n";
    for (const Source* closeUp : sources.In("Story/CloseUps", ".svg")) all += std::to_string(HeightOf(closeUp->Name()));
    m_key = KeyOf({all});
}

void StoryWorld::ReadPeople(const Source& source)
{
    const Json all = ReadJson(source);
    for (const auto& [name, json] : all.items()) {
        JsonObject object(source, json);
        Person person;
        object.Need("id", person.id);
        object.Read("left", person.standsLeft);
        object.Read("figure", person.figure);
        object.Read("dressedFrom", person.dressedFrom);
        object.End();
        if (!m_names.contains(name)) source.FailAt(InQuotes(name), std::string(namesFile) + " has no " + name);
        // Looks only at people already taken in, so of two with the same id the one read later is
        // blamed.
        for (const auto& [other, known] : m_people) {
            if (known.id == person.id) source.FailAt(InQuotes(name), other + " has the same id");
        }
        if (!person.figure.empty() && !m_sources.Find(person.figure + ".xml"))
            source.FailAt(InQuotes(name), "there is no template " + person.figure);
        m_people.emplace(name, person);
    }
}

std::string StoryWorld::Key() const
{
    return m_key;
}

const Person* StoryWorld::Find(std::string_view name) const
{
    auto found = m_people.find(name);
    return found == m_people.end() ? nullptr : &found->second;
}

const Person& StoryWorld::Speaker(std::string_view name) const
{
    if (const Person* person = Find(name)) return *person;
    throw std::runtime_error("nobody is called " + InQuotes(name) + " in " + std::string(peopleFile));
}

int StoryWorld::KeyOfName(std::string_view name) const
{
    auto found = m_names.find(name);
    if (found == m_names.end())
        throw std::runtime_error("nobody is called " + InQuotes(name) + " in " + std::string(namesFile));
    return found->second;
}

// Gives back the path without an ending, in the form in which m_pictures holds it.
std::string StoryWorld::Picture(std::string_view folder, std::string_view name) const
{
    std::string picture = std::string(folder).append("/").append(name);
    if (!HasPicture(picture)) throw std::runtime_error("there is no picture " + picture);
    return picture;
}

std::string StoryWorld::Sound(std::string_view folder, std::string_view name) const
{
    std::string sound = std::string(folder).append("/").append(name);
    if (!m_sources.Find(sound + ".json")) throw std::runtime_error("there is no sound " + sound);
    return sound;
}

void StoryWorld::Film(std::string_view name) const
{
    if (!m_sources.Find(filmFolder + std::string(name) + "/film.json"))
        throw std::runtime_error("there is no film " + InQuotes(name));
}

// Figures begin with a capital: "kitchen" becomes "GameMain/ArtResources/Characters/Kitchen". The
// place must not be empty, as its first letter is read without a check.
std::string StoryWorld::Room(std::string_view place) const
{
    std::string room = figureFolder + std::string(1, static_cast<char>(std::toupper(place[0])));
    room += place.substr(1);
    return Template(room);
}

std::string StoryWorld::Weather(const std::string& place) const
{
    return m_sources.Find(place + ".xml") ? place : "";
}

std::string StoryWorld::Template(const std::string& name) const
{
    if (!m_sources.Find(name + ".xml")) throw std::runtime_error("there is no template " + name);
    return name;
}

// Looks for the face itself instead of calling Picture, so that the error can name the person.
// "Gull of Nerio" with the face "glad" gives "Story/Cast/gull-of-nerio/glad".
std::string StoryWorld::Face(std::string_view name, std::string_view face) const
{
    std::string folder = std::string(castFolder) + "/" + FileName(name);
    if (!HasPicture(folder + "/" + std::string(face)))
        throw std::runtime_error(std::string(name) + " has no face " + InQuotes(face));
    return folder + "/" + std::string(face);
}

std::vector<std::string> StoryWorld::Faces(std::string_view name) const
{
    std::string folder = std::string(castFolder) + "/" + FileName(name) + "/";
    std::vector<std::string> faces;
    // The set is sorted, so all names that begin with the folder stand in one run from lower_bound
    // on, and the faces come out in order. The slash at the end of the folder keeps "ann" from
    // also getting the faces of "anna".
    for (auto at = m_pictures.lower_bound(folder); at != m_pictures.end() && at->starts_with(folder); ++at) {
        faces.push_back(at->substr(folder.size()));
    }
    return faces;
}

std::string StoryWorld::Head(std::string_view name) const
{
    std::string head = std::string(headFolder) + "/" + FileName(name);
    // The picture of nobody must exist once somebody lacks a head, or Picture throws.
    return HasPicture(head) ? head : Picture(headFolder, "nobody");
}

// Takes the fourth number of the view box: viewBox="0 0 640 480" gives 480. The numbers must be
// parted by white space. The height is 0 when there is no drawing, no view box or no number to
// read.
float StoryWorld::HeightOf(const std::string& picture) const
{
    const Source* drawing = m_sources.Find(picture + ".svg");
    size_t box = drawing ? drawing->text.find("viewBox=\"") : std::string::npos;
    if (box == std::string::npos) return 0;
    float x = 0, y = 0, width = 0, height = 0;
    // 9 is the length of the text searched for, up to and including its quote; reading the last
    // number stops at the closing quote.
    std::istringstream(drawing->text.substr(box + 9, 60)) >> x >> y >> width >> height;
    return height;
}

} // namespace content
