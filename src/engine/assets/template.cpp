/*
 * Turns XML files into object trees for two uses. A template keeps its single tree as a model,
 * which Instantiate copies and wakes. A scene takes two steps: PrepareScene reads the trees and
 * asks for their pictures, then BuildScene moves them into the scene. Both uses go through
 * ReadTrees, which logs what went wrong in a file but still hands over the trees that could be
 * built.
 */
#include "engine/assets/template.h"

#include <set>

#include "engine/assets/asset_kind.h"
#include "engine/assets/assets.h"
#include "engine/assets/build_ahead.h"
#include "engine/assets/template_reader.h"
#include "engine/core/error.h"
#include "engine/core/scene.h"
#include "engine/render/graphics.h"
#include "engine/render/texture.h"

namespace engine {

// The tree itself, never woken: copies are made from it without a look at the file.
struct Template::Content
{
    std::unique_ptr<Object> model;
    std::set<std::string> pictures; // that it shows at first
};

namespace {

void Want(const std::set<std::string>& pictures)
{
    for (auto& picture : pictures) Assets::Load<Sprite>(picture);
}

void WantPicturesOf(const Object& tree) // those that components show beyond the ones in their fields
{
    for (PictureUser* user : tree.GetAllBelow<PictureUser>()) user->WantPictures();
}

std::vector<std::unique_ptr<Object>> ReadTrees(TemplateReader& reader, const std::string& name, std::string text)
{
    auto trees = reader.Read(name, std::move(text));
    for (auto* list : {&reader.Problems(), &reader.OpenEvents()}) {
        for (auto& problem : *list) Log::Plain(LogLevel::Error, problem);
    }
    Want(reader.Pictures());
    for (auto& tree : trees) WantPicturesOf(*tree);
    return trees;
}

std::shared_ptr<Template> MakeTemplate(AssetFile& file)
{
    TemplateReader reader;
    auto trees = ReadTrees(reader, file.name, std::move(file.bytes));
    if (trees.size() != 1) throw Error("A template has one object at its top.");
    auto made = std::make_shared<Template>();
    // Must come before the next line, which moves the tree away.
    made->name = trees.front()->Name();
    made->content = std::make_unique<Template::Content>(Template::Content{std::move(trees.front()), reader.Pictures()});
    return made;
}

const AssetFiles<Template> templates({".xml"}, &MakeTemplate);

// A scene's trees, built while its pictures are being read.
struct PreparedScene : Tracked
{
    std::vector<std::unique_ptr<Object>> trees;
    bool isReady = false;
};
PerRun<OrderedMap<std::string, std::shared_ptr<PreparedScene>>> preparedScenes;

bool PrepareScene(const std::string& path)
{
    // A path that is known isn't read again: later calls only ask whether its pictures have
    // arrived and Graphics has finished putting things ahead.
    if (auto known = preparedScenes->Get(path)) return known->isReady && !Graphics::IsPuttingAhead();
    std::string name = templates.NameOf(path);
    auto file = Assets::Load<BytesAsset>(name + ".xml");
    if (!file) throw Error("there is no such scene");
    auto scene = std::make_shared<PreparedScene>();
    TemplateReader reader;
    scene->trees = ReadTrees(reader, name, file->Text());
    // If LoadWanted returns true, something is still on its way and the callback sets the flag
    // later. The lambda holds a bare pointer; it's the map entry made next that keeps the scene
    // alive. As the entry is made last, an error thrown above leaves none behind, and the next
    // call starts afresh.
    scene->isReady = !LoadWanted(Bind(scene.get(), [raw = scene.get()] { raw->isReady = true; }));
    (*preparedScenes)[path] = scene;
    return scene->isReady;
}

void BuildScene(Scene& scene, const std::string& path)
{
    // Needs an earlier PrepareScene for the same path, as the entry is used unchecked. Its trees
    // are moved out, so the emptied entry has to go, too.
    for (auto& tree : preparedScenes->Get(path)->trees) scene.Add(std::move(tree));
    preparedScenes->Remove(path);
}

[[maybe_unused]] const bool buildsScenes = (Scenes::SetBuilder(&BuildScene, &PrepareScene), true);

} // namespace

// Defined here, where Content is complete, because the unique_ptr to it can't be destroyed
// otherwise.
Template::Template() = default;
Template::~Template() = default;

Object& Template::Instantiate(Ref<Object> parent, bool active) const
{
    auto copy = content->model->Copy();
    // Done before waking, so that the hooks already find the copy switched off.
    if (!active) copy->SetActive(false);
    return Object::Wake(std::move(copy), parent);
}

void Template::WantPictures() const
{
    Want(content->pictures);
    WantPicturesOf(*content->model);
}

void BuildAhead(std::string_view path)
{
    AssetFile file = templates.FileFor(templates.NameOf(path));
    // There is nothing to do for a path without a file or for a template that is in memory
    // already.
    if (file.path.empty() || templates.IsLoaded(file.name)) return;
    templates.ReadLater(std::move(file), 0, [] {
        for (auto* kind : AssetKind::All()) kind->TakeWanted();
    });
}

Template* AssetLoader<Template>::Load(std::string_view path)
{
    return templates.Load(path);
}

} // namespace engine
