#pragma once

#include <memory>
#include <string_view>

#include "engine/assets/picture_user.h"
#include "engine/core/fields.h"
#include "engine/core/object.h"

namespace engine {

// An object tree in a file, from which copies are made. Loaded in the background, it is there once its pictures are.
class Template : public Tracked, public PictureUser
{
public:
    Template();
    ~Template() override;

    // Built whole and bound, then the created hooks, parents first, then the activated ones. Named "Name(Clone)".
    Object& Instantiate(Ref<Object> parent = nullptr, bool active = true) const;
    template<class T> Ref<T> Instantiate(Ref<Object> parent = nullptr) const { return Instantiate(parent).Get<T>(); }
    void WantPictures() const override;

    std::string name;
    struct Content;
    std::unique_ptr<Content> content;
};

template<> struct AssetLoader<Template>
{
    static Template* Load(std::string_view path);
};

} // namespace engine
