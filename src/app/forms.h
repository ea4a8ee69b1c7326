#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "app/events.h"
#include "engine/core/component.h"
#include "engine/ui/canvas.h"

namespace engine {

class Template;

}

namespace app {

class FormLogic;
class FormGroup;

// One opening of a screen, as the manager keeps it.
class FormRecord : public engine::Record
{
public:
    int SerialId() const { return m_serialId; }
    const std::string& AssetPath() const { return m_assetPath; }
    int UIType() const { return m_uiType; } // the game's form id; -1 when opened without one
    engine::Ref<FormGroup> Group() const { return m_group; }
    engine::Ref<FormLogic> Logic() const { return m_logic; }
    // The tap that has led to it; empty if it opened by itself
    std::optional<engine::Vec2> Tap() const { return m_tap; }

private:
    friend class Forms;
    friend class FormGroup;

    std::optional<engine::Vec2> m_tap;
    int m_serialId = 0, m_uiType = -1, m_depthInGroup = 0;
    std::string m_assetPath;
    engine::Ref<FormGroup> m_group;
    engine::Ref<FormLogic> m_logic;
    bool m_pausesCovered = false;
    bool m_isPaused = false, m_isCovered = false, m_isClosed = false;
    int64_t m_activeSince = 0; // frame; updates begin in the next one
};

// The behaviour of a screen. An instance is initialised once and then opened and closed many times; while it is closed,
// it is inactive, but keeps its fields and still gets the events to which it subscribed.
class FormLogic : public engine::Component
{
public:
    std::shared_ptr<FormRecord> Form() const { return m_form; } // none while closed
    bool IsOpen() const { return m_form != nullptr; }
    bool IsVisible() const { return m_visible; }
    void SetVisible(bool visible);

protected:
    friend class Forms;
    friend class FormGroup;

    virtual void OnInit(const engine::Any& /*userData*/) {}
    virtual void OnRecycle() {}
    virtual void OnOpen(const engine::Any& userData);                   // makes it visible
    virtual void OnClose(bool isShutdown, const engine::Any& userData); // hides it
    virtual void OnPause();                                             // hides it
    virtual void OnResume();                                            // shows it again
    virtual void OnCover() {}
    virtual void OnReveal() {}
    virtual void OnRefocus(const engine::Any& /*userData*/) {}
    virtual void OnUpdate(float /*seconds*/, float /*realSeconds*/) {}
    virtual void OnDepthChanged(int /*groupDepth*/, int /*depthInGroup*/) {}

private:
    std::shared_ptr<FormRecord> m_form;
    std::string m_assetPath;
    bool m_visible = false;
    bool m_initialised = false;
};

// Screens that lie over each other in one layer, the front one first.
class FormGroup : public engine::Component
{
    FIELDS(FormGroup, Component, m_name, m_depth)
public:
    const std::string& Name() const { return m_name; }
    int Depth() const { return m_depth; }
    void SetDepth(int depth);
    int Count() const { return static_cast<int>(m_forms.size()); }
    bool Has(std::string_view assetPath) const { return Get(assetPath) != nullptr; }
    std::shared_ptr<FormRecord> Get(std::string_view assetPath) const;
    std::shared_ptr<FormRecord> Current() const; // the front one
    const std::vector<std::shared_ptr<FormRecord>>& All() const { return m_forms; }

protected:
    virtual void DepthChanged() {} // the game places the group's canvas here

private:
    friend class Forms;
    void Refresh(); // cover, pause and depth of all its forms

    std::string m_name;
    int m_depth = 0;
    int m_refreshes = 0;
    std::vector<std::shared_ptr<FormRecord>> m_forms;
};

struct FormOpened : EventArgsOf<FormOpened>
{
    std::shared_ptr<FormRecord> form;
    float seconds = 0;
};
struct FormOpenFailed : EventArgsOf<FormOpenFailed>
{
    int serialId = 0, uiType = -1;
    std::string assetPath, groupName, error;
};
struct FormClosed : EventArgsOf<FormClosed>
{
    int serialId = 0, uiType = -1;
    std::string assetPath;
    engine::Ref<FormGroup> group;
};

struct SingleUIInfo
{
    int uiType = 0;
    engine::Any userData;
    int askedAfter = 0; // the serial id of the last form that was opened before
};

// Opens and closes screens. Opening answers with the next frame's events, also when the screen is at hand already;
// closing happens inside the call. A form gets its first update in the frame after it opened.
class Forms : public engine::Component
{
public:
    engine::Ref<FormGroup> Group(std::string_view name) const;
    engine::Ref<FormGroup> AddGroup(std::string_view name, int depth); // below the main canvas
    void RegisterGroup(FormGroup& group);                              // one that stands in the scene
    engine::Ref<engine::Canvas> MainCanvas() const;
    void SetMainCanvas(engine::Canvas& canvas);

    int Open(std::string_view assetPath, std::string_view groupName, int priority, bool pausesCovered,
             engine::Any userData = {}, int uiType = -1); // returns the serial id; the form counts as shown from now on
    bool IsLoading(std::string_view assetPath) const;
    bool IsLoadingIn(std::string_view group) const;
    // Whether a form that was opened after this serial id is still open there
    bool HasOpenedIn(std::string_view group, int after) const;
    int LastSerialId() const { return m_lastSerialId; }
    bool Has(std::string_view assetPath) const { return Get(assetPath) != nullptr; }
    std::shared_ptr<FormRecord> Get(std::string_view assetPath) const;
    std::shared_ptr<FormRecord> Get(int serialId) const;
    std::vector<std::shared_ptr<FormRecord>> Open() const;

    void Close(const std::shared_ptr<FormRecord>& form, engine::Any userData = {}); // a second time does nothing
    void Close(int serialId, engine::Any userData = {}); // one that is still loading never opens
    void CloseAll(engine::Any userData = {});            // also those that are loading or waiting
    void Refocus(const std::shared_ptr<FormRecord>& form, engine::Any userData = {});

    // Which form ids are shown, in the order of opening, and which exclusive ones wait.
    std::vector<SingleUIInfo> CacheUIInfo;
    const std::vector<SingleUIInfo>& ShowedUIInfo() const { return m_shown; }
    void AddUIInfo(int uiType, engine::Any userData);
    const SingleUIInfo* GetUIInfo(int uiType) const;
    const SingleUIInfo* GetUIInfoFromCache(int uiType) const;
    bool IsExist(int uiType) const { return GetUIInfo(uiType) != nullptr; }
    void RemoveUIInfo(int uiType);

    void Advance(); // once a frame, before other components

protected:
    void Destroyed() override;

private:
    struct Loading;
    void Answer(Loading& loading, engine::Ptr<engine::Template> asset, const std::string& error);
    void OpenAnswered();
    void Finish(const Loading& loading);
    void Show(const Loading& loading, FormGroup& group, FormLogic& logic);
    void Fail(const Loading& loading, const std::string& error);
    engine::Ref<FormLogic> FindIdle(std::string_view assetPath) const;
    engine::Ref<FormLogic> TakeInstance(const std::string& assetPath, engine::Ptr<engine::Template> asset,
                                        FormGroup& group);
    void ForgetId(const FormRecord& form);

    std::vector<engine::Ref<FormGroup>> m_groups;
    std::vector<std::shared_ptr<Loading>> m_loading;
    std::vector<engine::Ref<FormLogic>> m_idle;          // closed instances, for reuse
    std::vector<std::shared_ptr<FormRecord>> m_updating; // a member only to reuse its memory
    std::vector<SingleUIInfo> m_shown;
    engine::Ref<engine::Canvas> m_mainCanvas;
    int m_lastSerialId = 0;
    bool m_isShuttingDown = false;
};

} // namespace app
