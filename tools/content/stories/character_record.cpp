/*
 * Turns one person of the story into a JSON record, with a status for each face and, for a person
 * with a figure, the prefab and its placing.
 */
#include "story_records.h"

namespace content {

// A face is a picture and, on the dressed figure, a skin.
Json MakeRecord(const std::string& name, const Person& person, const StoryWorld& world)
{
    Json record = {{"characterID", person.id},
                   {"characterName", name},
                   {"characterNameLocalizationId", world.KeyOfName(name)},
                   {"statusList", Json::array()}};
    // A person without faces keeps an empty list, not null, because statusList starts as an array.
    for (const std::string& face : world.Faces(name)) {
        Json status = {{"statusName", face}, {"statusSprite", world.Face(name, face)}};
        // The braces make a list of one skin: "smile" gives ["face/smile"].
        if (!person.figure.empty()) status["undertakeAdditionalSkins"] = {"face/" + face};
        record["statusList"].push_back(std::move(status));
    }
    if (person.figure.empty()) return record;
    record["undertakePrefab"] = person.figure;
    record["undertakeScale"] = 1.275;
    record["undertalePrefabOffset"] = "0 -0.45 0";
    return record;
}

} // namespace content
