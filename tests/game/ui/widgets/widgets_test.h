/*
 * Lets widget tests build objects from XML under `root` and wake them again by switching them off
 * and on.
 */
#pragma once

#include "engine/assets/template_reader.h"
#include "tests/engine/ui/ui_test.h"

namespace NerioGame {

// Shows what a template would.
class WidgetsTest : public engine::UiTest
{
protected:
    engine::Object& Show(std::string_view xml)
    {
        engine::TemplateReader reader;
        auto trees = reader.Read("Widget", std::string(xml));
        for (auto& problem : reader.Problems()) ADD_FAILURE() << problem;
        // Wakes the first tree alone; XML without any tree makes `at` throw.
        return engine::Object::Wake(std::move(trees.at(0)), root);
    }
    static void Restart(engine::Object& object)
    {
        object.SetActive(false);
        object.SetActive(true);
    }
};

} // namespace NerioGame
