/*
 * Plays effects and songs: each note is rendered to samples by PlayNote and added to a Mix, which
 * finishes the sound. An effect places its parts at their listed times. A song goes through Band,
 * which walks the form section by section, lays all patterns of a section over the same bars, and
 * turns strokes into notes of the current chord. Band keeps the running beat, the rendered notes
 * and one source of chance for the whole song.
 */
#include "render.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <tuple>

namespace content {

namespace {

// Short lists repeat their last value.
template<class T> const T& At(const std::vector<T>& list, size_t i)
{
    // The list must not be empty; ReadList sees to that. With gains -3 and -6, a third start gets
    // -6 again.
    return list[std::min(i, list.size() - 1)];
}

std::vector<Note> NotesOf(const Stroke& stroke, const Chord& chord)
{
    if (stroke.kind == Stroke::Kind::Hit) return {Note()};
    if (stroke.kind == Stroke::Kind::UpperNotes) {
        return {chord.notes.begin() + static_cast<std::ptrdiff_t>(chord.firstUpper), chord.notes.end()};
    }
    std::vector<Note> notes;
    for (const Stroke::Pitch& pitch : stroke.pitches) {
        Note note = pitch.ofChord > 0 ? chord.notes[pitch.ofChord - 1] : pitch.note;
        // The octave is worked into the Hz here, because a note without a name ignores octaves
        // later.
        notes.push_back({"", note.Hertz(0, pitch.octavesUp)});
    }
    return notes;
}

// Plays a song's patterns into a mix, section by section.
class Band
{
public:
    explicit Band(const Song& song) : m_song(song), m_beat(60 / song.tempo) {}

    Sound Play()
    {
        for (const std::string& name : m_song.form) {
            const Section& section = m_song.sections.at(name);
            for (const std::string& pattern : section.patterns) Play(m_song.patterns.at(pattern), section);
            // Moves on only after all patterns of the section, so they start together.
            m_start += static_cast<int>(section.bars.size()) * m_song.beats;
        }
        return m_mix.Finish(m_song.ending, static_cast<size_t>(std::nearbyint(m_start * m_beat * sampleRate)));
    }

private:
    void Play(const Pattern& pattern, const Section& section)
    {
        const std::vector<Stroke>& strokes = pattern.strokes;
        size_t grid = static_cast<size_t>(pattern.stepsPerBeat);
        size_t bar = static_cast<size_t>(m_song.beats) * grid;
        for (size_t i = 0; i < section.bars.size() * bar; ++i) {
            const Stroke& stroke = strokes[i % strokes.size()];
            if (stroke.kind == Stroke::Kind::Rest || stroke.kind == Stroke::Kind::Hold) continue;
            // Counts the holds that follow, over the pattern's end if need be. It stops at the
            // latest on this stroke itself, which is no hold.
            size_t size = 1;
            while (strokes[(i + size) % strokes.size()].kind == Stroke::Kind::Hold) ++size;

            const std::vector<std::string>& chords = section.bars[i / bar];
            // Chords split a bar evenly: with 8 steps and 2 chords, steps 0 to 3 take the first
            // and 4 to 7 the second. A held stroke keeps the chord it began with.
            const Chord& chord = m_song.chords.at(chords[i % bar * chords.size() / bar]);
            double beats = static_cast<double>(i) / static_cast<double>(grid);
            // Nothing on the beat, the full swing halfway between beats, half of it at a quarter.
            double late = m_song.swing * (1 - std::abs(2 * std::fmod(beats, 1) - 1));
            double length = static_cast<double>(size) / static_cast<double>(grid) * m_beat;
            Strike(pattern.player, stroke, chord, (m_start + beats + late) * m_beat, length, static_cast<int>(i));
        }
    }

    void Strike(const std::string& name, const Stroke& stroke, const Chord& chord, double time, double length, int step)
    {
        const Player& player = m_song.players.at(name);
        double behind = 0;
        for (const Note& note : NotesOf(stroke, chord)) {
            // The same player, pitch, length and take are rendered once and reused; takes go round
            // with the step, so repeated notes can differ.
            auto [known, isNew] = m_notes.try_emplace({name, note.Hertz(), length, step % player.takes});
            if (isNew) known->second = PlayNote(player.part.voice, note.Hertz(), length, step % player.takes);
            double hand = player.loose * (1 + m_chance.Next()) / 2 + behind;
            double gain = player.gain + stroke.gain + m_chance.Next();
            m_mix.Add(known->second, time + hand, player.part, Strength(gain));
            // Notes of a chord follow one another: with a strum of 0.02 the third comes 0.04 s
            // after the first.
            behind += player.strum;
        }
    }

    const Song& m_song;
    double m_beat;   // s
    int m_start = 0; // beats
    Mix m_mix;
    Noise m_chance{1};
    std::map<std::tuple<std::string, double, double, int>, Samples> m_notes;
};

} // namespace

Sound Render(const Effect& effect, int steps)
{
    Mix mix;
    int number = 0;
    for (const Part& part : effect.parts) {
        for (size_t i = 0; i < part.at.size(); ++i) {
            double hertz = At(part.notes, i).Hertz(steps);
            // The last argument differs for each start as long as a part has at most 20: start 3
            // of the second part gets 23.
            Samples sound = PlayNote(part.voice, hertz, part.length, 20 * number + static_cast<int>(i));
            mix.Add(sound, part.at[i], part, Strength(At(part.gain, i)));
        }
        ++number;
    }
    return mix.Finish(effect.ending, static_cast<size_t>(std::nearbyint(effect.loop * sampleRate)));
}

Sound Render(const Song& song)
{
    return Band(song).Play();
}

} // namespace content
