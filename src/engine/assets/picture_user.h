#pragma once

namespace engine {

// Something that shows pictures, which may have left memory. A component needs this only if it shows pictures that its
// fields don't name.
struct PictureUser
{
    virtual ~PictureUser() = default;
    virtual void WantPictures() const = 0; // loads them
};

} // namespace engine
