#include "engine/assets/template.h"

#include "engine/assets/asset_kind.h"
#include "engine/assets/assets.h"
#include "engine/assets/template_reader.h"
#include "engine/core/error.h"
#include "engine/core/scene.h"

namespace engine {

// The tree itself, never woken: copies are made from it without a look at the file.
struct Template::Content
{
    std::unique_ptr<Object> model;
};

namespace {

std::vector<std::unique_ptr<Object>> ReadTrees(const std::string& name, std::string text)
{
    TemplateReader reader;
    auto trees = reader.Read(name, std::move(text));
    for (auto* list : {&reader.Problems(), &reader.OpenEvents()}) {
        for (auto& problem : *list) Log::Plain(LogLevel::Error, problem);
    }
    return trees;
}

std::shared_ptr<Template> MakeTemplate(AssetFile& file)
{
    auto trees = ReadTrees(file.name, std::move(file.bytes));
    if (trees.size() != 1) throw Error("A template has one object at its top.");
    auto made = std::make_shared<Template>();
    made->name = trees.front()->Name();
    made->content = std::make_unique<Template::Content>(Template::Content{std::move(trees.front())});
    return made;
}

const AssetFiles<Template> templates({".xml"}, &MakeTemplate);

void BuildScene(Scene& scene, const std::string& path)
{
    std::string name = templates.NameOf(path);
    auto file = Assets::Load<BytesAsset>(name + ".xml");
    if (!file) throw Error("there is no scene " + path);
    for (auto& tree : ReadTrees(name, file->Text())) scene.Add(std::move(tree));
}

[[maybe_unused]] const bool buildsScenes = (Scenes::SetBuilder(&BuildScene), true);

} // namespace

Template::Template() = default;
Template::~Template() = default;

Object& Template::Instantiate(Ref<Object> parent, bool active) const
{
    auto copy = content->model->Copy();
    if (!active) copy->SetActive(false);
    return Object::Wake(std::move(copy), parent);
}

Template* AssetLoader<Template>::Load(std::string_view path)
{
    return templates.Load(path);
}

} // namespace engine
