/*
 * Reads voices, effects and songs from JSON into the plain structs of recipe.h, and works out the
 * curves and note pitches they hold. ReadVoices comes first, since effects and songs look up
 * voices by name and copy them into their parts. The small text languages for chords, strokes and
 * patterns are split into words and parsed here too. The checks matter to later code: rendering
 * and mixing index lists, divide and loop without testing again, relying on what is refused here.
 */
#include "recipe.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <iterator>
#include <sstream>
#include <stdexcept>

#include "../json_object.h"
#include "mix.h"

namespace content {

namespace {

constexpr std::array scale = {0, 2, 4, 7, 9}; // F G A C D, in semitones above F

// Semitones counted from the F below the lowest C; raises when it is no note.
int SemitonesAboveF(const std::string& name)
{
    constexpr std::string_view letters = "C.D.EF.G.A.B";
    size_t sign = name.size() == 3 ? 1 : 0;
    // The dot must be ruled out by hand, because it stands for the black keys in `letters` and
    // would be found there.
    bool sound = (name.size() == 2 || (sign && (name[1] == '#' || name[1] == 'b'))) && name[0] != '.' &&
                 letters.find(name[0]) != std::string_view::npos && std::isdigit(name.back());
    if (!sound) throw std::invalid_argument("\"" + name + "\" is no note");
    int shift = sign == 0 ? 0 : name[1] == '#' ? 1 : -1;
    // The position in `letters` is the semitone above C, and 5 leads from C up to F. A4 gives 48 +
    // 12 + 9 - 5 = 64, Bb3 gives 36 + 12 + 11 - 1 - 5 = 53. The lowest result is 6, for Cb0, so a
    // remainder by 12 is never negative.
    return 12 * (name.back() - '0') + 12 + static_cast<int>(letters.find(name[0])) + shift - 5;
}

bool IsInScale(const std::string& name)
{
    return std::ranges::find(scale, SemitonesAboveF(name) % 12) != scale.end();
}

std::vector<std::string> Words(const std::string& text)
{
    std::istringstream stream(text);
    return {std::istream_iterator<std::string>(stream), {}};
}

// Parts say a single value or a list.
template<class T> void ReadList(JsonObject& json, const std::string& key, std::vector<T>& list)
{
    const Json* value = json.Find(key);
    if (!value || value->is_array()) {
        json.Read(key, list);
        // Later code takes the least and the last value of these lists, which an empty one doesn't
        // have.
        if (list.empty()) json.FailAt(key, "\"" + key + "\" is empty");
    } else {
        list.assign(1, T());
        json.Read(key, list.front());
    }
}

} // namespace

// ---- what values look like

void from_json(const Json& json, Curve& curve)
{
    if (json.is_number()) {
        // A plain number becomes a single point, so Moves() is false and a pan is worked out just
        // once for a sound.
        curve = json.get<double>();
        return;
    }
    json.get_to(curve.points);
    if (curve.points.empty()) throw std::invalid_argument("a curve needs points");
}

void from_json(const Json& json, Note& note)
{
    // An empty name is what marks a note given in Hz, so an earlier name must not survive.
    note = {};
    if (json.is_number()) {
        json.get_to(note.hertz);
    } else {
        json.get_to(note.name);
        // Called only for its exception, so that a bad name fails while reading and not while
        // rendering.
        SemitonesAboveF(note.name);
    }
}

void from_json(const Json& json, Filter& filter)
{
    static const std::map<std::string, Filter::Kind> kinds = {
        {"low", Filter::Kind::Low}, {"high", Filter::Kind::High}, {"band", Filter::Kind::Band}};
    filter.kind = kinds.at(json.at(0).get<std::string>());
    json.at(1).get_to(filter.cutOff);
    json.at(2).get_to(filter.q);
}

Curve::Span Curve::SpanAt(double time) const
{
    auto [t0, v0] = points.front();
    for (auto [t1, v1] : points) {
        // Before the first point, t0 and t1 are the same point, so its value is held; after the
        // last, the loop runs out and the last value is held. Points must be in order of time, as
        // the first one later than `time` ends the search.
        if (t1 > time) return {v0, v1, t1 > t0 ? std::max(0.0, (time - t0) / (t1 - t0)) : 0};
        t0 = t1;
        v0 = v1;
    }
    return {v0, v0, 0};
}

double Curve::At(double time) const
{
    Span span = SpanAt(time);
    return span.from + (span.to - span.from) * span.part;
}

double Curve::InOctavesAt(double time) const
{
    Span span = SpanAt(time);
    // Moves by equal ratios instead of equal amounts: halfway from 100 to 400 this gives 200,
    // where At gives 250. Values must not be 0, since they are divided.
    return span.from * std::pow(span.to / span.from, span.part);
}

double Note::Hertz(int steps, int octavesUp) const
{
    // A note in Hz has no place in the scale, so steps and octaves leave it as it is.
    if (name.empty()) return hertz;
    int semitones = SemitonesAboveF(name) + 12 * octavesUp;
    if (steps != 0) {
        // The note must be in the scale, or the search gives the end and a wrong place. ReadEffect
        // checks this for effects with steps.
        int place = static_cast<int>(std::ranges::find(scale, semitones % 12) - scale.begin()) + steps;
        int octaves = semitones / 12 + static_cast<int>(std::floor(place / 5.0));
        // Rounding down and the double remainder make steps below F work, as % keeps the sign in
        // C++. From A4 (64, place 2) four steps up give place 6: one octave on, place 1, so 74,
        // which is G5. Three steps down give place -1: one octave back, place 4, so 57, which is
        // D4.
        semitones = 12 * octaves + scale[static_cast<size_t>((place % 5 + 5) % 5)];
    }
    // Adding 5 gives the MIDI number, where 69 is A4 at 440 Hz.
    return 440 * std::pow(2.0, (semitones + 5 - 69) / 12.0);
}

// ---- the files

namespace {

Layer ReadLayer(JsonObject& json)
{
    Layer layer;
    json.Need("src", layer.source);
    json.Read("amp", layer.amp);
    json.Read("times", layer.times);
    // The optional is filled only if the key is there; otherwise it stays empty and the layer has
    // no pitch of its own.
    if (json.Find("pitch")) json.Read("pitch", layer.pitch.emplace());
    json.Read("env", layer.env);
    json.Read("filters", layer.filters);
    // Two numbers are attack and decay: the sustain becomes 0, so such a layer ends by itself and
    // needs no "len".
    if (layer.env.size() == 2) layer.env.insert(layer.env.end(), {0, 0.1});
    if (layer.env.size() != 4) json.FailAt("env", "\"env\" needs 2 or 4 numbers");

    if (layer.source == "osc") {
        json.Read("harmonics", layer.harmonics);
        json.Read("bend", layer.bend);
        json.Read("vibrato", layer.vibrato);
        json.Read("fm", layer.fm);
    } else if (layer.source == "crackle") {
        json.Need("rate", layer.rate);
    } else if (layer.source == "pluck") {
        json.Read("decay", layer.decay);
        json.Read("damp", layer.damp);
        json.Read("place", layer.place);
        json.Read("soft", layer.soft);
    } else if (layer.source == "bar") {
        json.Need("modes", layer.modes);
        if (layer.modes.empty()) json.FailAt("modes", "\"modes\" is empty");
    } else if (layer.source != "noise") {
        json.FailAt("src", "there is no source \"" + layer.source + "\"");
    }
    return layer;
}

Voice FindVoice(JsonObject& json, const Voices& voices)
{
    std::string name;
    json.Need("voice", name);
    auto found = voices.find(name);
    if (found == voices.end()) json.FailAt(name, "there is no voice \"" + name + "\"");
    return found->second;
}

void ReadPlace(JsonObject& json, Part& part)
{
    json.Read("pan", part.pan);
    json.Read("room", part.room);
    json.Read("echo", part.echo);
}

Part ReadPart(JsonObject json, const Voices& voices)
{
    Part part;
    // Without "voice" the part's own object is read as a layer too, giving a voice of one layer.
    part.voice = json.Find("voice") ? FindVoice(json, voices) : Voice{ReadLayer(json)};
    ReadList(json, "at", part.at);
    if (std::ranges::min(part.at) < 0 || std::ranges::max(part.at) > 60)
        json.FailAt("at", "a part begins between 0 and 60 s");
    ReadList(json, "gain", part.gain);
    ReadList(json, "note", part.notes);
    ReadPlace(json, part);
    if (json.Find("len")) json.Read("len", part.length.emplace());
    json.End();

    // Something must end it: its sustain falls to nothing, it is let go, or the string or bar fades by itself.
    for (const Layer& layer : part.voice) {
        // The default envelope has a sustain of 1, so an "osc", "noise" or "crackle" layer without
        // "env" needs a "len". One endless layer is enough to refuse the part.
        bool endless = layer.env[2] != 0 && !part.length && layer.source != "pluck" && layer.source != "bar";
        if (endless) json.Fail("this part never ends: it needs a \"len\"");
    }
    return part;
}

Ending ReadEnding(JsonObject& json)
{
    Ending ending;
    json.Read("trim", ending.trim);
    json.Read("room", ending.room);
    json.Read("echo", ending.echo);
    return ending;
}

void CheckEcho(JsonObject& json, const Ending& ending, const Part& part)
{
    // Mix::AddEcho repeats until the share has faded, which needs a share below 1. The default
    // time of 0 also fails, so a recipe that sets no echo is caught as soon as a part sends to it.
    bool sound = ending.echo[0] > 0 && ending.echo[1] < 1;
    if (part.echo != 0 && !sound) json.Fail("a part has an echo, but the recipe doesn't say \"echo\": [time, share]");
}

Chord ReadChord(const std::string& text)
{
    Chord chord;
    for (const std::string& word : Words(text)) {
        if (word == ":") {
            // "F2 C3 : A3 C4" sets this to 2, so F2 and C3 are bass. Without a colon it stays 0
            // and all notes are upper ones.
            chord.firstUpper = chord.notes.size();
        } else {
            SemitonesAboveF(word);
            chord.notes.push_back({word});
        }
    }
    return chord;
}

Stroke::Pitch ReadPitch(std::string text)
{
    Stroke::Pitch pitch;
    // Each trailing mark is one octave: "3'" is the chord's third note an octave up, "A4''" is A4
    // two octaves up.
    for (; text.ends_with('\''); text.pop_back()) ++pitch.octavesUp;
    if (text.size() == 1 && std::isdigit(text[0])) {
        pitch.ofChord = static_cast<size_t>(text[0] - '0');
    } else {
        SemitonesAboveF(text);
        pitch.note.name = text;
    }
    return pitch;
}

Stroke ReadStroke(std::string text)
{
    static const std::map<std::string, Stroke::Kind> plain = {{".", Stroke::Kind::Rest},
                                                              {"-", Stroke::Kind::Hold},
                                                              {"x", Stroke::Kind::Hit},
                                                              {"*", Stroke::Kind::UpperNotes}};
    // The mark at the end holds for the whole stroke and is taken off before the rest is looked
    // up, so "x!" is still a hit, 3 dB louder, and "1/3'?" is two notes, both 5 dB softer.
    Stroke stroke{Stroke::Kind::Notes, text.ends_with('!') ? 3.0 : text.ends_with('?') ? -5.0 : 0.0, {}};
    if (stroke.gain != 0) text.pop_back();
    if (auto found = plain.find(text); found != plain.end()) {
        stroke.kind = found->second;
        return stroke;
    }
    std::istringstream notes(text);
    for (std::string note; std::getline(notes, note, '/');) stroke.pitches.push_back(ReadPitch(note));
    return stroke;
}

Player ReadPlayer(JsonObject json, const Voices& voices)
{
    Player player;
    player.part.voice = FindVoice(json, voices);
    ReadPlace(json, player.part);
    json.Read("gain", player.gain);
    json.Read("strum", player.strum);
    json.Read("loose", player.loose);
    json.Read("takes", player.takes);
    json.End();
    return player;
}

Section ReadSection(JsonObject json)
{
    Section section;
    std::string chords, play;
    json.Need("chords", chords);
    json.Need("play", play);
    json.End();
    for (const std::string& bar : Words(chords)) {
        std::istringstream names(bar);
        std::vector<std::string>& both = section.bars.emplace_back();
        // "F/C Gm" gives two bars, the first with two chords that share its time evenly.
        for (std::string chord; std::getline(names, chord, '/');) both.push_back(chord);
    }
    section.patterns = Words(play);
    return section;
}

Pattern ReadPattern(const Source& source, const Json& json)
{
    // Keeps what is being read, so that an error is reported at that step; until the steps begin
    // it is the whole pattern.
    std::string word = json.dump();
    try {
        Pattern pattern{json.at(0), json.at(1), {}};
        for (const std::string& token : Words(json.at(2))) {
            word = token;
            // Bar lines are only for the eye: they take no step and aren't checked against the
            // beats.
            if (token != "|") pattern.strokes.push_back(ReadStroke(token));
        }
        // The player takes remainders by the number of strokes and divides by the steps of a beat,
        // so neither may be 0.
        if (pattern.stepsPerBeat < 1 || pattern.strokes.empty()) throw std::invalid_argument("it has no steps");
        return pattern;
    } catch (const std::exception& error) {
        source.FailAt(word, "a pattern is [player, steps a beat, \"steps\"]: " + std::string(error.what()));
    }
}

// Whatever a song names must be there.
void CheckNames(const Source& source, const Song& song)
{
    auto need = [&source](const auto& known, const std::string& name) {
        if (!known.contains(name)) source.FailAt(name, "the song has no \"" + name + "\"");
    };
    for (const std::string& name : song.form) need(song.sections, name);
    for (const auto& [name, section] : song.sections) {
        for (const std::string& pattern : section.patterns) need(song.patterns, pattern);
        for (const auto& bar : section.bars) {
            for (const std::string& chord : bar) need(song.chords, chord);
        }
    }
    // Strokes name chord notes by one digit, so 9 sets no limit. All patterns are held to the
    // smallest chord of the song, even if they never meet it: with chords of three and four notes,
    // a "4" is refused. That keeps NotesOf inside each chord.
    size_t fewest = 9;
    for (const auto& [name, chord] : song.chords) fewest = std::min(fewest, chord.notes.size());
    for (const auto& [name, pattern] : song.patterns) {
        need(song.players, pattern.player);
        for (const Stroke& stroke : pattern.strokes) {
            for (const Stroke::Pitch& pitch : stroke.pitches) {
                if (pitch.ofChord > fewest) source.FailAt(name, "a chord has fewer notes than this asks for");
            }
        }
    }
}

} // namespace

Voices ReadVoices(const Source& source)
{
    Voices voices;
    const Json file = ReadJson(source);
    for (const auto& [name, layers] : file.items()) {
        // An entry is made with its first layer, so a voice with an empty list doesn't exist for
        // FindVoice.
        for (const Json& layer : layers) {
            JsonObject json(source, layer);
            voices[name].push_back(ReadLayer(json));
            json.End();
        }
    }
    return voices;
}

Effect ReadEffect(const Source& source, const Voices& voices)
{
    const Json file = ReadJson(source);
    JsonObject json(source, file);
    Effect effect;
    effect.ending = ReadEnding(json);
    json.Need("class", effect.ending.loudness);
    if (!IsLoudness(effect.ending.loudness))
        json.FailAt("class", "a sound is of the class touch, board, strong or star");
    json.Read("steps", effect.steps);
    json.Read("climbs", effect.climbs);
    json.Read("also", effect.also);
    json.Read("loop", effect.loop);
    json.Read("vary", effect.vary);
    Json parts;
    json.Need("parts", parts);
    for (const Json& part : parts) {
        effect.parts.push_back(ReadPart(JsonObject(source, part), voices));
        CheckEcho(json, effect.ending, effect.parts.back());
        for (const Note& note : effect.parts.back().notes) {
            // Notes in Hz pass, as steps don't move them.
            if (!note.name.empty() && !effect.steps.empty() && !IsInScale(note.name)) {
                json.FailAt(note.name, "\"" + note.name + "\" is none of F G A C D, so it can't move in steps");
            }
        }
    }
    json.End();
    return effect;
}

Song ReadSong(const Source& source, const Voices& voices)
{
    const Json file = ReadJson(source);
    JsonObject json(source, file);
    Song song;
    song.ending = ReadEnding(json);
    song.ending.loudness = "music";
    json.Need("tempo", song.tempo);
    json.Read("swing", song.swing);
    json.Read("beats", song.beats);
    if (!(song.tempo > 0) || song.beats < 1) json.FailAt("tempo", "\"tempo\" and \"beats\" must be above 0");

    std::string form;
    Json players, chords, sections, patterns;
    json.Need("form", form);
    json.Need("players", players);
    json.Need("chords", chords);
    json.Need("sections", sections);
    json.Need("patterns", patterns);
    json.End();
    song.form = Words(form);
    for (const auto& [name, player] : players.items()) {
        song.players[name] = ReadPlayer(JsonObject(source, player), voices);
        CheckEcho(json, song.ending, song.players[name].part);
    }
    for (const auto& [name, chord] : chords.items()) {
        // The note parser doesn't know where its text came from; catching here reports the error
        // at the chord's name.
        try {
            song.chords[name] = ReadChord(chord);
        } catch (const std::exception& error) {
            json.FailAt(name, error.what());
        }
    }
    for (const auto& [name, section] : sections.items()) song.sections[name] = ReadSection(JsonObject(source, section));
    for (const auto& [name, pattern] : patterns.items()) song.patterns[name] = ReadPattern(source, pattern);
    // Names can be checked only once all the tables are filled. Afterwards Band looks them up with
    // at() and no handling of its own.
    CheckNames(source, song);
    return song;
}

} // namespace content
