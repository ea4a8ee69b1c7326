/*
 * Turns rows that a test builds in code into table files and loads them the way the game loads its
 * own. LoadTable in the header joins the lines of LineOf into one text, and LoadText writes it to
 * a folder of the test and has the data table read it back. The rows thus pass through the real
 * parser.
 */
#include "tests/game/dressup/dressing_fixture.h"

#include <algorithm>
#include <filesystem>

#include "engine/assets/assets.h"
#include "engine/core/main_thread.h"
#include "engine/io/files.h"

namespace NerioGame {

using namespace engine;

namespace {

// Writes a value as a table's column: a list as "1,99", an empty list as "0". A literal printed as
// "1 2 3" becomes "1,2,3", while other text keeps its spaces.
std::string ColumnOf(const ValueType& type, void* value)
{
    std::string text;
    if (auto* list = dynamic_cast<const ListType*>(&type)) {
        for (size_t i = 0; i < list->Size(value); ++i)
            text += (i > 0 ? "," : "") + list->Inner().ToText(list->At(value, i));
        return text.empty() ? "0" : text;
    }
    text = type.ToText(value);
    if (type.kind == ValueType::Kind::Literal) std::ranges::replace(text, ' ', ',');
    return text;
}

} // namespace

DressingFixture::DressingFixture()
{
    Assets::AddFolder(m_assets.path);
}

void DressingFixture::Write(std::string_view path, std::string_view text)
{
    std::filesystem::path file = m_assets / std::string(path);
    std::filesystem::create_directories(file.parent_path());
    Files::Write(file, text);
}

std::string DressingFixture::LineOf(const TypeInfo& type, void* row)
{
    std::string line;
    // The columns follow the order of the type's fields, and each has its bar in front, so a line
    // starts with one.
    for (const Field& field : type.fields) line += "|" + ColumnOf(field.type, field.address(row));
    return line + "\n";
}

void DressingFixture::LoadText(std::string_view rowClass, const std::string& text)
{
    std::string file = std::string(rowClass) + ".txt";
    Write(file, text);
    // The folder was added as a source of assets, so the file is found under "Assets/" and its
    // name. The row class must be registered, as the result of Find is used directly.
    GameEntry::DataTable()->Load(*app::RowClass::Find(rowClass), "", "Assets/" + file);
    // Once both are done the table is complete, so a test can use its rows right after LoadTable.
    Background::Finish();
    Step();
}

DRTasks DressingFixture::Task(int32_t id, int32_t section, int32_t type, std::vector<int32_t> skins)
{
    DRTasks task;
    task.Id = id;
    task.SkinsArr = std::move(skins);
    task.SceneType = section;
    task.Type = type;
    task.AnimationName = task.AnimationSkinPath = task.AnimationSkinPath2 = task.AnimationSkinPath3 = "-1.0";
    return task;
}

DRSkins DressingFixture::SkinOf(int32_t id, std::string path, int32_t section, int32_t type)
{
    DRSkins skin;
    skin.Id = id;
    skin.SkinPath = std::move(path);
    skin.SceneType = section;
    skin.Type = type;
    skin.SkinAnimationName = skin.AnimationSkinPath = skin.RelySkinPath = skin.RemoveSkinPath = "-1.0";
    return skin;
}

} // namespace NerioGame
