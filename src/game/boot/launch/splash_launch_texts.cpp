#include "game/boot/launch/splash_launch_texts.h"

#include "game/framework/prelude.h"

#include <algorithm>
#include <utility>

namespace NerioGame {

const SplashLaunchTexts* SplashLaunchTexts::Find(app::Language language)
{
    using app::Language;
    static constexpr std::pair<Language, SplashLaunchTexts> all[] = {
        {Language::English,
         {" If you agree with", " Privacy Policy ", " and", " EULA ", "Click TAP TO START ", "Loading...",
          "TAP TO START", "Feedback"}},
        {Language::German,
         {" Wenn du mit den", " Datenschutzbestimmungen ", " und der ", " EULA ", "Klicken TAP TO START ",
          "Wird geladen…", "TAP TO START", "Rückmeldung"}},
        {Language::Spanish,
         {" Si aceptas la", " Política de privacidad ", " y el ", " EULA ", "Haga clic en TAPAR PARA INICIAR ",
          "Cargando...", "TAPAR PARA INICIAR", "Comentario"}},
        {Language::French,
         {" Si vous êtes d'accord avec", " Politique de confidentialité ", " et notre ", " EULA ",
          "Cliquez sur TAP POUR COMMENCER ", "Chargement...", "TAP POUR COMMENCER", "Retour"}},
        {Language::Indonesian,
         {" Jika Anda menyetujui", " Kebijakan Privasi ", " dan ", " EULA ", "Klik TEKAN UNTUK MEMULAI ", "Memuat…",
          "TEKAN UNTUK MEMULAI", "Masukan"}},
        {Language::Japanese,
         {" 同意する場合", " プライバシーポリシー", " と ", " EULA ", "「タップして開始」をクリックしてください",
          "読み込み中...", "クリックして開始", "フィードバック"}},
        {Language::Korean,
         {" 당신이 동의한다면", " 개인정보 보호정책에 ", " 및 ", " EULA ", "탭하여 시작을 클릭하세요 ", "로드 중...",
          "시작하려면 클릭하세요", "피드백"}},
        {Language::PortuguesePortugal,
         {" Se concordar com a", " Política de privacidade ", " e o ", " EULA ", "Clique em TAP PARA INICIAR ",
          "A carregar…", "TAP PARA INICIAR", "Comentários"}},
        {Language::Russian,
         {" Если вы согласны с", " Политика конфиденциальности ", " и ", " EULA ", "Нажмите НАЖМИТЕ, ЧТОБЫ НАЧАТЬ ",
          "Загрузка…", "Нажмите, чтобы начать", "Обратная связь"}},
        {Language::Thai,
         {" หากคุณเห็นด้วยกับ", " นโยบายความเป็นส่วนตัว", " และ ", " EULA ", "คลิกแตะเพื่อเริ่มต้น", "กำลังโหลด...", "คลิกเพื่อเริ่มต้น",
          "ข้อเสนอแนะ"}},
        {Language::Turkish,
         {" Eğer katılıyorsan", " Gizlilik Politikası", " Ve", " EULA ", " BAŞLATMAK İÇİN TAP'a tıklayın",
          " Yükleniyor...", "BAŞLATMAK İÇİN TAP", "Geri bildirim"}},
        {Language::Vietnamese,
         {" Nếu bạn đồng ý với", " Chính sách quyền riêng tư", " Và", " EULA ", " Nhấp vào NHẤP ĐỂ BẮT ĐẦU",
          " Đang tải...", "CHẠM ĐỂ BẮT ĐẦU", " Nhận xét"}},
        {Language::Italian,
         {" Se sei d'accordo con", " Informativa sulla privacy", " E", " EULA ", " Fare clic su TOCCA PER INIZIARE",
          " Caricamento...", "TOCCA PER INIZIARE", "Feedback"}},
        {Language::ChineseTraditional,
         {" 如果您同意", " 隱私權政策 ", " 和", " 最終用戶許可協議 ", "請點擊開始", "載入中...", "點擊開始", "回  饋"}},
        {Language::ChineseSimplified,
         {" 如果您同意", " 隐私政策 ", " 和", " 最终用户许可协议 ", "请点击开始", "加载中...", "点击开始", "反  馈"}},
    };
    auto found = std::ranges::find(all, language, &std::pair<Language, SplashLaunchTexts>::first);
    return found == std::end(all) ? nullptr : &found->second;
}

} // namespace NerioGame
