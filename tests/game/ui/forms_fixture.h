#pragma once

#include <map>

#include "app/framework.h"
#include "engine/assets/assets.h"
#include "engine/core/main_thread.h"
#include "game/data/asset_table.h"
#include "game/data/rows/dr_ui_form.h"
#include "game/framework/game_entry.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/engine_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {

// A game with screens of the test's own. Each id gets a row in the table and a template with an empty form.
class FormsFixture : public engine::EngineTest
{
protected:
    struct Row
    {
        int id;
        bool isExclusive;
        bool allowsMany = false;
    };
    explicit FormsFixture(std::initializer_list<Row> forms);

    // Waits until the forms that were asked for in this frame are open.
    void Settle()
    {
        engine::Background::Finish();
        Step();
    }
    std::string TakeEvents() { return std::exchange(m_events, {}); } // "300(10001) 301(10001)"

    engine::TestFolder content;

private:
    void Hear(int event, int form);

    std::string m_events;
};

} // namespace NerioGame
