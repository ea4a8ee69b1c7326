#pragma once

#include <functional>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "source.h"

namespace content {

class Output;

// One piece of work. It is done again only when its key changes, so the key covers all that decides the result.
struct Job
{
    std::string name; // unique
    std::string key;  // see KeyOf
    std::function<void(Output&)> make;
    bool isSlow = false; // its results are worth keeping for other checkouts
};

// Jobs of one step run side by side; a step starts when the one before has ended.
class Step
{
public:
    virtual ~Step() = default;
    virtual std::vector<Job> Plan(const SourceTree& sources) = 0;
};

// In the order in which they run. A new kind of content gets a step of its own here.
std::vector<std::unique_ptr<Step>> AllSteps();

// A digest. Its first part should be a version that is raised whenever the code that makes the result changes it.
std::string KeyOf(std::initializer_list<std::string_view> parts);

} // namespace content
