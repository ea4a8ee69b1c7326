/*
 * Plans one job for each film script, which paints the film and encodes it into a clip for the
 * game. Planning looks at texts alone; the script is parsed, and its mistakes reported, when the
 * job runs. There the painter fills its frame and the encoder consumes it before asking for the
 * next.
 */
#include "film_step.h"

#include <cmath>

#include "../output.h"
#include "clip.h"
#include "film_painter.h"

namespace content {

// Has to change when painting or encoding changes, as the key knows nothing else of that code.
static constexpr std::string_view filmVersion = "film 1";

std::vector<Job> FilmStep::Plan(const SourceTree& sources)
{
    std::vector<Job> jobs;
    for (const Source* source : sources.In("Story/Films", "/film.json")) {
        std::string all, folder = source->Folder();
        // Covers all drawings in the folder, even those that the script doesn't show.
        for (const Source* drawing : sources.In(folder, ".svg")) all += KeyOf({drawing->path, drawing->text});
        // Holds `sources` by reference and `source` by pointer, so the tree must outlive the jobs.
        auto make = [&sources, source, folder](Output& output) {
            Film film(*source);
            FilmPainter painter(film, sources);
            ClipFormat format{.width = FilmPainter::width,
                              .height = FilmPainter::height,
                              .framesASecond = film.frames,
                              .frames = static_cast<int>(std::lround(film.seconds * film.frames)),
                              .stride = painter.Stride()};
            std::string clip = EncodeClip(format, [&](int frame) { return painter.Paint(frame); });
            std::string name = folder.substr(folder.rfind('/') + 1);
            output.Write(std::string(gameFolder) + "GameMain/ArtResources/Story/" + name + ".bytes", clip);
        };
        jobs.push_back({.name = "film " + folder,
                        .key = KeyOf({filmVersion, source->text, all}),
                        .make = std::move(make),
                        .isSlow = true});
    }
    return jobs;
}

} // namespace content
