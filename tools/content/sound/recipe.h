#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "../source.h"

namespace content {

// What a recipe of a sound says, as assets/Sound/guide.md explains it. Times are seconds, strengths decibels.

// A number, or straight lines between points [time, value], the ends held.
struct Curve
{
    Curve(double value = 0) : points{{0, value}} {}

    double At(double time) const;
    double InOctavesAt(double time) const;
    bool Moves() const { return points.size() > 1; }

    std::vector<std::array<double, 2>> points;

private:
    struct Span
    {
        double from, to, part;
    };
    Span SpanAt(double time) const;
};

struct Filter
{
    enum class Kind
    {
        Low,
        High,
        Band
    };
    Kind kind;
    Curve cutOff; // Hz; under 40: times the note
    double q;
};

struct Layer
{
    std::string source; // osc, noise, crackle, pluck or bar
    double amp = 1, times = 1;
    std::optional<double> pitch;                  // a fixed Hz
    std::vector<double> env = {0.001, 0, 1, 0.3}; // attack, decay, sustain, release
    std::vector<Filter> filters;

    std::vector<double> harmonics = {1};
    Curve bend;                             // semitones
    std::array<double, 2> vibrato = {0, 0}; // Hz, semitones
    std::array<double, 3> fm = {1, 0, 1};   // ratio, index, decay
    Curve rate;                             // clicks a second
    double decay = 1.5, damp = 0.3, place = 0.3, soft = 0.5;
    std::vector<std::array<double, 3>> modes; // times the note, strength, decay
};

using Voice = std::vector<Layer>;
using Voices = std::map<std::string, Voice>;

// "A4" or "Bb3"; plain numbers are Hz.
struct Note
{
    std::string name;
    double hertz = 440;

    double Hertz(int steps = 0, int octavesUp = 0) const; // named ones move by so many steps of the scale
};

struct Part
{
    Voice voice;
    std::vector<double> at = {0}, gain = {0};
    std::vector<Note> notes = {Note()};
    Curve pan;
    double room = 0, echo = 0;
    std::optional<double> length;
};

struct Ending
{
    std::string loudness; // its class: touch, board, strong, star or music
    double trim = 0, room = 0.6;
    std::array<double, 2> echo = {0, 0}; // time, share kept
};

struct Effect
{
    Ending ending;
    std::vector<Part> parts;
    std::vector<int> steps;        // one sound for each; none: a single one
    bool climbs = false;           // from step to step while it comes again at once
    std::vector<std::string> also; // further names, one for each step; the last step gets the rest
    double loop = 0, vary = 0;
};

struct Player
{
    Part part; // its voice and its place in the room
    double gain = 0, strum = 0, loose = 0;
    int takes = 1;
};

struct Chord
{
    std::vector<Note> notes;
    size_t firstUpper = 0; // those before it are bass notes
};

// One step of a pattern.
struct Stroke
{
    enum class Kind
    {
        Rest,
        Hold,
        Hit,
        UpperNotes,
        Notes
    };
    struct Pitch
    {
        size_t ofChord = 0; // from 1; 0: the note itself
        Note note;
        int octavesUp = 0;
    };
    Kind kind;
    double gain = 0;
    std::vector<Pitch> pitches;
};

struct Pattern
{
    std::string player;
    int stepsPerBeat = 1;
    std::vector<Stroke> strokes;
};

struct Section
{
    std::vector<std::vector<std::string>> bars; // the chords of each
    std::vector<std::string> patterns;
};

struct Song
{
    Ending ending;
    double tempo = 0, swing = 0;
    int beats = 4;
    std::vector<std::string> form;
    std::map<std::string, Player> players;
    std::map<std::string, Chord> chords;
    std::map<std::string, Section> sections;
    std::map<std::string, Pattern> patterns;
};

Voices ReadVoices(const Source& source);
Effect ReadEffect(const Source& source, const Voices& voices);
Song ReadSong(const Source& source, const Voices& voices);

} // namespace content
