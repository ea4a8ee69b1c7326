#pragma once

namespace NerioGame {

// Compares downloaded bundles with the archives that they were unpacked from, and says what it found.
struct BundleCheck
{
    static void Run();
};

} // namespace NerioGame
