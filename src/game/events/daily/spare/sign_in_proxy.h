/*
 * Changes single fields of the stored sign-in progress and saves after each change.
 */
#pragma once

#include <string_view>
#include <utility>

#include "game/events/daily/spare/sign_in_data.h"
#include "game/framework/base_proxy.h"

namespace NerioGame {

class SignInProxy : public ProxyOf<SignInData>
{
public:
    explicit SignInProxy(std::string_view proxyName) : ProxyOf(proxyName) {}

    void SetLastSignInDay(DateTime day) { Set(&SignInData::lastSignInDay, day); }
    void SetCurrentRound(int32_t round) { Set(&SignInData::currentRound, round); }
    void SetConfigData(SignInConfigData config) { Set(&SignInData::configData, std::move(config)); }

private:
    // The pointer to a member lets one template serve fields of different types. `T` is deduced
    // from both arguments, so a mismatch doesn't compile.
    template<class T> void Set(T SignInData::*member, T value)
    {
        Model().*member = std::move(value);
        Save();
    }
};

} // namespace NerioGame
