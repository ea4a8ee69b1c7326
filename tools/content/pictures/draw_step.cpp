#include "draw_step.h"

#include "../output.h"
#include "drawing.h"

namespace content {

std::vector<Job> DrawStep::Plan(const SourceTree& sources)
{
    std::vector<Job> jobs;
    for (const Picture& picture : FindPictures(sources)) {
        jobs.push_back(
            {.name = "draw " + picture.name,
             .key = picture.DrawingKey(),
             .make = [picture](Output& output) { output.Write(picture.DrawingFile(), Draw(picture).Write()); },
             .isSlow = true});
    }
    return jobs;
}

} // namespace content
