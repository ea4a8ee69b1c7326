/*
 * Keeps the launch page's words in fifteen languages inside the program itself, so that showing
 * them needs no file and no loading step. The one function here looks a language up in a fixed
 * table and hands out a pointer into it. The table covers the same languages that ProcedureLaunch
 * accepts as supported, so a language added there needs an entry here too.
 */
#include "game/boot/launch/splash_launch_texts.h"

#include "game/framework/prelude.h"

#include <algorithm>
#include <utility>

namespace NerioGame {

// Goes through the table from the top and stops at the first entry for the language. The caller
// gets a pointer to shared constant data: it stays valid for the whole run and must not be
// deleted.
const SplashLaunchTexts* SplashLaunchTexts::Find(app::Language language)
{
    using app::Language;
    // The strings are matched to the struct's fields by position alone: five pieces of the policy
    // sentence, then loading, play and feedback. Two swapped strings would still compile. The
    // fifth piece quotes the play text in every language, such as "TAP TO START" in English, so
    // change both together. Spaces at the ends of the pieces are part of the sentence.
    static constexpr std::pair<Language, SplashLaunchTexts> all[] = {
        {Language::English,
         {" If you agree with", " Privacy Policy ", " and", " EULA ", "Click TAP TO START ", "Loading...",
          "TAP TO START", "Feedback"}},
        {Language::German,
         {" Wenn du den", " Datenschutzbestimmungen ", " und der ", " EULA ", "zustimmst, tippe auf STARTEN ",
          "Wird geladen…", "STARTEN", "Rückmeldung"}},
        {Language::Spanish,
         {" Si aceptas la", " Política de privacidad ", " y el ", " EULA ", "Pulsa TOCA PARA EMPEZAR ", "Cargando...",
          "TOCA PARA EMPEZAR", "Comentario"}},
        {Language::French,
         {" Si tu acceptes notre", " Politique de confidentialité ", " et notre ", " EULA ", "touche COMMENCER ",
          "Chargement...", "COMMENCER", "Écris-nous"}},
        {Language::Indonesian,
         {" Jika Anda menyetujui", " Kebijakan Privasi ", " dan ", " EULA ", "Klik TEKAN UNTUK MEMULAI ", "Memuat…",
          "TEKAN UNTUK MEMULAI", "Masukan"}},
        {Language::Japanese,
         {" ご一読ください：", " プライバシーポリシー", " と ", " 利用規約 ",
          "同意する場合は「タップして開始」をタップ", "読み込み中...", "タップして開始", "フィードバック"}},
        {Language::Korean,
         {" 확인해 주세요:", " 개인정보 보호정책 ", " 및 ", " 이용약관 ", "동의하시면 ‘탭하여 시작’을 눌러 주세요 ",
          "로드 중...", "탭하여 시작", "피드백"}},
        {Language::PortuguesePortugal,
         {" Se concordares com a", " Política de privacidade ", " e o ", " EULA ", "Carrega em TOCA PARA COMEÇAR ",
          "A carregar…", "TOCA PARA COMEÇAR", "Comentários"}},
        {Language::Russian,
         {" Если ты принимаешь", " Политику конфиденциальности ", " и ", " EULA, ", "нажми «НАЧАТЬ ИГРУ» ", "Загрузка…",
          "НАЧАТЬ ИГРУ", "Обратная связь"}},
        {Language::Thai,
         {" หากคุณเห็นด้วยกับ", " นโยบายความเป็นส่วนตัว", " และ ", " EULA ", "แตะ “เริ่มเล่น” ได้เลย", "กำลังโหลด...", "เริ่มเล่น",
          "ข้อเสนอแนะ"}},
        {Language::Turkish,
         {" Oyunun", " Gizlilik Politikası'nı", " ve", " EULA'yı ", " kabul ediyorsan OYUNA BAŞLA'ya dokun",
          " Yükleniyor...", "OYUNA BAŞLA", "Geri bildirim"}},
        {Language::Vietnamese,
         {" Nếu bạn đồng ý với", " Chính sách quyền riêng tư", " và", " EULA ", " Nhấn vào CHẠM ĐỂ BẮT ĐẦU",
          " Đang tải...", "CHẠM ĐỂ BẮT ĐẦU", " Nhận xét"}},
        {Language::Italian,
         {" Se accetti la nostra", " Informativa sulla privacy", " e l'", "EULA ", " premi TOCCA PER INIZIARE",
          " Caricamento...", "TOCCA PER INIZIARE", "Feedback"}},
        {Language::ChineseTraditional,
         {" 如果您同意", " 隱私權政策 ", " 和", " 使用條款 ", "請按「點擊開始」", "載入中...", "點擊開始", "回  饋"}},
        {Language::ChineseSimplified,
         {" 如果您同意", " 隐私政策 ", " 和", " 使用条款 ", "请按“点击开始”", "加载中...", "点击开始", "反  馈"}},
    };
    // The projection compares only the language of each pair, so the texts need no comparison of
    // their own.
    auto found = std::ranges::find(all, language, &std::pair<Language, SplashLaunchTexts>::first);
    // Pointing into the table is possible because it is static; a local one would be gone after
    // the return.
    return found == std::end(all) ? nullptr : &found->second;
}

} // namespace NerioGame
