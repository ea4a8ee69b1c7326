#pragma once

#include "app/data_table.h"
#include "game/data/numbered_columns.h"

namespace NerioGame {

// One group of an experiment.
struct DRABExp : app::DataRow
{
    FIELDS(DRABExp, DataRow, Div, ExpGroup, Remark, Desc, OffLineiOS, OffLineAndroid, RealExp, DivValue1, DivValue2,
           DivValue3, DivValue4)
    NUMBERED_COLUMNS(DivValue, 1, DivValue1, DivValue2, DivValue3, DivValue4)

    std::string Div; // the experiment
    int32_t ExpGroup = 0;
    std::string Remark;
    std::string Desc;
    int32_t OffLineiOS = 0;     // a fixed group; -1: none
    int32_t OffLineAndroid = 0; // a fixed group; -1: the live experiment decides
    int32_t RealExp = 0;        // 0: not live
    std::string DivValue1;      // "parameter=value"; "-1.0": none
    std::string DivValue2;
    std::string DivValue3;
    std::string DivValue4;
};

} // namespace NerioGame
