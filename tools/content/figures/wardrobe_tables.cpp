/*
 * Turns what the figures wear into the rows of two tables. RowWriter goes through all worn things
 * once: each form with an id can give a row of Skins, a dyed one gives two, and a row of Wardrobe
 * follows only where the form is offered to that figure. Columns are layered from the kind to the
 * form to the computed values, and the later ones win.
 */
#include "wardrobe_tables.h"

#include <algorithm>
#include <sstream>

#include "../tables/written_table.h"
#include "figure.h"

namespace content {

namespace {

// The "-1.0" in the text columns is the same value that CheckColumns in figure_check.cpp passes
// over as no name.
const std::vector<TableColumn> skinColumns = {
    {"Id", "int", ""},
    {"ChapterID", "int", "0"},
    {"SkinPath", "text", ""},
    {"SpriteName", "text", ""},
    {"SpriteName1", "text", "-1.0"},
    {"SpriteName2", "text", "-1.0"},
    {"SceneType", "int", "0"},
    {"Type", "int", "0"},
    {"IsMultiSkin", "bool", "false"},
    {"MultiSkins", "ints", "0"},
    {"SkinAnimationName", "text", "-1.0"},
    {"AnimationSkinPath", "text", "-1.0"},
    {"RelySkinPath", "text", "-1.0"},
    {"ConfirmSkinAfterAnimation", "bool", "false"},
    {"AssistId1", "int", "-1"},
    {"AssistId2", "int", "-1"},
    {"AssistId3", "int", "-1"},
    {"RemoveSkinPath", "text", "-1.0"},
};
// Add computes the ids, the sprite, the skin paths, DefaultSkin and the price columns; others can
// come from the "Wardrobe" object of the kind.
const std::vector<TableColumn> wardrobeColumns = {
    {"Id", "int", ""},
    {"CharacterID", "int", ""},
    {"StoryCharacterID", "int", ""},
    {"Type", "int", "1"},
    {"Part", "int", "0"},
    {"Charm", "int", "0"},
    {"StarLevel", "int", "1"},
    {"PriceType", "int", "-1"},
    {"Price", "int", "0"},
    {"SpriteName", "text", ""},
    {"SkinPathStory", "text", ""},
    {"SkinPathWardrobe", "text", ""},
    {"Show", "int", "1"},
    {"DefaultSkin", "int", "0"},
    {"ShadowSkin", "int", "0"},
    {"ExclusivePart", "ints", "0"},
};

class RowWriter
{
public:
    // Needs a list that isn't null, which WardrobeTables makes sure of.
    explicit RowWriter(const FigureContent& content) : m_content(content), m_list(*content.Things().list) {}

    std::vector<Source> Write()
    {
        for (const Worn& worn : m_content.All()) {
            if (worn.form->id != 0) Add(worn);
        }
        return {m_skins.Finish(m_list.file), m_wardrobe.Finish(m_list.file)};
    }

private:
    void Add(const Worn& worn)
    {
        const Source& kindsFile = *m_content.Things().kindsFile;
        const Json& kind = m_content.Things().kinds.at(worn.thing->kind);
        // A figure whose ids start at 10000 gets the row 10012 for the form 12, and 15012 for its
        // dyed second row.
        int id = worn.figure->ids + worn.form->id;
        std::string sprite = worn.card.empty() ? "-1.0" : worn.card;

        // The order decides which value holds: "dyed" overrides the kind's "Skins", and the form's
        // own columns override both.
        Json row = kind.value("Skins", Json::object());
        if (worn.form->isDyed) row.update(kind.value("dyed", Json::object()));
        row.update(worn.form->columns);
        // Has to come after the layers are merged, as any of them can bring MultiSkins. When she
        // lacks a member, she gets neither a Skins nor a Wardrobe row for it.
        if (row.contains("MultiSkins") && !NumberMembers(row, *worn.figure)) return;
        row.update({{"Id", id}, {"SkinPath", worn.skin}, {"SpriteName", sprite}});
        std::string tool = row.value("AnimationSkinPath", "");
        if (tool.ends_with('*')) row["AnimationSkinPath"] = tool.substr(0, tool.size() - 1) + worn.form->name;
        m_skins.AddRow(row, kindsFile);
        if (worn.form->isDyed) {
            // The second row keeps all other columns of the first. "hair/bob-brown" relies on
            // "hair/bob", the same cut without its colour.
            row.update({{"Id", id + dyeing}, {"RelySkinPath", worn.skin.substr(0, worn.skin.rfind('-'))}});
            m_skins.AddRow(row, kindsFile);
        }

        auto offer = worn.form->offers.find(worn.figure->name);
        // Not offered to her, so the skin can be shown by its row of Skins but has no place in the
        // Wardrobe table.
        if (offer == worn.form->offers.end()) return;
        Json item = kind.value("Wardrobe", Json::object());
        // Written over the kind's values. DefaultSkin counts the skin in comesIn: 1 when it is
        // listed once, 0 when she doesn't come in it.
        item.update({{"Id", id},
                     {"CharacterID", worn.figure->wardrobe},
                     {"StoryCharacterID", worn.figure->character},
                     {"SpriteName", sprite},
                     {"SkinPathStory", worn.skin},
                     {"SkinPathWardrobe", worn.skin},
                     {"DefaultSkin", std::ranges::count(worn.figure->comesIn, worn.skin)}});
        AddPrice(item, offer->second);
        m_wardrobe.AddRow(item, kindsFile);
    }

    // A row can stand for several skins, put on together: their names become her ids. False when she lacks one.
    bool NumberMembers(Json& row, const Figure& figure) const
    {
        std::string ids;
        for (const std::string& skin : row["MultiSkins"].get<std::vector<std::string>>()) {
            auto member = std::ranges::find_if(m_content.All(), [&](const Worn& worn) {
                // A member without an id has no row to point to, so it counts as lacking.
                return worn.figure == &figure && worn.skin == skin && worn.form->id != 0;
            });
            if (member == m_content.All().end()) return false;
            ids += (ids.empty() ? "" : ",") + std::to_string(figure.ids + member->form->id);
        }
        // Replaces the array of names by text: members 3 and 7 of a figure whose ids start at
        // 10000 give "10003,10007".
        row.update({{"IsMultiSkin", true}, {"MultiSkins", ids}});
        return true;
    }

    // "3 40 diamonds 2400": stars, charm, price
    void AddPrice(Json& item, const std::string& offer) const
    {
        // The order is part of the data, since PriceType is the position plus one: diamonds 1,
        // coins 2, money 3.
        static const std::vector<std::string> currencies = {"diamonds", "coins", "money"};
        int stars = 0, charm = 0, price = 0;
        std::string currency;
        std::istringstream words(offer);
        words >> stars >> charm >> currency >> price;
        auto found = std::ranges::find(currencies, currency);
        // Fails on a missing or unreadable number, an unknown currency or a negative value; zeros
        // are accepted.
        if (!words || found == currencies.end() || std::min({stars, charm, price}) < 0)
            m_list.FailAt('"' + offer + '"', "this should read like \"1 10 money 250\": stars, charm, price");
        item.update({{"StarLevel", stars},
                     {"Charm", charm},
                     {"Price", price},
                     {"PriceType", 1 + (found - currencies.begin())}});
    }

    const FigureContent& m_content;
    const Source& m_list;
    // Both are filled side by side by Add and finished together in Write.
    WrittenTable m_skins{"Skins", skinColumns}, m_wardrobe{"Wardrobe", wardrobeColumns};
};

} // namespace

std::vector<Source> WardrobeTables(const SourceTree& sources)
{
    FigureContent content(sources);
    // Content without a list gives no tables at all, rather than two empty ones.
    if (!content.Things().list) return {};
    return RowWriter(content).Write();
}

} // namespace content
