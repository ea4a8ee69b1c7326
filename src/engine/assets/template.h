#pragma once

#include <memory>
#include <string_view>

#include "engine/core/fields.h"
#include "engine/core/object.h"

namespace engine {

// An object tree in a file, from which copies are made.
class Template : public Tracked
{
public:
    Template();
    ~Template() override;

    // Built whole and bound, then the created hooks, parents first, then the activated ones. Named "Name(Clone)".
    Object& Instantiate(Ref<Object> parent = nullptr, bool active = true) const;
    template<class T> Ref<T> Instantiate(Ref<Object> parent = nullptr) const { return Instantiate(parent).Get<T>(); }

    std::string name;
    struct Content;
    std::unique_ptr<Content> content;
};

// A component that shows more than its fields name. A template's pictures are read before it is there.
struct PictureUser
{
    virtual ~PictureUser() = default;
    virtual void WantPictures() const = 0; // loads them
};

template<> struct AssetLoader<Template>
{
    static Template* Load(std::string_view path);
};

} // namespace engine
