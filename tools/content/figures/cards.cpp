#include <algorithm>
#include <map>
#include <set>

#include "../pictures/card.h"
#include "../pictures/picture_settings.h"
#include "figure.h"

namespace content {

namespace {

constexpr const char* cardFolder = "GameMain/ArtResources/DressUp/";
constexpr float shown = 80, shownOnTab = 40; // units of the screen, at most

// How a kind's cards differ: the "card" of kinds.json.
struct CardStyle
{
    explicit CardStyle(const Json& kind)
    {
        Json json = kind.value("card", Json::object());
        far = json.value("far", far);
        twice = json.value("twice", twice);
        isLong = json.value("long", isLong);
        shows = json.value("shows", shows);
        on = json.value("on", on);
        disc = json.value("disc", disc);
        tab = json.value("tab", tab);
    }

    float far = 0;                  // moves the farther one of a pair
    std::vector<float> twice;       // shows a second one, so much to the right and down
    bool isLong = false;            // may run out at the lower edge
    std::vector<std::string> shows; // only these drawings
    std::vector<std::string> on;    // on these of her own
    std::vector<float> disc;        // only what lies in this circle: x, y, radius
    std::string tab;                // the one whose card is also there small, as "tab/hat", for all of its kind
};

class CardMaker
{
public:
    CardMaker(const FigureContent& content, const std::vector<Picture>& drawn) : m_content(content)
    {
        for (const Picture& picture : drawn) m_drawn[picture.name] = &picture;
    }

    // Alone, nothing of her is seen, unless the card shows only a part of her face.
    std::shared_ptr<Card> Make(const Worn& worn, bool isAlone) const
    {
        CardStyle style(m_content.Things().kinds.at(worn.thing->kind));
        if (isAlone && style.disc.empty()) style.on.clear();
        std::vector<FigurePart> parts;
        std::set<std::string> names;
        auto add = [&](const FigurePart& part) {
            if (names.insert(part.drawing->Stem()).second) parts.push_back(part);
        };
        for (const FigurePart& part : worn.parts) {
            std::string name = part.drawing->Stem();
            bool isMeant = part.as.empty() || std::ranges::count(style.on, name);
            bool isShown = style.shows.empty() ? isMeant : std::ranges::count(style.shows, name) > 0;
            if (isShown && part.with.empty() && part.slot != "hat-shade") add(part);
        }
        for (const FigurePart& part : m_content.BodyOf(*worn.family, *worn.figure)) {
            if (std::ranges::count(style.on, part.drawing->Stem())) add(part);
        }
        std::ranges::stable_sort(parts, {},
                                 [&](const FigurePart& part) { return worn.family->slots.at(part.slot).order; });

        auto card = std::make_shared<Card>();
        card->runsOut = style.isLong;
        if (style.disc.size() == 3) card->disc = {style.disc[0], style.disc[1], style.disc[2]};
        for (const FigurePart& part : parts) Add(*card, part, part.slot.ends_with("-far") ? style.far : 0, 0);
        if (style.twice.size() == 2) {
            for (const FigurePart& part : parts) Add(*card, part, style.twice[0], style.twice[1]);
        }
        return card;
    }

private:
    void Add(Card& card, const FigurePart& part, float right, float down) const
    {
        const Picture& picture = *m_drawn.at(part.picture);
        FigurePart::Place place = part.At();
        card.layers.push_back(
            {picture.DrawingFile(), picture.DrawingKey(), place.left + right, place.top + down, picture.scale});
    }

    const FigureContent& m_content;
    std::map<std::string, const Picture*> m_drawn;
};

} // namespace

bool FigureContent::IsDrawn(const std::string& card) const
{
    auto folder = m_drawings.find(cardFolder + card.substr(0, card.rfind('/')));
    return folder != m_drawings.end() &&
           std::ranges::count(folder->second, card.substr(card.rfind('/') + 1), &Source::Stem) > 0;
}

void FigureContent::AddCards(std::vector<Picture>& pictures) const
{
    std::vector<Picture> cards;
    std::set<std::string> known;
    CardMaker maker(*this, pictures);
    auto add = [&](const Worn& worn, const std::string& card, float size, bool isAlone) {
        if (!known.insert(card).second) return;
        Look look{.atlas = cardFolder + card.substr(0, card.rfind('/')), .drawn = cardSize, .shown = size};
        cards.push_back(NewPicture(*m_wardrobe.list, cardFolder + card, "", look));
        cards.back().card = maker.Make(worn, isAlone);
    };
    for (const Worn& worn : m_all) {
        if (worn.card.empty() || IsDrawn(worn.card)) continue;
        add(worn, worn.card, shown, false);
        const std::string& kind = worn.thing->kind;
        if (worn.skin == kind + "/" + CardStyle(Things().kinds.at(kind)).tab)
            add(worn, "tab/" + kind, shownOnTab, true);
    }
    std::ranges::move(cards, std::back_inserter(pictures));
}

} // namespace content
