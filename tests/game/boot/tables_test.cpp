/*
 * Checks the shipped tables against the row classes that describe them, and the reader against
 * small samples. TablesTest goes through the registered row classes and loads their tables as the
 * game does; the event handlers note each outcome, and Load() returns the notes once the
 * background work and a step are done. RowsTest leaves out files and events and hands text or
 * bytes straight to the reader, so that both forms of a table can be compared value by value.
 */
#include <algorithm>
#include <filesystem>
#include <fstream>

#include "app/framework.h"
#include "app/table_reader.h"
#include "app/table_writer.h"
#include "engine/assets/assets.h"
#include "engine/core/main_thread.h"
#include "engine/core/text.h"
#include "engine/io/files.h"
#include "game/data/asset_utility.h"
#include "game/data/csv_localization_helper.h"
#include "game/data/data_table_extension.h"
#include "game/data/dr_excel_extend.h"
#include "game/data/rows/dr_special_task_spine.h"
#include "game/data/rows/dr_tasks.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/framework/game_entry.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;

// The name of a column's type in the tables' sources
std::string_view TypeNameOf(const ValueType& type)
{
    // Types are recognised by address, which relies on ValueTypeOf giving the same object for a
    // type each time. A type that isn't listed goes by its own name.
    static const std::pair<const ValueType*, std::string_view> names[] = {
        {&ValueTypeOf<int32_t>(), "int"},    {&ValueTypeOf<std::string>(), "text"},
        {&ValueTypeOf<bool>(), "bool"},      {&ValueTypeOf<float>(), "float"},
        {&ValueTypeOf<double>(), "double"},  {&ValueTypeOf<std::vector<int32_t>>(), "ints"},
        {&ValueTypeOf<Vec2>(), "vector2"},   {&ValueTypeOf<Vec3>(), "vector3"},
        {&ValueTypeOf<Color32>(), "colour"},
    };
    for (auto& [known, name] : names) {
        if (known == &type) return name;
    }
    return type.name;
}

class TablesTest : public EngineTest
{
protected:
    TablesTest()
    {
        // The events come first, because the subscriptions below need them.
        app::Framework::Add<app::Events>();
        tables = app::Framework::Add<app::DataTables>();
        GameEntry::Event()->Subscribe(app::DataTableLoaded::EventId(), Bind(this, &TablesTest::OnLoaded));
        GameEntry::Event()->Subscribe(app::DataTableFailed::EventId(), Bind(this, &TablesTest::OnFailed));
    }
    void OnLoaded(const app::EventArgs& args) { Note(static_cast<const app::DataTableLoaded&>(args).name); }
    void OnFailed(const app::EventArgs& args) { Note(static_cast<const app::DataTableFailed&>(args).error); }
    // Some tables have no source: the build makes them from other files.
    static std::filesystem::path SourceOf(const std::string& table)
    {
        std::filesystem::path written = std::filesystem::path(TABLE_SOURCES) / (table + ".txt");
        if (std::filesystem::exists(written)) return written;
        return std::filesystem::path(Files::AssetFolder()) / "../content-parts/Tables" / written.filename();
    }
    std::string Load(std::string_view name, bool fromBytes = true)
    {
        DataTableExtension::LoadDataTable(*tables, name, fromBytes);
        // The background work has to finish before the step that brings the events, and the notes
        // can be taken only after that. An empty result means that neither event came.
        Background::Finish();
        Step();
        return TakeNotes();
    }

    Ref<app::DataTables> tables;
};

TEST_F(TablesTest, HaveTheColumnsOfTheirRows)
{
    int count = 0;
    for (const app::RowClass* rowClass : app::RowClass::All()) {
        if (!rowClass->type.name.starts_with(DataTableExtension::DataRowClassPrefixName)) continue;
        // "DRTasks" becomes "Tasks", and a text field called Name adds "|Name text" to the header.
        // The whole line is compared, so the order of the columns counts as well as their names
        // and types.
        std::string name(rowClass->type.shortName.substr(2)), header = "#", first;
        for (const Field& field : rowClass->type.fields) {
            header.append("|").append(field.name).append(" ").append(TypeNameOf(field.type));
        }
        std::ifstream file(SourceOf(name));
        std::getline(file, first);
        EXPECT_EQ(first, header) << name;
        EXPECT_EQ(Load(name), name);
        ++count;
    }
    // Without this number the test would also pass if no row class were registered. It changes
    // with each table that is added or removed.
    EXPECT_EQ(count, 28);
}

// Columns such as "NameLocalID" hold keys of texts.
TEST_F(TablesTest, NameOnlyTextsThatExist)
{
    std::string path = AssetUtility::GetDictionaryAsset("uiText_English", false);
    app::Localization::Texts texts;
    CsvLocalizationHelper().ParseDictionary(path, *Files::Read(Assets::FileOf(path)), texts);
    for (const app::RowClass* rowClass : app::RowClass::All()) {
        if (!rowClass->type.name.starts_with(DataTableExtension::DataRowClassPrefixName)) continue;
        Load(rowClass->type.shortName.substr(2));
        for (app::DataRow* row : tables->Get(*rowClass->type.cppType)->Rows()) {
            for (const Field& field : rowClass->type.fields) {
                if (ToLower(field.name).find("localid") == std::string::npos) continue;
                // The value is turned into text whatever the column's type is, since the
                // dictionary's keys are texts. "-1" and "0" are accepted without an entry.
                std::string key = field.type.ToText(field.address(rowClass->address(*row)));
                EXPECT_TRUE(texts.Contains(key) || key == "-1" || key == "0")
                    << rowClass->type.shortName << " " << row->Id << " names the text " << key;
            }
        }
    }
}

TEST_F(TablesTest, EveryItemHasItsPicture)
{
    Load("Item");
    Load("ItemCollection");
    for (DRItem* item : tables->Get<DRItem>().Rows()) EXPECT_TRUE(Assets::Exists(item->IconM)) << item->IconM;
    for (DRItemCollection* look : tables->Get<DRItemCollection>().Rows()) {
        EXPECT_TRUE(Assets::Exists(look->Icon)) << look->Icon;
    }
}

TEST_F(TablesTest, WithoutARowClassAreNotLoaded)
{
    // A name without a row class ends quietly, with no event at all. "Item_Extra" does find the
    // class of "Item" by the part before the underscore and so gets as far as the missing file,
    // while a second underscore, as in "Item_B_C", already rules a name out.
    EXPECT_EQ(Load(""), "");
    EXPECT_EQ(Load("Unheard"), "");
    EXPECT_EQ(Load("Item_B_C"), "");
    EXPECT_EQ(Load("Item_Extra"), "Assets/GameMain/ArtResources/DataTables/Item_Extra.bytes: there is no such file");
}

struct RowsTest : EngineTest
{
    template<class T> std::vector<T*> Read(std::string_view file, bool isText)
    {
        const app::RowClass& rowClass = *app::RowClass::Find(ShortTypeName<T>());
        std::vector<app::DataRow*> rows;
        std::span bytes(reinterpret_cast<const uint8_t*>(file.data()), file.size());
        // What the reader returns keeps the rows alive, while the vector holds bare pointers.
        // Storing it in the fixture lets the rows of several reads be used until the test ends.
        storage.push_back(isText ? app::TableReader::ReadText(rowClass, file, rows)
                                 : app::TableReader::ReadBinary(rowClass, bytes, rows));
        std::vector<T*> typed;
        for (app::DataRow* row : rows) typed.push_back(static_cast<T*>(row));
        return typed;
    }
    std::vector<std::shared_ptr<void>> storage;
};

TEST_F(RowsTest, ComeFromBothForms)
{
    // The length is given because the zeros would otherwise end the text early. The literal is
    // split before "Coin" because its C is a hex digit and would be drawn into the escape before
    // it.
    constexpr std::string_view bytes("\x0d\0\0\0\x01\x07\x03\0\0\x01\x01\x01\x01\x02\x04"
                                     "Coin\x09Icon/coin",
                                     29);
    for (DRItem* item : {Read<DRItem>(bytes, false).at(0), Read<DRItem>("|3|Coin|0|1|1|Icon/coin|1", true).at(0)}) {
        EXPECT_EQ(item->Id, 3);
        EXPECT_EQ(item->Name, "Coin");
        EXPECT_EQ(item->Type, 0);
        EXPECT_EQ(item->Priority, 1);
        EXPECT_EQ(item->Group, 1);
        EXPECT_EQ(item->IconM, "Icon/coin");
        EXPECT_EQ(item->Style, 1);
    }
}

TEST_F(RowsTest, HoldValuesOfSeveralNumbers)
{
    // The position has four numbers and the last is ignored. Too few numbers, an empty list or a
    // colour part above 255 are errors, as the lines below show.
    auto figure = Read<DRSpecialTaskSpine>("|1|Mask|base|1,-2.5,0,9|1,1,1|-1.0|FALSE|-1.0|255,0,7,255", true).at(0);
    EXPECT_EQ(figure->Position, Vec3(1, -2.5f, 0));
    EXPECT_EQ(figure->HomeBgColor, (Color32{255, 0, 7, 255}));
    EXPECT_EQ(DataTableExtension::ParseInt32Array("5"), std::vector{5});
    EXPECT_THROW(DataTableExtension::ParseInt32Array(""), Error);
    EXPECT_THROW(DataTableExtension::ParseVector3("1,2"), Error);
    EXPECT_THROW(DataTableExtension::ParseColor32("1,2,3,256"), Error);
}

TEST_F(RowsTest, HoldListsOfAtLeastOneNumber)
{
    constexpr std::string_view text = "|10401|2001|1|1|101|20|2|-1|350|card|story|worn|1|0|0|102,300";
    // The writer isn't told any column names, so the calls must follow the order of the columns in
    // the text above. A list is written as its length and then its numbers, here 2, 102 and 300.
    app::TableWriter writer;
    writer.BeginRow();
    for (int32_t value : {10401, 2001, 1, 1, 101, 20, 2, -1, 350}) writer.Whole(value);
    for (auto path : {"card", "story", "worn"}) writer.Text(path);
    for (int32_t value : {1, 0, 0}) writer.Whole(value);
    for (int32_t value : {2, 102, 300}) writer.Fixed(value);
    for (DRWardrobe* part : {Read<DRWardrobe>(text, true).at(0), Read<DRWardrobe>(writer.Finish(), false).at(0)}) {
        EXPECT_EQ(part->PriceType, -1);
        EXPECT_EQ(part->SkinPathWardrobe, "worn");
        EXPECT_EQ(part->ExclusivePart, (std::vector{102, 300}));
    }
    // Cutting after the last bar leaves the list's column in place but empty.
    EXPECT_THROW(Read<DRWardrobe>(text.substr(0, text.rfind('|') + 1), true), Error);
}

TEST_F(RowsTest, OrderItemsByGroupAndPriority)
{
    // The group decides first and the priority second: 101 has group 1 and priority 3, 2 has group
    // 1 and priority 9, and 1 comes last with group 2 despite its priority of 5.
    auto items = Read<DRItem>("|1|a|2|5|2|a|1\n|2|b|2|9|1|b|1\n|101|c|2|3|1|c|1", true);
    std::ranges::sort(items, [](auto* a, auto* b) { return DRExcelExtend::SortServerItemData(*a, *b) < 0; });
    EXPECT_EQ(items[0]->Id, 101);
    EXPECT_EQ(items[1]->Id, 2);
    // Both items are of type 2, so the type alone doesn't decide about the tag.
    EXPECT_FALSE(DRExcelExtend::HasInfiniteTag(*items[0]));
    EXPECT_TRUE(DRExcelExtend::HasInfiniteTag(*items[1]));
}

TEST_F(RowsTest, FindNumberedColumns)
{
    DRTasks task;
    task.AnimationSkinPath2 = "two";
    // These columns are numbered from 2. The plain getter takes that number, the one ending in At
    // takes a position from 0, so position 0 is column 2 and the number 1 is refused.
    task.AnimationSkinPath3 = "three";
    EXPECT_EQ(task.AnimationSkinPathCount(), 2);
    EXPECT_EQ(task.GetAnimationSkinPath(3), "three");
    EXPECT_EQ(task.GetAnimationSkinPathAt(0), "two");
    auto errorOf = [](auto call) -> std::string {
        try {
            call();
        } catch (const Error& error) {
            return error.what();
        }
        // A call that doesn't throw gives a text too, so that the comparison fails with a readable
        // message.
        return "none";
    };
    EXPECT_EQ(errorOf([&] { task.GetAnimationSkinPath(1); }), "GetAnimationSkinPath with invalid id '1'.");
    EXPECT_EQ(errorOf([&] { task.GetTaskFeedBackAt(4); }), "GetTaskFeedBackAt with invalid index '4'.");
}

} // namespace
} // namespace NerioGame
