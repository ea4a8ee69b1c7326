/*
 * Looks up the game's texts by key and picks a language from the system's locale. A lookup tries
 * the present dictionary first, then a fallback dictionary that is read when it is first needed;
 * what is found there is copied into the present one, even from const methods, which is why those
 * maps are mutable. The parser has to be set before a load finishes or a fallback is read, since
 * both run it.
 */
#include "app/localization.h"

#include "app/content_load.h"
#include "engine/core/locale.h"
#include "engine/core/log.h"
#include "engine/ui/font.h"

namespace app {

using namespace engine;

void Localization::SetLanguage(Language language)
{
    // Only the fonts learn of the change here. The texts stay in the old language until a new
    // dictionary is loaded.
    m_language = language;
    Font::SetLanguage(NameOf(language));
}

void Localization::Load(std::string_view name, std::string_view path, int priority, Any userData)
{
    LoadContent<DictionaryLoaded, DictionaryFailed>(
        *this, name, path, priority, std::move(userData),
        [](Localization& self, const std::string& file, const std::string& data) {
            // The parser fills a local map, so one that gives up halfway leaves nothing of its
            // work in `m_texts`.
            Texts texts;
            if (!self.m_parser(file, data, texts)) return false;
            // This also drops the texts copied from the fallback. `m_fallback` itself stays, so
            // they are found again when asked for, and each is logged once more.
            self.m_texts = std::move(texts);
            return true;
        });
}

std::string Localization::GetRaw(std::string_view key) const
{
    const std::string* text = Find(key);
    return text ? *text : std::string();
}

const std::string* Localization::Find(std::string_view key) const
{
    const std::string* text = m_texts.Find(key);
    return text ? text : FindFallback(key);
}

// A text that was found is copied to `m_texts`, so that the log names it only once.
const std::string* Localization::FindFallback(std::string_view key) const
{
    // Leaving before the path is taken keeps the fallback unread for a later lookup. A dictionary
    // that was loaded without entries counts the same.
    if (m_texts.IsEmpty()) return nullptr; // no dictionary has come yet
    // The path is emptied before the file is read, so a file that can't be read isn't tried again
    // at each missing key.
    if (std::string path = std::exchange(m_fallbackPath, {}); !path.empty()) {
        if (auto data = Files::Read(Assets::FileOf(path))) m_parser(path, *data, m_fallback);
    }
    const std::string* text = m_fallback.Find(key);
    if (!text) return nullptr;
    Log::Warning("The text {0} is missing in {1}.", key, NameOf(m_language));
    return &(m_texts[std::string(key)] = *text);
}

std::string Localization::Missing(std::string_view key)
{
    // Shows the gap on screen: `Get("Title")` gives "<NoKey>Title", while `GetRaw` gives an empty
    // string.
    return Format("<NoKey>{0}", key);
}

Language Localization::SystemLanguage()
{
    struct Known
    {
        std::string_view code;
        Language language;
    };
    // The longer codes first: the first that begins the system's own wins.
    static constexpr Known known[] = {
        {"zh_TW", Language::ChineseTraditional},
        {"zh_HK", Language::ChineseTraditional},
        {"zh_Hant", Language::ChineseTraditional},
        {"zh", Language::ChineseSimplified},
        {"pt_BR", Language::PortugueseBrazil},
        {"pt", Language::PortuguesePortugal},
        {"af", Language::Afrikaans},
        {"ar", Language::Arabic},
        {"be", Language::Belarusian},
        {"bg", Language::Bulgarian},
        {"ca", Language::Catalan},
        {"cs", Language::Czech},
        {"da", Language::Danish},
        {"de", Language::German},
        {"el", Language::Greek},
        {"en", Language::English},
        {"es", Language::Spanish},
        {"et", Language::Estonian},
        {"eu", Language::Basque},
        {"fa", Language::Persian},
        {"fi", Language::Finnish},
        {"fr", Language::French},
        {"he", Language::Hebrew},
        {"hr", Language::Croatian},
        {"hu", Language::Hungarian},
        {"id", Language::Indonesian},
        {"is", Language::Icelandic},
        {"it", Language::Italian},
        {"ja", Language::Japanese},
        {"ko", Language::Korean},
        {"lt", Language::Lithuanian},
        {"lv", Language::Latvian},
        {"nb", Language::Norwegian},
        {"nl", Language::Dutch},
        {"pl", Language::Polish},
        {"ro", Language::Romanian},
        {"ru", Language::Russian},
        {"sk", Language::Slovak},
        {"sl", Language::Slovenian},
        {"sv", Language::Swedish},
        {"th", Language::Thai},
        {"tr", Language::Turkish},
        {"uk", Language::Ukrainian},
        {"vi", Language::Vietnamese},
    };
    // The added underscore lets a bare code match too: "en" becomes "en_", which begins with "en"
    // + "_". "zh_CN" becomes "zh_CN_", passes the three longer Chinese codes and stops at "zh".
    std::string locale = SystemLocale() + '_';
    for (const Known& each : known) {
        if (locale.starts_with(std::string(each.code) + '_')) return each.language; // "fil_PH" isn't "fi"
    }
    return Language::Unspecified;
}

} // namespace app
