/*
 * Lists the languages as buttons, and a tap on one starts two things side by side: a scene
 * transition that covers the screen, and a delayed load of that language's texts. The language is
 * switched and saved only when the load succeeds. Cover and load may end in either order; each
 * sets its own flag and tests the other's, so the later one starts the game anew at home. A failed
 * load puts the mark back on the stored language and shows a toast.
 */
#include "game/settings/setting_language_dialog.h"

#include <algorithm>
#include <array>

#include "engine/core/enum_names.h"
#include "engine/core/format.h"
#include "engine/core/rectangle.h"
#include "engine/ui/text.h"
#include "game/data/localization_extension.h"
#include "game/data/sound_extension.h"
#include "game/framework/constant.h"
#include "game/framework/coroutine_helper.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/scenes/procedure_base.h"
#include "game/scenes/scene_transition.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/ui/elements/ui_ttf_localization.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(SettingLanguageDialog);

namespace {

struct LanguageEntry
{
    app::Language language;
    std::string_view label; // its name, written in that language
};
// The position in this table is the index used everywhere here: for the button's name, its click
// and its mark. The labels are text ids, which MakeButton looks up.
constexpr std::array<LanguageEntry, 15> languages = {{{app::Language::English, "10257"},
                                                      {app::Language::German, "10258"},
                                                      {app::Language::French, "10264"},
                                                      {app::Language::Russian, "10266"},
                                                      {app::Language::Japanese, "10259"},
                                                      {app::Language::Korean, "10260"},
                                                      {app::Language::Spanish, "10265"},
                                                      {app::Language::PortuguesePortugal, "10267"},
                                                      {app::Language::Indonesian, "10263"},
                                                      {app::Language::Vietnamese, "10261"},
                                                      {app::Language::Turkish, "30439"},
                                                      {app::Language::Italian, "30438"},
                                                      {app::Language::Thai, "10262"},
                                                      {app::Language::ChineseTraditional, "10566"},
                                                      {app::Language::ChineseSimplified, "10565"}}};

constexpr float applyDelay = 0.2f;
// 2 + 1 = 3 s. The toast of a failed load waits this long from the failure on, not from the tap.
constexpr float middleDelay = 1, coverTime = 2 + middleDelay; // in which nothing else can be seen
constexpr int noChapter = -1;

int CurrentIndex()
{
    std::string stored = GameEntry::Setting()->GetString(Constant::Setting::Language);
    // Compares by the same NameOf that OnDictionaryLoaded stores, so both must keep giving the
    // same names. A missing or unknown name falls back to index 0, English.
    auto found = std::ranges::find(languages, stored, [](auto& entry) { return NameOf(entry.language); });
    return found == languages.end() ? 0 : static_cast<int>(found - languages.begin());
}

} // namespace

void SettingLanguageDialog::Started()
{
    for (int i = 0; i < static_cast<int>(languages.size()); ++i) MakeButton(i);
    // Hidden only after the last copy is made, since MakeButton doesn't activate its copies.
    ButtonItem->Owner().SetActive(false);
    // Only marks the button; with true, opening the settings would already start a change of
    // language.
    Select(CurrentIndex(), false);
    listening.To<app::DictionaryLoaded>(Bind(this, &SettingLanguageDialog::OnDictionaryLoaded));
    listening.To<app::DictionaryFailed>(Bind(this, &SettingLanguageDialog::OnDictionaryFailed));
}

void SettingLanguageDialog::MakeButton(int index)
{
    const LanguageEntry& entry = languages.at(static_cast<size_t>(index));
    Object& item = ButtonItem->Owner().Clone(parent);
    item.SetName(std::to_string(index));
    auto label = item.Find("Text")->Get<Text>();
    // Each label is in its own language's script, so its font goes by the entry and not by the
    // language in use.
    label->SetFont(UITTFLocalization::FontFor(entry.language));
    label->SetText(GameEntry::Localization()->Get(entry.label));
    auto button = item.Get<Button>();
    button->AddClick(Bind(this, [this, index] { Select(index, true); }));
    // Must be added in the table's order, because Select finds the chosen button by its position.
    languageButtons.push_back(button);
}

// Repaints every button, so the old mark goes without being remembered. With `apply` it also
// starts the change.
void SettingLanguageDialog::Select(int index, bool apply)
{
    for (int i = 0; i < static_cast<int>(languageButtons.size()); ++i) {
        auto& button = languageButtons[static_cast<size_t>(i)];
        button->Get<Image>()->SetSprite(i == index ? selectSp : normalSp);
        button->Find("Text")->Get<Text>()->SetStyle(i == index ? selectStyle : normalStyle);
    }
    if (apply) SetLocalLanguage(index);
}

void SettingLanguageDialog::SetLocalLanguage(int index)
{
    constexpr int choiceSound = 2005;
    SoundExtension::PlaySound(choiceSound);
    LanguageTemp = languages.at(static_cast<size_t>(index)).language;
    // Both flags may still be set from an earlier choice; left so, the first of the two ends would
    // begin anew too early.
    isCovered = isApplied = false;
    // The language also changes if the settings are closed meanwhile.
    CallLater(applyDelay, Bind(this, &SettingLanguageDialog::ApplyLanguage));
    SceneTransition::Instance().PerformTransition("", middleDelay, Bind(this, [this] { OnCovered(); }), noChapter);
}

// Closes the screens once they are covered, so that nobody sees them go.
void SettingLanguageDialog::OnCovered()
{
    isCovered = true;
    panel->SetActive(false);
    UIExtension::CloseUIForm(UIFormType::SettingUI);
    // True if the texts came before the cover was complete; otherwise OnDictionaryLoaded goes on
    // from here.
    if (isApplied) BeginAnew();
}

// The old texts stay until the new ones are there.
void SettingLanguageDialog::ApplyLanguage()
{
    // The dictionary's name is "uiText_" and the language's name. The reference to this object
    // travels along as user data, by which IsOwn knows the answer again.
    LocalizationExtension::LoadDictionary(*GameEntry::Localization(), Format("uiText_{0}", NameOf(LanguageTemp)), false,
                                          Ref<Tracked>(this));
}

bool SettingLanguageDialog::IsOwn(const app::EventArgs& args) const
{
    // Other loads raise the same events. The type is tested first, so that As is only used on data
    // that holds such a reference.
    return args.userData.Is<Ref<Tracked>>() && args.userData.As<Ref<Tracked>>() == this;
}

void SettingLanguageDialog::OnDictionaryLoaded(const app::EventArgs& args)
{
    if (!IsOwn(args)) return;
    auto texts = GameEntry::Localization();
    // Taken before the switch, because the analytics below report the language that was left.
    auto before = texts->CurrentLanguage();
    texts->SetLanguage(LanguageTemp);
    // Stored only now that the texts are there: after a failed load the setting still names the
    // old language.
    GameEntry::Setting()->SetString(Constant::Setting::Language, NameOf(LanguageTemp));
    GameEntry::Setting()->Save();
    AnalyticsRecorder::RecordLanguage("setting");
    AnalyticsRecorder::RecordLanguageSetting("click", NameOf(before));

    EventManager::Instance().NotifyEvent(Constant::Event::LanguageChangeSuccess);
    isApplied = true;
    if (isCovered) BeginAnew();
}

// Reached once for a choice that succeeds, from OnCovered or OnDictionaryLoaded, whichever comes
// second.
void SettingLanguageDialog::BeginAnew()
{
    UIExtension::CloseUIForm(UIFormType::MainPageUI); // first: it keeps what waits for the next one
    GameEntry::UI()->CloseAll();
    auto home = Constant::Config::DressUpScene;
    ProcedureBase::Current()->SwitchScene(home, true, false, false, home, noChapter);
}

void SettingLanguageDialog::OnDictionaryFailed(const app::EventArgs& args)
{
    if (!IsOwn(args)) return;
    // The setting was not touched, so CurrentIndex still gives the language from before the tap.
    Select(CurrentIndex(), false);
    // Waits until the transition no longer hides the toast. The action captures nothing of this
    // dialog, which OnCovered may have closed by then.
    CoroutineHelper::DoActionDelay(coverTime, [] { UIManager::Toast(GameEntry::Localization()->Get("90210")); });
}

} // namespace NerioGame
