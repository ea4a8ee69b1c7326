/*
 * Builds one complete skeleton for each figure and plans a job that writes it. Plan reads the
 * content and has CheckFigures test its names, then a Dresser merges the family's skeleton with
 * the parts of the body and of all that the figure wears. The skeleton is finished while planning,
 * because its text is part of the job's key; the job itself only writes it out.
 */
#include "figure_step.h"

#include <algorithm>
#include <sstream>
#include <utility>

#include "../output.h"
#include "figure.h"
#include "figure_check.h"
#include "skeleton_check.h"

namespace content {

namespace {

// Goes into the key of each figure's job beside the skeleton, so a change here gives all of them
// new keys.
constexpr std::string_view figureVersion = "figure 1";

Json Softness(const std::string& text, const FigurePart::Place& area)
{
    std::istringstream words(text);
    std::string bone;
    // These defaults hold for what the text leaves out, as reading at its end doesn't touch the
    // variable. With a top of 20 and a height of 80, "chest" gives 0 to 100 and "chest 30 60"
    // gives 30 to 60.
    float from = 0, to = area.top + area.height;
    words >> bone >> from >> to;
    return {{"bone", bone}, {"from", from}, {"to", to}};
}

class Dresser
{
public:
    Dresser(const FigureContent& content, const FigureFamily& family, const Figure& figure)
        : m_content(content), m_family(family), m_figure(figure)
    {
    }

    std::string Dress()
    {
        Json skeleton = m_family.json;
        for (const char* own : {"figures", "shared", "density", "alsoCalled"}) skeleton.erase(own);
        skeleton["slots"] = Json::array();
        // Only the names are kept, because AddParts writes the bone and softness of a slot into
        // the parts. They are read from the family, as the copy's slots were just replaced.
        for (const auto& [slot, look] : m_family.json.at("slots").items()) skeleton["slots"].push_back(slot);

        AddParts("default", m_content.BodyOf(m_family, m_figure));
        for (const Worn& worn : m_content.All()) {
            if (worn.figure != &m_figure) continue;
            // A skin without parts would appear nowhere in the skeleton, so it is listed by name.
            if (worn.parts.empty()) skeleton["skins"].push_back(worn.skin);
            AddParts(worn.skin, worn.parts, worn.thing);
        }
        // A second loop, because this copies finished parts and those of every skin must be there
        // first. The other names follow last, so that they copy the brought parts too.
        for (const Worn& worn : m_content.All()) {
            if (worn.figure == &m_figure) AddWhatItBrings(worn);
        }
        for (const auto& [other, skin] : m_family.alsoCalled) AddAgain(skin, other);
        skeleton["parts"] = std::move(m_parts);
        CheckSkeleton(skeleton, *m_family.source);
        return skeleton.dump();
    }

private:
    void AddParts(const std::string& skin, const std::vector<FigurePart>& parts, const Thing* thing = nullptr)
    {
        Json hides = thing ? Json(thing->hides) : Json::array(); // said by one part that is always worn
        for (const FigurePart& part : parts) {
            const FigureSlot& slot = m_family.slots.at(part.slot);
            Json own = thing ? thing->parts.value(part.drawing->Stem(), Json::object()) : Json::object();
            FigurePart::Place area = part.At();
            std::ostringstream corner;
            corner << area.left << ' ' << area.top;

            Json json = {{"skin", skin}, {"slot", part.slot}, {"picture", part.picture}, {"at", corner.str()}};
            json["bone"] = own.value("bone", slot.bone);
            if (!part.as.empty()) json["as"] = part.as;
            if (!part.with.empty()) json["with"] = part.with;
            if (std::string soft = own.value("soft", slot.soft); !soft.empty()) json["soft"] = Softness(soft, area);
            if (own.contains("turns")) json["turns"] = own["turns"];
            // The exchange empties hides, so only the first part without a "with" carries the
            // list.
            if (part.with.empty() && !hides.empty()) json["hides"] = std::exchange(hides, Json::array());
            m_parts[skin + "/" + part.drawing->Stem()] = std::move(json);
        }
    }

    void AddWhatItBrings(const Worn& worn)
    {
        for (const std::string& kind : worn.thing->brings) {
            for (const std::string& skin : m_figure.comesIn) {
                // The slash keeps the kind "hair" from matching a skin such as "hairpin/red".
                if (skin.starts_with(kind + "/")) AddAgain(skin, worn.skin);
            }
        }
    }

    void AddAgain(const std::string& skin, const std::string& other)
    {
        // Copies are collected apart, since adding to m_parts would disturb the loop over it.
        // "shoes/flat/left" copied for "dress/summer" becomes "dress/summer/left"; an existing
        // part of that name is replaced.
        Json again = Json::object();
        for (const auto& [name, part] : m_parts.items()) {
            if (part["skin"] == skin) (again[other + name.substr(skin.size())] = part)["skin"] = other;
        }
        m_parts.update(again);
    }

    const FigureContent& m_content;
    const FigureFamily& m_family;
    const Figure& m_figure;
    Json m_parts = Json::object();
};

} // namespace

std::vector<Job> FigureStep::Plan(const SourceTree& sources)
{
    FigureContent content(sources);
    CheckFigures(content, sources);
    std::vector<Job> jobs;
    for (const FigureFamily& family : content.Families()) {
        for (const Figure& figure : family.figures) {
            std::string skeleton = Dresser(content, family, figure).Dress();
            // Captures by copy, because the content and its figures are gone once Plan returns.
            jobs.push_back({"figure " + figure.folder, KeyOf({figureVersion, skeleton}), [=](Output& output) {
                                output.Write(std::string(gameFolder) + figure.folder + ".skeleton.json", skeleton);
                            }});
        }
    }
    return jobs;
}

} // namespace content
