/*
 * Builds a sheet of dressed figures, one cell for each pair of woman and matching garment.
 * OutfitsOf collects the pairs, SettingOf says what else is worn and which strip of the figure
 * matters, and Dress puts the clothes together as one skin. ShowGarments picks the grid in which
 * the cells come out largest and places them. It only sets up the scene; the caller has to run
 * frames and save the picture.
 */
#include "garments.h"

#include <algorithm>
#include <cmath>
#include <tuple>
#include <vector>

#include "engine/animation/skeleton.h"
#include "engine/assets/assets.h"
#include "engine/core/error.h"
#include "engine/core/rectangle.h"
#include "engine/core/text.h"
#include "engine/render/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/mask.h"

using namespace engine;

namespace {

// What a kind is worn with, and which part of her shows it: from the soles up, in her own units.
struct Setting
{
    // `with` lists skins, parted by spaces. If it ends with a slash, Dress completes it with the
    // woman's own hair; the entry for hair has no such ending, so her usual style isn't worn
    // together with the one on show.
    std::string_view kind, with;
    float bottom, height;
};
// For kinds that the table below doesn't list.
constexpr Setting whole = {"", "cloth/tee-white trousers/jeans-blue shoes/sneakers-white hair/", -15, 660};
constexpr std::string_view dressed = "cloth/tee-white trousers/jeans-blue hair/";
// The last two numbers cut out a strip: 420 and 230 show her from 420 to 650, -15 and 660 from
// just below the soles up to 645.
constexpr Setting settings[] = {
    {"cloth", "trousers/jeans-blue shoes/flats-tan hair/", -15, 660},
    {"trousers", "cloth/blouse-cream shoes/flats-tan hair/", -15, 660},
    {"skirt", "cloth/blouse-cream shoes/flats-tan hair/", -15, 660},
    {"dress", "shoes/heels-rose hair/", -15, 660},
    {"shoes", "skirt/pleated-lilac cloth/tee-white hair/", -15, 240},
    {"socks", "skirt/pleated-lilac cloth/tee-white shoes/flats-tan hair/", -15, 400},
    {"legs", "skirt/pleated-lilac cloth/tee-white shoes/flats-tan hair/", -15, 400},
    {"hair", "cloth/tee-white trousers/jeans-blue", 420, 230},
    {"hat", dressed, 420, 230},
    {"headband", dressed, 420, 230},
    {"scarf", dressed, 420, 230},
    {"glasses", dressed, 420, 230},
    {"earrings", dressed, 420, 230},
    {"necklace", "trousers/jeans-blue hair/", 420, 230},
    {"lipstick", dressed, 420, 230},
    {"eyeshadow", dressed, 420, 230},
    {"lashes", dressed, 420, 230},
    {"skin", dressed, 420, 230},
    {"mask", dressed, 420, 230},
    {"towel", dressed, 420, 230},
    {"finds", dressed, 420, 230},
};

struct Woman
{
    // `hair` is the part of a skin's name that follows "hair/".
    std::string figure, hair;
};
const Woman women[] = {{"People/Mila", "waves"}, {"People/Juna", "puff"}};

const Setting& SettingOf(std::string_view skin)
{
    // The kind is what stands before the first slash, "dress" for "dress/summer", and must match
    // exactly. Without a slash the whole name is the kind.
    auto found = std::ranges::find(settings, skin.substr(0, skin.find('/')), &Setting::kind);
    return found == std::end(settings) ? whole : *found;
}

struct Outfit
{
    // Points into `women`, which lasts as long as the program.
    const Woman* woman;
    std::string skin;
};

std::vector<Outfit> OutfitsOf(const std::string& beginning)
{
    std::vector<Outfit> outfits;
    for (const Woman& woman : women) {
        for (auto& skin : Assets::Load<SkeletonData>(woman.figure)->Skins()) {
            // An empty beginning matches each skin but "default". The outfits of the first woman
            // come before those of the second.
            if (skin->Name() != "default" && skin->Name().starts_with(beginning))
                outfits.push_back({&woman, skin->Name()});
        }
    }
    return outfits;
}

void Dress(SkeletonGraphic& figure, const Outfit& outfit)
{
    auto data = Assets::Load<SkeletonData>(outfit.woman->figure);
    // For "dress/summer" on the first woman the list becomes "base/empty blush/soft
    // shoes/heels-rose hair/waves dress/summer".
    std::string skins = "base/empty blush/soft " + std::string(SettingOf(outfit.skin).with);
    if (skins.ends_with('/')) skins += outfit.woman->hair;
    skins += " " + outfit.skin;
    auto worn = std::make_shared<Skin>();
    for (std::string_view name : Split(skins, ' ')) {
        // A name that this figure doesn't have is passed over, so she is shown without that piece.
        // Merging into a new skin leaves the loaded ones as they are.
        if (auto skin = data->FindSkin(name)) worn->Merge(*skin);
    }
    figure.SetData(data);
    figure.SetSkin(worn);
    figure.Play("hip", true);
}

} // namespace

void ShowGarments(const std::string& beginning)
{
    std::vector<Outfit> outfits = OutfitsOf(beginning);
    if (outfits.empty()) throw Error("nothing to wear begins with \"" + beginning + "\"");

    auto camera = Object::Create("Camera").Add<Camera>();
    camera->background = {0.97f, 0.93f, 0.96f};
    Object& sheet = Object::Create("Sheet");
    sheet.Add<Canvas>()->SetCamera(camera);
    sheet.Add<CanvasScaler>();

    // As large as they fit, each in a cell of its own
    constexpr float narrow = 270;
    float height = 0;
    // Rows are as high as the tallest strip on the sheet, so mixed kinds don't overlap.
    for (const Outfit& outfit : outfits) height = std::max(height, SettingOf(outfit.skin).height);
    Vec2 screen = sheet.Rect()->Size();
    auto count = static_cast<float>(outfits.size());
    float columns = 1, scale = 0;
    for (float tried = 1; tried <= count; ++tried) {
        // The tighter of width and height decides. With two outfits 660 high on a screen of 750 x
        // 1320, one column allows a scale of 1 and two allow 1.39, so two are taken. On a tie the
        // fewer columns stay.
        float reached = std::min(screen.x / tried / narrow, screen.y / std::ceil(count / tried) / height);
        if (reached > scale) std::tie(columns, scale) = std::pair(tried, reached);
    }
    for (size_t i = 0; i < outfits.size(); ++i) {
        auto column = std::fmod(static_cast<float>(i), columns), row = std::floor(static_cast<float>(i) / columns);
        Object& cell = sheet.AddChild(outfits[i].skin);
        // Cuts off what reaches beyond the strip, such as the legs when a hat is shown.
        cell.Add<RectMask>();
        // Anchors and pivot lie in the top left corner, so columns count to the right and rows go
        // down with negative y.
        cell.Rect()->SetAnchors({0, 1}, {0, 1});
        cell.Rect()->SetPivot({0, 1});
        cell.Rect()->SetPosition({column * narrow * scale, -row * height * scale});
        cell.Rect()->SetSize(Vec2(narrow, SettingOf(outfits[i].skin).height) * scale);
        Object& figure = cell.AddChild("figure");
        figure.Rect()->SetAnchors({0.5f, 0}, {0.5f, 0});
        // Moves what lies at `bottom` onto the cell's lower edge: at 420 the figure sinks by that
        // much, at -15 it rises a little and the soles stay in view.
        figure.Rect()->SetPosition({0, -SettingOf(outfits[i].skin).bottom * scale});
        figure.SetLocalScale(scale);
        Dress(*figure.Add<SkeletonGraphic>(), outfits[i]);
    }
}
