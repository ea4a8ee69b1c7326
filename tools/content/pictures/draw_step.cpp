/*
 * Plans the jobs that make the pixels of each picture: one step draws from SVG, the other joins
 * cards. Both go through FindPictures and part the list by `card`, so that each picture gets its
 * job from just one of them.
 */
#include "draw_step.h"

#include <cmath>

#include "../output.h"
#include "card.h"
#include "drawing.h"

namespace content {

std::vector<Job> DrawStep::Plan(const SourceTree& sources)
{
    std::vector<Job> jobs;
    for (const Picture& picture : FindPictures(sources)) {
        if (picture.card) continue;
        // The job holds a copy, for the list is gone once the loop ends.
        jobs.push_back(
            {.name = "draw " + picture.name,
             .key = picture.DrawingKey(),
             .make = [picture](Output& output) { output.Write(picture.DrawingFile(), Draw(picture).Write()); },
             .isSlow = true});
    }
    return jobs;
}

std::vector<Job> CardStep::Plan(const SourceTree& sources)
{
    std::vector<Job> jobs;
    for (const Picture& picture : FindPictures(sources)) {
        if (!picture.card) continue;
        // 96 units at a scale of 3 give 288 texels.
        auto size = static_cast<int>(std::lround(cardSize * picture.scale));
        jobs.push_back({.name = "draw " + picture.name,
                        .key = picture.DrawingKey(),
                        .make =
                            [picture, size](Output& output) {
                                output.Write(picture.DrawingFile(), Join(*picture.card, size, output).Write());
                            },
                        .isSlow = true});
    }
    return jobs;
}

} // namespace content
