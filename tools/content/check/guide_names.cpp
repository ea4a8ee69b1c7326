/*
 * Looks up the guideTipsNum of each step among the texts; a missing guides.json, a guide without
 * steps or a step without that text is no fault.
 */
#include "check.h"

namespace content {

// Words of the lessons in levels
void CheckNamesInGuides(const Names& names, Faults& faults)
{
    const Source* guides = names.File("Board/Hud/guides.json");
    if (!guides) return;
    for (const Json& guide : ReadJson(*guides)) {
        for (const Json& step : guide.value("steps", Json::array())) {
            std::string text = step.value("guideTipsNum", "");
            if (!text.empty() && !names.HasText(text))
                faults.push_back(guides->BlameAt('"' + text + '"', "there is no text \"" + text + "\""));
        }
    }
}

} // namespace content
