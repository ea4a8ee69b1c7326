/*
 * Lays rectangles on pages with stb_rect_pack, counted in blocks instead of texels. Pack fills one
 * page after another, tries each at growing sizes and passes on what didn't fit.
 */
#include "packing.h"

#include <algorithm>

#define STB_RECT_PACK_IMPLEMENTATION
#define STBRP_STATIC
#include <stb/stb_rect_pack.h>

namespace content {

namespace {

constexpr int block = 4;

// What fits into one page of this size; `rects` keeps the rest.
void FillPage(std::vector<stbrp_rect>& rects, int size, int number, std::vector<Place>& places)
{
    std::vector<stbrp_node> nodes(static_cast<size_t>(size) / block);
    stbrp_context context;
    stbrp_init_target(&context, size / block, size / block, nodes.data(), static_cast<int>(nodes.size()));
    stbrp_pack_rects(&context, rects.data(), static_cast<int>(rects.size()));
    for (const stbrp_rect& rect : rects) {
        Place& place = places[static_cast<size_t>(rect.id)];
        // A smaller try may have put it on this page; without the reset it would still count for
        // the page's size.
        place.page = -1;
        if (rect.was_packed) place = {place.width, place.height, number, rect.x * block, rect.y * block};
    }
    std::erase_if(rects, [](const stbrp_rect& rect) { return rect.was_packed; });
}

} // namespace

std::vector<Page> Pack(std::vector<Place>& places)
{
    std::vector<stbrp_rect> left;
    for (const Place& place : places) {
        // The id is the index in `places`, which still holds when FillPage has erased other
        // rectangles.
        left.push_back({static_cast<int>(left.size()), WholeBlocks(place.width) / block,
                        WholeBlocks(place.height) / block, 0, 0, 0});
    }

    std::vector<Page> pages;
    while (!left.empty()) {
        int number = static_cast<int>(pages.size());
        std::vector<stbrp_rect> all = left;
        int size = 128;
        do {
            // Tries 256, 512 and so on up to 4096, each time with all rectangles, as the last try
            // erased those it had placed.
            size *= 2;
            left = all;
            FillPage(left, size, number, places);
        } while (!left.empty() && size < largestPage);

        Page& page = pages.emplace_back();
        for (const Place& place : places) {
            if (place.page != number) continue;
            // The page shrinks to what is used: a right edge at 130 gives 132.
            page.width = std::max(page.width, WholeBlocks(place.x + place.width));
            page.height = std::max(page.height, WholeBlocks(place.y + place.height));
        }
    }
    return pages;
}

} // namespace content
