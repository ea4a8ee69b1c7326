#pragma once

#include <deque>
#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "../source.h"

namespace content {

class StoryWorld;

// Something that players read.
struct Wording
{
    std::string text;               // as the writer put it
    size_t offset = 0, longest = 0; // letters that fit
    int key = 0;                    // of its translations; 0 until it has some
};
using Words = const Wording*;

struct Choice
{
    Words text = nullptr;
    std::string leadsTo; // the name of a talk
    int coins = 0;
    Words result = nullptr; // pops up once it was paid for
    size_t offset = 0;
};

struct CloseUp
{
    std::string picture;
    std::string enters = "fade";
};

struct Call
{
    bool isIncoming = true;
    std::string who;
    int talks = 0;
};

struct Stream
{
    std::string who, watchers;
};

struct Comment
{
    std::string who;
    Words text = nullptr;
};

// --- What a talk is, besides what all of them may have

struct Spoken
{
    std::string who; // nobody: the narrator alone
    std::string face;
    bool isNarrator = false, isLeft = false, isThought = false, isOnPhone = false;
    Words text = nullptr;
};

struct LargeWords // alone on the picture
{
    Words text = nullptr;
};

struct RingingPhone
{
    std::string time, who;
    Words date = nullptr, text = nullptr;
};

struct ShownFilm
{
    std::string name;
    double seconds = 0;
};

struct Message
{
    std::string who;
    Words text = nullptr, other = nullptr; // with two, the first belongs to the first answer
    bool isChoice = false;                 // else the second text follows another choice
    int diamonds = 0;                      // for the first answer
    std::string picture;
    double after = 0; // s; of a message that comes by itself
};

struct Chat
{
    bool isSocial = false, shakes = false;
    std::string with, self, time;
    std::string phone; // the picture of it in somebody's hand; empty: in Mila's
    Words date = nullptr;
    std::vector<Message> messages;
};

struct Reveal // messages that come by themselves
{
    std::string who;
    std::vector<Message> messages;
};

struct PictureChoice
{
    std::string place;
    Words question = nullptr;
    std::vector<std::string> places; // one for each choice
};

struct Talk
{
    size_t offset = 0;
    std::vector<std::string> names; // by which others lead here
    std::variant<Spoken, LargeWords, RingingPhone, ShownFilm, Chat, Reveal, PictureChoice> what;
    std::vector<Choice> choices;
    std::string leadsTo; // empty: the next one follows

    std::optional<CloseUp> closeUp;
    bool hasBand = false; // only a strip of the picture is seen
    std::string feeling;  // the effect beside the speaker's head
    std::string sound;
    int wears = 0; // the part of which they wear the clothes; 0: what was chosen last
    std::optional<Call> call;
    std::optional<Stream> stream;
    std::vector<Comment> comments; // under the stream
};

struct StoryScene
{
    std::string place, fade, music;
    std::string room;    // the template in which players furnish the place; empty: it is a picture
    std::string table;   // the same of the dinner that they have booked
    std::string weather; // the same of a picture in whose air something moves
    std::vector<Talk> talks;
};

// A part as its file tells it; see the guide beside the parts.
struct StoryPart
{
    StoryPart() = default;
    StoryPart(StoryPart&&) = default; // the talks point at their words

    int number = 0;
    Words title = nullptr;
    std::vector<StoryScene> scenes;
    std::deque<Wording> words; // in the order of the file

    std::vector<const Talk*> Talks() const;
};

// Raises all faults at once.
StoryPart ReadStoryPart(const Source& source, const StoryWorld& world);

struct Fault
{
    size_t offset;
    std::string reason;
};

// Talks that nobody comes to, that lead nowhere or go round for ever.
std::vector<Fault> CheckWays(const StoryPart& part);

} // namespace content
