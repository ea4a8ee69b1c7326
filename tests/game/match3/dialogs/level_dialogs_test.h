/*
 * Builds what the tests of the level dialogs share: form files, ten small levels, localization,
 * proxies and a player at level 23. The constructor writes the files first and sets up the
 * managers afterwards. A test then picks a level with PlayLevel, shows a dialog with Open and
 * presses its buttons with Tap. Callbacks made by Hear add their words to heard, so a test can
 * check which were called and in what order.
 */
#pragma once

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/data/localization_extension.h"
#include "game/framework/proxy_manager.h"
#include "game/levels/level_config_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {

// The game's own dialogs around a level, for a player with five lives and 100 coins. There are levels 20 to 29, of
// which 24 is hard and 25 super hard.
class LevelDialogsTest : public FormsFixture
{
protected:
    using BoosterType = BoosterInventory::BoosterType;
    using PuzzleMatchManager = MatchGame::Common::PuzzleMatchManager;

    LevelDialogsTest()
        : FormsFixture({{10002, false},
                        {10003, false},
                        {10009, false},
                        {10013, false},
                        {10014, true},
                        {10065, false},
                        {10087, false},
                        {10153, false},
                        {10154, false}})
    {
        loadsTakeNoTime = true;
        for (auto form : {UIFormType::LevelGoalDialog, UIFormType::ConsecutiveSucsDetailDialog,
                          UIFormType::LevelSuccessDialogExp, UIFormType::RefillLiveDialog,
                          UIFormType::LuckyChestBoxDialog, UIFormType::ShopDialog, UIFormType::QuitGameDialog})
            Ship(form);
        Files::CreateFolder(content / "CandyLevels/Normal");
        for (int level = 20; level < 30; ++level) {
            // The position carries the difficulty: 1 for level 24, 2 for level 25 and 0 for the
            // others. Only this part goes through Format; the rest is appended as it stands, so
            // nothing in it can be taken for a placeholder.
            std::string text = Format(R"({"id": {0}, "width": 2, "height": 1, "limit": 20, "position": {1}, )", level,
                                      level == 24   ? 1
                                      : level == 25 ? 2
                                                    : 0);
            text += R"("goals": [{"$type": "MatchGame.Common.CollectCandyGoal", "candyType": "Red", "amount": 15}],
                       "availableColors": ["Red"], "tiles": [null, null]})";
            Files::Write(content / Format("CandyLevels/Normal/{0}.json", level), text);
        }
        app::Framework::Add<app::Localization>();
        ProxyManager::Instance().InitProxy();
        EnergyCDManager::CreateInstance();
        PlayLevel(23);
    }
    void Ship(UIFormType form)
    {
        // The file is named by the form's number, while its content points to the game's own
        // template by name.
        Files::Write(content / Format("{0}.xml", static_cast<int>(form)),
                     Format(R"(<use template="GameMain/Resources/Prefabs/UI/{0}"/>)", NameOf(form)));
    }
    void PlayLevel(int level)
    {
        // The current and the last selected level are set together, so that they can't contradict
        // each other.
        PuzzleMatchManager::SetCurrentLevel(level);
        PuzzleMatchManager::Instance().lastSelectedLevel = level;
    }

    template<class Dialog> Dialog& Open(UIFormType form, Any data)
    {
        // The form is fetched and dereferenced right after Settle, so it must be open by then, and
        // Dialog must fit the form.
        UIExtension::OpenUIForm(form, std::move(data));
        Settle();
        return *UIExtension::Get<Dialog>(form);
    }
    static bool IsOpen(UIFormType form) { return UIExtension::HasUIForm(form); }
    static void Tap(const Component& dialog, std::string_view path) { dialog.Find(path)->Get<Button>()->Click(); }
    static std::string TextOf(const Component& dialog, std::string_view path)
    {
        // The text is searched below the object at the path, so the path may name a cell or a
        // label that contains it.
        return dialog.Find(path)->GetBelow<Text>()->GetText();
    }
    UserModel& Player() const { return ProxyManager::userProxy()->Model(); }
    Action<> Hear(std::string_view what)
    {
        // The word is copied, since the text behind the view may be gone when the callback runs.
        return Bind(this, [this, word = std::string(what)] { heard += word + " "; });
    }

    std::string heard;
};

} // namespace NerioGame
