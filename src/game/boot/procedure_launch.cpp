/*
 * Applies language, variant and sound, then chooses the way to the content. InitResources sets one
 * of two flags, at once or through a callback, and OnUpdate turns the flag into the next state:
 * ProcedurePreload when the content is ready, ProcedureCheckResources when it may be updated. The
 * settings functions are static because NewPlayerStart calls two of them again for a new player.
 */
#include "game/boot/procedure_launch.h"

#include <algorithm>

#include "engine/core/enum_names.h"
#include "game/boot/procedure_check_resources.h"
#include "game/boot/procedure_preload.h"
#include "game/data/builtin_data_component.h"
#include "game/data/sound_extension.h"
#include "game/framework/game_entry.h"
#include "game/framework/input_manager.h"

namespace NerioGame {

using app::Language;

namespace {

constexpr int throughBundles = 1; // a resource mode of the base component

constexpr Language supportLanguage[] = {
    Language::English,
    Language::Japanese,
    Language::German,
    Language::PortuguesePortugal,
    Language::Spanish,
    Language::Indonesian,
    Language::Russian,
    Language::Korean,
    Language::French,
    Language::Vietnamese,
    Language::Turkish,
    Language::Italian,
    Language::Thai,
    Language::ChineseTraditional,
    Language::ChineseSimplified,
};

std::string VariantOf(Language language)
{
    switch (language) {
    case Language::English: return "en-us";
    case Language::ChineseTraditional: return "zh-tw";
    case Language::Korean: return "ko-kr";
    default: return "zh-cn";
    }
}

} // namespace

void ProcedureLaunch::OnEnter(app::Procedures& owner)
{
    ProcedureBase::OnEnter(owner);
    GameEntry::BuiltinData()->InitBuildInfo();
    // The language has to be settled first, because InitCurrentVariant derives the variant from
    // it.
    InitLanguageSettings();
    InitCurrentVariant();
    InitSoundSettings();
    InputManager::Instance().Init();
    InitResources();
}

void ProcedureLaunch::InitLanguageSettings()
{
    auto base = GameEntry::Base();
    // When the game doesn't run through bundles, a language chosen in the base component wins, and
    // nothing is stored.
    if (base->resourceMode != throughBundles && base->editorLanguage != Language::Unspecified) return;

    auto localization = GameEntry::Localization();
    auto settings = GameEntry::Setting();
    Language language = localization->CurrentLanguage();
    if (language == Language::Unspecified) language = app::Localization::SystemLanguage();
    // A stored language overrides both the current one and the system's. With a German system and
    // Korean stored, the result is Korean.
    auto stored = ReadEnum<Language>(settings->GetString(Constant::Setting::Language));
    if (stored) language = *stored;
    // This check comes after all sources, so a stored language outside the list also ends as
    // English.
    if (std::ranges::find(supportLanguage, language) == std::end(supportLanguage)) language = Language::English;
    // Stored even when it was only derived, so later starts find it here and no longer follow a
    // change of the system language.
    settings->SetString(Constant::Setting::Language, NameOf(language));
    settings->Save();
    localization->SetLanguage(language);
}

void ProcedureLaunch::InitCurrentVariant()
{
    if (GameEntry::Base()->resourceMode != throughBundles) return;
    GameEntry::Resource()->SetCurrentVariant(VariantOf(GameEntry::Localization()->CurrentLanguage()));
}

// Only the muting is remembered. Each call puts the volumes back to 1, so code that wants silent
// music, such as NewPlayerStart, has to set its volume afterwards.
void ProcedureLaunch::InitSoundSettings()
{
    auto settings = GameEntry::Setting();
    SoundExtension::Mute("Music", settings->GetBool(Constant::Setting::MusicMuted));
    SoundExtension::SetVolume("Music", 1);
    SoundExtension::Mute("Sound", settings->GetBool(Constant::Setting::SoundMuted));
    SoundExtension::SetVolume("Sound", 1);
    SoundExtension::Mute("UISound", true); // always silent
    SoundExtension::SetVolume("UISound", 1);
}

void ProcedureLaunch::InitResources()
{
    // Both flags are cleared first, since the callback below may set one before this method
    // returns.
    m_InitResourcesComplete = m_NeedCheckResourceUpdate = false;
    auto resources = GameEntry::Resource();
    bool isUpdatable = BuildSettings::updatesContent || resources->mode == app::ResourceMode::Updatable ||
                       resources->mode == app::ResourceMode::UpdatableWhilePlaying;
    // Without bundles there is nothing to prepare. Content that can be updated isn't initialised
    // here, because ProcedureInitResource does that after the check. Only content that is fixed is
    // initialised at this point, and the state waits for the callback.
    if (GameEntry::Base()->resourceMode != throughBundles)
        m_InitResourcesComplete = true;
    else if (isUpdatable)
        m_NeedCheckResourceUpdate = true;
    else
        resources->InitResources(Bind(this, &ProcedureLaunch::OnInitResourcesComplete));
}

void ProcedureLaunch::OnUpdate(app::Procedures& owner, float, float)
{
    // While neither flag is set, the state simply stays.
    if (m_InitResourcesComplete)
        owner.ChangeTo<ProcedurePreload>();
    else if (m_NeedCheckResourceUpdate)
        owner.ChangeTo<ProcedureCheckResources>();
}

} // namespace NerioGame
