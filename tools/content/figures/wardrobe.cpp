/*
 * Reads the wardrobe list into things and their forms, and raises entries that break its rules.
 * The Wardrobe constructor loads the kinds first, since ListReader looks each kind up in them, and
 * ReadThing then hands each form to ReadForm.
 */
#include "wardrobe.h"

#include <set>

#include "../json_object.h"

namespace content {

namespace {

class ListReader
{
public:
    explicit ListReader(Wardrobe& wardrobe) : m_source(*wardrobe.list), m_wardrobe(wardrobe) {}

    void Read()
    {
        Json list = ReadJson(m_source);
        for (const auto& [kind, things] : list.items()) {
            if (!m_wardrobe.kinds.contains(kind))
                m_source.FailAt('"' + kind + '"', "there is no kind \"" + kind + "\"");
            for (const auto& [name, thing] : things.items()) ReadThing(kind, name, thing);
        }
    }

private:
    void ReadThing(const std::string& kind, const std::string& name, const Json& object)
    {
        JsonObject json(m_source, object);
        // The reference holds only until the next thing is added, so nothing called from here may
        // add one.
        Thing& thing = m_wardrobe.things.emplace_back(Thing{.kind = kind, .name = name});
        std::string paint;
        json.Read("hides", thing.hides);
        json.Read("brings", thing.brings);
        json.Read("parts", thing.parts);
        json.Read("paint", paint);
        m_drawn = ReadHues(m_source, paint);
        const Json* colours = json.Find("colours");
        // Without colours the thing itself is its only form. With colours it is a form of its own
        // only if it has an id; otherwise just the colours become forms.
        if (!colours || json.Find("id")) {
            ReadForm(thing, "", json);
        } else {
            json.Find("name"); // for people
            json.End();
        }
        if (!colours) return;
        for (const auto& [colour, form] : colours->items()) ReadForm(thing, colour, JsonObject(m_source, form));
    }

    void ReadForm(Thing& thing, const std::string& colour, JsonObject json)
    {
        Form form{.name = colour.empty() ? thing.name : thing.name + "-" + colour, .colour = colour};
        json.Read("id", form.id);
        // Staying below dyeing keeps the second rows apart: id 12 gets 5012, which no form can
        // have itself. 0 passes and means no id.
        if (form.id < 0 || form.id >= dyeing)
            json.FailAt("id", "an id lies between 1 and " + std::to_string(dyeing - 1));
        // Ids are unique across all kinds, because a row's id adds only the figure's number to
        // them.
        if (form.id != 0 && !m_ids.insert(form.id).second)
            json.FailAt("id", "the id " + std::to_string(form.id) + " stands twice");
        json.Read("columns", form.columns);
        std::string paint;
        // For the uncoloured form "paint" means the hues of the drawing, which ReadThing has
        // already read.
        if (!colour.empty()) json.Read("paint", paint);
        if (!paint.empty()) {
            form.paint = {m_drawn, ReadHues(m_source, paint)};
            // Old and new hues pair up by position, so their counts must agree.
            if (form.paint.from.size() != form.paint.to.size())
                json.FailAt("paint", "\"" + form.name + "\" needs as many colours as its drawing");
        }
        form.isDyed = !colour.empty() && m_wardrobe.kinds.at(thing.kind).contains("dyed");
        const Json* title = json.Find("name");
        // Whatever key is left over is taken for a figure's name, so any new key has to be read
        // before this line.
        for (const std::string& figure : json.OtherKeys()) json.Read(figure, form.offers[figure]);
        // Rows are written only for forms with an id, so such an offer would never reach the
        // tables.
        if (form.id == 0 && !form.offers.empty())
            m_source.FailAt(title ? title->dump() : '"' + thing.name + '"', form.name + " is offered, but has no id");
        thing.forms.push_back(std::move(form));
    }

    const Source& m_source;
    Wardrobe& m_wardrobe;
    std::vector<std::string> m_drawn;
    std::set<int> m_ids;
};

} // namespace

Wardrobe::Wardrobe(const SourceTree& sources)
    : list(sources.Find("Wardrobe/wardrobe.json")), kindsFile(sources.Find("Wardrobe/kinds.json"))
{
    // The list stays null and the things empty; users test list before they rely on the rest.
    if (!list) return;
    if (!kindsFile) list->Fail(0, "kinds.json is missing beside it");
    kinds = ReadJson(*kindsFile);
    ListReader(*this).Read();
}

} // namespace content
