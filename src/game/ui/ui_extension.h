#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/assets/assets.h"
#include "engine/core/any.h"
#include "engine/core/routine.h"
#include "game/framework/prelude.h"
#include "game/ui/ugui_form.h"
#include "game/ui/ui_form_type.h"

namespace engine {

class CanvasGroup;
class ScrollView;
class Slider;

} // namespace engine

namespace NerioGame {

struct DialogParams;

// Opens and finds screens by their id. Exclusive ones (`Mutex` in the table) wait in a queue while another one is open.
struct UIExtension
{
    // Returns the serial id of the opening, -1 if the screen waits in the queue, or nothing if it won't open.
    static std::optional<int> OpenUIForm(UIFormType formId, Any userData = {}, bool isEnQueue = true,
                                         bool jumpTheQueue = false);
    static Ref<UGuiForm> GetUIForm(UIFormType formId, std::string_view uiGroupName = {});
    template<class T> static Ref<T> Get(UIFormType formId) { return dynamic_cast<T*>(GetUIForm(formId).Get()); }
    static bool HasUIForm(UIFormType formId, std::string_view uiGroupName = {});
    static bool HasUIForm(int uiFormId, std::string_view uiGroupName = {})
    {
        return HasUIForm(static_cast<UIFormType>(uiFormId), uiGroupName);
    }
    static bool IsOpening(UIFormType formId); // whether it still loads
    static void CloseUIForm(UIFormType formId);
    static void CloseUIForm(UGuiForm& uiForm);
    static bool HasMutexUI();
    static void Dequeue(); // opens the next waiting dialog, if nothing speaks against it
    static void DequeueSoon();

    // Call this when a dialog opens, closes or turns a page. For a moment presses are then ignored, because the finger
    // may have been on its way to what was there before. `tap` is the tap that has led to the change.
    static void FrontChanged(const UGuiForm& form, std::optional<Vec2> tap);
    static void FrontChanged(std::optional<Vec2> tap = {}); // the same for what stands in no dialog

    static void OpenDialog(const DialogParams& dialogParams);
    static void OpenNativeDialog(const DialogParams& dialogParams);

    static Routine FadeToAlpha(Ref<CanvasGroup> canvasGroup, float alpha, float duration);
    static Routine SmoothValue(Ref<Slider> slider, float value, float duration);
    static Vec2 SnapToPosition(ScrollView& scroller, Object& child);
    static void SnapTo(ScrollView& scroller, Object& child);
    static void SnapToFixedPosition(Ref<ScrollView> scroller, float fixValue, bool isVertical);

    // Calls `action` for each T on the object and on the interface elements below it, parents first.
    template<class T, class Act> static void DoWithChildren(Object& transform, const Act& action)
    {
        if (auto found = transform.Get<T>()) action(*found);
        for (Object* child : transform.Children()) {
            if (child->Rect()) DoWithChildren<T>(*child, action);
        }
    }
    template<class T> static Ptr<T> LoadAssetSync(int assetId) // nothing when there is none of that id
    {
        std::string path = PathOfAsset(assetId);
        return path.empty() ? nullptr : Assets::Load<T>(path);
    }

private:
    static std::string PathOfAsset(int assetId);
};

} // namespace NerioGame
