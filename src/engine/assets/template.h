#pragma once

#include <memory>
#include <string_view>

#include "engine/assets/picture_user.h"
#include "engine/core/fields.h"
#include "engine/core/object.h"

namespace engine {

// An object tree in a file, from which copies are made. If it is loaded in the background, the answer comes once its
// pictures are in memory, too.
class Template : public Tracked, public PictureUser
{
public:
    Template();
    ~Template() override;

    // Makes a copy named "Name(Clone)". Once the whole tree is built, the created hooks run, parents first, then the
    // activated ones.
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
