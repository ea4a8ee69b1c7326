/*
 * Makes the JSON records of a story part, and the templates it needs besides the general ones.
 * Make goes through the scenes, AddTalk gives each talk its record, and the Show that fits the
 * talk's kind fills in what is seen. Templates and the people whom players dress are gathered on
 * the way in m_files and m_dressed, so the part's own record is put together last. Words go out as
 * text together with the key of their translations.
 */
#include "story_records.h"

#include <algorithm>
#include <stdexcept>

#include "chat_records.h"
#include "talk_looks.h"

namespace content {

namespace {

const std::string widgets = "Prefabs/Story/"; // templates of what a talk can show

// Of the places behind who speaks: as much of what stands out as follows the speaker to one side.
constexpr double sway = 0.15;
constexpr float bandHeight = 600;
constexpr float closeUpFoot = 64; // units above the middle of the screen, where the dialog begins

// Feelings are shown beside the head, on the side to which somebody looks, once they have come in.
constexpr float besideHead = 128, atBrow = 226;
constexpr double afterEntering = 0.35; // s

std::string CharacterFile(const std::string& name)
{
    return std::string(storyFolder) + "People/" + name;
}

Json Dialog(Words words, const std::string& type)
{
    return {{"text", words->text}, {"textLocalizationId", words->key}, {"type", type}};
}

// Serves one part: Make moves the files out. It counts on what the reader has checked, such as one
// place for each picture choice.
class PartRecords
{
public:
    PartRecords(const StoryPart& part, const StoryWorld& world, const Source& source)
        : m_part(part), m_world(world), m_source(source), m_name(source.Stem())
    {
    }

    StoryFiles Make()
    {
        Json scenes = Json::array();
        for (const StoryScene& scene : m_part.scenes) scenes.push_back(MakeScene(scene));
        // Comes after the scenes, because making them is what fills m_dressed.
        m_files.part = {{"scenes", std::move(scenes)}, {"undertakeCharacterList", m_dressed}};
        return std::move(m_files);
    }

private:
    Json MakeScene(const StoryScene& scene)
    {
        Json record = {{"name", m_name + " " + scene.place}, {"background", scene.place}, {"talks", Json::array()}};
        if (!scene.room.empty()) {
            record["needUndertakeBackground"] = true;
            record["undertakeBgType"] = "Object2D";
            record["undertakeBgPrefab"] = scene.room;
            record["backgroundCoordinatePosition"] = "0 -5"; // as in the dressing room, where it fills the screen
            record["backgroundScale"] = 1.2315;
        }
        // The reader sets at most one of room, table and weather, so this doesn't overwrite what
        // the room has set above.
        if (auto& view = scene.table.empty() ? scene.weather : scene.table; !view.empty()) {
            record["needUndertakeBackground"] = true;
            record["undertakeBgType"] = "Ugui";
            record["undertakeBgPrefab"] = view;
        }
        if (!scene.music.empty()) record["bgm"] = scene.music;
        // Without a fade the field is left out. The reader lets through only black, white and
        // none, so what isn't black here is white.
        if (scene.fade != "none") record["transition"] = scene.fade == "black" ? "BlackFade" : "WhiteFade";
        for (const Talk& talk : scene.talks) {
            try {
                AddTalk(talk, record["talks"]);
            } catch (const std::runtime_error& problem) {
                // A lookup that fails while the record is made knows nothing of the file; the
                // talk's offset adds the place.
                m_source.Fail(talk.offset, problem.what());
            }
        }
        if (!scene.table.empty()) {
            // Has to come after the talks are made, as it replaces the "Follow" that speakers have
            // set.
            for (Json& talk : record["talks"]) talk["backgroundPosition"] = "Middle"; // a table stands still
        }
        return record;
    }

    void AddTalk(const Talk& talk, Json& talks)
    {
        // The question comes first: while pictures are chosen from, nothing can be said.
        auto* pictures = std::get_if<PictureChoice>(&talk.what);
        // One picture choice becomes two records. The first asks the question as the narrator and
        // takes the name, sound and extras, so jumps arrive at the question; the second gets none
        // of them, or they would come twice.
        if (pictures) talks.push_back(Begin(talk, Spoken{.isNarrator = true, .text = pictures->question}));

        Json record = pictures ? Json({{"backgroundPosition", "Middle"}}) : Begin(talk);
        std::visit([&](const auto& what) { Show(what, talk, record); }, talk.what);
        // The choices of pictures already stand in the data that their Show has made.
        if (!pictures) AddChoices(talk, record);
        talks.push_back(std::move(record));
    }

    // --- What any talk may have

    Json Begin(const Talk& talk)
    {
        Json record = {{"backgroundPosition", "Middle"}};
        if (!talk.names.empty()) record["name"] = talk.names[0];
        if (!talk.leadsTo.empty()) record["nextTalk"] = TalkNamed(talk.leadsTo);
        if (!talk.sound.empty()) record["voice"] = talk.sound;
        if (talk.hasBand)
            record["regionalLook"] = {
                {"showRegionalLook", true}, {"enterType", "ExpandShrink"}, {"height", bandHeight}};
        // The first push creates the list; a feeling may be added to the same one later.
        if (talk.call) record["pendantList"].push_back(MakeCall(*talk.call));
        if (talk.stream) record["pendantList"].push_back(MakeStream(talk));
        return record;
    }
    Json Begin(const Talk& talk, const Spoken& spoken)
    {
        Json record = Begin(talk);
        Show(spoken, talk, record);
        return record;
    }

    // Several names may stand before one talk; its record has the first.
    std::string TalkNamed(const std::string& name) const
    {
        // If a talk is named both "tea" and "cake", a jump to "cake" becomes one to "tea", the
        // name that Begin has written. A name that no talk has comes back unchanged.
        for (const Talk* talk : m_part.Talks()) {
            for (const std::string& own : talk->names) {
                if (own == name) return talk->names[0];
            }
        }
        return name;
    }

    void AddChoices(const Talk& talk, Json& record) const
    {
        if (talk.choices.empty()) return;
        record["hasSelection"] = true;
        for (const Choice& choice : talk.choices) {
            // The list doesn't exist yet at the first choice and has size 0, so the ids run from
            // 1.
            Json selection = {{"id", record["selections"].size() + 1},
                              {"text", choice.text->text},
                              {"textLocalizationId", choice.text->key},
                              {"nextTalk", TalkNamed(choice.leadsTo)}};
            if (choice.coins > 0) selection["coinCost"] = choice.coins;
            if (choice.result) {
                selection["selectionResultContent"] = choice.result->text;
                selection["selectionResultContentLocalizationId"] = choice.result->key;
            }
            record["selections"].push_back(std::move(selection));
        }
    }

    Json MakeCall(const Call& call) const
    {
        // The name goes out as its key in braces, "{12}" for key 12, not as text.
        return {{"$type", "StoryPhoneCall"},
                {"obj", m_world.Template(widgets + "PhoneCall")},
                {"characterName", "{" + std::to_string(m_world.KeyOfName(call.who)) + "}"},
                {"characterAvatar", m_world.Head(call.who)},
                {"phoneCallType", call.isIncoming ? "ReceiveCall" : "GiveCall"},
                {"talkNum", call.talks},
                {"firstTalkClickable", true}};
    }

    // Effects are drawn for who stands left and looks to the right.
    Json MakeFeeling(const std::string& name, bool isLeft)
    {
        std::string effect = m_world.Template("Effects/Screens/" + name);
        // The negative width mirrors the effect for somebody who stands right and looks left. This
        // makes a new template, whose name replaces that of the general one.
        if (!isLeft) effect = AddLook("<use template=\"" + effect + "\" scale=\"-81 81\"/>");
        return {{"$type", "StoryPendant"},
                {"obj", effect},
                {"pos", Place(isLeft ? besideHead : -besideHead, atBrow)},
                {"delay", afterEntering},
                {"showTalkCount", 1}};
    }

    // It lasts as long as talks have comments.
    Json MakeStream(const Talk& first) const
    {
        Json record = {{"$type", "StoryLiveStreaming"},
                       {"obj", m_world.Template(widgets + "LiveStream")},
                       {"anchorName", "{" + std::to_string(m_world.KeyOfName(first.stream->who)) + "}"},
                       {"anchorImg", m_world.Head(first.stream->who)},
                       {"liveWatchNum", first.stream->watchers},
                       {"totalBullets", Json::array()}};
        // Talks before the first are passed over. From there each talk adds one list of comments,
        // until one has none or starts a stream of its own. This has to agree with how the
        // reader's CheckExtras follows a stream.
        bool runs = false;
        for (const Talk* talk : m_part.Talks()) {
            runs = talk == &first || (runs && !talk->comments.empty() && !talk->stream);
            if (runs) record["totalBullets"].push_back({{"bulletList", MakeComments(*talk)}});
        }
        return record;
    }
    Json MakeComments(const Talk& talk) const
    {
        Json comments = Json::array();
        for (const Comment& comment : talk.comments) {
            comments.push_back({{"sender", "{" + std::to_string(m_world.KeyOfName(comment.who)) + "}"},
                                {"content", comment.text->text},
                                {"contentLocalizationId", comment.text->key}});
        }
        return comments;
    }

    // --- What it shows

    void Show(const Spoken& spoken, const Talk& talk, Json& record)
    {
        record["position"] = spoken.isLeft ? "Left" : "Right";
        if (!spoken.who.empty()) {
            // The background follows only if somebody is in the picture; for the narrator alone it
            // stays in the middle, as Begin has set it.
            record["backgroundPosition"] = "Follow";
            record["backgroundOffsetRatio"] = sway;
        }
        std::string type = spoken.isNarrator ? "Narrator" : spoken.isThought ? "Thinking" : "Speaking";
        // Being on the phone goes before thinking or telling.
        record["dialog"] = Dialog(spoken.text, spoken.isOnPhone ? "PhoneCall" : type);
        Json& foreground = record["foreground"] = {{"type", talk.closeUp ? "CloseUp" : "Character"}};
        if (talk.closeUp) {
            // Only somebody can come close: the narrator's things belong to nobody.
            foreground["character"] = CharacterFile(spoken.who.empty() ? "Nobody" : spoken.who);
            AddCloseUp(*talk.closeUp, foreground);
        } else if (!spoken.who.empty()) {
            foreground["character"] = CharacterFile(spoken.who);
            if (!spoken.isOnPhone) foreground["status"] = spoken.face; // the call covers who speaks
            if (!spoken.isOnPhone) Dress(spoken.who, talk.wears, foreground);
        }
        // The reader refuses a feeling where no head is seen, so this needn't ask again.
        if (!talk.feeling.empty()) record["pendantList"].push_back(MakeFeeling(talk.feeling, spoken.isLeft));
    }

    void AddCloseUp(const CloseUp& closeUp, Json& foreground) const
    {
        float height = m_world.HeightOf(closeUp.picture) / 2 - closeUpFoot;
        foreground["closeUp"] = closeUp.picture;
        foreground["closeUpOffset"] = Place(0, height);
        // A fade needs no further fields. "move" starts 400 to the side at the same height, so it
        // comes in level; "scale" starts in its final place at 0.6 of its size.
        if (closeUp.enters == "fade") return;
        bool isMoved = closeUp.enters == "move";
        foreground["closeUpEnterType"] = isMoved ? "MoveIn" : "ScaleIn";
        foreground["closeUpStartOffset"] = isMoved ? Place(400, height) : Place(0, height);
        if (!isMoved) foreground["closeUpStartScale"] = 0.6;
    }
    static std::string Place(float x, float y) { return Json(x).dump() + " " + Json(y).dump(); }

    // In what the player chose last, or for a part; before the first clothes they come as a picture.
    void Dress(const std::string& who, int wears, Json& foreground)
    {
        const Person& person = m_world.Speaker(who);
        // With dressedFrom 3, somebody in part 2 comes as a picture unless the talk names clothes;
        // "+ wears 1" dresses them even there. Whoever has no figure isn't dressed at all.
        if (person.figure.empty() || (wears == 0 && m_part.number < person.dressedFrom)) return;
        foreground["needUndertake"] = true;
        // Without this field it is what the player chose last.
        if (wears > 0) foreground["undertakeChapterId"] = wears;
        std::string file = CharacterFile(who);
        // Each person is listed once, in the order in which they first come dressed.
        if (std::find(m_dressed.begin(), m_dressed.end(), file) == m_dressed.end()) m_dressed.push_back(file);
    }

    // Gives the name of the new template.
    std::string AddLook(const std::string& look)
    {
        // The first look is "talk-1". The count gives a new name each time because looks are added
        // only here and none is taken away.
        std::string name = "talk-" + std::to_string(m_files.looks.size() + 1);
        m_files.looks[name] = look;
        return std::string(storyFolder) + m_name + "/" + name;
    }

    // A look of its own is made from the widget's.
    void ShowWidget(const std::string& widget, Json& record, Json data, const std::string& look = "")
    {
        // The widget's own template is looked up even if a look then takes its place.
        std::string prefab = m_world.Template(widgets + widget);
        if (!look.empty()) prefab = AddLook(look);
        record["foreground"] = {{"type", "Prefab"}, {"prefab", prefab}};
        // Null stands for a widget without data, and the field is left out.
        if (!data.is_null()) record["foreground"]["prefabData"] = std::move(data);
    }

    void Show(const LargeWords& card, const Talk&, Json& record)
    {
        ShowWidget(
            "Card", record,
            {{"$type", "StoryNarattor"}, {"contentLocalizationId", card.text->key}, {"content", card.text->text}});
    }

    void Show(const RingingPhone& phone, const Talk&, Json& record)
    {
        // The look is made from the phone itself, so there is no data to go with it.
        ShowWidget("RingingPhone", record, nullptr, PhoneLook(phone, m_world));
    }

    void Show(const ShownFilm& film, const Talk&, Json& record)
    {
        record["foreground"] = {{"type", "Video"}, {"videoClipPath", film.name}};
        // The talk ends by itself after the film's seconds.
        record["isAutoEnd"] = true;
        record["autoEndTime"] = film.seconds;
    }

    void Show(const Chat& chat, const Talk&, Json& record)
    {
        // On Mila's phone the widget serves as it is; with a picture of somebody else's in hand
        // the chat gets a look of its own.
        ShowWidget(chat.isSocial ? "SocialChat" : "MessageChat", record, MakeRecord(chat, m_world),
                   chat.phone.empty() ? "" : ChatLook(chat));
    }

    void Show(const Reveal& reveal, const Talk&, Json& record)
    {
        ShowWidget("RevealedChat", record, nullptr, RevealLook(reveal, m_world));
    }

    void Show(const PictureChoice& choice, const Talk& talk, Json& record)
    {
        Json selections = Json::array();
        for (size_t i = 0; i < talk.choices.size(); ++i) {
            // The reader adds a place and a choice with each line, so both lists are equally long
            // and i fits both.
            selections.push_back({{"Image", choice.places[i]},
                                  {"Icon", choice.places[i]},
                                  {"Desc", Inline(talk.choices[i].text)},
                                  {"nextTalk", TalkNamed(talk.choices[i].leadsTo)}});
        }
        ShowWidget("PictureChoice", record,
                   {{"$type", "StoryImageSelections"}, {"DefaultSprite", choice.place}, {"Selections", selections}});
    }

    const StoryPart& m_part;
    const StoryWorld& m_world;
    const Source& m_source;
    std::string m_name;
    // Files of the people who come dressed, without doubles.
    std::vector<std::string> m_dressed;
    StoryFiles m_files;
};

} // namespace

// For fields that have no second one for a key: words with key 12 become "{12}". Key 0 means that
// there are no translations yet, so the text itself is given.
std::string Inline(Words words)
{
    return words->key > 0 ? "{" + std::to_string(words->key) + "}" : words->text;
}

// Takes a new PartRecords for each part, so names of looks start again at "talk-1"; the part's own
// name in their path keeps them apart.
StoryFiles MakeRecords(const StoryPart& part, const StoryWorld& world, const Source& source)
{
    return PartRecords(part, world, source).Make();
}

} // namespace content
