/*
 * Tests that texts from the server replace the game's own ones after a request, and that the own
 * text stays where the server sends none. The request must carry the chosen language, and one
 * event tells that the texts have arrived.
 */
#include "game/services/net/spare/server_localization_client.h"

#include "app/framework.h"
#include "app/localization.h"
#include "engine/io/http.h"
#include "game/framework/event_manager.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;

using ServerLocalizationClientTest = EngineTest;

TEST_F(ServerLocalizationClientTest, TheServersTextIsTakenWhereItHasOne)
{
    app::Framework::Add<app::Localization>()->SetLanguage(app::Language::German);
    std::string asked;
    int told = 0;
    EventManager::Instance().AddEventListener(Constant::Event::ServerLanguageRequestSucceed,
                                              Bind(this, [&told] { ++told; }));
    Http::SetStandIn(Bind(this, [&asked](const HttpRequest& request) {
        asked = request.body;
        // Two entries have no text. The one for id 1 must not hide the full entry that follows,
        // and the one for id 2 must not blank the model's own text.
        return HttpAnswer{.status = 200, .body = R"({"error_code":0,"data":{"localization":[
            {"id":1},{"id":1,"text":"Hallo {name}"},{"id":2}]}})"};
    }));
    ServerLocalizationModel known{1, "Hello {name}", {{"{name}", "Juna"}}}, empty{2, "Own", {}}, none{3, {}, {}};
    EXPECT_EQ(known.LocalizationTxt(), "Hello Juna");

    ServerLocalizationClient::Instance().RequestLocalization();
    Step(2);
    EXPECT_NE(asked.find(R"("language":"German")"), asked.npos);
    EXPECT_EQ(told, 1);
    // The same model now gives the server's text, with {name} still filled in from its own
    // parameters.
    EXPECT_EQ(known.LocalizationTxt(), "Hallo Juna");
    EXPECT_EQ(empty.LocalizationTxt(), "Own");
    EXPECT_FALSE(none.LocalizationTxt());
}

} // namespace
} // namespace NerioGame
