#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "app/data_table.h"
#include "engine/core/math.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct DataTableExtension
{
    static constexpr std::string_view DataRowClassPrefixName = "NerioGame::DR";

    // "Tasks_Extra" holds rows of `DRTasks` and becomes the table "Extra" of them. What has no row class isn't loaded,
    // and no event follows. Otherwise one comes that carries the user data.
    static void LoadDataTable(app::DataTables& dataTables, std::string_view dataTableName, bool fromBytes,
                              Any userData = {});

    // Values of several numbers in a column: "1,0.5". More numbers than the value has are ignored, fewer raise.
    static Color32 ParseColor32(std::string_view value);
    static Color ParseColor(std::string_view value);
    static Quat ParseQuaternion(std::string_view value);
    static Box ParseRect(std::string_view value);
    static Vec2 ParseVector2(std::string_view value);
    static Vec3 ParseVector3(std::string_view value);
    static Vec4 ParseVector4(std::string_view value);
    static std::vector<int32_t> ParseInt32Array(std::string_view value);
};

} // namespace NerioGame
