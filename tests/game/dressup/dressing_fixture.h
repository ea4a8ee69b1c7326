#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "app/data_table.h"
#include "game/data/rows/dr_characters.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/framework/game_entry.h"
#include "tests/game/player/player_fixture.h"

namespace NerioGame {

// A player, and small tables of the test's own.
class DressingFixture : public PlayerFixture
{
protected:
    DressingFixture();

    template<class Row> void LoadTable(const std::vector<Row>& rows)
    {
        auto& type = engine::TypeOf<Row>();
        std::string text;
        for (const Row& row : rows) text += LineOf(type, const_cast<Row*>(&row));
        LoadText(type.shortName, text);
    }
    void Write(std::string_view path, std::string_view text); // writes an asset

    // A row with "-1.0", which means "nothing", in all columns that the test doesn't need
    static DRTasks Task(int32_t id, int32_t section, int32_t type, std::vector<int32_t> skins);
    static DRSkins SkinOf(int32_t id, std::string path, int32_t section, int32_t type);

private:
    static std::string LineOf(const engine::TypeInfo& type, void* row);
    void LoadText(std::string_view rowClass, const std::string& text);

    engine::TestFolder m_assets;
};

} // namespace NerioGame
