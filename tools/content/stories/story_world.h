#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "../source.h"

namespace content {

// Somebody who speaks in the story.
struct Person
{
    int id = 0;
    bool standsLeft = false;
    std::string figure;  // the template in which they wear what players chose; empty: they come as pictures
    int dressedFrom = 0; // the part; before it nobody has chosen anything
};

// What the parts may name: people, places, close-ups, music, sounds.
class StoryWorld
{
public:
    explicit StoryWorld(const SourceTree& sources);

    const std::map<std::string, Person, std::less<>>& People() const { return m_people; }
    const Person* Find(std::string_view name) const; // null when nobody is called so

    // These raise when there is none.
    const Person& Speaker(std::string_view name) const;
    int KeyOfName(std::string_view name) const; // also of callers and others who only write
    std::string Picture(std::string_view folder, std::string_view name) const;
    std::string Sound(std::string_view folder, std::string_view name) const;
    void Film(std::string_view name) const;
    std::string Room(std::string_view place) const; // the figure that players furnish
    std::string Table() const { return Template("GameMain/ArtResources/Games/Table"); } // the one that they lay
    std::string Weather(const std::string& place) const; // the picture with what moves in its air; empty: nothing does
    std::string Template(const std::string& name) const;

    std::string Face(std::string_view name, std::string_view face) const;
    std::vector<std::string> Faces(std::string_view name) const; // all that somebody has
    std::string Head(std::string_view name) const; // round; somebody without a picture has the one of nobody
    float HeightOf(const std::string& picture) const;

    std::string Key() const; // changes with all of this

private:
    bool HasPicture(const std::string& name) const { return m_pictures.contains(name); }
    void ReadPeople(const Source& source);

    const SourceTree& m_sources;
    std::map<std::string, Person, std::less<>> m_people;
    std::map<std::string, int, std::less<>> m_names; // keys of their translations
    std::set<std::string, std::less<>> m_pictures;
    std::string m_key;
};

// "Gull of Nerio" is gull-of-nerio in files.
std::string FileName(std::string_view name);

} // namespace content
