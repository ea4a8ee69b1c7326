#pragma once

namespace engine {

// What shows pictures that may have left memory meanwhile. A component is one when it shows more than its fields name.
struct PictureUser
{
    virtual ~PictureUser() = default;
    virtual void WantPictures() const = 0; // loads them
};

} // namespace engine
