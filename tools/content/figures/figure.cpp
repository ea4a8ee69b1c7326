/*
 * Works out what each figure can wear and turns the drawings for it into pictures. The constructor
 * reads the families and sorts the drawings by folder, then tries every form of every thing on
 * every figure; Collect keeps those that have drawings or belong to a kind that always exists.
 * AddPictures later paints the bodies and the collected parts, each picture name once, and adds
 * the cards last. The collected entries point into the families and the wardrobe, so neither may
 * change after construction.
 */
#include "figure.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <set>
#include <sstream>

#include "../json_object.h"
#include "../pictures/picture_settings.h"

namespace content {

namespace {

bool LiesIn(const std::string& folder, const std::string& path)
{
    // With the slash, "People/Mila" doesn't take in "People/Milan/top.svg".
    return path.starts_with(folder + "/");
}

Figure ReadFigure(const Source& source, const std::string& folder, const Json& object)
{
    // Without a slash rfind gives npos, and npos + 1 is 0, so the whole folder becomes the name.
    Figure figure{.folder = folder, .name = folder.substr(folder.rfind('/') + 1)};
    JsonObject json(source, object);
    json.Read("ids", figure.ids);
    json.Read("character", figure.character);
    json.Read("wardrobe", figure.wardrobe);
    json.Read("comesIn", figure.comesIn);
    std::map<std::string, std::string> dyes;
    json.Read("dyes", dyes);
    json.End();
    for (const auto& [name, hues] : dyes) {
        if (name == "from") continue;
        // "from" stands among the dyes but lists the colours that all of them replace. If it is
        // missing, dyes["from"] adds an empty entry during the loop, which a std::map allows
        // without harm to its iterators.
        Paint& dye = figure.dyes[name] = {ReadHues(source, dyes["from"]), ReadHues(source, hues)};
        if (dye.from.size() != dye.to.size()) json.FailAt(name, "\"" + name + "\" needs as many colours as \"from\"");
    }
    return figure;
}

// The slot of a drawing: "mouth" for "mouth-smile"
std::string SlotOf(const FigureFamily& family, const Source& drawing, const std::string& name)
{
    std::string slot = name;
    // Cuts off the last "-" part until a slot fits, so the longest name wins: with slots "hair"
    // and "hair-front", "hair-front-wind" belongs to "hair-front". The loop relies on Fail raising
    // when there is no "-" left.
    while (!family.slots.contains(slot)) {
        size_t end = slot.rfind('-');
        if (end == std::string::npos) drawing.Fail(0, "no slot of " + family.source->path + " begins its name");
        slot.resize(end);
    }
    return slot;
}

} // namespace

FigureFamily::FigureFamily(const Source& file) : source(&file), json(ReadJson(file))
{
    JsonObject own(file, json);
    own.Read("shared", shared);
    own.Read("alsoCalled", alsoCalled);
    float density = 1;
    // Read before the slots, which take it over unless they give a density of their own.
    own.Read("density", density);
    if (const Json* all = own.Find("figures")) {
        for (const auto& [folder, figure] : all->items()) figures.push_back(ReadFigure(file, folder, figure));
    }
    if (const Json* all = own.Find("slots")) {
        for (const auto& [name, object] : all->items()) {
            FigureSlot& slot = slots[name];
            slot.density = density;
            // The slot is already in the map and counts itself, so orders run 1, 2, 3 as items()
            // yields them.
            slot.order = static_cast<int>(slots.size());
            JsonObject look(file, object);
            look.Need("bone", slot.bone);
            look.Read("soft", slot.soft);
            look.Read("density", slot.density);
            look.End();
        }
    }
}

bool FigureFamily::Owns(const Source& drawing) const
{
    auto isIn = [&](const Figure& figure) { return LiesIn(figure.folder, drawing.path); };
    return (!shared.empty() && LiesIn(shared, drawing.path)) || std::ranges::any_of(figures, isIn);
}

FigureContent::FigureContent(const SourceTree& sources) : m_wardrobe(sources)
{
    // All families are in place before the first Collect, because a vector that grows moves its
    // elements and would leave the pointers in m_all dangling. The drawings must be sorted by then
    // too, as In and IsDrawn look them up.
    for (const Source* source : sources.In("", ".figure.json")) m_families.emplace_back(*source);
    for (const Source* source : sources.In("", ".svg")) m_drawings[source->Folder()].push_back(source);
    for (const FigureFamily& family : m_families) {
        for (const Figure& figure : family.figures) {
            for (const Thing& thing : m_wardrobe.things) {
                for (const Form& form : thing.forms) Collect(family, figure, thing, form);
            }
        }
    }
}

void FigureContent::Collect(const FigureFamily& family, const Figure& figure, const Thing& thing, const Form& form)
{
    Worn worn{&family, &figure, &thing, &form, thing.SkinOf(form), {}, &form.paint, {}};
    std::string drawings = "/" + thing.kind + "/" + thing.name;
    auto add = [&](std::vector<FigurePart> parts) { std::ranges::move(parts, std::back_inserter(worn.parts)); };
    // All forms of a thing share its drawings and differ in the names of their pictures:
    // "Wardrobe/cloth/tee/top.svg" becomes "Wardrobe/cloth/tee-honey/top". Shared drawings and the
    // figure's own add up.
    if (!family.shared.empty()) add(In(family, family.shared + drawings, family.shared + "/" + worn.skin));
    add(In(family, figure.folder + drawings, figure.folder + "/" + worn.skin));
    bool isAlways = m_wardrobe.kinds.at(thing.kind).value("always", false);
    // Nothing is drawn for this figure, so she can't wear it.
    if (worn.parts.empty() && !isAlways) return;
    // The largest first: until it is put on, the game keeps back the first part of what was chosen.
    std::ranges::stable_sort(worn.parts, std::greater(),
                             [](const FigurePart& part) { return part.At().width * part.At().height; });

    // A figure's own dye of that colour takes the place of the form's paint; without one the
    // form's paint stays.
    if (auto dye = figure.dyes.find(form.colour); form.isDyed && dye != figure.dyes.end()) {
        worn.paint = &dye->second;
        // The brows are drawn with her body, so they are taken from there under a name for the
        // dye, which all things of that colour share. They are added after the sorting and so
        // don't become the first part, unless there is no other.
        for (FigurePart& part : In(family, figure.folder, figure.folder + "/dyed-" + form.colour)) {
            if (part.slot == "brows") worn.parts.push_back(std::move(part));
        }
    }
    // The figure's name goes before the card where she has drawings of her own for the thing, in a
    // family that also shares some: "Mila/hair/bob". Otherwise one card serves all.
    bool isHers = m_drawings.contains(figure.folder + drawings) && !family.shared.empty();
    std::string card = (isHers ? figure.name + "/" : "") + worn.skin;
    // A form that isn't offered still gets a card if somebody drew one.
    if (!form.offers.empty() || IsDrawn(card)) worn.card = std::move(card);
    m_all.push_back(std::move(worn));
}

bool FigureContent::Owns(const Source& drawing) const
{
    return std::ranges::any_of(m_families, [&](const FigureFamily& family) { return family.Owns(drawing); });
}

std::vector<FigurePart> FigureContent::In(const FigureFamily& family, const std::string& folder,
                                          const std::string& pictures) const
{
    std::vector<FigurePart> parts;
    auto drawings = m_drawings.find(folder);
    if (drawings == m_drawings.end()) return parts;
    for (const Source* drawing : drawings->second) {
        std::string name = drawing->Stem(), with;
        // What follows the "+" is cut off first, so that the slot is sought in the front part:
        // "skirt+coat-skirt" gives slot "skirt" with "coat-skirt". The picture's name keeps both.
        if (size_t plus = name.find('+'); plus != std::string::npos) {
            with = name.substr(plus + 1);
            name.resize(plus);
        }
        // For "mouth-smile" the slot is "mouth", and what follows its "-" is "smile".
        std::string slot = SlotOf(family, *drawing, name), as = name == slot ? "" : name.substr(slot.size() + 1);
        parts.push_back({drawing, slot, as, with, pictures + "/" + drawing->Stem()});
    }
    return parts;
}

FigurePart::Place FigurePart::At() const
{
    constexpr std::string_view mark = "viewBox=\"";
    size_t found = drawing->text.find(mark);
    if (found == std::string::npos) drawing->Fail(0, "the drawing has no viewBox");
    Place place;
    // 80 characters are enough for four numbers and spare a copy of the whole drawing. "100 40 200
    // 300" gives left 100, top 40 and an area of 60000 for the sorting in Collect.
    std::istringstream numbers(drawing->text.substr(found + mark.size(), 80));
    numbers >> place.left >> place.top >> place.width >> place.height;
    return place;
}

std::vector<FigurePart> FigureContent::BodyOf(const FigureFamily& family, const Figure& figure) const
{
    // Finds just the drawings directly in her folder; those of her things are listed under their
    // own folders.
    return In(family, figure.folder, figure.folder);
}

void FigureContent::AddPictures(std::vector<Picture>& pictures) const
{
    std::set<std::string> known; // what is shared has been added for the first of them
    auto add = [&](const FigureFamily& family, const std::vector<FigurePart>& parts, const Paint& paint) {
        for (const FigurePart& part : parts) {
            // A shared part has the same picture name for each figure that wears it, so later ones
            // are skipped here.
            if (!known.insert(part.picture).second) continue;
            Look look{.atlas = part.picture.substr(0, part.picture.rfind('/')),
                      .density = family.slots.at(part.slot).density};
            // "skirt+coat-skirt" of "Wardrobe/cloth/tee-honey" goes into the atlas
            // "Wardrobe/cloth/tee-honey+coat-skirt".
            if (!part.with.empty()) look.atlas += "+" + part.with; // takes up memory only when it is seen
            look.shown = family.json.value("scale", 1.0f);
            pictures.push_back(NewPicture(*part.drawing, part.picture, paint.Over(part.drawing->text), look));
        }
    };
    for (const FigureFamily& family : m_families) {
        for (const Figure& figure : family.figures) add(family, BodyOf(family, figure), {});
    }
    for (const Worn& worn : m_all) add(*worn.family, worn.parts, *worn.paint);
    // Last, because cards are put together from the pictures of bodies and things, which are
    // looked up by name in this list.
    AddCards(pictures);
}

} // namespace content
