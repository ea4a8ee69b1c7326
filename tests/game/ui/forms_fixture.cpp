/*
 * Builds a small game whose screens are files written into a test folder. The constructor adds the
 * folder and the services first, then writes a template per row and one table that lists them,
 * loads the table and settles. Only then does it begin to listen, so Hear notes in m_events what
 * the test itself opens and closes.
 */
#include "tests/game/ui/forms_fixture.h"

#include "engine/core/fields.h"

namespace NerioGame {

using namespace engine;

namespace {

class PlainForm : public UGuiForm
{
    FIELDS(PlainForm, UGuiForm)
};
REGISTER_TYPE(PlainForm);

// The asset of a form is named like its id.
struct AssetsByName : IAssetTableProvider
{
    Ptr<const AssetInfo> AssetInfoByAssetID(int id) override
    {
        auto& info = infos[id];
        // Made on the first request and then kept in the map, so a repeated request gets the same
        // pointer. Id 10002 gets an asset named "10002", the name its template is written under.
        if (!info) info = std::make_unique<AssetInfo>(id, "", std::to_string(id), "", "Assets", AssetExtension::prefab);
        return info.get();
    }
    int AssetCount() const override { return static_cast<int>(infos.size()); }
    void Reload() override {}
    std::string ToString() const override { return "assets by name"; }

    std::map<int, std::unique_ptr<AssetInfo>> infos;
};

} // namespace

FormsFixture::FormsFixture(std::initializer_list<Row> forms)
{
    engine::Assets::AddFolder(content.path);
    AssetTable::RegisterReadonlyProvider(std::make_shared<AssetsByName>());
    app::Framework::Add<app::Events>();
    app::Framework::Add<app::Settings>();
    app::Framework::Add<app::Sounds>();
    app::Framework::Add<app::DataTables>();
    app::Framework::Add<app::Forms>()->SetMainCanvas(*Object::Create("Canvas").Add<Canvas>());
    GameEntry::UI()->AddGroup("Dialog-0", 1);

    std::string table;
    for (const Row& row : forms) {
        Files::Write(content / Format("{0}.xml", row.id),
                     Format(R"(<object name="Form{0}" rect="stretch"><PlainForm/></object>)", row.id));
        // Row gives isExclusive before allowsMany, but the table has them the other way round.
        table += Format("|{0}|Form|Dialog|0|{1}|False|{2}\n", row.id, row.allowsMany, row.isExclusive);
    }
    Files::Write(content / "UIForm.txt", table);
    GameEntry::DataTable()->Load(*app::RowClass::Find("DRUIForm"), "", "Assets/UIForm.txt");
    Settle();

    auto& events = EventManager::Instance();
    events.AddEventListener(Constant::Event::UGUIFormOpen, Bind(this, [this](int form) { Hear(300, form); }));
    events.AddEventListener(Constant::Event::UGUIFormClose, Bind(this, [this](int form) { Hear(301, form); }));
}

void FormsFixture::Hear(int event, int form)
{
    m_events += Format(m_events.empty() ? "{0}({1})" : " {0}({1})", event, form);
}

} // namespace NerioGame
