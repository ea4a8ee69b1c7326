/*
 * Loads a title with lists of scales and positions by language and checks what its lights get when
 * the language is German. A light takes the first entry for the language, and one without such an
 * entry keeps the place it has in the file.
 */
#include "app/framework.h"
#include "engine/assets/template.h"
#include "game/framework/game_entry.h"
#include "game/story/spare/trailer_title.h"
#include "tests/game/dressup/dressing_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;

TEST_F(DressingFixture, LightsStandWhereTheTitleOfTheLanguageEnds)
{
    // The localization has to be added to the framework before a language can be set.
    app::Framework::Add<app::Localization>();
    GameEntry::Localization()->SetLanguage(app::Language::German);
    Write("Title.xml", R"(<object rect="stretch"><TrailerTitle>
        <HighLightScaleWithLanguage language="German" vector="2 2 1"/>
        <HighLightScaleWithLanguage language="German" vector="3 3 1"/>
        <LeftLightSpotPosWithLanguage language="German" vector="-90 4 0"/>
        <RightLightSpotPosWithLanguage language="French" vector="90 4 0"/></TrailerTitle>
        <object name="HighLightFx"/><object name="LeftLightSpot" pos="-50 0"/><object name="RightLightSpot" pos="50 0"/>
        </object>)");
    Object& title = Assets::Load<Template>("Title")->Instantiate();
    Step(2);
    // Two entries are German, and the first one counts.
    EXPECT_EQ(title.Find("HighLightFx")->LocalScale(), Vec3(2, 2, 1));
    EXPECT_EQ(title.Find("LeftLightSpot")->Rect()->Position(), Vec2(-90, 4));
    // Its one entry is French, so the position from the file stays.
    EXPECT_EQ(title.Find("RightLightSpot")->Rect()->Position(), Vec2(50, 0));
}

} // namespace
} // namespace NerioGame
