#pragma once

#include <string>
#include <string_view>

#include "app/events.h"
#include "engine/core/component.h"
#include "engine/core/enum_names.h"
#include "engine/core/format.h"
#include "engine/core/ordered_map.h"

namespace app {

// These names are stored in the settings and are part of file names.
enum class Language
{
    Unspecified,
    Afrikaans,
    Albanian,
    Arabic,
    Basque,
    Belarusian,
    Bulgarian,
    Catalan,
    ChineseSimplified,
    ChineseTraditional,
    Croatian,
    Czech,
    Danish,
    Dutch,
    English,
    Estonian,
    Faroese,
    Finnish,
    French,
    Georgian,
    German,
    Greek,
    Hebrew,
    Hungarian,
    Icelandic,
    Indonesian,
    Italian,
    Japanese,
    Korean,
    Latvian,
    Lithuanian,
    Macedonian,
    Malayalam,
    Norwegian,
    Persian,
    Polish,
    PortugueseBrazil,
    PortuguesePortugal,
    Romanian,
    Russian,
    SerboCroatian,
    SerbianCyrillic,
    SerbianLatin,
    Slovak,
    Slovenian,
    Spanish,
    Swedish,
    Thai,
    Turkish,
    Ukrainian,
    Vietnamese
};
ENUM_NAMES(Language, Unspecified, Afrikaans, Albanian, Arabic, Basque, Belarusian, Bulgarian, Catalan,
           ChineseSimplified, ChineseTraditional, Croatian, Czech, Danish, Dutch, English, Estonian, Faroese, Finnish,
           French, Georgian, German, Greek, Hebrew, Hungarian, Icelandic, Indonesian, Italian, Japanese, Korean,
           Latvian, Lithuanian, Macedonian, Malayalam, Norwegian, Persian, Polish, PortugueseBrazil, PortuguesePortugal,
           Romanian, Russian, SerboCroatian, SerbianCyrillic, SerbianLatin, Slovak, Slovenian, Spanish, Swedish, Thai,
           Turkish, Ukrainian, Vietnamese)

struct DictionaryLoaded : EventArgsOf<DictionaryLoaded>
{
    std::string name, path;
    float seconds = 0;
};
struct DictionaryFailed : EventArgsOf<DictionaryFailed>
{
    std::string name, path, error;
};

// The game's texts by key, in one language at a time.
class Localization : public engine::Component
{
public:
    using Texts = engine::OrderedMap<std::string, std::string>;

    Language CurrentLanguage() const { return m_language; }
    void SetLanguage(Language language);
    static Language SystemLanguage();

    // Replaces the present dictionary once the new one has been read. If that fails, the old texts stay.
    void Load(std::string_view name, std::string_view path, int priority = 0, engine::Any userData = {});
    bool Has(std::string_view key) const { return Find(key); }
    std::string GetRaw(std::string_view key) const; // empty when there is none
    template<class... A> std::string Get(std::string_view key, const A&... arguments) const
    {
        const std::string* text = Find(key);
        return text ? engine::Format(*text, arguments...) : Missing(key);
    }

    // The game sets this function, which reads the entries of a file. If it returns false, the load has failed.
    using Parser = engine::Func<bool, const std::string& /*path*/, const std::string& /*data*/, Texts&>;
    void SetParser(Parser parser) { m_parser = std::move(parser); }
    // The dictionary in which texts are looked up that the present one lacks. It is read when the first one is missing.
    void SetFallback(std::string path) { m_fallbackPath = std::move(path); }

private:
    const std::string* Find(std::string_view key) const;
    const std::string* FindFallback(std::string_view key) const;
    static std::string Missing(std::string_view key);

    Language m_language = Language::Unspecified;
    mutable Texts m_texts; // including those that were taken from the fallback
    mutable Texts m_fallback;
    mutable std::string m_fallbackPath; // empty once it was read
    Parser m_parser;
};

} // namespace app
