#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/player/booster_type.h"
#include "game/ui/base_dialog.h"

namespace MatchGame::UI {

// A card on the home page that presents a booster. Closed, the booster flies to the way into the next level.
class IntroduceDialog : public BaseDialog
{
    FIELDS(IntroduceDialog, BaseDialog, image, desText, nameText, sprites)
    ACTIONS(Leave)
public:
    static void OpenForLevel(int level); // the boosters that come with it, each once
    void Leave();

protected:
    void OnOpen(const Any& userData) override;

private:
    Ref<Image> image;
    Ref<Text> desText, nameText;
    std::vector<Ptr<Sprite>> sprites; // by `BoosterType`
};

} // namespace MatchGame::UI
