/*
 * Tests the lending of prefab copies, from a single pool up to the figures of the characters. A
 * pool makes copies ahead and hands them out again after their return; the manager finds a pool by
 * its key and treats the large character figures apart, keeping one at a time. Loading runs in the
 * background, so tests write small tables and assets into a temporary folder and call Settle to
 * let the answers arrive. The order of events is read from notes that the figures and callbacks
 * leave.
 */
#include "game/dressup/prefab_pool_manager.h"

#include "app/framework.h"
#include "engine/animation/skeleton.h"
#include "engine/core/error.h"
#include "engine/core/main_thread.h"
#include "game/data/data_table_extension.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/framework/game_entry.h"
#include "game/story/model/story_part.h"
#include "game/story/procedure_story.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

class Petal : public ActivatablePoolPrefabBase
{
    FIELDS(Petal, ActivatablePoolPrefabBase)
};
REGISTER_TYPE(Petal);

// Notes its making, each lending and its end, so that a test can tell a figure that was used again
// from a new one.
class Figure : public ActivatablePoolPrefabBase
{
    FIELDS(Figure, ActivatablePoolPrefabBase)
public:
    void OnSpawn(PrefabPoolManager& ppm) override
    {
        ActivatablePoolPrefabBase::OnSpawn(ppm);
        Note(Name() + ".spawned");
    }

protected:
    void Created() override { Note(Name() + ".made"); }
    void Destroyed() override { Note(Name() + ".gone"); }
};
REGISTER_TYPE(Figure);

struct PrefabPoolTest : EngineTest
{
    PrefabPoolTest()
    {
        Assets::AddFolder(content.path);
        app::Framework::Add<app::Events>();
        app::Framework::Add<app::DataTables>();
    }
    // All sources get the same key, 5, so a second one always collides with the first in the
    // manager.
    Petal& MakeSource()
    {
        auto source = Object::Create("Petal").Add<Petal>();
        source->AssetId = 5;
        return *source;
    }
    void LoadTable(const char* rowClass, std::string_view rows)
    {
        Files::Write(content / Format("{0}.txt", rowClass), rows);
        GameEntry::DataTable()->Load(*app::RowClass::Find(rowClass), "", Format("Assets/{0}.txt", rowClass));
        Settle();
    }
    // Background work is finished first and a step follows, in which its results reach the main
    // thread. Answers to loads appear in the notes only after this.
    void Settle()
    {
        Background::Finish();
        Step();
    }
    void WriteCharacters()
    {
        // The tail of a row, shared by both characters. Only {1} stands in it, so the name is the
        // second argument of Format and the first is left empty.
        std::string rest = "|0|||{1}||||0|0|1|0|||1,1,1|0,0,0|0,0,0|1,1,1|0,0,0|0,0,0|1|1|0,0,0|0,0,0|0,0,0|\n";
        LoadTable("DRCharacters", Format("|1|7001" + rest, "", "Woman") + Format("|2|6001" + rest, "", "Dog"));
        for (auto name : {"Woman", "Dog"}) {
            Files::CreateFolder(content / "GameMain/ArtResources");
            Files::Write(content / Format("GameMain/ArtResources/{0}.xml", name),
                         Format(R"(<object name="{0}"><Figure/></object>)", name));
        }
        // The pools are set up after the table and the prefabs exist.
        pools.Init();
    }

    TestFolder content;
    PrefabPoolManager& pools = PrefabPoolManager::Instance();
};

TEST_F(PrefabPoolTest, GrowsWhenItIsEmptyAndLendsTheLastReturnedFirst)
{
    PrefabPool pool;
    // Without a source the pool can't be set up, and asking it for a copy is an error rather than
    // a null result.
    EXPECT_FALSE(pool.Initialize(pools.Owner(), pools, false));
    EXPECT_THROW(pool.New(pools), Error);

    pool.PrefabSource = MakeSource();
    ASSERT_TRUE(pool.Initialize(pools.Owner(), pools, false));
    // The text gives the total, the copies in use and the free ones. Ten are made ahead.
    EXPECT_EQ(pool.ToString(), "Petal T10-U0:F10");
    std::vector<PoolPrefabBase*> lent;
    // One more than the pool holds, so the last call has to make a copy.
    for (int i = 0; i < 11; ++i) lent.push_back(&pool.New(pools));
    EXPECT_EQ(lent[0]->Owner().Parent(), &pools.Owner());
    EXPECT_EQ(lent[10]->Owner().Parent(), pools.Owner().Parent()) << "one that was made later";
    EXPECT_TRUE(lent[10]->Owner().IsActive());

    for (auto* copy : lent) pool.Delete(*copy, pools, pools.Owner());
    // A second return must not add the copy to the free ones again, or it could be lent to two
    // users at once. The count therefore stays at 11, and the copy doesn't move to the front
    // either: the next one lent is still the last that was really returned.
    pool.Delete(*lent[3], pools, pools.Owner()); // it is back already
    EXPECT_EQ(pool.ToString(), "Petal T11-U0:F11");
    EXPECT_FALSE(lent[10]->Owner().IsActive());
    EXPECT_EQ(&pool.New(pools), lent[10]);

    // Purging destroys the ten free copies and spares the one that is lent.
    pool.Purge();
    EXPECT_EQ(pool.ToString(), "Petal T1-U1:F0");
}

TEST_F(PrefabPoolTest, ATemplateWhoseKeyIsTakenGetsAnother)
{
    EXPECT_FALSE(pools.Spawn(5));
    // False means that the template kept its own key; the pool is made all the same. The next two
    // find 5 taken, get true and a new key that counts up from the lowest integers.
    EXPECT_FALSE(pools.CreatePool(MakeSource(), 2, true));
    Petal &second = MakeSource(), &third = MakeSource();
    EXPECT_TRUE(pools.CreatePool(second, 2, false));
    EXPECT_TRUE(pools.CreatePool(third, 2, false));
    EXPECT_EQ(second.AssetId, -2147483647);
    EXPECT_EQ(third.AssetId, -2147483646);

    auto petal = pools.Spawn(third.AssetId);
    // Copies carry the replaced key too, which lets Despawn take them back to the right pool.
    EXPECT_EQ(petal->AssetId, third.AssetId);
    pools.Despawn(*petal);
    EXPECT_FALSE(petal->Owner().IsActive());
    // Three pools of two copies each, whether lent or not.
    EXPECT_EQ(pools.GetTotalCount(), 6);
}

TEST_F(PrefabPoolTest, OneFigureIsShownAtATime)
{
    WriteCharacters();
    auto woman = pools.SpawnObj(7001);
    EXPECT_EQ(TakeNotes(), "Woman(Clone).made Woman(Clone).spawned");
    // Returning a figure only hides it. The next request for the same one gets the same object,
    // with a "spawned" note but no "made".
    pools.Despawn(*woman);
    EXPECT_FALSE(woman->Owner().IsActive());
    EXPECT_EQ(pools.SpawnObj(7001), woman);
    EXPECT_TRUE(woman->Owner().IsActive());
    EXPECT_EQ(TakeNotes(), "Woman(Clone).spawned");

    pools.CreatePool(MakeSource(), 1, false);
    pools.Despawn(*pools.Spawn(5));
    EXPECT_TRUE(woman->Owner().IsActive()) << "what leaves beside her doesn't take her along";

    // Asking for another figure destroys the old one before the new one is made, so two never
    // exist together.
    pools.SpawnObj(6001);
    EXPECT_EQ(TakeNotes(), "Woman(Clone).gone Dog(Clone).made Dog(Clone).spawned");
    // No character has this prefab.
    EXPECT_THROW(pools.SpawnObj(1), Error);
}

// Runs over the loaded character and chapter tables instead of rows written here, so a new row
// with a missing figure or character fails this test.
TEST_F(PrefabPoolTest, EveryCharacterHasAFigureAndEveryChapterACharacter)
{
    for (auto table : {"Characters", "StoryTaskDB"})
        DataTableExtension::LoadDataTable(*GameEntry::DataTable(), table, true);
    Settle();
    pools.Init();
    auto characters = GameEntry::DataTable()->Get<DRCharacters>().Rows();
    auto chapters = GameEntry::DataTable()->Get<DRStoryTaskDB>().Rows();
    EXPECT_FALSE(characters.empty() || chapters.empty());
    for (DRCharacters* character : characters) {
        auto figure = pools.SpawnObj(character->PrefabID);
        EXPECT_EQ(figure->AssetId, character->PrefabID);
        EXPECT_TRUE(figure->Get<SkeletonPlayer>()->Data());
    }
    // Drops what was noted so far, because each chapter below must leave exactly one note.
    TakeNotes();
    for (DRStoryTaskDB* chapter : chapters) {
        pools.PreloadCharacData(chapter->Id, [] { Note("figure"); });
        Settle();
        EXPECT_EQ(TakeNotes(), "figure") << chapter->Id;
    }
}

TEST_F(PrefabPoolTest, TheNextChaptersFigureAndStoryAreLoadedAhead)
{
    WriteCharacters();
    // Chapter 1 leads to a config that names character 2, whose prefab is the dog. The config of
    // chapter 2 doesn't exist, and chapter 3 has no row.
    LoadTable("DRStoryTaskDB", "|1|Chapter1.json|Story1.json|1|1\n|2|None.json|None|1|2\n");
    Files::CreateFolder(content / "GameMain/ArtResources/DataTables");
    Files::Write(content / "GameMain/ArtResources/DataTables/Chapter1.json", R"({"characterID":2,"sections":[]})");
    Files::Write(content / "GameMain/ArtResources/Story1.json", "{}");

    auto tellFigure = [](Ptr<Template> figure, const AssetAnswer&) { Note(figure ? figure->name : "no figure"); };
    auto tellStory = [](Ptr<StoryPart> story) { Note(story ? "story" : "no story"); };
    ExpectError("LoadTaskData-result=NotExist");
    ExpectError("LoadTaskData-part=null");
    for (int chapter = 1; chapter <= 3; ++chapter) pools.PreloadCharacData(chapter, tellFigure);
    // Failures are answered within the call, while the one figure that can be loaded arrives only
    // after Settle.
    EXPECT_EQ(TakeNotes(), "no figure no figure");
    Settle();
    EXPECT_EQ(TakeNotes(), "Dog");

    ProcedureStory::PreloadStoryPartAsset(1, tellStory);
    // Again a chapter without a row gets its answer at once, before the story of chapter 1 that
    // was asked for earlier.
    ProcedureStory::PreloadStoryPartAsset(3, tellStory);
    EXPECT_EQ(TakeNotes(), "no story");
    Settle();
    EXPECT_EQ(TakeNotes(), "story");
}

} // namespace
} // namespace NerioGame
