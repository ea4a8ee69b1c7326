#include "packing.h"

#include <algorithm>

#define STB_RECT_PACK_IMPLEMENTATION
#define STBRP_STATIC
#include <stb/stb_rect_pack.h>

namespace content {

namespace {

constexpr int grid = 4;

int Cells(int length)
{
    return (length + grid - 1) / grid;
}

// What fits into one page of this size; `rects` keeps the rest.
void FillPage(std::vector<stbrp_rect>& rects, int size, int number, std::vector<Place>& places)
{
    std::vector<stbrp_node> nodes(static_cast<size_t>(size) / grid);
    stbrp_context context;
    stbrp_init_target(&context, size / grid, size / grid, nodes.data(), static_cast<int>(nodes.size()));
    stbrp_pack_rects(&context, rects.data(), static_cast<int>(rects.size()));
    for (const stbrp_rect& rect : rects) {
        if (!rect.was_packed) {
            continue;
        }
        Place& place = places[static_cast<size_t>(rect.id)];
        place.page = number;
        place.x = rect.x * grid;
        place.y = rect.y * grid;
    }
    std::erase_if(rects, [](const stbrp_rect& rect) { return rect.was_packed; });
}

} // namespace

std::vector<Page> Pack(std::vector<Place>& places)
{
    std::vector<stbrp_rect> left;
    for (Place& place : places) {
        place.page = -1;
        left.push_back({static_cast<int>(left.size()), Cells(place.width), Cells(place.height), 0, 0, 0});
    }

    std::vector<Page> pages;
    while (!left.empty()) {
        int number = static_cast<int>(pages.size());
        std::vector<stbrp_rect> all = left;
        int size = 128;
        do {
            size *= 2;
            left = all;
            FillPage(left, size, number, places);
        } while (!left.empty() && size < largestPage);

        Page& page = pages.emplace_back();
        for (const Place& place : places) {
            if (place.page != number) {
                continue;
            }
            page.width = std::max(page.width, Cells(place.x + place.width) * grid);
            page.height = std::max(page.height, Cells(place.y + place.height) * grid);
        }
    }
    return pages;
}

} // namespace content
