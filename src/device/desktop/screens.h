#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/button.h"
#include "engine/ui/text.h"

namespace device {

// Shows a template over the whole game, whatever scene is there. Gives nothing if there is no such template.
engine::Ref<engine::Object> ShowOverGame(std::string_view name);
template<class T> engine::Ref<T> ShowOverGame(std::string_view name)
{
    auto shown = ShowOverGame(name);
    return shown ? shown->Get<T>() : nullptr;
}

// A question that a phone would ask by itself.
class Question : public engine::Component
{
    FIELDS(Question, Component, title, text, yes, no)
    ACTIONS(Accept, Refuse, Close)
public:
    struct Words // or their keys
    {
        std::string title, text, yes;
        std::string no = {}; // may be left out
    };
    enum class Answer
    {
        Yes,
        No,
        Closed
    };
    // If the content has no template for it, the answer is `Closed`. If it is destroyed, there is no answer.
    static engine::Ref<Question> Ask(const Words& words, engine::Action<Answer> done);

private:
    void Accept() { End(Answer::Yes); }
    void Refuse() { End(Answer::No); }
    void Close() { End(Answer::Closed); }
    void End(Answer answer);

    engine::Ref<engine::Text> title, text;
    engine::Ref<engine::Button> yes, no;
    engine::Action<Answer> m_done;
};

} // namespace device
