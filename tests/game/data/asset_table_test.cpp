/*
 * Follows an asset number to a loaded asset: XML rows become asset infos, a static registry picks
 * the provider that answers, and sounds, sprites and files are then looked up. The first tests
 * build small tables of their own, while those for sounds and sprites register the shipped table
 * before they ask for anything. Asynchronous loads deliver their results only after
 * Background::Finish and a Step, so tests must run both before they look.
 */
#include "app/framework.h"
#include "engine/core/main_thread.h"
#include "game/data/asset_load_helper.h"
#include "game/data/asset_table_xml_provider.h"
#include "game/data/asset_utility.h"
#include "game/data/data_table_extension.h"
#include "game/data/rows/dr_sound.h"
#include "game/data/spare/resource_extension.h"
#include "game/data/sprite_atlas_manager.h"
#include "game/framework/game_entry.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

struct AssetTableTest : EngineTest
{
    static void UseShippedTable()
    {
        // The table is itself an asset, so it has to be loaded by its path: numbers can't be
        // resolved through it before it is registered.
        AssetTableXMLProvider::CreateAndRegister(
            Assets::Load<BytesAsset>(AssetUtility::GetAssetTable("AssetTable"))->Text());
    }
};

TEST_F(AssetTableTest, GivesWhatTheFileSays)
{
    // Number 12 occurs twice and the first row wins, which is why the name below is Main and not
    // Other. The count is still 5, because it counts rows and not distinct numbers.
    AssetTableXMLProvider provider(R"(<AssetTable>
        <AssetInfo AID="12" NWE="Main" GID="ab-cd" BDN="ui\common/main" RPA="Assets/GameMain/ArtResources/UI" EXT="PNG"/>
        <AssetInfo AID="12" NWE="Other"/>
        <AssetInfo AID="007" NWE="Lost"/>
        <AssetInfo AID="13" NWE="Main" RPA="Assets/GameMain/Resources/Atlas" EXT="spriteatlas"/>
        <AssetInfo AID="14" NWE="Main" RPA="Assets/GameMain/Resources"/>
    </AssetTable>)");
    EXPECT_EQ(provider.AssetCount(), 5);
    auto info = provider.AssetInfoByAssetID(12);
    // Values are normalised on reading: the GUID loses its hyphen, the extension becomes lower
    // case, and both kinds of slash in ui\common/main turn into underscores.
    EXPECT_EQ(info->ToString(), "[AssetInfo:\n AssetID=12, GUID=abcd,\n Name=Main.png,\n NameWithoutExtension=Main,\n "
                                "Extension=png,\n BundleName=ui_common_main,\n "
                                "ProjectPath=Assets/GameMain/ArtResources/UI/Main.png,\n "
                                "ResourcePath=Assets/GameMain/ArtResources/UI/Main\n]");
    // Compares pointers: a second lookup must hand out the same info again.
    EXPECT_EQ(provider.AssetInfoByAssetID(12), info);
    // The row with 007 is not found as 7, so leading zeros make a row unreachable by number.
    EXPECT_FALSE(provider.AssetInfoByAssetID(7));
    // A sprite atlas gets no extension in its project path, unlike Main.png above.
    EXPECT_EQ(provider.AssetInfoByAssetID(13)->ProjectPath(), "Assets/GameMain/Resources/Atlas/Main");
    // The resource path starts behind "Resources/", which leaves Atlas/Main.
    EXPECT_EQ(provider.AssetInfoByAssetID(13)->ResourcePath(), "Atlas/Main");
    // Here the folder ends with Resources and nothing follows it, so nothing is cut off and the
    // whole path stays.
    EXPECT_EQ(provider.AssetInfoByAssetID(14)->ResourcePath(), "Assets/GameMain/Resources/Main");
    EXPECT_THROW(provider.ClearAll(), Error);
}

TEST_F(AssetTableTest, WithoutAssetsKnowsNone)
{
    // Missing nodes are reported as errors but don't throw; the provider stays usable and is
    // empty.
    ExpectError("Can not find 'AssetTable' node in AssetTable.");
    ExpectError("Can not find 'AssetInfo' node in AssetTable.");
    EXPECT_FALSE(AssetTableXMLProvider("<Other/>").AssetInfoByAssetID(1));
    EXPECT_EQ(AssetTableXMLProvider("<AssetTable/>").AssetCount(), 0);
}

TEST_F(AssetTableTest, AWritableProviderHidesTheOthers)
{
    auto provider = [](const char* name) {
        return std::make_shared<AssetTableXMLProvider>(
            Format(R"(<AssetTable><AssetInfo AID="1" NWE="{0}"/></AssetTable>)", name));
    };
    // All three tables describe number 1, so the name alone tells which provider has answered.
    auto first = provider("first"), second = provider("second");
    AssetTable::RegisterProvider(first);
    AssetTable::RegisterProvider(second);
    // Registered last, yet it answers only once both writable providers are gone. Among the
    // writable ones the latest comes first.
    AssetTable::RegisterReadonlyProvider(provider("third"));
    EXPECT_EQ(AssetTable::AssetInfoByAssetID(1)->Name(), "second");
    EXPECT_THROW(AssetTable::RegisterProvider(first), Error);
    AssetTable::UnregisterProvider(second);
    EXPECT_EQ(AssetTable::AssetInfoByAssetID(1)->Name(), "first");
    AssetTable::UnregisterProvider(first);
    EXPECT_EQ(AssetTable::AssetInfoByAssetID(1)->Name(), "third");
    EXPECT_THROW(AssetTable::UnregisterProvider(first), Error);
}

TEST_F(AssetTableTest, EverySoundOfTheTableIsThere)
{
    UseShippedTable();
    app::Framework::Add<app::Events>();
    DataTableExtension::LoadDataTable(*app::Framework::Add<app::DataTables>(), "Sound", true);
    Background::Finish();
    Step();
    auto sounds = GameEntry::DataTable()->Get<DRSound>().Rows();
    // Without a lower bound, an empty table would pass, since the loop below would check nothing.
    EXPECT_GT(sounds.size(), 20u);
    for (DRSound* sound : sounds) EXPECT_TRUE(ResourceExtension::HasAsset(sound->AssetId)) << sound->Id;
}

TEST_F(AssetTableTest, SpritesAreFoundByTheirAtlas)
{
    UseShippedTable();
    auto& atlases = SpriteAtlasManager::Instance();
    EXPECT_TRUE(atlases.GetSprite(AtlasID::AtlasHomeUI, "coin"));
    EXPECT_FALSE(atlases.GetSprite(AtlasID::AtlasHomeUI, "unheard"));
    EXPECT_FALSE(atlases.GetSprite(40003, "coin"));
}

TEST_F(AssetTableTest, LoadedAssetsAreKeptUntilTheyAreGivenBack)
{
    TestFolder folder;
    Assets::AddFolder(folder.path);
    Files::Write(folder / "part.bytes", "x");
    auto& helper = AssetLoadHelper::Instance();
    auto load = [&](std::string_view path) {
        // The note is taken when the callback runs, so empty notes right after a load prove that
        // it hasn't run yet.
        helper.LoadAssetAsync<BytesAsset>(path, Bind(this, [](Ptr<BytesAsset> asset) { Note(asset->Text()); }));
    };
    auto settle = [&] {
        Background::Finish();
        Step();
        return TakeNotes();
    };
    load("Assets/part.bytes");
    EXPECT_EQ(TakeNotes(), "");
    EXPECT_EQ(settle(), "x");
    load("Assets/part.bytes");
    EXPECT_EQ(TakeNotes(), ""); // never inside the call, also when it's there
    EXPECT_EQ(settle(), "x");
    helper.UnloadAsset("Assets/part.bytes");
    load("Assets/part.bytes");
    EXPECT_EQ(TakeNotes(), "");
    EXPECT_EQ(settle(), "x");

    // The short name is completed to a full prefab path, and the answer carries that path.
    AssetUtility::LoadGameObjectAsync("lost", {}, {},
                                      Bind(this, [this](const AssetAnswer& answer) { Note(answer.path); }));
    EXPECT_EQ(settle(), "Assets/GameMain/ArtResources/lost.prefab");

    // A failed load reports an error and leaves the callback uncalled. The callback above relies
    // on this, as it uses the asset without a check.
    ExpectError("AssetLoadHelper.LoadAssetAsync(Assets/lost.bytes) Failed! ");
    load("Assets/lost.bytes");
    EXPECT_EQ(settle(), "");
}

} // namespace
} // namespace NerioGame
