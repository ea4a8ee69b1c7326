/*
 * Reads a part of the story from JSON and turns the names of talks into links between them. During
 * reading, the talk loader at the end hands out a placeholder for each name. Link then puts the
 * real talks in their place and empties the table, and only after that are the pictures of the
 * beginning asked for.
 */
#include "game/story/model/story_part.h"

#include "engine/assets/asset_kind.h"
#include "engine/core/log.h"
#include "engine/core/per_run.h"
#include "engine/io/json.h"
#include "game/story/model/story_text.h"

namespace NerioGame {

// Placeholders for talks that are named before the whole part has been read.
static PerRun<OrderedMap<std::string, std::shared_ptr<StoryTalk>>> namedTalks;

// Passes each link by reference, so that the visitor can replace it where it stands.
template<class Visit> static void ForEachLink(StoryTalk& talk, const Visit& visit)
{
    visit(talk.nextTalk);
    for (auto& selection : talk.selections) visit(selection.nextTalk);
    auto data = talk.foreground ? talk.foreground->prefabData : nullptr;
    // The cast gives null for other kinds of data and also for none at all.
    if (auto* pictures = dynamic_cast<StoryImageSelections*>(data.get())) {
        for (auto& selection : pictures->Selections) visit(selection.nextTalk);
    }
}

// Replaces the placeholders by the talks themselves.
static void Link(StoryPart& part)
{
    OrderedMap<std::string, StorySceneAndTalk> named;
    auto places = part.Places();
    for (auto& place : places) {
        // If two talks share a name, the later one overwrites the earlier and gets all the links.
        if (place.talk && !place.talk->name.empty()) named[place.talk->name] = place;
    }
    auto find = [&](Ptr<StoryTalk> link) {
        if (link && !named.Contains(link->name))
            Log::Error("The story leads to \"{0}\", and there is no such talk.", link->name);
        return link ? named.Get(link->name) : StorySceneAndTalk();
    };
    for (auto& place : places) {
        if (place.talk) ForEachLink(*place.talk, [&](Ptr<StoryTalk>& link) { link = find(link).talk; });
    }
    for (auto& area : part.skipAreaList) {
        // The file names only the talk of a place, so the scene is filled in here.
        area.start = find(area.start.talk);
        area.end = find(area.end.talk);
    }
    // Has to come last, since the lookups above read their names from the placeholders that this
    // table holds.
    namedTalks->Clear();
}

static std::shared_ptr<StoryPart> MakePart(AssetFile& file)
{
    auto part = std::make_shared<StoryPart>();
    ReadJson(WithStoryTexts(std::move(file.bytes)), *part);
    Link(*part);
    // Forgets the wish for all pictures: most are only read when the player gets that far.
    for (auto* kind : AssetKind::All()) kind->TakeWanted();
    part->WantPictures();
    return part;
}

static const AssetFiles<StoryPart> parts({".json"}, &MakePart);

void StoryPart::WantPictures() const
{
    if (!scenes.empty() && scenes.front()) scenes.front()->WantPictures();
}

std::vector<StorySceneAndTalk> StoryPart::Places() const
{
    std::vector<StorySceneAndTalk> places;
    for (auto& scene : scenes) {
        if (!scene) continue;
        // An empty talk still yields a place, with its scene alone, so users of the list must
        // check the talk.
        for (auto& talk : scene->talks) places.push_back({scene.get(), talk.get()});
    }
    return places;
}

} // namespace NerioGame

NerioGame::StoryPart* engine::AssetLoader<NerioGame::StoryPart>::Load(std::string_view path)
{
    return NerioGame::parts.Load(path);
}

NerioGame::StoryTalk* engine::AssetLoader<NerioGame::StoryTalk>::Load(std::string_view name)
{
    // A new name makes an empty entry, and a known one gives the same placeholder again.
    auto& talk = (*NerioGame::namedTalks)[std::string(name)];
    if (!talk) {
        talk = std::make_shared<NerioGame::StoryTalk>();
        talk->name = name;
    }
    return talk.get();
}
