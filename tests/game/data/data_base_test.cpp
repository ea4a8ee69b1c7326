/*
 * Checks when a DataBase counts as ready, with events fired by hand in place of a real load. It is
 * ready before Preload has asked for anything, and afterwards again once a loaded event has
 * arrived that carries the DataBase itself as userData.
 */
#include "game/data/spare/data_base.h"

#include "app/framework.h"
#include "game/framework/game_entry.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct Wardrobes : DataBase
{
    void OnPreload() override { LoadDataTable("Wardrobe"); }
};

using DataBaseTest = EngineTest;

TEST_F(DataBaseTest, IsReadyWhenItsOwnLoadsHaveSucceeded)
{
    app::Framework::Add<app::Events>();
    Wardrobes wardrobes;
    EXPECT_TRUE(wardrobes.IsPreloadReady());
    wardrobes.Preload();
    EXPECT_FALSE(wardrobes.IsPreloadReady());

    app::DataTableFailed failed;
    failed.name = "Wardrobe";
    failed.path = "Assets/GameMain/ArtResources/DataTables/Wardrobe.bytes";
    failed.error = "gone";
    GameEntry::Event()->FireNow(failed); // somebody else has asked for this one
    // Name and path are unchanged; userData alone makes this failure its own, and only now is an
    // error expected.
    failed.userData = Ref<Wardrobes>(&wardrobes);
    ExpectError("Can not load data table 'Wardrobe' from 'Assets/GameMain/ArtResources/DataTables/Wardrobe.bytes' with "
                "error message 'gone'.");
    GameEntry::Event()->FireNow(failed);

    app::DataTableLoaded loaded;
    loaded.path = failed.path;
    GameEntry::Event()->FireNow(loaded);
    // Neither its own failure nor somebody else's success makes it ready.
    EXPECT_FALSE(wardrobes.IsPreloadReady());
    loaded.userData = failed.userData;
    GameEntry::Event()->FireNow(loaded);
    EXPECT_TRUE(wardrobes.IsPreloadReady());

    wardrobes.Load();
    // The same event logged an error above; after Load no further one is expected.
    GameEntry::Event()->FireNow(failed); // the table no longer listens
}

} // namespace
} // namespace NerioGame
