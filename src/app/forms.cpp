/*
 * Opens, updates and closes forms, which are made from templates and live in groups. Open queues a
 * Loading and asks for the template; Answer marks it, OpenAnswered takes answered ones off the
 * front, and Finish leads to Show or Fail. Close takes a form out of its group and lays its
 * instance in m_idle, where TakeInstance finds it again for the same asset path. Hooks may open or
 * close forms while they run, so Advance goes over a list of its own and Show checks m_isClosed
 * after OnInit and OnOpen.
 */
#include "app/forms.h"

#include <algorithm>

#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/frame_steps.h"
#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/ui/events.h"

namespace app {

using namespace engine;

static const FrameHook formsStep(FrameStep::Forms, [] {
    if (auto forms = Framework::Find<Forms>()) forms->Advance();
});

// An opening that was asked for and isn't there yet.
struct Forms::Loading
{
    std::shared_ptr<FormRecord> form;
    std::string groupName;
    Any userData;
    double begun = 0;
    // Also true after a failed load, so that a failure doesn't hold up the queue.
    bool isAnswered = false;
    Ptr<Template> asset;
    std::string error;
};

// --- Groups

Ref<FormGroup> Forms::Group(std::string_view name) const
{
    for (auto& group : m_groups) {
        // The list may hold references to groups that are gone; they are skipped here and in the
        // other loops.
        if (group && group->Name() == name) return group;
    }
    return nullptr;
}

Ref<FormGroup> Forms::AddGroup(std::string_view name, int depth)
{
    // Without a main canvas the group goes under this component's own object. SetMainCanvas
    // doesn't move groups that exist already, so it has to come before AddGroup.
    Object& parent = m_mainCanvas ? m_mainCanvas->Owner() : Owner();
    auto group = parent.AddChild(std::string(name)).Add<FormGroup>();
    group->m_name = name;
    group->m_depth = depth;
    RegisterGroup(*group);
    return group;
}

void Forms::RegisterGroup(FormGroup& group)
{
    m_groups.push_back(group);
}

// --- Opening

int Forms::Open(std::string_view assetPath, std::string_view groupName, int priority, bool pausesCovered, Any userData,
                int uiType)
{
    // Takes its copy of `userData` first, because the argument is moved into `loading` further
    // down.
    AddUIInfo(uiType, userData);
    auto loading = std::make_shared<Loading>();
    loading->form = std::make_shared<FormRecord>();
    loading->form->m_serialId = ++m_lastSerialId;
    loading->form->m_assetPath = assetPath;
    loading->form->m_uiType = uiType;
    loading->form->m_pausesCovered = pausesCovered;
    loading->form->m_tap = EventSystem::Click();
    loading->groupName = groupName;
    loading->userData = std::move(userData);
    loading->begun = Clock::RealNow();
    // Queued before the template is asked for, since OpenAnswered looks for answered loadings in
    // this list and nowhere else.
    m_loading.push_back(loading);

    // The template is loaded even if there is an instance to reuse, because its pictures may have left memory.
    auto answer = [this, loading](Ptr<Template> form, const AssetAnswer& answer) {
        // The closure shares `loading`, so it stays alive if Close takes it off the queue first.
        // The late answer then marks a loading that nobody opens.
        Answer(*loading, form, answer.error);
    };
    Assets::LoadLater<Template>(assetPath, Bind(this, answer), priority);
    return loading->form->m_serialId;
}

// Files come in any order; forms open in the order in which they were asked for.
void Forms::Answer(Loading& loading, Ptr<Template> asset, const std::string& error)
{
    loading.isAnswered = true;
    loading.asset = asset;
    loading.error = error;
    OpenAnswered();
}

void Forms::OpenAnswered()
{
    // With A, B and C asked for, an answer for B opens nothing while A is at the front. When A's
    // comes, A and then B open, and C goes on waiting.
    while (!m_loading.empty() && m_loading.front()->isAnswered) {
        auto next = m_loading.front();
        // Taken off before Finish, whose hooks may call Open or Close and change the queue. `next`
        // keeps the loading alive meanwhile.
        m_loading.erase(m_loading.begin());
        Finish(*next);
    }
}

void Forms::Finish(const Loading& loading)
{
    auto group = Group(loading.groupName);
    std::string reason = loading.error;
    // A missing group replaces an error from the load. In either case no instance is taken.
    if (!group) reason = Format("there is no group \"{0}\"", loading.groupName);
    auto logic = reason.empty() ? TakeInstance(loading.form->m_assetPath, loading.asset, *group) : nullptr;
    if (reason.empty() && !logic) reason = "the template has no form on its first object";
    if (!reason.empty()) {
        Fail(loading, reason);
        return;
    }
    Show(loading, *group, *logic);
}

Ref<FormLogic> Forms::FindIdle(std::string_view assetPath) const
{
    for (auto& logic : m_idle) {
        if (logic && logic->m_assetPath == assetPath) return logic;
    }
    return nullptr;
}

Ref<FormLogic> Forms::TakeInstance(const std::string& assetPath, Ptr<Template> asset, FormGroup& group)
{
    // A reused instance keeps m_initialised, so Show calls OnOpen for it but not OnInit.
    if (auto idle = FindIdle(assetPath)) {
        std::erase(m_idle, idle);
        idle->Owner().SetParent(group.Owner(), Object::Keep::Local);
        return idle;
    }
    auto logic = asset->Instantiate(group.Owner()).Get<FormLogic>();
    // Remembered for FindIdle, which matches instances by this path after they were closed.
    if (logic) logic->m_assetPath = assetPath;
    return logic;
}

void Forms::Show(const Loading& loading, FormGroup& group, FormLogic& logic)
{
    auto form = loading.form;
    // Record, group and instance are linked before the first hook, so that OnInit can already
    // reach them or close the form.
    form->m_group = group;
    form->m_logic = logic;
    logic.m_form = form;
    // Needed for reused instances, which Close has switched off.
    logic.Owner().SetActive(true);
    if (!logic.m_initialised) {
        // Set before the call, so that OnInit runs once in an instance's life even if it raises.
        logic.m_initialised = true;
        Guarded("OnInit", [&] { logic.OnInit(loading.userData); });
        // The form isn't in the group yet. Adding it now would leave a closed form in the list,
        // where no later Close would take it out.
        if (form->m_isClosed) return;
    }
    // The front of the list is the top of the group, so the newest form covers the others.
    group.m_forms.insert(group.m_forms.begin(), form);
    Guarded("OnOpen", [&] { logic.OnOpen(loading.userData); });
    if (form->m_isClosed) return; // it may close itself while it opens
    // Advance skips a form that became active in this frame, so its first OnUpdate comes in the
    // next one.
    form->m_activeSince = Clock::Frame();
    // Gives the form its depth and covers or pauses those below, before the event tells anybody
    // that it is open.
    group.Refresh();

    FormOpened opened;
    opened.form = form;
    opened.seconds = static_cast<float>(Clock::RealNow() - loading.begun);
    opened.userData = loading.userData;
    if (auto events = Framework::Find<Events>()) events->FireNow(opened);
}

void Forms::Fail(const Loading& loading, const std::string& error)
{
    FormOpenFailed failed;
    failed.serialId = loading.form->m_serialId;
    failed.uiType = loading.form->m_uiType;
    failed.assetPath = loading.form->m_assetPath;
    failed.groupName = loading.groupName;
    failed.error = error;
    failed.userData = loading.userData;
    // Done before the event, so that a handler finds the id gone and can ask for the form again.
    ForgetId(*loading.form);
    Log::Error("The form {0} can't be opened: {1}", failed.assetPath, error);
    if (auto events = Framework::Find<Events>()) events->FireNow(failed);
}

// --- Closing

void Forms::Close(const std::shared_ptr<FormRecord>& form, Any userData)
{
    if (!form || form->m_isClosed) return;
    // Set before any hook, so a hook that closes the same form again returns at the check above.
    form->m_isClosed = true;
    ForgetId(*form);
    auto group = form->m_group;
    auto logic = form->m_logic;
    // Out of the list before OnClose, so a hook that looks for open forms doesn't find this one.
    if (group) std::erase(group->m_forms, form);
    if (logic) {
        Guarded("OnClose", [&] { logic->OnClose(m_isShuttingDown, userData); });
    }
    // The forms below get their new place and, if nothing else covers or pauses them, OnReveal and
    // OnResume.
    if (group) group->Refresh();

    FormClosed closed;
    closed.serialId = form->m_serialId;
    closed.uiType = form->m_uiType;
    closed.assetPath = form->m_assetPath;
    closed.group = group;
    closed.userData = userData;
    // Queued, unlike FormOpened, so handlers run after the instance was recycled. That is why the
    // event carries the form's data and not its logic.
    if (auto events = Framework::Find<Events>()) events->Fire(std::make_unique<FormClosed>(closed));
    if (!logic) return;
    Guarded("OnRecycle", [&] { logic->OnRecycle(); });
    logic->m_form = nullptr;
    logic->Owner().EndTerm();
    logic->Owner().SetActive(false);
    // Laid aside last, so that a form opened from OnClose or OnRecycle can't take the instance
    // while it is still being put away.
    m_idle.push_back(logic);
}

void Forms::Close(int serialId, Any userData)
{
    auto place = std::find_if(m_loading.begin(), m_loading.end(),
                              [&](auto& loading) { return loading->form->m_serialId == serialId; });
    // Not in the queue, so it is open or unknown. For an unknown number Get gives null and nothing
    // happens.
    if (place == m_loading.end()) {
        Close(Get(serialId), std::move(userData));
        return;
    }
    auto form = (*place)->form;
    // A form that is still loading ends without FormClosed or FormOpenFailed, as it was never
    // shown.
    m_loading.erase(place);
    ForgetId(*form);
    // Posted so that nothing opens inside this call. CloseAll relies on that: by the time the
    // closure runs, it has emptied the queue of the loadings it found.
    MainThread::Post([self = Ref<Forms>(this)] { // it may have kept others waiting
        if (self) self->OpenAnswered();
    });
}

void Forms::CloseAll(Any userData)
{
    CacheUIInfo.clear();
    // Both loops go over copies, because Close changes the lists. Loadings go first, so that none
    // of them opens after the open forms are closed.
    for (auto& loading : std::vector(m_loading)) Close(loading->form->m_serialId);
    for (auto& form : Open()) Close(form, userData);
}

void Forms::Refocus(const std::shared_ptr<FormRecord>& form, Any userData)
{
    if (form->m_isClosed) return;
    // The form must have been shown, since m_group is set in Show; one that is still loading can't
    // be refocused.
    auto& forms = form->m_group->m_forms;
    std::erase(forms, form);
    forms.insert(forms.begin(), form);
    // The other forms are told that they are covered or paused before this one gets OnRefocus.
    form->m_group->Refresh();
    if (form->m_logic) form->m_logic->OnRefocus(userData);
}

void Forms::Advance()
{
    // A list of its own, so that OnUpdate may open and close forms. A form opened meanwhile waits
    // for the next frame.
    m_updating.clear();
    for (auto& group : m_groups) {
        if (group) m_updating.insert(m_updating.end(), group->m_forms.begin(), group->m_forms.end());
    }
    for (auto& form : m_updating) {
        // Checked for each form at its turn, as an earlier OnUpdate may have closed or paused it.
        // One that was resumed in this frame is left out too.
        if (form->m_isClosed || form->m_isPaused || form->m_activeSince == Clock::Frame()) continue;
        Guarded("OnUpdate", [&] {
            form->m_logic->OnUpdate(static_cast<float>(Clock::Delta()), static_cast<float>(Clock::RealDelta()));
        });
    }
}

void Forms::Destroyed()
{
    // Set before CloseAll, so that OnClose is told of the shutdown.
    m_isShuttingDown = true;
    CloseAll();
}

// --- Looking up

bool Forms::IsLoading(std::string_view assetPath) const
{
    return std::any_of(m_loading.begin(), m_loading.end(),
                       [&](auto& loading) { return loading->form->m_assetPath == assetPath; });
}

bool Forms::IsLoadingIn(std::string_view group) const
{
    constexpr double longest = 10; // s; a screen that never comes must not hold the player up
    // The name is a prefix: "Popup" also matches "PopupTop". A loading begun at 100 s counts until
    // 110 s; after that it goes on and may still open, but isn't reported here.
    return std::ranges::any_of(m_loading, [&](auto& loading) {
        return loading->groupName.starts_with(group) && Clock::RealNow() - loading->begun < longest;
    });
}

bool Forms::HasOpenedIn(std::string_view group, int after) const
{
    // Serial ids rise with each Open, so after 7 the forms 8 and up count. They follow the order
    // of asking, and forms that have closed again are not found.
    return std::ranges::any_of(
        Open(), [&](auto& form) { return form->SerialId() > after && form->Group()->Name().starts_with(group); });
}

std::vector<std::shared_ptr<FormRecord>> Forms::Open() const
{
    // Lists the groups in the order of registration and the forms of each from front to back. It
    // is a copy, so callers may close forms while they walk over it.
    std::vector<std::shared_ptr<FormRecord>> open;
    for (auto& group : m_groups) {
        if (group) open.insert(open.end(), group->m_forms.begin(), group->m_forms.end());
    }
    return open;
}

std::shared_ptr<FormRecord> Forms::Get(std::string_view assetPath) const
{
    for (auto& group : m_groups) {
        // The first group that has the path wins, with its frontmost form. Forms that are still
        // loading aren't found.
        if (auto form = group ? group->Get(assetPath) : nullptr) return form;
    }
    return nullptr;
}

std::shared_ptr<FormRecord> Forms::Get(int serialId) const
{
    for (auto& form : Open()) {
        if (form->m_serialId == serialId) return form;
    }
    return nullptr;
}

Ref<Canvas> Forms::MainCanvas() const
{
    return m_mainCanvas;
}

void Forms::SetMainCanvas(Canvas& canvas)
{
    m_mainCanvas = canvas;
}

// --- Form ids

void Forms::AddUIInfo(int uiType, Any userData)
{
    // If the id is listed already, the older entry with its user data stays and the new data is
    // dropped.
    if (!IsExist(uiType)) m_shown.push_back({uiType, std::move(userData)});
}

const SingleUIInfo* Forms::GetUIInfo(int uiType) const
{
    auto found = std::find_if(m_shown.begin(), m_shown.end(), [&](auto& info) { return info.uiType == uiType; });
    // Points into the list, so use it before an entry is added or removed.
    return found == m_shown.end() ? nullptr : &*found;
}

const SingleUIInfo* Forms::GetUIInfoFromCache(int uiType) const
{
    auto found =
        std::find_if(CacheUIInfo.begin(), CacheUIInfo.end(), [&](auto& info) { return info.uiType == uiType; });
    return found == CacheUIInfo.end() ? nullptr : &*found;
}

void Forms::RemoveUIInfo(int uiType)
{
    std::erase_if(m_shown, [&](auto& info) { return info.uiType == uiType; });
}

// Takes the form's id off the list, unless another form with the same id is open or loading.
void Forms::ForgetId(const FormRecord& form)
{
    // Compared by address, because Close calls this while the form is still in its group. With two
    // forms of uiType 5, closing the first keeps the entry and closing the second removes it.
    auto isSame = [&](const FormRecord& other) { return &other != &form && other.m_uiType == form.m_uiType; };
    auto open = Open();
    if (std::any_of(open.begin(), open.end(), [&](auto& other) { return isSame(*other); })) return;
    if (std::any_of(m_loading.begin(), m_loading.end(), [&](auto& other) { return isSame(*other->form); })) return;
    RemoveUIInfo(form.m_uiType);
}

} // namespace app
