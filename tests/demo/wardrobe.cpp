#include "engine/animation/skeleton.h"
#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/text.h"

namespace demo {

using namespace engine;

// The figure on its object wears one outfit after the other. Each names its skins, with blanks between them.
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
        for (std::string_view name : Split(outfit, ' ')) {
            if (auto skin = figure->Data()->FindSkin(name)) worn->Merge(*skin);
        }
        figure->SetSkin(worn);
        figure->SetSlotsToSetup();
    }

    Routine Change()
    {
        for (size_t i = 0;; ++i) {
            Wear(outfits[i % outfits.size()]);
            co_await Seconds(seconds);
        }
    }
};
REGISTER_TYPE(Wardrobe);

} // namespace demo
