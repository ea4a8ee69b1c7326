#pragma once

namespace NerioGame {

// Stands for the advert that was shown when the game last ended: there was none.
struct AdHelper
{
    static void RecoardIfHasPersistence() {}
    static void RecoardIfHasPersistenceClose() {}
};

} // namespace NerioGame
