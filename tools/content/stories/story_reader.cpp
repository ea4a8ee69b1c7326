/*
 * Turns the text of a part into a StoryPart, line by line. A line that starts a talk goes to Add,
 * which joins it with what earlier lines gathered in m_next and puts it into the last scene; jumps
 * and choices below it are then added to that talk. Chats, reveals and picture choices set
 * m_block, whose reader gets the lines up to "end". A wrong line leaves a fault and reading goes
 * on, so one run can report many. Where talks lead is checked once no line was wrong, and after a
 * fault no part comes out.
 */
#include <algorithm>
#include <map>
#include <optional>
#include <stdexcept>
#include <utility>

#include "../tables/texts.h"
#include "engine/core/text.h"
#include "story.h"
#include "story_world.h"

namespace content {

using engine::Trim;

namespace {

using Problem = std::runtime_error;

// How many letters fit. A translation may be a quarter longer.
constexpr size_t inTitle = 24, inTalk = 85, inChoice = 28, inResult = 48, inMessage = 80, inAnswer = 60, inComment = 50,
                 inDate = 40;

// The blanks belong to the mark, so "cafe|white" isn't split. The bar then stays in the piece, and
// Take refuses words that have one.
constexpr std::string_view between = " | ";

// As the writer puts them, and their effects
constexpr std::pair<std::string_view, std::string_view> feelings[] = {
    {"heart", "Heart"}, {"broken-heart", "BrokenHeart"}, {"surprise", "Surprise"}};

// What stands before the mark; the rest begins after it. Without the mark all of it is taken.
std::string_view TakeUntil(std::string_view& rest, std::string_view mark)
{
    // From "white | music harbour", cut at " | ", this gives "white" and leaves "music harbour".
    // Only the first mark counts; later ones stay in the rest for the next call.
    size_t end = rest.find(mark);
    std::string_view taken = rest.substr(0, end);
    rest = end == rest.npos ? std::string_view() : rest.substr(end + mark.size());
    return Trim(taken);
}

std::vector<std::string_view> Pieces(std::string_view line, std::string_view mark)
{
    // An empty line gives no pieces, and a mark at the very end adds no empty one. Two marks in a
    // row do: "a  b" cut at blanks is "a", "" and "b".
    std::vector<std::string_view> pieces;
    while (!line.empty()) pieces.push_back(TakeUntil(line, mark));
    return pieces;
}

template<class Number = int> Number ReadNumber(std::string_view text, int least)
{
    // The least value is itself allowed: with 1, "1" passes and "0" is a fault. Text that can't be
    // read as a number gets the same fault.
    Number number{};
    if (!engine::ReadNumber(text, number) || number < least)
        throw Problem("\"" + std::string(text) + "\" is no number of " + std::to_string(least) + " or more");
    return number;
}

// A price before an answer, "80 Order cake"; 0 without one.
int TakePrice(std::string_view& answer)
{
    // "80 Order cake" gives 80 and leaves "Order cake". In "Stay for tea" the first word is no
    // number, so the answer stays whole and costs nothing. A number without a blank after it stays
    // text.
    int price = 0;
    size_t blank = answer.find(' ');
    if (blank != answer.npos && engine::ReadNumber(answer.substr(0, blank), price)) answer = Trim(answer.substr(blank));
    return price;
}

// Good for one part: Read moves the part out at the end. The source and the world are held by
// reference and must outlive the reader.
class StoryReader
{
public:
    StoryReader(const Source& source, const StoryWorld& world) : m_source(source), m_world(world) {}

    StoryPart Read()
    {
        // m_offset stays at the start of the current line while it is read; talks, choices, words
        // and faults take their place in the file from it.
        std::string_view text = m_source.text;
        for (m_offset = 0; m_offset < text.size();) {
            size_t end = std::min(text.find('\n', m_offset), text.size());
            // Cut at the carriage return, so that files with Windows line ends read the same.
            std::string_view line = Trim(engine::Split(text.substr(m_offset, end - m_offset), '\r')[0]);
            // A fault ends just this line, as Try stands inside the loop. Blank lines and those
            // with "#" are skipped before ReadLine sees them, so they may also stand within a
            // chat.
            Try([&] {
                if (!line.empty() && !line.starts_with('#')) ReadLine(line);
            });
            m_offset = end + 1;
        }
        Try([&] { End(); });
        // A wrong line may have cost a talk or its name, and then ways would be blamed that are
        // right in the file. So they are checked only if everything was read.
        if (m_faults.empty()) {
            for (const Fault& fault : CheckWays(m_part)) m_faults.push_back(m_source.Blame(fault.offset, fault.reason));
        }
        if (!m_faults.empty()) throw ContentError(engine::Join(m_faults, "\n"));
        // A member isn't moved out by itself. Moving the deque leaves its elements where they are,
        // so what the talks point at stays valid.
        return std::move(m_part);
    }

private:
    using Statement = void (StoryReader::*)(std::string_view rest);

    // Problem is std::runtime_error itself, so such errors from lookups in the world become faults
    // of this line too. Other exceptions pass through and end the reading. The offset is looked up
    // when the error is caught, so a step may move m_offset first, as End does.
    template<class Step> void Try(const Step& step)
    {
        try {
            step();
        } catch (const Problem& problem) {
            m_faults.push_back(m_source.Blame(m_offset, problem.what()));
        }
    }

    void ReadLine(std::string_view line)
    {
        // The starts end in a blank, but the line was trimmed: a bare "=" or "scene" matches
        // nothing here and ends up in ReadSpoken, which doesn't understand it.
        static constexpr std::pair<std::string_view, Statement> statements[] = {
            {"part ", &StoryReader::ReadTitle}, {"scene ", &StoryReader::ReadScene}, {"= ", &StoryReader::ReadName},
            {"-> ", &StoryReader::ReadJump},    {"? ", &StoryReader::ReadChoice},    {"+ ", &StoryReader::ReadExtra},
            {"* ", &StoryReader::ReadComment},
        };
        // "told" has no blank after it because both "told:" and "told Biscuit calm:" must match.
        static constexpr std::pair<std::string_view, Statement> talks[] = {
            {"told", &StoryReader::ReadTold},          {"card: ", &StoryReader::ReadCard},
            {"phone ", &StoryReader::ReadPhone},       {"film ", &StoryReader::ReadFilm},
            {"chat ", &StoryReader::ReadChat},         {"reveal ", &StoryReader::ReadReveal},
            {"pictures ", &StoryReader::ReadPictures},
        };
        // Comes first, as "end" would otherwise go to the block's own reader as one of its lines.
        // While a block is open the tables below aren't looked at, so jumps have to stand after
        // "end".
        if (m_block && line == "end") return void(m_block = nullptr);
        if (m_block) return (this->*m_block)(line);
        for (auto [start, read] : statements) {
            if (line.starts_with(start)) return (this->*read)(line.substr(start.size()));
        }
        m_isLost = true; // until it is there: what belongs to it would only be blamed again
        for (auto [start, read] : talks) {
            if (line.starts_with(start)) return (this->*read)(line.substr(start.size()));
        }
        // Whatever has no known start is taken for speech, so mistyped statements are reported
        // from there.
        ReadSpoken(line);
    }

    // --- The part and its scenes

    void ReadTitle(std::string_view rest)
    {
        m_part.number = ReadNumber(TakeUntil(rest, between), 0);
        // Taken before the number is compared: with a wrong number the title is there all the
        // same, and End doesn't also complain that it is missing.
        m_part.title = Take(rest, inTitle);
        if (int part = m_source.Part(); part > 0 && part != m_part.number)
            throw Problem("this is the file of part " + std::to_string(part));
    }

    // "cafe | white | music harbour | sound bell"; "flat furnished" is what players made of it,
    // "terrace-lights booked" the table that they have laid
    void ReadScene(std::string_view rest)
    {
        CheckLastScene();
        // Copied before the new scene is added, because emplace_back may move the scenes
        // elsewhere.
        std::string lastMusic = m_part.scenes.empty() ? "" : m_part.scenes.back().music;
        StoryScene& scene = m_part.scenes.emplace_back(); // also a wrong one: what follows belongs to it
        // "terrace-lights booked | none" gives the place "terrace-lights booked"; taking the name
        // from it leaves "booked" in place, which the branches below compare. At most one of room,
        // table and weather gets set.
        std::string_view place = TakeUntil(rest, between), name = TakeUntil(place, " ");
        scene.place = m_world.Picture("Places", name);
        if (place == "furnished")
            scene.room = m_world.Room(name);
        else if (place == "booked")
            scene.table = m_world.Table();
        else if (place.empty())
            scene.weather = m_world.Weather(scene.place);
        else
            throw Problem("a place is \"furnished\", \"booked\" or as it is drawn, not \"" + std::string(place) + "\"");
        // Clothes last until the scene ends; in the new one people wear again what their faces
        // show.
        m_clothes.clear();
        scene.fade = TakeUntil(rest, between);
        if (scene.fade != "none" && scene.fade != "black" && scene.fade != "white")
            throw Problem("a scene fades in from black, white or none, not \"" + scene.fade + "\"");
        // Music goes on from scene to scene until a "music" piece replaces it.
        scene.music = lastMusic;
        // The sound goes into m_next and so plays with the scene's first talk. It needs no
        // AwaitTalk, since a scene without talks is a fault anyway.
        for (std::string_view piece : Pieces(rest, between)) {
            if (piece.starts_with("music "))
                scene.music = m_world.Sound("Music/Story", piece.substr(6));
            else if (piece.starts_with("sound "))
                TakeSound(piece.substr(6));
            else
                throw Problem("a scene has music and a sound, not \"" + std::string(piece) + "\"");
        }
    }

    void CheckLastScene()
    {
        // After a talk that couldn't be read the scene may look empty though the writer gave it
        // one, so nothing is said then.
        if (!m_isLost && !m_part.scenes.empty() && m_part.scenes.back().talks.empty())
            throw Problem("the scene above has no talks");
    }

    void End()
    {
        CheckLastScene();
        if (!m_part.title) throw Problem("the part has no first line: \"part 1 | One Weekend\"");
        if (m_block) throw Problem("\"end\" is missing");
        // What was gathered ahead is left over. If the last talk was wrong, it may have belonged
        // to that one, whose fault is already noted.
        if (!m_waiting || m_isLost) return;
        // Blames the first of the lines that wait for a talk, not the end of the file.
        m_offset = *m_waiting;
        throw Problem("no talk follows to which this could belong");
    }

    // --- Where talks lead

    void ReadName(std::string_view name)
    {
        // Names pile up until the next talk takes them, so several lines may name the same one.
        m_next.names.emplace_back(name);
        AwaitTalk();
    }

    void ReadJump(std::string_view name)
    {
        // The talk meant is the one that failed. LastTalk would give an earlier one, which would
        // get a jump that isn't its own.
        if (m_isLost) return;
        Talk& talk = LastTalk();
        // A talk has either one jump or choices. Picture choices get theirs from their own lines,
        // so a jump after them is refused as well.
        if (!talk.leadsTo.empty() || !talk.choices.empty()) throw Problem("the talk above leads somewhere already");
        talk.leadsTo = name;
    }

    // "Stay for tea -> tea" or "80 Order cake -> cake | Lemon, two spoons."
    void ReadChoice(std::string_view rest)
    {
        if (m_isLost) return;
        Talk& talk = LastTalk();
        if (!std::holds_alternative<Spoken>(talk.what)) throw Problem("a choice follows something that is said");
        if (!talk.leadsTo.empty()) throw Problem("the talk above leads somewhere already");
        Choice choice{.offset = m_offset};
        // The price has to go first, while it still stands at the front. "80 Order cake -> cake |
        // Lemon, two spoons." gives 80, then "Order cake", then "cake", and leaves "Lemon, two
        // spoons." as the result.
        choice.coins = TakePrice(rest);
        std::string_view text = TakeUntil(rest, "->");
        choice.leadsTo = TakeUntil(rest, between);
        if (choice.leadsTo.empty()) throw Problem("where does the choice lead? \"? Stay for tea -> tea\"");
        choice.text = Take(text, inChoice);
        // Equal means wrong in both cases: a price with nothing after it, or words after a choice
        // that is free.
        if ((choice.coins > 0) == rest.empty())
            throw Problem("a choice that costs coins has words that pop up after it, and no other has");
        if (!rest.empty()) choice.result = Take(rest, inResult);
        talk.choices.push_back(std::move(choice));
    }

    // --- What belongs to the next talk

    void ReadExtra(std::string_view rest)
    {
        std::string_view kind = TakeUntil(rest, " ");
        if (kind == "closeup")
            ReadCloseUp(rest);
        else if (kind == "band")
            m_next.hasBand = true;
        else if (kind == "sound")
            TakeSound(rest);
        else if (kind == "wears")
            m_putOn = rest;
        else if (kind == "call")
            ReadCall(rest);
        else if (kind == "live")
            ReadStream(rest);
        else
            TakeFeeling(kind);
        // Reached only if the extra was good; a wrong one threw before and doesn't wait for a
        // talk.
        AwaitTalk();
    }
    // Keeps the first line when several gather, for the fault in End.
    void AwaitTalk() { m_waiting = m_waiting.value_or(m_offset); }

    void TakeFeeling(std::string_view name)
    {
        auto known = std::ranges::find(feelings, name, &std::pair<std::string_view, std::string_view>::first);
        if (known == std::end(feelings)) throw Problem("there is no \"+ " + std::string(name) + "\"");
        m_next.feeling = known->second;
    }

    void ReadCloseUp(std::string_view rest)
    {
        // "cups move" is the picture "cups" that moves in. With the picture alone, "fade" from the
        // struct stays.
        CloseUp closeUp{m_world.Picture("Story/CloseUps", TakeUntil(rest, " "))};
        if (!rest.empty()) closeUp.enters = rest;
        if (closeUp.enters != "fade" && closeUp.enters != "move" && closeUp.enters != "scale")
            throw Problem("a close-up comes by fade, move or scale, not \"" + closeUp.enters + "\"");
        m_next.closeUp = std::move(closeUp);
    }

    // Until the scene ends: "1" are the clothes of part 1, for whom players dress; others have faces such as
    // "tie-calm".
    void Dress(Talk& talk)
    {
        // Runs in Add before the talk is stored, so it may still change it. Clothes put on ahead
        // of a talk without a person are a fault.
        auto* spoken = std::get_if<Spoken>(&talk.what);
        if (!spoken || spoken->who.empty()) {
            if (!m_putOn.empty()) throw Problem("nobody is there who could wear " + m_putOn);
            return;
        }
        std::string& clothes = m_clothes[spoken->who];
        // Moves the new clothes into the scene's list and empties m_putOn, so that they don't pass
        // to the next speaker.
        if (!m_putOn.empty()) clothes = std::exchange(m_putOn, {});
        // On the phone nobody is seen, but the clothes were noted above and count once the same
        // person speaks in the picture.
        if (clothes.empty() || spoken->isOnPhone) return;
        if (!m_world.Speaker(spoken->who).figure.empty()) {
            talk.wears = ReadNumber(clothes, 1);
        } else {
            // "tie" and "calm" become "tie-calm". ReadSpoken has looked up the plain face before,
            // so the joined one is looked up here by itself.
            spoken->face = clothes + "-" + spoken->face;
            m_world.Face(spoken->who, spoken->face);
        }
    }

    // "from Juna 2"
    void ReadCall(std::string_view rest)
    {
        Call call;
        std::string_view way = TakeUntil(rest, " ");
        if (way != "from" && way != "to") throw Problem("a call is from or to somebody: \"+ call from Juna 2\"");
        call.isIncoming = way == "from";
        // The last blank parts name and number, so names may have blanks: "to The notary 3" calls
        // "The notary" for 3 talks. Without a blank the number is empty and ReadNumber reports it;
        // substr with npos would throw std::out_of_range, which Try doesn't catch.
        size_t blank = std::min(rest.rfind(' '), rest.size());
        call.who = Trim(rest.substr(0, blank));
        m_world.KeyOfName(call.who);
        call.talks = ReadNumber(Trim(rest.substr(blank)), 1);
        m_next.call = std::move(call);
    }

    // "Theo | 38"
    void ReadStream(std::string_view rest)
    {
        Stream stream;
        stream.who = TakeUntil(rest, between);
        m_world.KeyOfName(stream.who);
        // Stays text and isn't checked for being a number.
        stream.watchers = rest;
        m_next.stream = std::move(stream);
    }

    void ReadComment(std::string_view rest)
    {
        Comment comment;
        comment.who = TakeUntil(rest, ": ");
        m_world.KeyOfName(comment.who);
        comment.text = Take(rest, inComment);
        m_next.comments.push_back(std::move(comment));
        AwaitTalk();
    }

    void TakeSound(std::string_view name)
    {
        // A scene's sound already belongs to its first talk, so "+ sound" before that talk is
        // refused too.
        if (!m_next.sound.empty()) throw Problem("a talk has one sound, and the next one has " + m_next.sound);
        m_next.sound = m_world.Sound("Sound/Story", name);
    }

    // --- Talks

    // "Mila left happy thinks: Spoken."
    void ReadSpoken(std::string_view line)
    {
        std::string_view text = line;
        auto words = Pieces(TakeUntil(text, ": "), " ");
        // Two words are needed at least, a name and a side or face; the code below reads words[1]
        // without asking again.
        if (words.size() < 2 || text.empty()) throw Problem("this isn't understood: \"" + std::string(line) + "\"");
        Spoken spoken;
        spoken.who = words[0];
        spoken.isLeft = m_world.Speaker(spoken.who).standsLeft;
        size_t next = 1;
        // The side is optional and overrides where the speaker usually stands. "Mila happy:
        // Hello." keeps that side, and "happy" is the face.
        if (words[next] == "left" || words[next] == "right") spoken.isLeft = words[next++] == "left";
        spoken.face = next < words.size() ? words[next++] : "";
        m_world.Face(spoken.who, spoken.face);
        if (next < words.size()) {
            spoken.isThought = words[next] == "thinks";
            spoken.isOnPhone = words[next] == "phone";
            // After the face one word may follow at most: a second one is refused even behind
            // "thinks".
            if (next + 1 < words.size() || (!spoken.isThought && !spoken.isOnPhone))
                throw Problem("after the face stands \"thinks\", \"phone\" or nothing");
        }
        spoken.text = Take(text, inTalk);
        Add(std::move(spoken));
    }

    // "told: The narrator." or "told Biscuit calm: He is in the picture."
    void ReadTold(std::string_view rest)
    {
        Spoken spoken;
        spoken.isNarrator = true;
        // "told: The narrator." arrives as ": The narrator.", which has nothing before the colon
        // and so no words. "told Biscuit calm: ..." has two, the person and the face.
        auto words = Pieces(Trim(TakeUntil(rest, ":")), " ");
        if (words.size() != 0 && words.size() != 2) throw Problem("who is in the picture, with what face?");
        if (!words.empty()) {
            spoken.who = words[0];
            spoken.face = words[1];
            spoken.isLeft = m_world.Speaker(spoken.who).standsLeft;
            m_world.Face(spoken.who, spoken.face);
        }
        spoken.text = Take(rest, inTalk);
        Add(std::move(spoken));
    }

    void ReadCard(std::string_view rest) { Add(LargeWords{Take(rest, inTalk)}); }

    // "19:04 | Friday, 6 June | The notary | There's a buyer."
    void ReadPhone(std::string_view rest)
    {
        RingingPhone phone;
        phone.time = TakeUntil(rest, between);
        // Date and text go through Take and can have translations; the time is kept as it was
        // written.
        phone.date = Take(TakeUntil(rest, between), inDate);
        phone.who = TakeUntil(rest, between);
        m_world.KeyOfName(phone.who);
        phone.text = Take(rest, inMessage);
        Add(std::move(phone));
    }

    void ReadFilm(std::string_view rest)
    {
        ShownFilm film;
        film.name = TakeUntil(rest, " ");
        m_world.Film(film.name);
        film.seconds = ReadNumber<double>(rest, 1);
        Add(std::move(film));
    }

    // --- Talks of several lines, until "end"

    void Ignore(std::string_view) {} // what follows a first line that was wrong

    // "messages Mila as Adrian | Friday, 6 June | 12:14 | shake"
    void ReadChat(std::string_view rest)
    {
        // If this first line is wrong, the lines up to "end" are passed over instead of being
        // blamed as talks. ReadMessage takes their place once the chat is stored.
        m_block = &StoryReader::Ignore;
        Chat chat;
        std::string_view head = TakeUntil(rest, between), kind = TakeUntil(head, " ");
        if (kind != "messages" && kind != "social") throw Problem("a chat is in messages or in social");
        chat.isSocial = kind == "social";
        // "Mila as Adrian" is a chat with Mila on Adrian's phone. Without " as " the phone is
        // Mila's own, and no picture of it is needed.
        chat.with = TakeUntil(head, " as ");
        chat.self = head.empty() ? "Mila" : head;
        m_world.KeyOfName(chat.with);
        m_world.KeyOfName(chat.self);
        if (chat.self != "Mila") chat.phone = m_world.Picture("UI/Talk", "phone-held-" + FileName(chat.self));
        chat.date = Take(TakeUntil(rest, between), inDate);
        chat.time = TakeUntil(rest, between);
        if (!rest.empty() && rest != "shake") throw Problem("a phone may only \"shake\"");
        chat.shakes = !rest.empty();
        Add(std::move(chat));
        m_block = &StoryReader::ReadMessage;
    }

    // "Juna: late", "Juna picture cups", "Mila ? 5 Yes. / No.", "Mila > Then come. / Then stay."
    void ReadMessage(std::string_view line)
    {
        auto& chat = std::get<Chat>(LastTalk().what);
        // The blank or colon has to follow, so that a longer name which begins the same isn't
        // taken for the phone's owner.
        bool isSelf = line.starts_with(chat.self + " ") || line.starts_with(chat.self + ":");
        std::string_view rest = line;
        Message message{.who = isSelf ? chat.self : chat.with};
        if (!line.starts_with(message.who)) throw Problem("only " + chat.self + " and " + chat.with + " write here");
        rest.remove_prefix(message.who.size());
        if (rest.starts_with(": ")) {
            message.text = Take(rest.substr(2), inMessage);
        } else if (rest.starts_with(" picture ")) {
            message.picture = m_world.Picture("Story/CloseUps", rest.substr(9));
        } else if (rest.starts_with(" ? ") || rest.starts_with(" > ")) {
            message.isChoice = rest[1] == '?';
            TakeAnswers(chat, message, rest.substr(3));
        } else {
            throw Problem("this is no message");
        }
        // Pictures have no text, and choices belong to the owner, so this leaves only words from
        // the other side.
        if (chat.messages.empty() && (isSelf || !message.text))
            throw Problem("the first message is the one that arrives: words from " + chat.with);
        chat.messages.push_back(std::move(message));
    }

    void TakeAnswers(const Chat& chat, Message& message, std::string_view rest)
    {
        if (message.who != chat.self) throw Problem("only " + chat.self + " chooses here");
        // The new message isn't in the chat yet, so back() is the one before it. A ">" line after
        // another ">" line is refused, as only "?" lines set isChoice.
        bool followsChoice = !chat.messages.empty() && chat.messages.back().isChoice;
        if (!message.isChoice && !followsChoice) throw Problem("what is added after a choice follows it at once");
        // "5 Yes. / No." costs 5 and leaves "Yes. / No.". After ">" nothing is paid, so a number
        // there stays in the text.
        if (message.isChoice) message.diamonds = TakePrice(rest);
        auto answers = Pieces(rest, " / ");
        if (answers.size() != 2) throw Problem("there must be two answers: \"Yes. / No.\"");
        message.text = Take(answers[0], inAnswer);
        message.other = Take(answers[1], inAnswer);
    }

    void ReadReveal(std::string_view rest)
    {
        m_block = &StoryReader::Ignore;
        m_world.KeyOfName(rest);
        Add(Reveal{.who = std::string(rest)});
        m_block = &StoryReader::ReadRevealed;
    }

    // "2.5 Piet: I built a boat out of them"
    void ReadRevealed(std::string_view line)
    {
        Message message;
        message.after = ReadNumber<double>(TakeUntil(line, " "), 0);
        message.who = TakeUntil(line, ": ");
        m_world.KeyOfName(message.who);
        message.text = Take(line, inMessage);
        std::get<Reveal>(LastTalk().what).messages.push_back(std::move(message));
    }

    void ReadPictures(std::string_view rest)
    {
        m_block = &StoryReader::Ignore;
        PictureChoice choice;
        choice.place = m_world.Picture("Places", TakeUntil(rest, between));
        choice.question = Take(rest, inChoice);
        Add(std::move(choice));
        m_block = &StoryReader::ReadPicture;
    }

    // "clinic | Noor's table -> noor"
    void ReadPicture(std::string_view line)
    {
        Talk& talk = LastTalk();
        // Places and choices grow together, one of each per line: PictureChoice has no other link
        // between a picture and where it leads.
        std::get<PictureChoice>(talk.what).places.push_back(m_world.Picture("Places", TakeUntil(line, between)));
        Choice choice{.offset = m_offset};
        choice.text = Take(TakeUntil(line, "->"), inChoice);
        choice.leadsTo = Trim(line);
        talk.choices.push_back(std::move(choice));
    }

    // ---

    Words Take(std::string_view text, size_t longest)
    {
        text = Trim(text);
        size_t letters = Letters(text);
        if (letters == 0) throw Problem("there are no words");
        if (letters > longest)
            throw Problem("the text has " + std::to_string(letters) + " letters, but " + std::to_string(longest) +
                          " fit");
        // A bar left over here means a piece too many, or a mark that lacks its blanks.
        if (text.find('|') != text.npos) throw Problem("no text can have a \"|\"");
        // A deque keeps its elements in place when it grows at the end, so pointers given out
        // before stay valid. Callers take their words from left to right, which keeps them in the
        // order of the file.
        return &m_part.words.emplace_back(Wording{std::string(text), m_offset, longest});
    }

    template<class What> void Add(What what)
    {
        if (m_part.scenes.empty()) throw Problem("a part begins with a scene");
        // Taken and cleared before the checks, so that the names and extras of a wrong talk don't
        // fall to the next one.
        Talk talk = std::exchange(m_next, {});
        m_waiting.reset();
        talk.offset = m_offset;
        talk.what = std::move(what);
        Dress(talk);
        CheckExtras(talk);
        // Stored after both checks, so a talk that fails them doesn't get into the scene, and
        // m_isLost stays set.
        m_part.scenes.back().talks.push_back(std::move(talk));
        m_isLost = false;
    }

    void CheckExtras(const Talk& talk)
    {
        auto* spoken = std::get_if<Spoken>(&talk.what);
        if (talk.closeUp && !spoken) throw Problem("a close-up comes with something that is said");
        bool showsHead = spoken && !spoken->who.empty() && !spoken->isOnPhone && !talk.closeUp;
        if (!talk.feeling.empty() && !showsHead) throw Problem("nobody is seen here who could feel something");

        // Goes on from talk to talk, also across scenes: "live" with comments starts it, talks
        // with comments carry it on, and the first one without ends it. Comments after that need a
        // new "live".
        m_isStreaming = !talk.comments.empty() && (talk.stream || m_isStreaming);
        if (!talk.comments.empty() && !m_isStreaming) throw Problem("nobody streams here: \"+ live Theo | 38\"");
        if (talk.stream && !m_isStreaming) throw Problem("a stream begins with comments");
        // The stream hangs on the record of its first talk, so whoever jumped in later would come
        // without it.
        if (m_isStreaming && !talk.stream && !talk.names.empty()) throw Problem("nothing leads into a stream");
    }

    Talk& LastTalk()
    {
        // Looks only into the last scene, so a jump right below a "scene" line doesn't reach back.
        // The reference holds until another talk or scene is added.
        if (m_part.scenes.empty() || m_part.scenes.back().talks.empty()) throw Problem("there is no talk before this");
        return m_part.scenes.back().talks.back();
    }

    const Source& m_source;
    const StoryWorld& m_world;
    StoryPart m_part;
    Talk m_next;                     // what was said about it ahead,
    std::optional<size_t> m_waiting; // from this line on
    std::string m_putOn;             // by whoever speaks next
    // What somebody wears in this scene, by name.
    std::map<std::string, std::string> m_clothes;
    Statement m_block = nullptr; // reads the lines up to "end"
    bool m_isStreaming = false, m_isLost = false;
    size_t m_offset = 0; // of the line
    std::vector<std::string> m_faults;
};

} // namespace

// Lists the talks of all scenes in the order of the file. The pointers lead into the scenes' own
// lists and are void once talks or scenes are added.
std::vector<const Talk*> StoryPart::Talks() const
{
    std::vector<const Talk*> talks;
    for (const StoryScene& scene : scenes) {
        for (const Talk& talk : scene.talks) talks.push_back(&talk);
    }
    return talks;
}

StoryPart ReadStoryPart(const Source& source, const StoryWorld& world)
{
    return StoryReader(source, world).Read();
}

} // namespace content
