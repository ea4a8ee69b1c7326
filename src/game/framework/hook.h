#pragma once

#include <type_traits>

namespace NerioGame {

// What a lower floor asks of a higher one, with the answer that holds while nobody gives another:
//
//     static inline constinit Hook<int()> extraLives = [] { return 0; };
//
// Whoever knows better answers from a .cpp file, once for the whole program:
//
//     static const Answer extraLives(UserModel::extraLives, [] { return VipData::Instance().GetMaxLive(); });
template<class Signature> class Hook;

template<class R, class... A> class Hook<R(A...)>
{
public:
    using Function = R (*)(A...);

    template<class F>
    requires std::is_convertible_v<F, Function>
    constexpr Hook(F answer) : answer(answer) {}
    R operator()(A... arguments) const { return answer(static_cast<A&&>(arguments)...); }

private:
    template<class> friend struct Answer;

    Function answer;
};

template<class Signature> struct Answer
{
    Answer(Hook<Signature>& hook, std::type_identity_t<typename Hook<Signature>::Function> answer)
    {
        hook.answer = answer;
    }
};

} // namespace NerioGame
