/*
 * Shows forms above the game. ShowOverGame creates one shared root canvas on first use, which
 * outlives scene changes, and puts each form under it. Question::Ask fills in such a form, and End
 * removes it and posts the answer to the main thread.
 */
#include "device/desktop/screens.h"

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/core/main_thread.h"
#include "engine/core/per_run.h"
#include "engine/render/screen.h"
#include "engine/ui/canvas.h"

namespace device {

using namespace engine;

static constexpr int aboveAllForms = 32000;

Ref<Object> ShowOverGame(std::string_view name)
{
    static PerRun<Ref<Object>> root;
    auto shown = Assets::Load<Template>(name);
    if (!shown) return nullptr;
    if (!*root) {
        *root = Object::Create("Device");
        (*root)->KeepAcrossScenes();
        (*root)->Add<Canvas>()->SetOrder(aboveAllForms);
        // On wide screens the height decides how large things are, as in the rest of the game.
        auto scaler = (*root)->Add<CanvasScaler>();
        Action<> fit = Bind(scaler.Get(), [scaler] {
            Vec2 screen = Screen::Size(), phone = scaler->Reference();
            // Compares the proportions without dividing: for a reference of 9 by 16, a screen of
            // 16 by 9 gives 256 > 81 and so 1, while one of 9 by 20 gives 144 < 180 and so 0.
            scaler->SetMatch(screen.x * phone.y > screen.y * phone.x ? 1 : 0);
        });
        fit();
        Screen::Listen(fit);
    }
    return shown->Instantiate(*root);
}

Ref<Question> Question::Ask(const Words& words, Action<Answer> done)
{
    auto question = ShowOverGame<Question>("Device/Question");
    if (!question) {
        // With no form nobody could answer, so the caller gets Closed instead of waiting forever.
        MainThread::Post([done] { done(Answer::Closed); });
        return nullptr;
    }
    question->m_done = std::move(done);
    question->title->SetText(Text::WordsOf(words.title));
    question->text->SetText(Text::WordsOf(words.text));
    question->yes->Owner().GetBelow<Text>()->SetText(Text::WordsOf(words.yes));
    question->no->Owner().GetBelow<Text>()->SetText(Text::WordsOf(words.no));
    // A question without words for "no" shows only its "yes" button.
    question->no->Owner().SetActive(!words.no.empty());
    return question;
}

void Question::End(Answer answer)
{
    // The action is taken out before the owner is destroyed, so it no longer depends on this
    // object.
    auto done = std::exchange(m_done, {});
    Owner().Destroy();
    MainThread::Post([done, answer] { done(answer); });
}

REGISTER_TYPE(Question);

} // namespace device
