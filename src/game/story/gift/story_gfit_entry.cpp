/*
 * Keeps a button's countdown text and dot up to date once a second while it is active. Activated
 * hides the object when StoryGiftManager has no entry to show; otherwise it starts the timer that
 * Deactivated cancels.
 */
#include "game/story/gift/story_gfit_entry.h"

#include "game/framework/event_manager.h"
#include "game/story/gift/custom_gift_data.h"
#include "game/story/gift/story_gift_manager.h"
#include "game/story/gift/story_gift_proxy.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(StoryGfitEntry);

void StoryGfitEntry::Activated()
{
    if (!StoryGiftManager::Instance().HasEntry()) return Owner().SetActive(false);
    clock = StartTimer(this, 1, Bind(this, &StoryGfitEntry::Refresh), {.loops = true, .realTime = true});
    Refresh();
}

void StoryGfitEntry::Refresh()
{
    m_CoundDown->SetText(StoryGiftManager::Instance().CurrentCDFormat());
    m_RedPoint->SetActive(!StoryGiftManager::Proxy()->EntryIsClicked()); // another offer may have come
}

void StoryGfitEntry::Click()
{
    // Set before Refresh, which reads it, so the dot goes at once and not a second later.
    StoryGiftManager::Proxy()->SetEntryIsClicked(true);
    Refresh();
    StoryGiftManager::RecordAction("click");
    UIExtension::OpenUIForm(UIFormType::CustomGiftDialog, CustomGiftData());
    EventManager::Instance().NotifyEvent(Constant::Event::UIMainButtonRefresh);
}

} // namespace NerioGame
