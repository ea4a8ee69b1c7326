/*
 * Compares the names that the wardrobe list, the kinds file and the figure families use with the
 * names that exist, and raises the first one that is missing. The constructor of Check gathers the
 * known names from the skeleton files, the list and the families; Run then walks things, kinds and
 * families against those sets, so gathering has to be complete before the first check. SkinsOf and
 * AnimationsOf supply the names of one figure and one family. A failure is blamed on the source
 * that used the name: the list, the kinds file or the family's own file.
 */
#include "figure_check.h"

#include <algorithm>

#include "engine/core/text.h"
#include "skeleton_check.h"

namespace content {

namespace {

// Keeps references to the content and the sources, so it must not outlive them; CheckFigures uses
// it as a temporary within one statement. The list has to be there, because the constructor
// dereferences it.
class Check
{
public:
    Check(const FigureContent& content, const SourceTree& sources)
        : m_content(content), m_sources(sources), m_list(*content.Things().list)
    {
        for (const Source* skeleton : sources.In("", ".skeleton.json")) {
            // Not const on purpose of the loops below: brackets on a missing "animations" or
            // "parts" then add a null, which loops as empty, while a const object doesn't allow a
            // missing key.
            Json figure = ReadJson(*skeleton);
            CheckSkeleton(figure, *skeleton);
            for (const auto& [name, animation] : figure["animations"].items()) m_animations.insert(name);
            for (const auto& [name, part] : figure["parts"].items()) m_skins.insert(part.value("skin", "default"));
        }
        // Spelled with slashes, as in "/cloth/striped", to equal what CheckDrawings cuts from a
        // folder.
        for (const Thing& thing : content.Things().things) m_things.insert("/" + thing.kind + "/" + thing.name);
        for (const FigureFamily& family : content.Families()) {
            for (const auto& [slot, look] : family.slots) m_slots.insert(slot);
            m_animations.merge(AnimationsOf(family));
            for (const Figure& figure : family.figures) {
                m_figures.insert(figure.name);
                m_skins.merge(SkinsOf(content, figure));
            }
        }
    }

    void Run() const
    {
        for (const Thing& thing : m_content.Things().things) CheckThing(thing);
        for (const auto& [kind, json] : m_content.Things().kinds.items()) CheckKind(kind, json);
        for (const FigureFamily& family : m_content.Families()) {
            CheckDrawings(family.shared);
            for (const Figure& figure : family.figures) {
                CheckDrawings(figure.folder);
                CheckOutfit(family, figure);
            }
        }
    }

private:
    // What lies two folders down belongs to a thing, by its kind and name; without an entry nobody could wear it.
    void CheckDrawings(const std::string& folder) const
    {
        if (folder.empty()) return;
        for (const Source* drawing : m_sources.In(folder, ".svg")) {
            // With the folder "girl", a drawing in "girl/dress/summer" leaves "/dress/summer",
            // which has two slashes and is looked up. A drawing directly in the folder leaves
            // nothing, and one a single folder down leaves one slash, so neither is compared.
            std::string place = drawing->Folder().substr(folder.size()); // "/dress/summer"
            if (std::ranges::count(place, '/') == 2 && !m_things.contains(place))
                drawing->Fail(0, m_list.path + " has no " + place.substr(1));
        }
    }

    void CheckThing(const Thing& thing) const
    {
        for (const std::string& slot : thing.hides) Need(m_slots, slot, "slot", m_list);
        std::set<std::string> drawings;
        std::string drawn;
        bool isThere = false;
        for (const Worn& worn : m_content.All()) {
            if (worn.thing != &thing) continue;
            // Set before the parts are looked at, so a thing that is worn without any drawing
            // still counts as there.
            isThere = true;
            for (const FigurePart& part : worn.parts) {
                drawings.insert(part.drawing->Stem());
                // Joins the text of the drawings of all figures, so a hue passes below when it
                // occurs in just one of them, spelled exactly alike.
                drawn += part.drawing->text;
            }
        }
        if (!isThere) m_list.FailAt('"' + thing.name + '"', "there is no drawing of " + thing.kind + "/" + thing.name);
        for (const auto& [drawing, own] : thing.parts.items()) Need(drawings, drawing, "drawing", m_list);
        for (const Form& form : thing.forms) {
            for (const auto& [figure, offer] : form.offers) Need(m_figures, figure, "figure", m_list);
            for (const std::string& hue : form.paint.from) {
                if (drawn.find(hue) == std::string::npos)
                    m_list.FailAt('"' + thing.name + '"', thing.name + " isn't drawn in " + hue);
            }
            CheckColumns(form.columns, form, m_list);
        }
    }

    void CheckKind(const std::string& kind, const Json& json) const
    {
        // The kind's columns are checked again for each form, because a star at the end of a skin
        // stands for that form's name and so leads to a different skin each time.
        for (const char* columns : {"Skins", "dyed"}) {
            for (const Thing& thing : m_content.Things().things) {
                if (thing.kind != kind || !json.contains(columns)) continue;
                for (const Form& form : thing.forms) CheckColumns(json[columns], form, *m_content.Things().kindsFile);
            }
        }
    }

    void CheckColumns(const Json& columns, const Form& form, const Source& blamed) const
    {
        // "-1.0" is what the text columns of Skins hold for no name, so a missing column and an
        // explicit "-1.0" are both passed over.
        std::string animation = columns.value("SkinAnimationName", "-1.0");
        if (animation != "-1.0") Need(m_animations, animation, "animation", blamed);
        for (const char* name : {"AnimationSkinPath", "RelySkinPath"}) {
            std::string skin = columns.value(name, "-1.0");
            if (skin == "-1.0") continue;
            if (skin.ends_with('*')) skin.replace(skin.size() - 1, 1, form.name);
            Need(m_skins, skin, "skin", blamed);
        }
        for (const Json& skin : columns.value("MultiSkins", Json::array())) Need(m_skins, skin, "skin", blamed);
        std::string removed = columns.value("RemoveSkinPath", "-1.0"); // a skin, or kinds
        // Each word is judged by itself: in "hair cloth/striped", "hair" passes as a kind and
        // "cloth/striped" has to be a known skin.
        for (std::string_view one : engine::Split(removed, ' ')) {
            if (one != "-1.0" && !m_content.Things().kinds.contains(one))
                Need(m_skins, std::string(one), "skin or kind", blamed);
        }
    }

    // She has all that she wears from the start: a top, something below it, shoes and hair. No dress, which would lie
    // over every top.
    void CheckOutfit(const FigureFamily& family, const Figure& figure) const
    {
        std::set<std::string> skins = SkinsOf(m_content, figure);
        for (const auto& [other, skin] : family.alsoCalled) Need(skins, skin, "skin", *family.source);
        // A multiset keeps doubles, so the comparison at the end fails on a missing, an extra or a
        // repeated part: two tops would give 102 twice.
        std::multiset<int> places;
        for (const std::string& skin : figure.comesIn) {
            Need(skins, skin, "skin", *family.source);
            // The kind is what stands before the slash: "cloth" in "cloth/striped-navy". An
            // unknown kind or one without a "Part" counts as 0, which is in no valid outfit.
            const Json& kind = m_content.Things().kinds.value(skin.substr(0, skin.find('/')), Json::object());
            places.insert(kind.value("Wardrobe", Json::object()).value("Part", 0));
            // Stricter than the lookup above: the skin must be worn under its own name and its
            // form must have an offer for this figure. A name that comes only from alsoCalled
            // passes the lookup but not this.
            bool isOffered = std::ranges::any_of(m_content.All(), [&](const Worn& worn) {
                return worn.figure == &figure && worn.skin == skin && worn.form->offers.contains(figure.name);
            });
            if (!isOffered)
                family.source->FailAt(skin, figure.name + " comes in " + skin + ", which isn't in her wardrobe");
        }
        if (figure.wardrobe != 0 && places != std::multiset<int>{102, 103, 105, 201})
            family.source->FailAt("comesIn", figure.name + " must come in a top, trousers or a skirt, shoes and hair");
    }

    static void Need(const std::set<std::string>& known, const std::string& name, const std::string& what,
                     const Source& blamed)
    {
        if (!known.contains(name)) blamed.FailAt('"' + name + '"', "there is no " + what + " \"" + name + "\"");
    }

    const FigureContent& m_content;
    const SourceTree& m_sources;
    const Source& m_list;
    // Filled by the constructor and only read afterwards. Skins and animations of all figures
    // share one set each, so a row passes when any figure has the name.
    std::set<std::string> m_things, m_slots, m_animations, m_figures, m_skins;
};

} // namespace

std::set<std::string> SkinsOf(const FigureContent& content, const Figure& figure)
{
    std::set<std::string> skins;
    for (const Worn& worn : content.All()) {
        if (worn.figure != &figure) continue;
        skins.insert(worn.skin);
        // Adds the other names of a skin she wears. Names whose skin she lacks stay out, which is
        // why the result can differ between figures of one family.
        for (const auto& [other, skin] : worn.family->alsoCalled) {
            if (skin == worn.skin) skins.insert(other);
        }
    }
    return skins;
}

std::set<std::string> AnimationsOf(const FigureFamily& family)
{
    std::set<std::string> names;
    // The family is const, so a missing "animations" has to be found with find; it gives an empty
    // set.
    if (auto animations = family.json.find("animations"); animations != family.json.end()) {
        for (const auto& [name, animation] : animations->items()) names.insert(name);
    }
    return names;
}

void CheckFigures(const FigureContent& content, const SourceTree& sources)
{
    // Without a list nothing is checked here, not even the skeleton files, since Check can't be
    // built.
    if (content.Things().list) Check(content, sources).Run();
}

} // namespace content
