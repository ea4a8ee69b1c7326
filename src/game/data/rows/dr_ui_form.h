#pragma once

#include "app/data_table.h"

namespace NerioGame {

// A screen: its template, its layer and its rules.
struct DRUIForm : app::DataRow
{
    FIELDS(DRUIForm, DataRow, AssetName, UIGroupName, UIResolution, AllowMultiInstance, PauseCoveredUIForm, Mutex)

    std::string AssetName;
    std::string UIGroupName;
    int32_t UIResolution = 0;
    bool AllowMultiInstance = false;
    bool PauseCoveredUIForm = false;
    bool Mutex = false; // waits in a queue while another such dialog is open
};

} // namespace NerioGame
