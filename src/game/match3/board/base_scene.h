#pragma once

#include <string>
#include <vector>

#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "game/framework/in_scene.h"
#include "game/framework/prelude.h"

namespace NerioGame {
class UIAdapter;
}

namespace MatchGame::UI {
class Popup;
}

namespace MatchGame::Scenes {

// The small popups of the level's own canvas: each darkens what is behind it, and the newest closes first.
class BaseScene : public InScene<BaseScene, Stays::Last>
{
    FIELDS(BaseScene, Component, canvas)
public:
    static Ref<BaseScene> ActiveScene(); // the level that is shown
    static bool needShowNewGoalPopup();  // the last level was lost: its goals are shown again before the next one
    static void SetNeedShowNewGoalPopup(bool needed);

    Ref<NerioGame::UIAdapter> UIAdapter();
    Ref<Canvas> MainCanvas() const { return canvas; }

    void OpenPopup(std::string popupName, Action<Ref<UI::Popup>> onOpened = {});
    void ClosePopup(bool immediately);        // forgets the newest one; it closes itself
    void CloseCurrentPopup(bool immediately); // tells the newest one to close
    void CloseAllPopup(bool immediately);
    bool HasPopShowing() const { return !currentPopups.empty(); }

    virtual bool IsActiveScene() const = 0;

protected:
    Ref<Canvas> canvas;

private:
    Routine Open(std::string popupName, Action<Ref<UI::Popup>> onOpened);
    Routine FadeIn(Ref<Image> image, float seconds);
    Routine FadeOut(Ref<Image> image, float seconds, Action<> done);

    struct Shown
    {
        Ref<Object> popup, panel; // the panel darkens what is behind
    };
    std::vector<Shown> currentPopups;
    Ref<NerioGame::UIAdapter> m_adapter;
};

} // namespace MatchGame::Scenes
