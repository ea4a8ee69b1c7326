/*
 * Reads the build's addresses and access values from GameEntry::Config(), each under a key that
 * equals the function's name. Nothing is kept between calls, and the config is used without a
 * test, so it must exist before the first call.
 */
#include "game/framework/constant.h"

#include "game/framework/game_entry.h"

namespace NerioGame {

std::string Constant::Config::URL_Privacy_Policy()
{
    return GameEntry::Config()->GetString("URL_Privacy_Policy");
}

std::string Constant::Config::URL_User_Agreement()
{
    return GameEntry::Config()->GetString("URL_User_Agreement");
}

std::string Constant::Config::URL_Terms_Of_Use()
{
    return GameEntry::Config()->GetString("URL_Terms_Of_Use");
}

std::string Constant::Config::FeedBack_Email()
{
    return GameEntry::Config()->GetString("FeedBack_Email");
}

std::string Constant::Config::WebHost()
{
    return GameEntry::Config()->GetString("WebHost");
}

std::string Constant::Config::WebAccessToken()
{
    return GameEntry::Config()->GetString("WebAccessToken");
}

} // namespace NerioGame
