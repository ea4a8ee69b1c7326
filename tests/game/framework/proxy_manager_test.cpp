#include "game/framework/proxy_manager.h"

#include "app/data_table.h"
#include "app/framework.h"
#include "engine/core/fields.h"
#include "engine/io/preferences.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct Diary
{
    FIELDS(Diary, void, pages, title)

    int pages = 3;
    std::string title = "Mine";
};

class DiaryProxy : public ProxyOf<Diary>
{
public:
    explicit DiaryProxy(std::string_view name = "DiaryProxy") : ProxyOf(name) {}
    void Write(int pages)
    {
        Model().pages += pages;
        Save();
    }
    void OnRegister() override { Note("registered"); }
    void OnRemove() override { Note("removed"); }
    using ProxyOf::IsNew;
};

struct OtherProxy : BaseProxy
{
    OtherProxy() : BaseProxy("") {}
    void OnRegister() override {}
};

struct ProxyManagerTest : EngineTest
{
    ProxyManager& proxies = ProxyManager::Instance();
};

TEST_F(ProxyManagerTest, AModelIsStoredFromTheStartAndAfterEveryChange)
{
    DiaryProxy first;
    EXPECT_TRUE(first.IsNew());
    EXPECT_EQ(Preferences::GetText("DiaryProxy"), R"({"pages":3,"title":"Mine"})");
    first.Write(2);
    DiaryProxy second;
    EXPECT_FALSE(second.IsNew());
    EXPECT_EQ(second.Model().pages, 5);
}

TEST_F(ProxyManagerTest, AnUnreadableTextIsKeptAsideAndTheGameGoesOn)
{
    Preferences::SetText("DiaryProxy", R"({"pages":7,"tit)");
    ExpectError("DiaryProxy can't be read");
    EXPECT_EQ(DiaryProxy().Model().pages, 3);
    EXPECT_EQ(Preferences::GetText("DiaryProxy.unreadable"), R"({"pages":7,"tit)");
    EXPECT_EQ(Preferences::GetText("DiaryProxy"), R"({"pages":3,"title":"Mine"})");
}

TEST_F(ProxyManagerTest, ProxiesAreFoundByTheirName)
{
    EXPECT_FALSE(proxies.RetrieveProxy<DiaryProxy>("DiaryProxy"));
    EXPECT_FALSE(proxies.RemoveProxy("DiaryProxy"));
    proxies.RegisterProxy(std::make_unique<DiaryProxy>());
    proxies.RegisterProxy(std::make_unique<OtherProxy>());
    EXPECT_TRUE(proxies.RetrieveProxy<DiaryProxy>("DiaryProxy"));
    EXPECT_THROW(proxies.RetrieveProxy<DiaryProxy>("Proxy"), Error);
    EXPECT_EQ(TakeNotes(), "registered");

    // Replaces the first one, which isn't told that it is removed.
    proxies.RegisterProxy(std::make_unique<DiaryProxy>());
    EXPECT_EQ(TakeNotes(), "registered");
    EXPECT_EQ(proxies.RemoveProxy("DiaryProxy")->ProxyName(), "DiaryProxy");
    EXPECT_EQ(TakeNotes(), "removed");
    EXPECT_FALSE(proxies.HasProxy("DiaryProxy"));
}

TEST_F(ProxyManagerTest, TheGamesOwnExist)
{
    app::Framework::Add<app::DataTables>();
    proxies.InitProxy();
    for (auto name :
         {"UserProxy", "ThreeMatchProxy", "GatherItemActivityProxy", "InterAdProxy", "LockTaskDiamondProxy",
          "ItemProxy", "TaskAddCoinProxy", "StoryGiftProxy", "SpecialGiftProxy", "WardrobeProxy", "WardrobeOneProxy"}) {
        EXPECT_TRUE(proxies.HasProxy(name)) << name;
    }
}

} // namespace
} // namespace NerioGame
