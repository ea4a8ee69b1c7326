/*
 * Reads each pictures.json and tells how a picture is to look. PictureSettings keeps the folder's
 * own look and the entries for single pictures; LookOf lays the entries that match over a copy of
 * that look. AllPictureSettings loads them all, checks the names in them, and finds the one that
 * holds for a drawing.
 */
#include "picture_settings.h"

#include <algorithm>

namespace content {

namespace {

bool IsMeant(const std::string& picture, const std::string& name)
{
    // A lone "*" leaves an empty beginning and so means every picture.
    return name.ends_with('*') ? picture.starts_with(name.substr(0, name.size() - 1)) : picture == name;
}

} // namespace

PictureSettings::PictureSettings(const Source& source) : source(source), m_json(ReadJson(source))
{
    JsonObject json(source, m_json);
    // Set before ReadLook, which puts the file's own "atlas" in its place.
    m_look.atlas = source.Folder();
    ReadLook(json, m_look);
    json.Read("pictures", m_pictures);
    if (const Json* value = json.Find("colours")) ReadColours(JsonObject(source, *value));
    if (const Json* value = json.Find("joined")) ReadJoined(JsonObject(source, *value));
    json.End();
}

void PictureSettings::ReadLook(JsonObject& json, Look& look)
{
    json.Read("atlas", look.atlas);
    json.Read("border", look.border);
    json.Read("pivot", look.pivot);
    json.Read("part", look.isPart);
    for (auto [key, value] : {std::pair("drawn", &look.drawn), {"shown", &look.shown}, {"density", &look.density}}) {
        json.Read(key, *value);
        // NewPicture divides by "drawn", and with 0 for one of the others the scale would be 0.
        if (!(*value > 0)) json.FailAt(key, std::string("\"") + key + "\" must be above 0");
    }
}

void PictureSettings::ReadColours(JsonObject json)
{
    json.Need("of", colours.of);
    json.Need("from", colours.from);
    json.Need("to", colours.to);
    json.End();
    for (const auto& [name, set] : colours.to) {
        // Compares the lengths of the colours pair by pair as well as their number. Paint::Over
        // writes at offsets found in the old text, which hold only while a new colour is as long
        // as the old one.
        bool same = std::ranges::equal(set, colours.from, {}, &std::string::size, &std::string::size);
        if (!same) json.FailAt(name, "\"" + name + "\" needs as many colours as \"from\"");
    }
}

void PictureSettings::ReadJoined(JsonObject json)
{
    std::string folder;
    json.Need("in", folder);
    for (const std::string& name : json.OtherKeys()) {
        json.Read(name, joined[name]);
        // "mila" in "Story/Heads" becomes "Story/Heads/mila", the full name by which AddJoined
        // searches. An empty "in" adds no slash.
        for (std::string& part : joined[name]) part = folder + (folder.empty() ? "" : "/") + part;
    }
}

Look PictureSettings::LookOf(const std::string& picture) const
{
    Look look = m_look;
    for (const auto& [name, settings] : m_pictures.items()) {
        if (!IsMeant(picture, name)) continue;
        JsonObject own(source, settings);
        // Writes into the same look each time, so entries add up: one for "panel*" can give the
        // border and one for "panel" the pivot.
        ReadLook(own, look);
        own.End();
    }
    return look;
}

// A setting for a picture that is not there is a spelling mistake or a leftover.
void PictureSettings::CheckNames(const SourceTree& sources) const
{
    std::vector<std::string> known;
    for (const Source* drawing : sources.In(source.Folder(), ".svg")) known.push_back(drawing->Stem());
    // A joined picture has no SVG file but may have settings.
    for (const auto& [name, parts] : joined) known.push_back(name);
    for (const auto& [name, settings] : m_pictures.items()) {
        bool isThere = std::ranges::any_of(known, [&](const std::string& picture) { return IsMeant(picture, name); });
        if (!isThere) source.FailAt('"' + name + '"', "there is no drawing " + name + ".svg");
    }
}

AllPictureSettings::AllPictureSettings(const SourceTree& sources)
{
    for (const Source* source : sources.In("", "pictures.json")) {
        auto& settings = m_byFolder[source->Folder()] = std::make_unique<PictureSettings>(*source);
        settings->CheckNames(sources);
    }
}

const PictureSettings& AllPictureSettings::For(const Source& drawing) const
{
    std::string folder = drawing.path;
    while (!folder.empty()) {
        size_t slash = folder.rfind('/');
        // "Icons/small/coin.svg" tries "Icons/small", "Icons" and last the empty path, which is
        // looked up too before the loop ends. The nearest folder wins, and nothing is merged from
        // those above.
        folder.resize(slash == std::string::npos ? 0 : slash);
        if (auto found = m_byFolder.find(folder); found != m_byFolder.end()) return *found->second;
    }
    drawing.Fail(0, "no pictures.json states the scale of this folder");
}

} // namespace content
