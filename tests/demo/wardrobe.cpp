#include "engine/animation/skeleton.h"
#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/text.h"

namespace demo {

using namespace engine;

// Dresses the figure on its object: each outfit names its skins, joined by "+". Several are worn in turn.
class Wardrobe : public Component
{
    FIELDS(Wardrobe, Component, outfits, seconds)
public:
    std::vector<std::string> outfits;
    float seconds = 1.5f; // each

protected:
    void Started() override { StartRoutine(Change()); }

private:
    void Wear(const std::string& outfit)
    {
        auto figure = Get<SkeletonPlayer>();
        auto worn = std::make_shared<Skin>("worn");
        for (std::string_view name : Split(outfit, '+')) {
            if (auto skin = figure->Data()->FindSkin(name)) worn->Merge(*skin);
        }
        figure->SetSkin(worn);
        figure->SetSlotsToSetup();
    }

    Routine Change()
    {
        for (size_t i = 0;; ++i) {
            Wear(outfits[i % outfits.size()]);
            if (outfits.size() == 1) co_return;
            co_await Seconds(seconds);
        }
    }
};
REGISTER_TYPE(Wardrobe);

} // namespace demo
