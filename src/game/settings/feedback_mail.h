#pragma once

namespace NerioGame {

// A mail to the maker, which says how far the player is and on what phone.
struct FeedbackMail
{
    static void Write();
};

} // namespace NerioGame
